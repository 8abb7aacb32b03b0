#pragma once

#include "xlib/node/XLNode.h"
#include "xlib/widget/XLLabelTTF.h"

// Shows a rich text in one row.
class XLCoreText : public XLNode {
public:
    static XLCoreText* create(const std::string& text, float fontSize = XLLabelTTF::defaultSize) {
        return makeWith<XLCoreText>(&XLCoreText::initWithString, text, fontSize);
    }
    virtual bool initWithString(const std::string& text, float fontSize);

    virtual const std::string& getCoreText() const { return _coreText; }
    virtual void setCoreText(const std::string& text);

    // Counts from the next text on.
    XL_VALUE(float, FontSize)

private:
    std::string _coreText;
    RefPtr<Array> _nodes = Array::create();
};
