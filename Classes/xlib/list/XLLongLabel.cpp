#include "xlib/list/XLLongLabel.h"

#include "xlib/list/XLScrollView.h"
#include "xlib/text/XLTextFit.h"
#include "xlib/util/XLScreen.h"

XL_REGISTER(XLLongLabel)

void XLLongLabel::fit(const std::string& font) {
    removeChild(std::exchange(_view, nullptr));
    _whole = nullptr;
    const Size box = getDimensions();
    if (XLTextFit::findSize(getString(), font, getLargestFontSize(), box)) return XLLabelTTF::fit(font);

    Label::setString("");
    setFont(font, getLargestFontSize());
    _whole = XLLabelTTF::create(getString());
    _whole->setFont(font, getLargestFontSize());
    _whole->setAlignment(getAlignX(), AlignY::Top);
    constexpr float roomForBar = 5;
    _whole->setDimensions({box.width - roomForBar, 0});
    _whole->setAnchorPoint(XL_LEFT_BOTTOM);
    _view = XLScrollView::createIn(this);
    _view->addChild(_whole);
    _view->setContentSize(_whole->getContentSize());
    _view->setContentOffset(_view->getMinOffset());
    updateColor();
}

void XLLongLabel::updateColor() {
    XLLabelTTF::updateColor();
    if (!_whole) return;
    _whole->setColor(getShownColor());
    _whole->setOpacity(getShownOpacity());
}
