#pragma once

#include "game/ui/common/cell/XWq3CellItem.h"
#include "game/ui/common/list/RowMark.h"
#include "game/ui/common/time/XTickedCountdown.h"
#include "game/ui/window/XUIPanelContoller.h"
#include "xlib/list/XLTableView.h"
#include "xlib/widget/XLMenuItem.h"

class XActionDefault;
class XCAsObject;

// The port's commissions: each costs edicts, takes hours, and brings talents unless it fails.
class XUITalentTaskCtrl : public XUIPanelContoller, public XLTableViewDelegate {
    XL_PANEL(XUITalentTaskCtrl, XUIPanelContoller, "talent_task", dimmed)
    using XUIPanelContoller::init;
    bool init() override;

    // Numbered as the server does it.
    enum State : int { Unknown = -1, Waiting, Running, Done, Failed };
    // Asks the server about the selected commission.
    void refresh();
    void refreshUI() override { refresh(); }

    XL_NODE(XLNode, ItemsContainer1)  // the commissions
    XL_NODE(XLNode, ItemsContainer2)  // what the selected one may bring
    XL_NODE(XLGraph, Icon)
    XL_NODE(XLGraph, IconEdict)
    XL_NODE(XLMenuItem, Button)
    XL_NODE(XLLabelTTF, LabelDescript)
    XL_NODE(XLLabelTTF, LabelLevel)
    XL_NODE(XLLabelTTF, LabelTime)
    XL_NODE(XLLabelTTF, LabelLeftTime)
    XL_NODE(XLLabelTTF, LabelMoney)
    XL_NODE(XLLabelTTF, LabelNum)
    XL_NODE(XLLabelTTF, LabelTimes)
    XL_NODE(XLLabelTTF, Edict)
    XL_HANDLER(buttonClicked)
    XL_HANDLER(buttonAddClicked)
    XL_HANDLER(buttonHelpClicked)
    XL_HANDLER(buttonCloseClicked)

    void viewDidLoad() override;
    void tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) override;
    void tableViewCellClicked(XLTableView* table, XLTableViewCell* cell) override;

private:
    XActionDefault* createRequest(bool start) const;
    void handleEnd(XActionDefault* action);
    void handle(XActionDefault* action);  // of a collection
    void returnToShown();
    bool tellRefusal(const XCAsObject* data) const;
    void showCommissions(const XCAsObject* data);
    void showTerms(const XCAsObject* data);
    void showState(State state);
    void startCountdown(int seconds);
    void showCountdown();
    void updateCD(float);

    State _state = Unknown;
    int _selected = 0, _shown = 0;  // they differ while the server is asked about another row
    XTickedCountdown _countdown;
    bool _isOverdue = false;  // the last answer said that it runs, with no time left
    RowMark _mark;
    RefPtr<XLTableView> _table;
};

// One commission in the list.
class XUITalentTaskCell : public XWq3CellItem {
    XL_LAYOUT(XUITalentTaskCell, XWq3CellItem, "talent_task_cell")
    void loadData(const XCAsObject* row);

    XL_NODE(XLGraph, Icon)
    XL_NODE(XLLabelTTF, LabelName)
    XL_NODE(XLLabelTTF, LabelLevel)
    XL_NODE(XLLabelTTF, LabelType)
};
