#pragma once

#include "game/ui/window/XNodeProfilePage.h"
#include "xlib/list/XLTableView.h"
#include "xlib/widget/XLMenuItem.h"

class XPTask;

// The player's tasks, the finished ones first, and beside them what the chosen one asks and brings.
class XNodeTaskMain : public XNodeProfilePage, public XLTableViewDelegate {
    XL_LAYOUT(XNodeTaskMain, XNodeProfilePage, "task_main")
    XL_NODE(XLNode, TasksContainer)
    XL_NODE(XLMenuItem, ButtonReceive)
    XL_HANDLER(buttonReceiveClicked)
    bool init() override;

    void refreshTableView();
    void refreshRight();
    // False only where a finished task has to pass one that is under way.
    static bool sortCell(Ref* a, Ref* b);

    void tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) override;
    void tableViewCellClicked(XLTableView*, XLTableViewCell*) override { refreshRight(); }

private:
    XPTask* getSelectedTask() const;
    void showTarget(XPTask* task);

    XLTableView* _table = nullptr;
};
