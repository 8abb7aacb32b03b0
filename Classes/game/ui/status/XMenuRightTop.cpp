/*
 * Keeps the column of prize and event buttons up to date and opens what lies behind them.
 * Notifications and a tick each second decide which buttons are wanted and which glow; the column
 * is then packed again from the top, without gaps. Three buttons carry their wish in their own
 * visibility, while the others in the column are judged by settings and profile at each pass. The
 * first-charge button is no part of the column and stands beside it. Two kinds of button, daily
 * activity and roulette, send a request first and open their window at the answer.
 */
#include "game/ui/status/XMenuRightTop.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/prize/NewPlayerGift.h"
#include "game/model/prize/PrizeFlags.h"
#include "game/model/user/XUserProfileManager.h"
#include "game/model/user/XUserProfileNotifCenter.h"
#include "game/request/XActionDefault.h"
#include "game/ui/common/navigation/RouletteEntry.h"
#include "game/ui/common/picture/CellParts.h"
#include "game/ui/common/registry/BoxAndRouletteManager.h"
#include "game/world/XWindows.h"
#include "xlib/util/XLStringUtil.h"

XL_REGISTER(XMenuRightTop)

bool XMenuRightTop::init() {
    if (!XNodeProfilePage::init()) return false;
    XUserProfileNotifCenter* center = XUserProfileNotifCenter::sharedCenter();
    center->addListObserver(this, &XMenuRightTop::onlineRewardChargeObserverNotif, {"onlinePrizeFinish"});
    center->addListObserver(this, &XMenuRightTop::everyDayObserverNotif, {"isCanDrawVitalityPrize", "isHasDrawVitalityPrize"});
    schedule(&XMenuRightTop::tickPerSecond1, 1);

    // Runs the handlers once by hand, as a notification tells only of later changes.
    firstChargeObserverNotif(nullptr);
    onlineRewardChargeObserverNotif();
    everyDayObserverNotif();
    startPolls();
    return true;
}

void XMenuRightTop::tickPerSecond1(float) {
    updateOnlineReward();
    // Lets changed settings and counts reach the column at the next tick, even without a
    // notification.
    refreshRightTop();
}

// ---------------------------------------------------------------- what waits

// Starting a glow begins its pulse anew.
static void setGlow(XWq3MainButton* button, bool& glows, bool wanted) {
    // Acts only on a change, or the tick would restart the pulse each second.
    if (std::exchange(glows, wanted) == wanted) return;
    if (wanted) button->startLightAtion();
    else button->stopLightAtion();
}

void XMenuRightTop::updateOnlineReward() {
    // Glows once no waiting time is left.
    setGlow(getBtnOnline(), _onlineGlows, XUserProfileManager::restTimeWithMills(getProfile()->getOnlinePrizeTime()) == 0);
}

void XMenuRightTop::onlineRewardChargeObserverNotif() {
    getBtnOnline()->setVisible(!getProfile()->getOnlinePrizeFinish());
    refreshRightTop();
}

void XMenuRightTop::everyDayObserverNotif() {
    const Array *due = getProfile()->getIsCanDrawVitalityPrize(), *drawn = getProfile()->getIsHasDrawVitalityPrize();
    bool isAnyLeft = false;
    // With due flags 1, 1, 0 and drawn flags 1, 0, 0 the second prize is left, and the button
    // glows. Without a drawn list it does not.
    for (int tier = 0; drawn && tier < drawn->count(); ++tier) isAnyLeft |= flagAt(due, tier) && !flagAt(drawn, tier);
    // The packing takes this button's visibility as its wish, so it has to be set first.
    getBtnEveryDay()->setVisible(true);
    setGlow(getBtnEveryDay(), _everyDayGlows, isAnyLeft);
    refreshRightTop();
}

static void showDot(Node* button, bool visible) {
    static constexpr int dotTag = 1003, dotPicture = 837;
    // The dot is made at the first need and then only shown or hidden.
    if (Node* dot = button->getChildByTag(dotTag)) return dot->setVisible(visible);
    XLGraph* dot = visible ? commonPicture(dotPicture) : nullptr;
    if (!dot) return;
    dot->setScale(0.8f);
    dot->setAnchorPoint(XL_RIGHT_TOP);
    dot->setPosition(button->getContentSize().width, button->getContentSize().height - 10);
    button->addChild(dot, 2, dotTag);
}

void XMenuRightTop::firstChargeObserverNotif(Ref*) {
    const std::vector<std::string> tiers =
        XLStringUtil::split(XGlobalDefinition::sharedInstance()->getPrizeDefinition()->getNewEveryDayFirstRechargeReward(), ';');
    const Array* taken = getProfile()->getHasRewardToday();
    if (tiers.empty() || !taken) return;
    // The last tier decides: with tiers "6_a;30_b;98_c" it takes 98 charged today and the flag at
    // index 2 before the button goes.
    const bool hasTakenLast =
        getProfile()->getChargeToday() >= intAt(tiers.back(), '_', 0) && flagAt(taken, static_cast<int>(tiers.size()) - 1);
    getBtnFirstCharge()->setVisible(!hasTakenLast);
    showDot(getBtnFirstCharge(), !hasTakenLast);
    refreshRightTop();
}

// ---------------------------------------------------------------- the column

bool XMenuRightTop::offersDayActivity() const {
    const XCGPublicDefinition* settings = XGlobalDefinition::sharedInstance()->getPublicDefinition();
    // Offered until the player's number equals the one in the settings.
    return settings->getOpenEveryDayActivity() && getProfile()->getEveryActiveiyNum() != settings->getNumEveryDayActivity();
}

bool XMenuRightTop::offersNewPlayerGift() const {
    const XCGPublicDefinition* settings = XGlobalDefinition::sharedInstance()->getPublicDefinition();
    return settings->getOpenNewHand() && getProfile()->getNewHandNum() != settings->getNumNewHand() &&
           !newPlayerGiftAddress().empty();
}

void XMenuRightTop::refreshRightTop() {
    static constexpr Vec2 slots[] = {{132, 285}, {134, 230}, {134, 175}, {134, 120}, {134, 60}}, besideColumn{10, 285};
    size_t taken = 0;
    // What moves is the menu in which a button lies.
    const auto place = [&](Node* button, bool wanted) {
        // The roulette buttons exclude each other, so at most six buttons ask for the five places,
        // and the new player's gift, being last, is the one to go without.
        button->setVisible(wanted && taken < std::size(slots));
        if (button->isVisible()) button->getParent()->setPosition(slots[taken++]);
    };
    // These come first, so they never lack a place; a button hidden here for want of room would
    // count as unwanted at the next pass.
    for (Node* button : std::initializer_list<Node*>{getBtnEveryDay(), getBtnDaily(), getBtnOnline()})
        place(button, button->isVisible());
    _rouletteMode = XGlobalDefinition::sharedInstance()->getMarkeDefinition()->getCropBox();
    place(getBtnRoulette(), _rouletteMode == 1);
    place(getBtnRouletteTwo(), _rouletteMode > 1);
    place(getBtnEveryTy(), offersDayActivity());
    place(getBtnPL(), offersNewPlayerGift());
    // With an empty column it takes the topmost place itself.
    getBtnFirstCharge()->getParent()->setPosition(taken ? besideColumn : slots[0]);
}

// ---------------------------------------------------------------- where the buttons lead

void XMenuRightTop::buttonFirstRechangeClick(Ref*) { XWindows::open("XUIRewardFirstRewardCtrl"); }
void XMenuRightTop::buttonOnlineRewardClick(Ref*) { XWindows::open("XUIRewardOnlineCtrl"); }
void XMenuRightTop::buttonDailyClick(Ref*) { XWindows::open("XUINewPlayerHelperController"); }
void XMenuRightTop::buttonEveryTyClick(Ref*) { XWindows::open("XUIDayActivity"); }
void XMenuRightTop::buttonPLClick(Ref*) { XWindows::open("XUINewHand"); }

void XMenuRightTop::buttonEveryDayClick(Ref*) {
    XActionDefault* action = XActionDefault::create("SyncActivityAction");
    action->setOnlyOnStage(this);
    action->send(this, &XMenuRightTop::handleActiveS);
}

void XMenuRightTop::handleActiveS(XActionDefault* action) { XWindows::open("XUIRewardActiveCtrlNew", action->getData()); }

void XMenuRightTop::buttonRouletteClick(Ref*) {
    XActionDefault* action = XActionDefault::create("InitOpenRouletteAction");
    action->setOnlyOnStage(this);
    action->send(this, &XMenuRightTop::handleActiveS1);
}

void XMenuRightTop::handleActiveS1(XActionDefault* action) {
    // Stored before the state is read, so this happens even if no window opens.
    BoxAndRouletteManager::storeFrom(action->getData());
    const XCAsObject* state = RouletteEntry::openState(action->getData());
    if (!state) return;
    // Tabs count from 0: mode 3 opens index 2 if the proposal is also 3, otherwise index 0.
    RouletteEntry::open(RouletteEntry::proposedTab(*state) == _rouletteMode ? std::max(_rouletteMode, 0) - 1 : 0);
}
