/*
 * Lists the heads that the server offers and asks for the one that the player picks. One request
 * type serves both: with onlyList as its number it fetches the rows, with a head number it asks
 * for the change. Both answers pass through handles, which refills the table, and the answer to a
 * change can also update the open status menu.
 */
#include "game/ui/sect/XUIShiTuChangeHeadCtrl.h"

#include "game/request/XActionDefault.h"
#include "game/request/apprentice/ApprenticeRequests.h"
#include "game/ui/common/control/StatusMenu.h"
#include "game/ui/common/list/AnswerRows.h"
#include "game/ui/sect/XUIShiTuChangeHeadCell.h"
#include "xlib/sprite/XLSpriteRes.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XUIShiTuChangeHeadCtrl)

static constexpr int highlightPicture = 527, highlightTag = 1000;
// Takes the place of a head number when refreshUI wants the rows alone.
static constexpr int onlyList = -1;

void XUIShiTuChangeHeadCtrl::viewDidLoad() {
    _headTable = XLTableView::createIn(getHeadContainer(), this, XLLocal::localized("暂无新头像"));
    _headTable->getLabelEmpty()->setFontSize(20);
    // Before the list has come, it would ask for a head that nobody has chosen.
    getButtonChange()->setEnabled(false);
    refreshUI();
}

void XUIShiTuChangeHeadCtrl::refreshUI() {
    auto* action = XActionDefault::create<XCRShiTuHeadChange>();
    action->request()->setHeadId(onlyList);
    action->setOnlyOnStage(this);
    action->send(this, &XUIShiTuChangeHeadCtrl::handles);
}

void XUIShiTuChangeHeadCtrl::handles(XActionDefault* answer) {
    const Array* heads = rowsOf(answer->getData(), "头像列表", "头像");
    // A single head leaves nothing to change to: with 2 rows the button is on, with 1 or without a
    // list it is off.
    getButtonChange()->setEnabled(heads && heads->count() > 1);
    _headTable->setItems(heads, true);
}

void XUIShiTuChangeHeadCtrl::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) {
    cell->bindButtonToCell(fillCell<XUIShiTuChangeHeadCell>(cell)->getHeadIcon());
}

void XUIShiTuChangeHeadCtrl::tableViewCellClicked(XLTableView*, XLTableViewCell* cell) {
    _headHighlight.moveTo(cell, commonPicture(highlightPicture), {1.2f, 1.2f}, highlightTag);
    // Kept for buttonChangeClicked, since a tap on a row sends nothing by itself.
    _chosenHead = rowOf(cell)->getPropertyInt("头像序号");
}

void XUIShiTuChangeHeadCtrl::buttonChangeClicked(Ref*) {
    auto* action = XActionDefault::create<XCRShiTuHeadChange>();
    action->request()->setHeadId(_chosenHead);
    action->send(this, &XUIShiTuChangeHeadCtrl::handle);
}

void XUIShiTuChangeHeadCtrl::handle(XActionDefault* answer) {
    handles(answer);
    const XCAsObject* data = answer->getData();
    StatusMenu* statusMenu = StatusMenu::getOpen();
    // The status menu may be closed, and an answer without a new head leaves its picture as it is.
    if (statusMenu && data->hasProperty("新头像")) statusMenu->showHead(data->getPropertyInt("新头像"));
}

void XUIShiTuChangeHeadCtrl::buttonCloseClicked(Ref*) { hideByDefaultAnim(); }
