#include "xlib/widget/XLCaption.h"

XLLabelTTF* XLCaption::getLabelTTF() {
    if (!_label) {
        _label = XLLabelTTF::create("none");
        captioned()->addChild(_label);
        centreCaption();
    }
    return _label;
}

void XLCaption::centreCaption() {
    if (_label) _label->setPosition(Vec2(captioned()->getContentSize()) / 2);
}
