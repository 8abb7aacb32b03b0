#pragma once

#include "game/model/battle/InstanceRecords.h"
#include "game/ui/window/XUIPanelContoller.h"
#include "xlib/list/XLTableView.h"

class XActionDefault;

// Those who have beaten a troop; the player may watch how they did it. The window is given its troop before it is shown.
class XUIRaidersController : public XUIPanelContoller, public XLTableViewDelegate {
    XL_PANEL(XUIRaidersController, XUIPanelContoller, "troop_raiders")
    using XUIPanelContoller::init;
    bool init() override;
    XL_VALUE(XCITroop*, ITroop)

    XL_NODE(XLNode, Container)
    XL_HANDLER(buttonWatchClicked)
    XL_HANDLER(buttonRefreshClicked)

    void viewDidLoad() override;
    void tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) override;

private:
    void requestRefresh();
    void refreshRequestSuccessed(XActionDefault* action);

    RefPtr<XLTableView> _table;
};
