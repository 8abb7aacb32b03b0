#include "xlib/sprite/XLConfigKd7.h"

#include "xlib/asset/XLBundle.h"
#include "xlib/util/XLRead.h"

bool XLConfigKd7::init() {
    XLDataInputStream* stream = XLBundle::sharedBundleForDir(XLBundleDir::World)->createStream("a.kd7");
    const int count = stream->readUnsignedShort();
    for (int i = 0; i < count; ++i) {
        std::string name = stream->readUTF()->getText();
        if (stream->isCutOff()) break;
        _animations.push_back(std::move(name));
    }
    stream->close();
    return true;
}

std::string XLConfigKd7::getNameFromIndex(int index) const { return textAt(_animations, index); }
