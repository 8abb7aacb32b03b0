/*
 * Fills the list of animation names from a count and that many strings; a name's place there is
 * its number.
 */
#include "xlib/sprite/XLConfigKd7.h"

#include "xlib/asset/XLBundle.h"
#include "xlib/util/XLRead.h"

bool XLConfigKd7::init() {
    XLDataInputStream* stream = XLBundle::sharedBundleForDir(XLBundleDir::World)->createStream("a.kd7");
    readAnimTable(stream);
    stream->close();
    return true;
}

void XLConfigKd7::readAnimTable(XLDataInputStream* stream) {
    const int count = stream->readUnsignedShort();
    for (int i = 0; i < count; ++i) {
        std::string name = stream->readUTF()->getText();
        // A name that is cut short is dropped, and the earlier numbers stay right.
        if (stream->isCutOff()) return;
        _animations.push_back(std::move(name));
    }
}

std::string XLConfigKd7::getNameFromIndex(int index) const { return textAt(_animations, index); }
