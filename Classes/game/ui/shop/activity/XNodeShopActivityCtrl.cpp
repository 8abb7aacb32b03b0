/*
 * Asks the server for the day's activities, keeps the answer, and builds the panel of the selected
 * one from it. An answer runs from refreshUI through handle to showActivities, which selects a
 * row; that selection, like a tap, sets currentActivityName and opens the panel. If the kept
 * answer has become stale by then, openPanel goes back to refreshUI instead. Panels read the name
 * and the kept answer through the group manager, so both must be in place before a panel is
 * created.
 */
#include "game/ui/shop/activity/XNodeShopActivityCtrl.h"

#include "game/request/XActionDefault.h"
#include "game/request/shop/ShopRequests.h"
#include "game/ui/common/goods/RedDots.h"
#include "game/ui/common/list/AnswerRows.h"
#include "game/ui/common/registry/XGroupManager.h"
#include "game/ui/shop/activity/GoodsPanels.h"
#include "game/ui/shop/draw/XNodeShopActivityHotSpringCtrl.h"
#include "game/ui/shop/draw/XNodeShopActivityInlayLuckeyRightCtrl.h"
#include "game/ui/shop/draw/XNodeShopActivityLuckyRightCtrl.h"
#include "game/ui/shop/draw/XUIShopActivityTreeCtrl.h"
#include "game/ui/shop/goods/XNodeGoodsCell.h"
#include "game/ui/shop/mall/XUIShopMallController.h"
#include "xlib/sprite/XLSpriteRes.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XNodeShopActivityCtrl)
XL_REGISTER(XNodeShopActivityLeftCell)

static constexpr const char* freeDrawCountdowns[] = {"下次免费抽奖剩余时间", "下次免费银币抽奖剩余时间",
                                                     "下次免费元宝抽奖剩余时间"};

static std::string nameOf(Ref* activity) { return asObject(activity)->getPropertyStdStr("name"); }

// Null for an activity that this client does not know.
static Node* createPanel(const std::string& activity, XCAsObject* answer) {
    // These three share a panel, which tells them apart by the tab's current name. Panels that
    // receive the answer draw from it at once, while the lucky shop gets none and sends its own
    // request.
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
    // The name is passed twice because the rows lie under the activity's name inside an object of
    // that same name.
    return rowsOf(objectIn(answer, "商城活动信息"), activity.c_str(), activity.c_str());
}

XTickedCountdown XNodeShopActivityCtrl::countdownIn(const XCAsObject* answer, const char* key) {
    const XNodeShopActivityCtrl* tab = XGroupManager::sharedManager()->getShopActivityCtrl();
    const int seconds = answer->getPropertyInt(key);
    // Seconds in the kept answer were right when it arrived and have to be reduced by its age: 600
    // in an answer that is 100 seconds old leaves 500. Any other answer is taken as just received
    // and keeps its 600.
    return tab && tab->getDataObj1() == answer ? XTickedCountdown(tab->_answer.getCountdown(seconds)) : XTickedCountdown(seconds);
}

bool XNodeShopActivityCtrl::init() {
    if (!XNodeProfilePage::init()) return false;
    XGroupManager::sharedManager()->setShopActivityCtrl(this);
    _table = XLTableView::createIn(getLeftContainer(), this, "暂无活动信息");
    _table->setPadding(3);
    // The list makes no choice of its own, because showActivities selects the activity that was
    // open before.
    _table->setDefaultSelected(false);
    refreshUI();
    return true;
}

void XNodeShopActivityCtrl::refreshUI() {
    auto* action = XActionDefault::create<XCRShopActivity>();
    action->sendForOutcome(this, [this, action] {
        if (!action->isSuccessed()) return expire();
        // The mark has to go before handle, which opens a panel: openPanel would find the tab
        // still outdated and send another request, again and again.
        markOutdated(this, false);
        handle(action->getData());
    });
}

void XNodeShopActivityCtrl::expire() {
    markOutdated(this);
    // With the selection cleared, a tap on the activity that is still open counts as a new one.
    _table->clearSelection();
}

void XNodeShopActivityCtrl::handle(XCAsObject* answer) {
    RedDots::storeActivities(answer->getPropertyStdStr("redPoint"));  // they are told only once
    // The red dots above are stored even when the tab has been closed meanwhile; everything after
    // this needs it on show.
    if (!isOnStage()) return;
    // Stored before the list is filled, since selecting a row builds a panel from getDataObj1.
    _answer = KeptAnswer(answer);
    setDataObj(objectIn(answer, "商城活动信息"));
    auto* mall = XGroupManager::sharedManager()->getShopMallController();
    if (mall && !answer->getPropertyBool("活动是否显示红点")) mall->setTabRedMark(XUIShopMallController::activitiesTab, false);
    showActivities(rowsOf(answer, "商城活动类型", "今天的活动名字"));
}

void XNodeShopActivityCtrl::showActivities(const Array* activities) {
    _table->setItems(activities, false);
    // Each answer brings new entry objects, so the open activity is found again by name. On the
    // first answer, or if that activity is gone, the first row is taken.
    const auto isOpen = [this](Ref* entry) { return nameOf(entry) == currentActivityName; };
    const auto open = std::ranges::find_if(*_table->getItems(), isOpen);
    _table->selectedItem(open == _table->getItems()->end() ? _table->getItems()->objectAtIndex(0) : *open, true, false);
}

void XNodeShopActivityCtrl::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) { fillCell<XNodeShopActivityLeftCell>(cell); }

void XNodeShopActivityCtrl::tableViewCellClicked(XLTableView*, XLTableViewCell* cell) {
    constexpr int markerPicture = 677, markerTag = 1000;
    if (_marker) _marker->removeFromParent();
    XLGraph* marker = commonPicture(markerPicture);
    // The picture is stretched to the cell's width and to 1.1 times its height: with a cell 100
    // high and a picture 55 high, the vertical scale is 2.
    marker->setScaleX(cell->getContentSize().width / marker->getContentSize().width);
    marker->setScaleY(1.1f * cell->getContentSize().height / marker->getContentSize().height);
    marker->setPosition(cell->getPointCenter());
    cell->addChild(marker, 1, markerTag);
    _marker = marker;

    // Set before the panel is opened, because panels copy this name while they are initialised.
    currentActivityName = nameOf(cell->getItem());
    RedDots::forgetActivity(currentActivityName);
    openPanel();
}

// A free draw may have fallen due since.
bool XNodeShopActivityCtrl::isAnswerStale() const {
    const auto hasRunOut = [this](const char* key) {
        // A countdown that was 0 on arrival does not count. Otherwise a fresh answer with a draw
        // already free would be stale at once, and opening the panel would request without end.
        // One of 30 seconds counts once the answer is older than that.
        return getDataObj1()->getPropertyInt(key) > 0 && countdownIn(getDataObj1(), key).isOver();
    };
    return isOutdated() || !getDataObj1() || std::ranges::any_of(freeDrawCountdowns, hasRunOut);
}

void XNodeShopActivityCtrl::openPanel() {
    getRightContainer()->removeAllChildren();
    // The right side stays empty until the new answer selects the row again and comes back here.
    // It also stays empty for an activity without a panel.
    if (isAnswerStale()) return refreshUI();
    if (Node* panel = createPanel(currentActivityName, getDataObj1())) getRightContainer()->addChild(panel);
}

void XNodeShopActivityLeftCell::loadData(XCAsObject* entry) {
    setDataObj(entry);
    if (!entry) return;
    getLabelName()->setString(XLLocal::localized(entry->getPropertyStdStr("Cname")));
    if (entry->getPropertyBool("isRed") || RedDots::marksActivity(entry->getPropertyStdStr("name")))
        addRedDot(this, getIconRed());
}
