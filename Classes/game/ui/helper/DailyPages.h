// The helper's tabs of what to do each day and of what each day brings. They differ in their specifications only.
#pragma once

#include "game/ui/helper/HelperGoCell.h"
#include "xlib/list/XLTableView.h"
#include "xlib/widget/XLGraph.h"
#include "xlib/widget/XLLabelTTF.h"

// Cards, and beside them what the chosen one says, costs and brings.
class HelperDailyPage : public XLXUINode, public XLTableViewDelegate {
    XL_CLASS(HelperDailyPage, XLXUINode)
    XL_NODE(XLNode, ConDaily)
    XL_NODE(XLLabelTTF, LableDes)
    void tableViewSetupCell(XLTableView*, XLTableViewCell*) override {}
    void tableViewCellClicked(XLTableView* table, XLTableViewCell* cell) override;

protected:
    bool initWithGroup(const std::string& group);
};

class XNodeNewPlayerHelperDaily : public HelperDailyPage {
    XL_LAYOUT(XNodeNewPlayerHelperDaily, HelperDailyPage, "newPlayerDaily")
    bool init() override { return initWithGroup("IDaily"); }
    void tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) override;
};

class XNodeNewPlayerHelperDailyReward : public HelperDailyPage {
    XL_LAYOUT(XNodeNewPlayerHelperDailyReward, HelperDailyPage, "newPlayerDailyReward")
    bool init() override { return initWithGroup("IDailyReward"); }
    void tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) override;
};

// A card of either tab.
class HelperDailyCell : public HelperGoCell {
    XL_CLASS(HelperDailyCell, HelperGoCell)
    XL_NODE(XLGraph, Img)

protected:
    bool initWithEntry(Ref* entry);
};

class XWq3CellNewPlayerHelperDaily : public HelperDailyCell {
    XL_LAYOUT(XWq3CellNewPlayerHelperDaily, HelperDailyCell, "newPlayerDailyCell")
    using HelperDailyCell::init;
    bool init(Ref* entry) { return initWithEntry(entry); }
    // It also knows the two ways to the pearls, which leave the helper open.
    void btnGo(Ref* sender) override;
};

// Its button is disabled while there is nothing to take.
class XWq3CellNewPlayerHelperDailyReward : public HelperDailyCell {
    XL_LAYOUT(XWq3CellNewPlayerHelperDailyReward, HelperDailyCell, "newPlayerDailyRewardCell")
    using HelperDailyCell::init;
    bool init(Ref* entry);

private:
    void showWhetherItWaits();

    bool _isOpen = false;  // at the player's level
};
