#pragma once

#include "game/login/XServer.h"
#include "game/ui/common/cell/XWq3CellItem.h"
#include "xlib/list/XLTableView.h"
#include "xlib/panel/XLUIViewController.h"
#include "xlib/widget/XLMenuItem.h"
#include "xlib/world/XLWaiting.h"

class XCZazaCloudEvent;
class XNodeServerCell;

// Shows all servers, the recommended ones and the player's last ones, and lets him choose. The cover hears of the choice through
// the notification "CHANGESERVER".
class XUIServerCtrl : public XLUIViewController, public XLTableViewDelegate {
    XL_PANEL(XUIServerCtrl, XLUIViewController, "server_select", dimmed)
    XL_NODE(Node, TabelViewContainer)
    XL_NODE(XLMenuItem, Lnternationalbtn)
    XL_HANDLER(btnFlushClick)
    XL_HANDLER(btnConfirmClick)
    XL_HANDLER(btnSelectServer)
    XL_HANDLER(btnLnternationalClick)

    void viewDidLoad() override;
    void refreshUI() override;
    // Leaves the server that was chosen before.
    void buttonClosedClicked(Ref* sender) override;
    void tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) override;
    void tableViewCellClicked(XLTableView* table, XLTableViewCell* cell) override;
    virtual void serverRequestSuccessed(XCZazaCloudEvent* event);
    virtual void serverRequestFailed(XCZazaCloudEvent* event);

    // Its caption says where it leads.
    static void nameRegionButton(XLMenuItem* button);

private:
    void showAt(int place, XServer* server);
    XNodeServerCell* cellAt(int place) const;
    // Frames the server at this place outside the table, which has none selected then.
    void markPlace(int place);
    void tellChoice();

    XLTableView* _table = nullptr;
    std::string _openingName;
    int _listedRegion = 0;  // whose servers are shown
    XLWaiting _waiting;
};

class XNodeServerCell : public XWq3CellItem {
    XL_LAYOUT(XNodeServerCell, XWq3CellItem, "server_cell")
    using XWq3CellItem::init;
    virtual bool init(XServer* server);
    XL_VALUE(XServer*, Server)
};
