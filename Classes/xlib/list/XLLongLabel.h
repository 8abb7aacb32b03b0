#pragma once

#include "xlib/widget/XLLabelTTF.h"

class XLScrollView;

// A fitted label for texts of any length. One that has no room even in the smallest letters is scrolled by a finger.
class XLLongLabel : public XLLabelTTF {
    XL_CLASS(XLLongLabel, XLLabelTTF)
    void updateColor() override;

protected:
    void fit(const std::string& font) override;

private:
    RefPtr<XLScrollView> _view;  // over the label, which then shows nothing itself
    XLLabelTTF* _whole = nullptr;
};
