/*
 * Shows the part of a text that fits the field and keeps a blinking bar behind it. Whatever
 * changes the text, the keyboard's state or the scroll position ends in showPart, which cuts the
 * text for the label and then has refreshCursor place the bar by what the label shows. The whole
 * text stays in getString(), apart from the label's part of it. Fields higher than highestCursor
 * have no bar but choose their font size by the text.
 */
#include "xlib/widget/XLTextFieldTTF.h"

#include "xlib/node/XLTouchable.h"
#include "xlib/text/XLTextFit.h"
#include "xlib/util/XLScreen.h"
#include "xlib/widget/XLLabelTTF.h"

static constexpr float cursorWidth = 2, highestCursor = 50, blinkSeconds = 0.25f;

bool XLTextFieldTTF::init(const std::string& placeholder, const Size& size, AlignX alignment, float fontSize) {
    const char* font = XLLabelTTF::getDefaultFontName(fontSize);
    if (!initWithPlaceholder(placeholder, font, fontSize, size, alignment)) return false;
    _largestFontSize = fontSize;
    listenToTouches(this);
    initCursorSprite(std::max(size.height, getContentSize().height));
    return true;
}

void XLTextFieldTTF::initCursorSprite(float height) {
    if (height > highestCursor) return;
    auto* bar = ColorLayer::create(Color3B(), {cursorWidth, height});
    bar->setAnchorIgnored(false);
    bar->setAnchorPoint(XL_HCENTER_VCENTER);
    auto* blink = Sequence::create(FadeOut::create(blinkSeconds), FadeIn::create(blinkSeconds));
    bar->runAction(RepeatForever::create(blink));
    _cursor = bar;
    _cursorHeight = height;
    addChild(bar);
    refreshCursor();
}

void XLTextFieldTTF::refreshCursor() {
    if (!_cursor) return;
    _cursor->setVisible(isAttached());
    const Size size = getContentSize();
    const float align = static_cast<float>(getAlignX()) / 2;
    // Over the placeholder it stands where the text will begin.
    float x = size.width * align + cursorWidth * (0.5f - align), y = size.height / 2, height = _cursorHeight;
    if (!getString().empty()) {
        const float text = XLTextFit::lastLineWidth(Label::getString(), getFontName(), getFontPixels(), size.width);
        // The gap left of the text, the text itself, then the bar. In a field 200 wide with a text
        // 80 wide and align 0.5 that is 60 + 80 + 2 = 142.
        x = (size.width - text) * align + text + cursorWidth;
    }
    if (getLineCount() > 1) {
        height = getLineHeight();
        const float above = (size.height - static_cast<float>(getLineCount()) * height) * static_cast<float>(getAlignY()) / 2;
        // The middle of the last line, measured from the bottom. For a height of 100 and three
        // centred lines of 20, above is 20 and y is 100 - 20 - 50 = 30.
        y = size.height - above - (static_cast<float>(getLineCount()) - 0.5f) * height;
    }
    _cursor->setContentSize({cursorWidth, height});
    _cursor->setPosition(x, y);
}

// ---------------------------------------------------------------- the keyboard

bool XLTextFieldTTF::attach() {
    const bool attached = TextField::attach();
    // After the base call, because showPart asks isAttached() whether to show the end of the text
    // or the part from _firstLine.
    showPart();
    return attached;
}

bool XLTextFieldTTF::detach() {
    const bool detached = TextField::detach();
    showPart();
    return detached;
}

void XLTextFieldTTF::setString(const std::string& text) {
    _firstLine = 0;
    // The search starts from the largest size each time, not the present one, so that a shorter
    // text can grow again. If no size fits, the smallest is taken, but never one above the field's
    // own.
    if (getDimensions().height > highestCursor) {
        setFont(getFontName(), XLTextFit::findSize(text, getFontName(), _largestFontSize, getDimensions())
                                   .value_or(std::min(XLTextFit::smallestSize, _largestFontSize)));
    }
    TextField::setString(text);
    showPart();
}

bool XLTextFieldTTF::hasSeveralLines() const { return getDimensions().height >= 2 * getLineHeight(); }

void XLTextFieldTTF::showPart() {
    const std::string text = isMasked() ? Label::getString() : getString();  // the label shows bullets
    // An empty text leaves the label alone, so that a placeholder can stand there.
    if (!getString().empty()) {
        Label::setString(isAttached() ? XLTextFit::lastPart(text, getFontName(), getFontPixels(), getDimensions())
                                      : XLTextFit::partFrom(_firstLine, text, getFontName(), getFontPixels(), getDimensions()));
    }
    refreshCursor();
}

void XLTextFieldTTF::onExit() {
    TextField::onExit();
    showPart();
}

bool XLTextFieldTTF::onTouchBegan(Touch* touch) {
    _lineAtTouch = _firstLine;
    return isTouched(touch);
}

void XLTextFieldTTF::onTouchMoved(Touch* touch) {
    if (isAttached() || !hasSeveralLines()) return;
    const float way = convertToNodeSpace(touch->getLocation()).y - convertToNodeSpace(touch->getStartLocation()).y;
    _firstLine = _lineAtTouch + static_cast<int>(std::lround(way / getLineHeight()));
    showPart();
}

void XLTextFieldTTF::onTouchEnded(Touch* touch) {
    // A finger that has scrolled to another line does not open the keyboard.
    if (isTouched(touch) && _firstLine == _lineAtTouch) attach();
}
