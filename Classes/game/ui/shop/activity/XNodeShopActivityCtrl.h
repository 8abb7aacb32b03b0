#pragma once

#include "game/ui/common/cell/XWq3CellItem.h"
#include "game/ui/common/time/KeptAnswer.h"
#include "game/ui/common/time/XTickedCountdown.h"
#include "game/ui/window/XNodeProfilePage.h"
#include "xlib/list/XLTableView.h"

// The mall's tab of the day's activities: their list, and beside it the panel of the selected one, which is 616 x 366.
// Panels reach it through XGroupManager::getShopActivityCtrl().
class XNodeShopActivityCtrl : public XNodeProfilePage, public XLTableViewDelegate {
    XL_LAYOUT(XNodeShopActivityCtrl, XNodeProfilePage, "shop_mall_shop_activity")
    using XNodeProfilePage::init;
    bool init() override;
    // Asks the server anew. The answer replaces the panel of the selected activity.
    virtual void refreshUI();
    // Called when what a panel shows did not arrive. The panel stays, and the next tap on an activity asks anew.
    void expire();
    // Called when a panel has changed what the answer tells. The activity stays selected, since a tap on it would cut its panel
    // short, and the next one asks anew.
    void forgetAnswer() { _answer = {}; }
    // What an answer lists for an activity; null when it has nothing.
    static Array* goodsOf(const XCAsObject* answer, const std::string& activity);
    // What is left by now of the seconds under a key of an answer, also of the one that the tab has kept.
    static XTickedCountdown countdownIn(const XCAsObject* answer, const char* key);

    std::string currentActivityName;
    virtual XCAsObject* getDataObj1() const { return _answer.getData(); }  // the last answer, or null
    XL_VALUE(XCAsObject*, DataObj)                                         // its "商城活动信息"

    XL_NODE(XLNode, LeftContainer)
    XL_NODE(XLNode, RightContainer)

    void tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) override;
    void tableViewCellClicked(XLTableView* table, XLTableViewCell* cell) override;

private:
    void handle(XCAsObject* answer);
    void showActivities(const Array* activities);
    void openPanel();
    bool isAnswerStale() const;

    KeptAnswer _answer;
    WeakPtr<XLTableView> _table;
    WeakPtr<Node> _marker;
};

class XNodeShopActivityLeftCell : public XWq3CellItem {
    XL_LAYOUT(XNodeShopActivityLeftCell, XWq3CellItem, "shop_mall_shop_activity_left")
    void loadData(XCAsObject* entry);

    XL_VALUE(XCAsObject*, DataObj)
    XL_NODE(XLLabelTTF, LabelName)
    XL_NODE(XLGraph, ButtonLeft)
    XL_NODE(XLGraph, IconRed)
};
