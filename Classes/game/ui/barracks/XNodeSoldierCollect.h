/*
 * Declares the page on which soldiers are levied; its labels follow the profile and one chosen
 * number.
 */
#pragma once

#include "game/ui/common/control/XWq3SimpleSlider.h"
#include "game/ui/window/XNodeProfilePage.h"
#include "xlib/widget/XLLabelTTF.h"
#include "xlib/widget/XLMenuItem.h"

class XActionDefault;

// Levies soldiers: a fixed number a few times for nothing, or a chosen number for crop.
class XNodeSoldierCollect : public XNodeProfilePage {
    XL_LAYOUT(XNodeSoldierCollect, XNodeProfilePage, "soldier_collect")
    XL_NODE(XLLabelTTF, LabelSoldierNumber)

    XL_NODE(XLLabelTTF, LabelFreeSoldierNumber)
    XL_NODE(XLLabelTTF, LabelFreeSoldierTimes)
    XL_NODE(XLMenuItem, ButtonFreeSoldierLevy)
    XL_HANDLER(buttonFreeSoldierLevyClicked)

    XL_NODE(XLLabelTTF, LabelSoldierLevyNumber)
    XL_NODE(XLLabelTTF, LabelCropNumber)
    XL_NODE(XLNode, SliderContainer)
    XL_HANDLER(buttonSoldierMaxClicked)
    XL_HANDLER(buttonSoldierLevyClicked)

    bool init() override;
    virtual void refreshUI();

protected:
    void profileChanged() override { refreshUI(); }

private:
    // The upper end of the slider, by the present profile.
    int getCanLevySoldier() const;
    void sliderChange(Ref* sender);
    // The count is only for the message; a paid request must already carry its own.
    void levy(XActionDefault* action, int soldiers);

    // Set in init, before the first refreshUI.
    RefPtr<XWq3SimpleSlider> _slider;
    // Chosen for the paid levy alone. refreshUI cuts it down to getCanLevySoldier.
    int _levyNum = 0;
};
