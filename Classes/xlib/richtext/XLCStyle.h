#pragma once

#include "xlib/reflect/Reflect.h"

// What an element of a rich text says about the text inside it.
class XLCStyle : public Ref {
public:
    virtual bool init() { return true; }

    // The element stands for itself, as a line break does; a text inside it is ignored.
    XL_VALUE(bool, IsIndepentdent)
};

// A coloured span. One without a colour, or with an unknown one, is cyan.
class XLCSFont : public XLCStyle {
public:
    static XLCSFont* create() { return make<XLCSFont>(); }

    virtual int getColor() const { return _color; }  // 0xRRGGBB
    virtual void setColor(int color) { _color = color; }
    // "#FF8000", or one of four names.
    void setColorString(const std::string& color);

private:
    int _color = 0x00FFFF;
};

class XLCSBr : public XLCStyle {
public:
    static XLCSBr* sharedBr() { return shared<XLCSBr>(); }
    bool init() override;
};

// Everything outside a span.
class XLCSRoot : public XLCStyle {
public:
    static XLCSRoot* create() { return make<XLCSRoot>(); }
    static constexpr const char* ROOT_NAME = "coretext";
    static constexpr const char* ROOT_START = "<coretext>";
    static constexpr const char* ROOT_END = "</coretext>";
};

// That of unknown elements: their text is dropped.
class XLCSNull : public XLCStyle {
public:
    static XLCSNull* null() { return shared<XLCSNull>(); }
};
