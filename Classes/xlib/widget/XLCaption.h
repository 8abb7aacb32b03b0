#pragma once

#include "xlib/widget/XLLabelTTF.h"

// The text in the middle of a picture or a button. It is made when it is first needed.
class XLCaption : public TextOwner {
public:
    XLLabelTTF* getLabelTTF();
    void setString(const std::string& text) override { getLabelTTF()->setString(text); }
    std::string getString() const override { return _label ? _label->getString() : std::string(); }
    void setStringColor(Color3B color) { getLabelTTF()->setColor(color); }
    void setStringFontSize(float size) { getLabelTTF()->setFontSize(size); }
    void setStringIsShadow(bool visible) { getLabelTTF()->setShadowVisible(visible); }
    void setStringShadowOffset(Vec2 offset) { getLabelTTF()->setShadowOffset(offset); }
    void setStringShadowColor(Color3B color) { getLabelTTF()->setShadowColor(color); }
    // From now on the text stays on the picture, clear of its rim.
    void fitCaption();

protected:
    // The node on which the text stands.
    virtual Node* captioned() = 0;
    // To be called when that node's size has changed.
    void centreCaption();

private:
    RefPtr<XLLabelTTF> _label;
};
