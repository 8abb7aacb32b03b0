/*
 * Runs the mall window, with its bar of tabs and one page below it. A tap sets curTab and calls
 * refreshUI, which drops the old page and builds a new one. The red marks are kept apart from the
 * cells, so a redrawn bar shows them again. Other parts of the mall reach this window through
 * XGroupManager, where init registers it.
 */
#include "game/ui/shop/mall/XUIShopMallController.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/ui/common/registry/XGroupManager.h"
#include "game/ui/shop/activity/XNodeShopActivityCtrl.h"
#include "game/ui/shop/mall/TabCells.h"
#include "game/ui/shop/mall/XUIShopTitleCtrl.h"
#include "game/world/popup/XWq3TipNode.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLRead.h"

XL_REGISTER(XUIShopMallController)

bool XUIShopMallController::init() {
    if (!XLUIViewController::init()) return false;
    XGroupManager::sharedManager()->setShopMallController(this);
    setTitle(XLLocal::localized("商城"));
    return true;
}

void XUIShopMallController::viewDidLoad() {
    const Array* tabs = XGlobalDefinition::sharedInstance()->getShopDefinition()->getShopProject();
    // The marks get their size before the bar gets its items, because tableViewSetupCell reads
    // them by index without a check.
    _tabRedMarks.assign(tabs ? tabs->count() : 0, false);
    _tabBar = XLTableHorizontalView::createIn(getButtonContainer(), this, "");
    _tabBar->setItems(tabs, true);
    refreshUI();
}

void XUIShopMallController::refreshUI() {
    getMallContainer()->removeAllChildren();
    if (curTab != activitiesTab) return getMallContainer()->addChild(XUIShopTitleCtrl::create(curTab));

    // The activities page has no category bar. Clearing the registered one makes showsWeeklyOffers
    // false and keeps dots off the goods shown there.
    XGroupManager::sharedManager()->setShopTitleCtrl(nullptr);
    getMallContainer()->addChild(make<XNodeShopActivityCtrl>());
}

void XUIShopMallController::selectTab(int index) {
    if (_tabBar) _tabBar->selectedItem(objectAt<Ref>(_tabBar->getItems(), index), true, false);
}

void XUIShopMallController::setTabRedMark(int index, bool isMarked) {
    if (index < 0 || index >= std::ssize(_tabRedMarks) || !_tabBar) return;
    _tabRedMarks[index] = isMarked;
    _tabBar->refreshUI();
}

// The bar selects a tab only when it is tapped.
void XUIShopMallController::lightTabOf(const Node*, bool isLit) {
    if (_tabBar && !isLit) _tabBar->clearSelection();
}

void XUIShopMallController::tableViewSetupCell(XLTableHorizontalView*, XLTableHorizontalViewCell* cell) {
    const int index = static_cast<int>(cell->getIndex().index);
    auto* tab = XNodeShopMallCell::create();
    tab->loadData(asText(cell->getItem()), index == curTab, _tabRedMarks[index]);
    cell->setContent(tab);
}

void XUIShopMallController::tableViewCellClicked(XLTableHorizontalView* table, XLTableHorizontalViewCell* cell) {
    // This must run before curTab changes, since it looks up the former tab by it. There may be no
    // cell for that tab, hence the test. When the current tab is tapped again, both calls hit the
    // same cell, and the second leaves it lit.
    if (const auto* former = table->getCellFromItem(objectAt<Ref>(table->getItems(), curTab)))
        as<XNodeShopTabCell>(former->getContent())->setCurrent(false);
    as<XNodeShopTabCell>(cell->getContent())->setCurrent(true);
    curTab = static_cast<int>(cell->getIndex().index);
    refreshUI();
}

void XUIShopMallController::showGoldHelp(Ref* sender) {
    XWq3TipNode::show(sender,
                      XLLocal::localized("装备搜寻是获得武将战马、头盔、盾牌、兵书的最好途径。选择一个地点和一个搜寻人即可搜寻，"
                                         "根据选择的地点和人物需要消耗时间和银币或元宝。"),
                      {331, 82});
}
