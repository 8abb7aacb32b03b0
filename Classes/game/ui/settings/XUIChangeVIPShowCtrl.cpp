/*
 * Lets the player pick one of the offered VIP levels. Opening the panel asks for the list and the
 * present choice, a tap stores the row's index, and confirming sends that index with the change
 * flag set, after which the game goes back to its cover. Both steps use the same kind of request,
 * and ask tells them apart by the flag.
 */
#include "game/ui/settings/XUIChangeVIPShowCtrl.h"

#include "game/model/user/XCUserProfile.h"
#include "game/request/XActionDefault.h"
#include "game/request/recharge/RechargeRequests.h"
#include "game/ui/common/picture/CellParts.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/world/XWorld.h"
#include "xlib/text/XLLocal.h"
#include "xlib/widget/XLMenuItem.h"

XL_REGISTER(XUIChangeVIPShowCtrl)
XL_REGISTER(XUIChangeVIPShowCell)

// ---------------------------------------------------------------- the offers

void XUIChangeVIPShowCtrl::viewDidLoad() {
    _table = XLTableView::createIn(getItemsContainer(), this, "暂无设置");
    _table->getLabelEmpty()->setFontSize(40);
    _table->setItems(nullptr, false);  // a refused list is an empty one
    const XCUserProfile* player = XUILogicManager::getUserFast();
    if (getLabelVip() && player) getLabelVip()->setString(XLLocal::localized_f("您当前的VIP等级为%d级", player->getVipLevel()));
    ask(false, &XUIChangeVIPShowCtrl::handle);
}

void XUIChangeVIPShowCtrl::ask(bool isChange, void (XUIChangeVIPShowCtrl::*succeeded)(XActionDefault*)) {
    auto* action = XActionDefault::create<XCRVipChangeShow>();
    action->request()->setVipNum(_chosen);
    action->request()->setIsChange(isChange);
    // Only the query is tied to this panel being on the stage. The change is not, as its answer
    // leads on to the cover scene.
    if (!isChange) action->setOnlyOnStage(this);
    action->send(this, succeeded);
}

void XUIChangeVIPShowCtrl::handle(XActionDefault* query) {
    const XCAsObject* answer = query->getData();
    _table->setItems(answer->getPropertyArray(XLLocal::localized("vip选项")), true);
    const int present = answer->getPropertyInt(XLLocal::localized("选择第几个"));
    // The index counts from 0, so 2 selects the third row. Where no option comes back, nothing is
    // selected.
    if (Ref* option = _table->getItems()->objectAtIndex(present)) _table->selectedItem(option, true, false);
}

void XUIChangeVIPShowCtrl::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) {
    static constexpr int selectedPicture = 677;
    auto* option = as<XCAsObject>(cell->getItem());
    XUIChangeVIPShowCell* row = XUIChangeVIPShowCell::create();
    if (!row) return;
    row->loadData(option);
    row->setSelectedNode(commonPicture(selectedPicture));
    cell->setContent(row);
    // The same test greys the row and disables its button in loadData, so what looks closed cannot
    // be selected either.
    cell->setCanSelected(XUIChangeVIPShowCell::canBeChosen(option));
}

void XUIChangeVIPShowCtrl::tableViewCellClicked(XLTableView*, XLTableViewCell* cell) {
    // The position in the list is what ask sends, not the level printed on the row.
    _chosen = static_cast<int>(cell->getIndex().index);
}

// ---------------------------------------------------------------- the choice

void XUIChangeVIPShowCtrl::buttonCofirmClicked(Ref*) {
    if (!_table->getSelectedItem()) return;  // the list may have been refused
    XLPostConfirm(XLLocal::localized("确认后将返回游戏封面，请重新登录！"), {this, &XUIChangeVIPShowCtrl::bindConfirm}, -1);
}

void XUIChangeVIPShowCtrl::bindConfirm(bool yes) {
    // A no sends nothing and leaves the panel and its selection as they are.
    if (yes) ask(true, &XUIChangeVIPShowCtrl::handles);
}

void XUIChangeVIPShowCtrl::handles(XActionDefault*) { getRefrence()->getWorld()->replaceScene(XSceneType::Cover); }

void XUIChangeVIPShowCtrl::buttonCloseClicked(Ref*) { hideByDefaultAnim(); }

// ---------------------------------------------------------------- one offer

bool XUIChangeVIPShowCell::canBeChosen(const XCAsObject* option) {
    // A null option counts as one that cannot be chosen, so callers need no check of their own.
    return option && option->getPropertyBool(XLLocal::localized("是否可以选择"));
}

void XUIChangeVIPShowCell::loadData(XCAsObject* option) {
    setDataObj(option);
    if (getLabelVip() && option) getLabelVip()->setString(option->getPropertyStdStr(XLLocal::localized("vip等级")));
    if (getGray()) getGray()->setVisible(!canBeChosen(option));
    getButton()->setEnabled(canBeChosen(option));
}
