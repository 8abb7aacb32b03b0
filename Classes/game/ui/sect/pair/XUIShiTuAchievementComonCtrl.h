#pragma once

#include "xlib/layout/XLXUINode.h"
#include "xlib/list/XLTableView.h"
#include "xlib/widget/XLLabelTTF.h"
#include "xlib/widget/XLMenuItem.h"

class XActionDefault;
class XWq3SimpleSlider;

// The achievements of one category, below which the player stores fame to earn them: for the sect, or for himself.
class XUIShiTuAchievementComonCtrl : public XLXUINode, public XLTableViewDelegate {
    XL_LAYOUT(XUIShiTuAchievementComonCtrl, XLXUINode, "shitu_info_task_right_all")
    XL_NODE(XLNode, ItemContainer)
    XL_NODE(XLNode, TradeContainer)    // of the slider
    XL_NODE(XLLabelTTF, LabelName)     // of the store
    XL_NODE(XLLabelTTF, LabelStorage)  // what it would hold
    XL_NODE(XLLabelTTF, LabelMy)       // what he would have left
    XL_NODE(XLMenuItem, ButtonDelete)  // one less
    XL_NODE(XLMenuItem, ButtonAdd)
    XL_NODE(XLMenuItem, ButtonStorage)
    XL_NODE(XLMenuItem, ButtonShowHelp)
    XL_HANDLER(buttonDeleteClicked)
    XL_HANDLER(buttonAddClicked)
    XL_HANDLER(buttonStorageClicked)
    XL_HANDLER(showHelpClicked)

    using XLXUINode::init;
    virtual bool init(int category);
    // Begins anew with the fame that he has, and asks for the rows.
    virtual void refreshUI(int category);
    // Enables the buttons that fit the amount.
    void refresh() override;
    void tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) override;

private:
    void handle(XActionDefault* answer);   // the rows
    void handles(XActionDefault* answer);  // fame has been stored
    void storageSliderChange(Ref*);
    void choose(int amount);
    void showAmounts();

    XLTableView* _achievementTable = nullptr;
    XWq3SimpleSlider* _storageSlider = nullptr;
    int _fameType = 0, _storedFame = 0, _selectedAmount = 0;
};
