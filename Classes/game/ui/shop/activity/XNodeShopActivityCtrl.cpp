#include "game/ui/shop/activity/XNodeShopActivityCtrl.h"

#include "game/request/shop/ShopRequests.h"
#include "game/ui/common/list/AnswerRows.h"
#include "game/ui/common/registry/XGroupManager.h"
#include "game/ui/shop/activity/GoodsPanels.h"
#include "game/ui/shop/draw/XNodeShopActivityHotSpringCtrl.h"
#include "game/ui/shop/draw/XNodeShopActivityInlayLuckeyRightCtrl.h"
#include "game/ui/shop/draw/XNodeShopActivityLuckyRightCtrl.h"
#include "game/ui/shop/draw/XUIShopActivityTreeCtrl.h"
#include "game/ui/shop/goods/RedDots.h"
#include "game/ui/shop/goods/XNodeGoodsCell.h"
#include "game/ui/shop/mall/XUIShopMallController.h"
#include "xlib/sprite/XLSpriteRes.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XNodeShopActivityCtrl)
XL_REGISTER(XNodeShopActivityLeftCell)

// Null for an activity that this client does not know.
static Node* createPanel(const std::string& activity, XCAsObject* answer) {
    if (activity == "shopCoinBuy" || activity == "cropBuyToken" || activity == "shopPearlExchange")
        return XNodeShopActivityItemRightCtrl::create(answer);
    if (activity == "restrictions") return XNodeShopActivityRestrictionsCtrl::create(answer);
    if (activity == "uncommon")
        return XNodeShopActivityItemRightTwoCtrl::create(XNodeShopActivityCtrl::goodsOf(answer, activity));
    if (activity == "luckyShop") return XNodeShopActivityLuckyShopCtrl::create();
    if (activity == "luckeyDraw") return XNodeShopActivityLuckyRightCtrl::create(answer);
    if (activity == "inlayDraw") return XNodeShopActivityInlayLuckeyRightCtrl::create(answer);
    if (activity == "hotSpring") return XNodeShopActivityHotSpringCtrl::create();
    if (activity == "shakeTree") return XUIShopActivityTreeCtrl::create();
    return nullptr;
}

Array* XNodeShopActivityCtrl::goodsOf(const XCAsObject* answer, const std::string& activity) {
    return rowsOf(objectIn(answer, "商城活动信息"), activity.c_str(), activity.c_str());
}

bool XNodeShopActivityCtrl::init() {
    if (!XLXUINode::init()) return false;
    XGroupManager::sharedManager()->setShopActivityCtrl(this);
    _table = XLTableView::createIn(getLeftContainer(), this, "暂无活动信息");
    _table->setPadding(3);
    refreshUI();
    return true;
}

void XNodeShopActivityCtrl::refreshUI() {
    auto* action = XActionDefault::create<XCRShopActivity>();
    action->send(this, [this, action] { handle(action->getData()); });
}

void XNodeShopActivityCtrl::handle(XCAsObject* answer) {
    if (!answer) return;
    RedDots::storeActivities(answer->getPropertyStdStr("redPoint"));  // they are told only once
    if (!isOnStage()) return;
    setDataObj1(answer);
    setDataObj(objectIn(answer, "商城活动信息"));
    auto* mall = XGroupManager::sharedManager()->getShopMallController();
    if (mall && !answer->getPropertyBool("活动是否显示红点")) mall->setTabRedMark(XUIShopMallController::activitiesTab, false);
    _table->setItems(rowsOf(answer, "商城活动类型", "今天的活动名字"), true);
}

void XNodeShopActivityCtrl::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) { fillCell<XNodeShopActivityLeftCell>(cell); }

void XNodeShopActivityCtrl::tableViewCellClicked(XLTableView*, XLTableViewCell* cell) {
    constexpr int markerPicture = 677, markerTag = 1000;
    if (_marker) _marker->removeFromParent();
    XLGraph* marker = commonPicture(markerPicture);
    marker->setScaleX(cell->getContentSize().width / marker->getContentSize().width);
    marker->setScaleY(1.1f * cell->getContentSize().height / marker->getContentSize().height);
    marker->setPosition(cell->getPointCenter());
    cell->addChild(marker, 1, markerTag);
    _marker = marker;

    const auto* entry = as<XCAsObject>(cell->getItem());
    currentActivityName = entry ? entry->getPropertyStdStr("name") : "";
    RedDots::forgetActivity(currentActivityName);
    openPanel();
}

void XNodeShopActivityCtrl::openPanel() {
    getRightContainer()->removeAllChildren();
    if (Node* panel = createPanel(currentActivityName, getDataObj1())) getRightContainer()->addChild(panel);
}

void XNodeShopActivityLeftCell::loadData(XCAsObject* entry) {
    setDataObj(entry);
    if (!entry) return;
    getLabelName()->setString(XLLocal::localized(entry->getPropertyStdStr("Cname")));
    if (entry->getPropertyBool("isRed") || RedDots::marksActivity(entry->getPropertyStdStr("name")))
        addRedDot(this, getIconRed());
}
