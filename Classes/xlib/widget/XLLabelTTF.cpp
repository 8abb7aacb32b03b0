/*
 * Labels that choose their font by size, can stay inside a box and can colour the corners of their
 * letters, with kinds for numbers and times. Once fitInto has run, the whole text and the largest
 * size are kept aside, and new texts and sizes go through fit, which finds what is shown and how
 * large. Numbers and times skip a value that is already shown; others become a string and take the
 * same path.
 */
#include "xlib/widget/XLLabelTTF.h"

#include "xlib/text/XLLocal.h"
#include "xlib/text/XLTextFit.h"
#include "xlib/util/XLColor.h"
#include "xlib/util/XLStringUtil.h"

XL_REGISTER(XLLabelTTF)
XL_REGISTER(XLLabelNumber)
XL_REGISTER(XLLabelTime)

static Color3B s_defaultColor;

// 18 gives 25, 23 gives 26 and 30 gives 33, so sizes keep their order across the border.
static float ownFontSize(float size) { return size <= 22 ? XLLabelTTF::usualPixels : size + 3; }

void XLLabelTTF::setDefaultColor(Color3B color) { s_defaultColor = color; }

const char* XLLabelTTF::getDefaultFontName(float size) { return size > 15 ? fontFile : systemFont; }

bool XLLabelTTF::initWithString(const std::string& text, float size) {
    return initWithString(text, {}, size, size < defaultSize ? AlignX::Center : AlignX::Left, AlignY::Top);
}

bool XLLabelTTF::initWithString(const std::string& text, const Size& dimensions, float size, AlignX alignX, AlignY alignY) {
    bool small = size < defaultSize;
    if (!initWithFont(text, small ? systemFont : fontFile, small ? size : ownFontSize(size), dimensions, alignX, alignY))
        return false;
    setColor(s_defaultColor);
    setShadowColor({0, 0, 0});
    setShadowOffset({1, -1});
    setShadowVisible(true);
    return true;
}

// The font stays as it is: a label made at 14 and set to 30 still uses the system font, at 30.
void XLLabelTTF::setFontSize(float size) { setLetters(getFontName(), isSystemFont() ? size : ownFontSize(size)); }

void XLLabelTTF::setExactFontSize(float size) { setLetters(fontFile, size); }

void XLLabelTTF::setLetters(const std::string& font, float size) {
    if (!_fitting) return setFont(font, size);
    // In a fitted label the size is only an upper limit; the letters shown may be smaller.
    _fitting->largestSize = size;
    fit(font);
}

void XLLabelTTF::fitInto(const Size& box) {
    // Noted only the first time. Later the letters may have shrunk already, and taking their size
    // as the limit would keep them small in a larger box.
    if (!_fitting) _fitting = Fitting{getString(), getFontPixels()};
    setDimensions(box);
    fit(getFontName());
}

void XLLabelTTF::setString(const std::string& text) {
    if (!_fitting) return Label::setString(text);
    if (text == _fitting->text) return;
    _fitting->text = text;
    fit(getFontName());
}

void XLLabelTTF::fit(const std::string& font) {
    const XLTextFit fitted = XLTextFit::find(_fitting->text, font, _fitting->largestSize, getDimensions());
    // The base's version, because the one of this class would take a shortened text for the whole
    // one.
    Label::setString(fitted.shownText);
    setFont(font, fitted.fontSize);
}

void XLLabelTTF::setColor(int rgb) { setColor(colorFromRGB(rgb)); }

void XLLabelTTF::setNumber(int number) { setString(std::to_string(number)); }

void XLLabelTTF::setNumber(const char* format, float number) {
    setString(XLStringUtil::format(format, static_cast<double>(number)));
}

void XLLabelTTF::setGradientColor(Color4B first, Color4B second) {
    // White or the system font leaves the gradient off, and the corners are cleared below.
    _hasGradient = first != Color4B() && !isSystemFont();
    _gradientFirst = first;
    _gradientSecond = second;
    if (_hasGradient) showGradient();
    else clearCornerColors();
}

void XLLabelTTF::updateColor() {
    Label::updateColor();
    // The top corners carry the label's colour, so they must be set anew when it changes.
    if (_hasGradient) showGradient();
}

void XLLabelTTF::showGradient() {
    Color4B own(getShownColor());
    setCornerColors({own, own, _gradientFirst, _gradientSecond});
}

Sprite* XLLabelTTF::getSpriteLabel() const {
    Sprite* sprite = isSystemFont() ? createTextSprite() : createLetterSprite();
    // Where no picture could be made, an empty sprite is returned.
    return sprite ? sprite : Sprite::create();
}

// ---------------------------------------------------------------- numbers

void XLLabelNumber::setNumber(int number) {
    // Before the first number the optional is empty and equals no int, so a 0 is drawn too.
    if (_number == number) return;
    _number = number;
    setString(getFormat().empty() ? int2strPerfect(number) : XLStringUtil::format(getFormat().c_str(), number));
}

std::string XLLabelNumber::int2strPerfect(int number) {
    constexpr int tenThousand = 10000, hundredMillion = 100000000;
    // Division drops the rest: 250,000,000 shows 2 and 123,456 shows 12 before their units. Below
    // 100,000 the number is written in full.
    if (number >= hundredMillion) return std::to_string(number / hundredMillion) + XLLocal::localized("亿");
    if (number < 10 * tenThousand) return std::to_string(number);
    return std::to_string(number / tenThousand) + XLLocal::localized("万");
}

// ---------------------------------------------------------------- times

void XLLabelTime::setTime(float seconds) {
    // Seconds that no clock shows (and NaN) would not fit an int.
    if (!(std::abs(seconds) < static_cast<float>(nothingShown))) return;
    // 3725.9 becomes 3725 and shows 01:02:05; without a full hour, 59.9 shows 00:59.
    int whole = static_cast<int>(std::floor(seconds));
    if (whole == _shown) return;
    _time = seconds;
    // Set before the text is made, since the hours, minutes and seconds are computed from it.
    _shown = whole;
    setString(getHours() > 0 ? XLStringUtil::format("%02d:%02d:%02d", getHours(), getMinutes(), getSeconds())
                             : XLStringUtil::format("%02d:%02d", getMinutes(), getSeconds()));
}

void XLLabelTime::startDelegate(Ref* target, TimeSelector member, float interval) {
    // Held weakly, so the label does not keep its target alive.
    _delegate = target;
    _delegateMember = member;
    schedule(&XLLabelTime::updateDelegate, interval);
}

void XLLabelTime::unscheduleForDelegate() {
    unschedule(&XLLabelTime::updateDelegate);
    _delegate = nullptr;
}

void XLLabelTime::updateDelegate(float elapsed) {
    // The strong reference keeps the target alive during its own call. A target that is gone is
    // passed over.
    if (RefPtr<Ref> target = _delegate.get()) (target.get()->*_delegateMember)(elapsed);
}
