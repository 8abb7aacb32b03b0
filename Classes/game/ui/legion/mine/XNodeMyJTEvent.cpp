/*
 * Lists the legion's events, each with its date. The table is made once in init, and every refresh
 * asks for the events anew and replaces the rows.
 */
#include "game/ui/legion/mine/XNodeMyJTEvent.h"

#include "game/request/XActionDefault.h"
#include "game/request/legion/LegionRequests.h"
#include "game/ui/common/legion/XJTManager.h"
#include "game/ui/common/time/DateText.h"
#include "game/ui/legion/LegionData.h"

XL_REGISTER(XNodeMyJTEventCellItem)
XL_REGISTER(XNodeMyJTEvent)

void XNodeMyJTEventCellItem::loadData(XCAsObject* event) {
    // The server's time is in milliseconds and the date is made from seconds: 1700000000000
    // becomes 1700000000.
    const std::string date = dateWithYear(event->getPropertyLongLong("时间") / 1000);
    getLabelContent()->setString(event->getPropertyStdStr("事件") + "(" + date + ")");
}

bool XNodeMyJTEvent::init() {
    if (!XNodeMyJTPage::init()) return false;
    _table = XLTableView::createIn(getContainerContent(), this, "");
    return true;
}

void XNodeMyJTEvent::refresh() {
    auto* action = XActionDefault::create<XCRAllianceEventList>();
    // Read at each refresh, not kept from when the page was made.
    action->request()->setAllianceUid(XJTManager::getMyJTUid());
    askForContent(this, action, &XNodeMyJTEvent::handleS);
}

void XNodeMyJTEvent::handleS(XActionDefault* action) { _table->setItems(rowsOf(action->getData(), "军团事件", "事件"), true); }

void XNodeMyJTEvent::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) { fillFixedCell<XNodeMyJTEventCellItem>(cell); }
