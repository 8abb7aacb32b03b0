/*
 * Ties a window to the city panel that opened it, so that its table can draw the records from
 * there, and gives the rows a cell that formats one record.
 */
#pragma once

#include "game/ui/common/cell/XWq3CellItem.h"
#include "xlib/list/XLTableView.h"
#include "xlib/panel/XLUIViewController.h"

class XCAsObject;

// Who has collected from a city, and when.
class UIWorldCityEvent : public XLUIViewController, public XLTableViewDelegate {
    XL_PANEL(UIWorldCityEvent, XLUIViewController, "world_city_event")
    XL_LIVE(XUICityFromWorld, OwnerPanel)  // which has the records
    void viewDidLoad() override;
    // Sets the whole list anew, and does nothing before the table exists.
    void refreshUI() override;
    void tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) override;

    XL_NODE(XLNode, ContainerContent)
    XL_HANDLER(btnCloseCityEvent)

private:
    WeakPtr<XLTableView> _recordTable;
};

class UIWorldCityEventCell : public XWq3CellItem {
    XL_LAYOUT(UIWorldCityEventCell, XWq3CellItem, "world_city_event_cell")
    XL_NODE(XLLabelTTF, LabelContent)

    void loadData(const XCAsObject* record);
};
