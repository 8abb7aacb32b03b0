/*
 * Loads the goods of one shelf, that is a main type and a sub-category, and shows them below the
 * bar. refreshUI stores the wanted shelf at once and sends it along with the request, so a late
 * answer for another shelf can be told apart and is not shown. _shelf is what the player wants and
 * _listedShelf what was last listed; after a failure the first falls back to the second. Red dots
 * are taken from each successful answer, even one whose goods are not shown.
 */
#include "game/ui/shop/mall/XUIShopTitleCtrl.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/request/XActionDefault.h"
#include "game/request/shop/ShopRequests.h"
#include "game/ui/common/registry/XGroupManager.h"
#include "game/ui/shop/mall/GoodsLists.h"
#include "game/ui/shop/mall/TabCells.h"
#include "game/ui/shop/mall/XUIShopMallController.h"
#include "xlib/util/XLRead.h"
#include "xlib/util/XLStringUtil.h"

XL_REGISTER(XUIShopTitleCtrl)

using Mall = XUIShopMallController;
// The values go on from 3 to 6 and equal the tab indices. Other methods test them as a range, so
// they must stay in a row.
enum { heroesTab = 3, gemsTab, equipmentTab, talentsTab };

// Under which key an answer has the goods of each sub-category.
static constexpr const char* heroKeys = "极品武将信息 紫色武将信息 黄色武将信息 绿色武将信息 白色武将信息";
static constexpr const char* sevenGemKeys =
    "攻石信息 防石信息 兵石信息 免混乱宝石信息 免眩晕宝石信息 免睡眠宝石信息 免减怒宝石信息";
static constexpr const char* eightGemKeys =
    "攻防兵石信息 免疫宝石信息 混乱石信息 催眠石信息 眩晕石信息 辅攻石信息 治疗石信息 辅助宝石信息";
static constexpr const char* equipmentKeys =
    "极品装备信息 兵书装备信息 坐骑装备信息 武器装备信息 宝物装备信息 铠甲装备信息 头盔装备信息 盾牌装备信息";
static constexpr const char* talentKeys = "紫色天赋信息 黄色天赋信息 绿色天赋信息 白色天赋信息";

static std::string goodsKeyOf(Shelf shelf, const XCAsObject* answer) {
    // The second type picks the word at its place: shelf {3,1} gives "紫色武将信息". The order of the
    // words must therefore match the sub-category names in the shop definition.
    const auto among = [shelf](const char* keys) { return textAt(keys, ' ', shelf.secondType); };
    // The gem category comes in two divisions, told apart by the number of parts in this text.
    // With neither 7 nor 8 parts the key is empty, and the list gets no goods.
    const size_t gemShelves = XLStringUtil::split(answer->getPropertyStdStr("inlayItems"), ':').size();
    switch (shelf.mainType) {
        case Mall::offersTab: return "本周优惠信息";
        case Mall::resourcesTab: return "资源信息";
        case heroesTab: return among(heroKeys);
        case gemsTab: return among(gemShelves == 7 ? sevenGemKeys : gemShelves == 8 ? eightGemKeys : "");
        case equipmentTab: return among(equipmentKeys);
        case talentsTab: return among(talentKeys);
        default: return "";
    }
}

static void markTabs(const XCAsObject* answer) {
    // The dots are stored first, because the shelves read below come from this store. Marks are
    // only lit here; unmarkShelf puts out those of seen goods.
    RedDots::store(answer->getPropertyStdStr("红点显示"), answer->getPropertyStdStr("显示红点的优惠物品id"));
    Mall* mall = XGroupManager::sharedManager()->getShopMallController();
    if (!mall) return;
    if (answer->getPropertyBool("活动是否显示红点")) mall->setTabRedMark(Mall::activitiesTab, true);
    const std::vector<Shelf> shelves = RedDots::shelves();
    // A shelf {3,0} lights the first tab as well as tab 3, since any unseen goods mark the first
    // one.
    if (!shelves.empty()) mall->setTabRedMark(Mall::offersTab, true);
    for (const Shelf& shelf : shelves) mall->setTabRedMark(shelf.mainType, true);
}

bool XUIShopTitleCtrl::showsWeeklyOffers() {
    // Without a bar, as on the activities tab, the answer is no.
    const XUIShopTitleCtrl* bar = XGroupManager::sharedManager()->getShopTitleCtrl();
    return bar && bar->getMainType() == Mall::offersTab;
}

bool XUIShopTitleCtrl::init(int mainType) {
    if (!XLXUINode::init()) return false;
    XGroupManager::sharedManager()->setShopTitleCtrl(this);
    _subTypeBar = XLTableHorizontalView::createIn(getTopContainer(), this, "");
    _subTypeBar->setDefaultSelected(false);
    refreshUI(mainType, 0);
    return true;
}

void XUIShopTitleCtrl::refreshUI(int mainType, int secondType) {
    // Set before the answer comes, so that the bar can light the chosen sub-category at once and
    // later answers can be compared with it.
    _shelf = {mainType, secondType};
    auto* action = XActionDefault::create<XCRShopGoodsList>();
    action->request()->setMainType(mainType);
    action->request()->setSecondType(secondType);
    action->sendForOutcome(this, [this, action, asked = _shelf] {
        if (action->isSuccessed()) handle(action->getData(), asked);
        else handleFailure(asked);
    });
}

void XUIShopTitleCtrl::handleFailure(Shelf asked) {
    // The failure of an older request changes nothing, as the newest one decides what is shown.
    if (!isOnStage() || asked != _shelf) return;
    markOutdated(this);
    // The goods of the former shelf are still there, and a purchase names it.
    _shelf = _listedShelf.value_or(_shelf);
    _subTypeBar->refreshUI();
}

void XUIShopTitleCtrl::handle(const XCAsObject* answer, Shelf asked) {
    // The server tells of the red dots only once, perhaps to a bar that has been replaced.
    markTabs(answer);
    // A list that nobody sees would take the dot from its first goods.
    if (!isOnStage() || asked != _shelf) return;
    // exchange stores the new shelf and compares the former one. For the first answer the former
    // is empty, so it never counts as the same.
    const bool isSameShelf = std::exchange(_listedShelf, asked) == asked;
    showSubTypes();
    showGoods(answer, isSameShelf);
}

void XUIShopTitleCtrl::showSubTypes() {
    const Array* categories = XGlobalDefinition::sharedInstance()->getShopDefinition()->getShopItemProject();
    Array* names = Array::create();
    // The names of one main type stand in a single text parted by '&', and a name's place in it is
    // its second type.
    for (const std::string& name : XLStringUtil::split(textAt(categories, getMainType()), '&'))
        names->addObject(String::create(name));
    _subTypeBar->setItems(names, true);
}

void XUIShopTitleCtrl::showGoods(const XCAsObject* answer, bool isSameShelf) {
    const XCAsObject* info = answer->getPropertyAsObj("商城信息");
    if (!info) return getShowContainer()->removeAllChildren();
    // The discounts must be gathered before the list is built, because each cell reads them from
    // this bar as it is filled.
    _discountGoods.clear();
    if (const Array* discounts = info->getPropertyArray("今明两天的打折物品")) {
        for (Ref* entry : *discounts) _discountGoods.emplace_back(as<XCAsObject>(entry));
    }

    const std::string key = goodsKeyOf(_shelf, answer);
    Array* goods = key.empty() ? nullptr : info->getPropertyArray(key);
    auto* details = XGroupManager::sharedManager()->getShopShowTwoCtrl();
    // A reload of the same shelf, as after buying a hero, refills the list instead of building it
    // anew. The parent is checked because the registered list may belong to another bar.
    if (isSameShelf && details && details->getParent() == getShowContainer()) return details->refill(goods);
    getShowContainer()->removeAllChildren();
    const bool hasDetails = getMainType() == Mall::offersTab || (getMainType() >= heroesTab && getMainType() <= talentsTab);
    if (hasDetails) getShowContainer()->addChild(XUIShopShowTwoCtrl::create(goods));
    else getShowContainer()->addChild(XUIShopShowOneCtrl::create(goods));
}

void XUIShopTitleCtrl::buttonShopClicked(Ref* sender) {
    if (const auto* button = as<Node>(sender)) refreshUI(getMainType(), button->getTag());
}

void XUIShopTitleCtrl::tableViewSetupCell(XLTableHorizontalView*, XLTableHorizontalViewCell* cell) {
    const int index = static_cast<int>(cell->getIndex().index);
    // Sub-categories show dots only from the heroes tab on, so those of the first category stay
    // unmarked although its own tab may be lit.
    const bool isMarked = getMainType() >= heroesTab && std::ranges::count(RedDots::shelves(), Shelf{getMainType(), index}) > 0;
    auto* tab = XNodeShopTitleCell::create();
    tab->loadData(asText(cell->getItem()), index == getSecondType(), isMarked);
    cell->setContent(tab);
}

void XUIShopTitleCtrl::tableViewCellClicked(XLTableHorizontalView* table, XLTableHorizontalViewCell* cell) {
    // This comes before the bar is redrawn, since the cells ask getSecondType which of them is
    // current.
    refreshUI(getMainType(), static_cast<int>(cell->getIndex().index));
    table->refreshUI();
}
