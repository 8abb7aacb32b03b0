#pragma once

#include "game/model/player/XCPSlave.h"
#include "game/ui/window/XNodeProfilePage.h"
#include "xlib/list/XLTableView.h"

// Lists the player's captives, shows what the selected one has paid in tribute, and releases him.
class XNodeRemainsSlave : public XNodeProfilePage, public XLTableViewDelegate {
    XL_LAYOUT(XNodeRemainsSlave, XNodeProfilePage, "remains_slave")
    XL_NODE(XLNode, Container)
    XL_HANDLER(buttonDeleteSlaveClicked)

    bool init() override;
    // Nothing is shown until the server has brought the tributes up to date.
    void onEnter() override;
    void reload() override;
    void tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) override;
    void tableViewCellClicked(XLTableView*, XLTableViewCell*) override { refreshUI(); }

protected:
    void profileChanged() override;

private:
    void showCaptives();
    void refreshUI();
    void showCaptive(XCPSlave* record);
    void showNobody();
    XCPSlave* getSelectedSlave() const { return as<XCPSlave>(_table->getSelectedItem()); }

    RefPtr<XLTableView> _table;
};
