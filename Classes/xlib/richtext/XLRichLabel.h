#pragma once

#include "xlib/widget/XLLabelTTF.h"

// A label whose text is mark-up (XLCoreTextParser). It wraps, aligns and fits like any other, and getString() gives its letters
// without the mark-up. Those outside a span have the label's colour; a text that is not well-formed is shown as it stands.
class XLRichLabel : public XLLabelTTF {
    XL_CLASS(XLRichLabel, XLLabelTTF)

    // Fits the text into a node of a layout, in place of the one that was shown there before. The size is the real, largest one.
    // Null without a container.
    static XLRichLabel* showIn(Node* container, const std::string& text, float fontSize = usualPixels,
                               AlignX alignX = AlignX::Left, AlignY alignY = AlignY::Top);

    using XLLabelTTF::initWithString;
    bool initWithString(const std::string& text, const Size& dimensions, float size, AlignX alignX, AlignY alignY) override;
    void setString(const std::string& text) override;
};
