/*
 * Lists the collection records held by the owning city panel, one cell per record, with the date
 * in brackets behind the text.
 */
#include "game/ui/siege/UIWorldCityEvent.h"

#include "game/ui/common/list/AnswerRows.h"
#include "game/ui/common/time/DateText.h"
#include "game/ui/siege/XUICityFromWorld.h"
#include "service/object/XCAsObject.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(UIWorldCityEvent)
XL_REGISTER(UIWorldCityEventCell)

void UIWorldCityEvent::viewDidLoad() {
    _recordTable = XLTableView::createIn(getContainerContent(), this, XLLocal::localized("记录为空"));
    // Has to follow the creation of the table, as it does nothing without one.
    refreshUI();
}

void UIWorldCityEvent::refreshUI() {
    // Without an owner the list is empty.
    if (_recordTable) _recordTable->setItems(getOwnerPanel() ? getOwnerPanel()->getCollectRecords() : Array::create(), true);
}

void UIWorldCityEvent::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) { fillFixedCell<UIWorldCityEventCell>(cell); }

void UIWorldCityEvent::btnCloseCityEvent(Ref*) { hideByDefaultAnim(); }

void UIWorldCityEventCell::loadData(const XCAsObject* record) {
    // The stamp is in milliseconds: 1500000 becomes 1500 seconds.
    const std::string date = dateWithYear(record->getPropertyLongLong("时间") / 1000);
    getLabelContent()->setString(record->getPropertyStdStr("记录") + "(" + date + ")");
}
