#pragma once

#include "game/ui/window/XNodeProfilePage.h"
#include "xlib/widget/XLLabelTTF.h"
#include "xlib/widget/XLMenuItem.h"

// The player's noble title with its salary, and the next one, which he wins by his prestige.
class XNodeRemainsTitle : public XNodeProfilePage {
    XL_LAYOUT(XNodeRemainsTitle, XNodeProfilePage, "remains_title")
    XL_NODE(XLLabelTTF, LabelCurTitle)
    XL_NODE(XLLabelTTF, LabelAttackAdd)
    XL_NODE(XLLabelTTF, LabelDefAdd)
    XL_NODE(XLMenuItem, ButtonGainSalary)
    XL_NODE(XLMenuItem, ButtonTitleUp)
    XL_HANDLER(buttonGainSalaryClicked)
    XL_HANDLER(buttonTitleUpClicked)

    bool init() override;
    void refreshUI();

protected:
    void profileChanged() override { refreshUI(); }

private:
    void showPresentTitle();
    void showNextTitle();
};
