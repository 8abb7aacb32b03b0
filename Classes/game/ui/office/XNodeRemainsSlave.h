#pragma once

#include "game/ui/navigation/XNodeProfilePage.h"
#include "xlib/list/XLTableView.h"

class XModelSlaveUnit;

// Lists the player's captives, shows what the selected one has paid in tribute, and releases him.
class XNodeRemainsSlave : public XNodeProfilePage, public XLTableViewDelegate {
    XL_LAYOUT(XNodeRemainsSlave, XNodeProfilePage, "remains_slave")
    XL_NODE(XLNode, Container)
    XL_HANDLER(buttonDeleteSlaveClicked)

    bool init() override;
    // Nothing is shown until the server has brought the tributes up to date.
    void onEnter() override;
    void tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) override;
    void tableViewCellClicked(XLTableView*, XLTableViewCell*) override { refreshUI(); }

private:
    void refreshAll();
    void refreshUI();
    void showCaptive(const XModelSlaveUnit& captive);
    void showNobody();
    Array* getPSlaves() const;
    XModelSlaveUnit* getSelectedSlave() const;

    RefPtr<XLTableView> _table;
};
