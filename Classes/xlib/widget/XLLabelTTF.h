#pragma once

#include "engine/engine.h"
#include "xlib/node/XLCustomNameProtocol.h"
#include "xlib/reflect/Reflect.h"

// Every plain text on a screen. Sizes below 16 use the system font; larger ones the game's own, a little larger than asked for.
class XLLabelTTF : public Label, public XLReflectable, public XLCustomNameProtocol {
    XL_CLASS(XLLabelTTF, void)

    static constexpr const char* fontFile = "assets/font/font_common.ttf";
    static constexpr float defaultSize = 16;
    // How large the sizes from 16 to 22 are drawn.
    static constexpr float usualPixels = 25;

    // What create() leads to.
    using Label::init;
    bool init(const std::string& text) { return initWithString(text); }
    bool init(const std::string& text, float size) { return initWithString(text, size); }
    bool init(const std::string& text, const Size& dimensions, float size, AlignX alignX, AlignY alignY) {
        return initWithString(text, dimensions, size, alignX, alignY);
    }
    virtual bool initWithString(const std::string& text, float size);
    virtual bool initWithString(const std::string& text) { return initWithString(text, defaultSize); }
    virtual bool initWithString(const std::string& text, const Size& dimensions, float size, AlignX alignX, AlignY alignY);

    // Of the labels that are made from now on.
    static void setDefaultColor(Color3B color);
    static const char* getDefaultFontName(float size);

    virtual float getFontSize() const { return getFontPixels(); }
    virtual void setFontSize(float size);
    // The game's own font in just this size.
    void setExactFontSize(float size);

    // From now on this text and every later one stay inside the box (XLTextFit), in letters no larger than the present ones.
    void fitInto(const Size& box);
    bool isFitted() const { return _fitting.has_value(); }
    void setString(const std::string& text) override;
    // The whole text, also where its end is cut off.
    std::string getString() const override { return _fitting ? _fitting->text : getShownString(); }
    std::string getShownString() const { return Label::getString(); }

    using Label::setColor;
    virtual void setColor(int rgb);
    virtual void setNumber(int number);
    // The format takes one double.
    virtual void setNumber(const char* format, float number);

    // Colours every letter of the game's own font: its top corners keep the label's colour, the bottom left one takes the first
    // and the bottom right one the second. White as the first switches it off.
    void setGradientColor(Color4B first, Color4B second);
    void updateColor() override;

    // The rendered text as a picture for other sprites: the whole text in the system font, else its first letter.
    Sprite* getSpriteLabel() const;

    // Kept for those who ask; no shadow is drawn.
    XL_VALUE(bool, ShadowVisible)
    XL_VALUE(Vec2, ShadowOffset)
    XL_VALUE(Color3B, ShadowColor)

protected:
    // Shows the text of a fitted label anew, in letters of this font.
    virtual void fit(const std::string& font);
    float getLargestFontSize() const { return _fitting ? _fitting->largestSize : getFontPixels(); }

private:
    void setLetters(const std::string& font, float size);
    void showGradient();

    struct Fitting {
        std::string text;
        float largestSize;
    };
    std::optional<Fitting> _fitting;
    bool _hasGradient = false;
    Color4B _gradientFirst, _gradientSecond;
};

// Shows a number by a format, or shortened in 万 and 亿.
class XLLabelNumber : public XLLabelTTF {
    XL_CLASS(XLLabelNumber, XLLabelTTF)
    XL_VALUE(std::string, Format)  // takes one int; setting it does not redraw

    using XLLabelTTF::setNumber;
    void setNumber(int number) override;
    int getNumber() const { return _number.value_or(0); }
    static std::string int2strPerfect(int number);

private:
    std::optional<int> _number;  // none before the first one
};

// Shows seconds as a clock. It does not count by itself: whoever asked for the tick computes the time and sets it.
class XLLabelTime : public XLLabelTTF {
    XL_CLASS(XLLabelTime, XLLabelTTF)

    virtual void setTime(float seconds);
    // The time as it was last accepted: changes within a second are not.
    virtual float getTime() const { return _time; }
    int getHours() const { return _shown / 3600; }
    int getMinutes() const { return _shown / 60 % 60; }
    int getSeconds() const { return _shown % 60; }

    // Calls the target every interval until it is stopped. A new one replaces the old; without target or member nothing changes.
    template <class T>
    void scheduleForDelegate(T* target, void (T::*member)(float), float interval) {
        if (target && member) startDelegate(target, timeSelector(member), interval);
    }
    void unscheduleForDelegate();
    // Every interval.
    virtual void updateDelegate(float elapsed);

private:
    void startDelegate(Ref* target, TimeSelector member, float interval);

    static constexpr int nothingShown = 2147483647;
    float _time = 3.4028235e38f;
    int _shown = nothingShown;
    WeakPtr<Ref> _delegate;
    TimeSelector _delegateMember = nullptr;
};
