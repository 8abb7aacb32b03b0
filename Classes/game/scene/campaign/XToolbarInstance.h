#pragma once

#include "xlib/scene/XLToolbar.h"
#include "xlib/widget/XLLabelTTF.h"
#include "xlib/widget/XLMenuItem.h"

class XCIInstance;

// Over a map of the campaign: its name, and the ways to the maps before and after it.
class XToolbarInstance : public XLToolbar {
    XL_CLASS(XToolbarInstance, XLToolbar)
    bool init() override;
    void ready() override;
    virtual void userInstanceChanged() { refreshUI(); }
    void refreshUI();

    XL_NODE(XLLabelTTF, LabelTitle)
    XL_NODE(XLMenuItem, ButtonLeft)
    XL_NODE(XLMenuItem, ButtonRight)
    XL_HANDLER(buttonLeftClicked)
    XL_HANDLER(buttonRightClicked)

private:
    static void enter(XCIInstance* instance);

    RefPtr<XCIInstance> _lastInstance, _nextInstance;  // null where the campaign begins and ends
};
