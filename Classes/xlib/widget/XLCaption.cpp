/*
 * Makes the label at its first use and keeps it in the middle of its node. A fitted one is also
 * fitted anew when the node's size changes.
 */
#include "xlib/widget/XLCaption.h"

static Size roomOn(const Node* picture) {
    constexpr float widestRim = 22, highestRim = 4;
    const Size size = picture->getContentSize();
    // A picture of 100 by 30 has rims of 12 and 3, which leaves 76 by 24.
    return {size.width - 2 * std::min(widestRim, std::floor(size.width / 8)),
            size.height - 2 * std::min(highestRim, std::floor(size.height / 10))};
}

XLLabelTTF* XLCaption::getLabelTTF() {
    if (!_label) {
        _label = XLLabelTTF::create("none");
        captioned()->addChild(_label);
        centreCaption();
    }
    return _label;
}

void XLCaption::fitCaption() {
    getLabelTTF()->setAlignment(AlignX::Center, AlignY::Center);
    _label->fitInto(roomOn(captioned()));
}

void XLCaption::centreCaption() {
    if (!_label) return;
    _label->setPosition(Vec2(captioned()->getContentSize()) / 2);
    if (_label->isFitted()) _label->fitInto(roomOn(captioned()));
}
