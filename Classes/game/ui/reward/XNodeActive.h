// The day's tasks, the points of vitality that they have brought, and the prizes for those.
#pragma once

#include "game/model/task/TaskRecords.h"
#include "game/ui/common/cell/XWq3CellItem.h"
#include "game/ui/reward/PrizeCell.h"
#include "game/ui/window/XUIPanelContoller.h"
#include "xlib/list/XLTableView.h"

// What the page and the window both show.
class VitalityContent : public XLTableViewDelegate {
public:
    void tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) override;
    void tableViewCellCannotSelectedClicked(XLTableView* table, XLTableViewCell* cell) override;

protected:
    ~VitalityContent() = default;
    void showVitality(XLNode* layout, Node* listContainer);
    // Those that are open at the player's level.
    void showTasks();

private:
    XLTableView* _tasks = nullptr;
};

// As the second page of the activity window.
class XNodeActive : public XNodeProfilePage, public VitalityContent {
    XL_LAYOUT(XNodeActive, XNodeProfilePage, "reward_active_node1")
    XL_NODE(XLNode, TabelViewContainer)
    bool init() override;

protected:
    void profileChanged() override { showTasks(); }
};

// As a window of its own.
class XUIRewardActiveCtrl : public XUIPanelContoller, public VitalityContent {
    XL_PANEL(XUIRewardActiveCtrl, XUIPanelContoller, "reward_active", dimmed)
    XL_NODE(XLNode, TabelViewContainer)
    void viewDidLoad() override;

protected:
    void profileChanged() override { showTasks(); }
};

// A task, which leads to where it is done.
class XNodeRewardActiveCellL : public XWq3CellItem {
    XL_LAYOUT(XNodeRewardActiveCellL, XWq3CellItem, "reward_activeCellL")
    using XWq3CellItem::init;
    bool init(Ref* task) override;  // an XCPVitality
    virtual void handleClick();

private:
    void showProgress();

    RefPtr<XCPVitality> _task;
};

// The prize of a tier.
class XNodeRewardActiveCellR : public PrizeCell {
    XL_LAYOUT(XNodeRewardActiveCellR, PrizeCell, "reward_activeCellR")
    using PrizeCell::init;
    bool init(const std::string& amounts, int tier);

private:
    const Array* getTakeableFlags() const override { return getProfile()->getIsCanDrawVitalityPrize(); }
    const Array* getTakenFlags() const override { return getProfile()->getIsHasDrawVitalityPrize(); }
    XActionDefault* createTakeAction() const override;
};
