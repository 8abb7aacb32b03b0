/*
 * Runs the window of a paid service that refills soldiers for a number of days. The profile tells
 * whether it is on, and the server's answer tells the seconds left, which _countdown holds;
 * showService joins the two and draws the result. Switches show their new state at once and then
 * send it, and _isSwitching keeps showService from drawing over them until the outcome is known.
 * Buying an offer adds its days to the countdown and then asks the server again.
 */
#include "game/ui/barracks/XUIAutoSoldiersSupplement.h"

#include "game/model/army/XCGSoldierDefinition.h"
#include "game/model/definition/XGlobalDefinition.h"
#include "game/request/XActionDefault.h"
#include "game/request/building/BuildingRequests.h"
#include "game/ui/barracks/XUIAutoSoldiersSupplementUnit.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLRead.h"
#include "xlib/util/XLStringUtil.h"

XL_REGISTER(XUIAutoSoldiersSupplement)

static constexpr int switchOn = 100, switchOff = 200;
static constexpr Color3B onColor{51, 255, 255}, offColor{255, 0, 0};

static const XCGSoldierDefinition* rules() { return XGlobalDefinition::sharedInstance()->getSoldierDefinition(); }

bool XUIAutoSoldiersSupplement::init() {
    if (!XUIPanelContoller::init()) return false;
    setAutoFadeBackground(true);
    // Without a profile there is no window, so the other methods use getProfile unchecked.
    return getProfile();
}

void XUIAutoSoldiersSupplement::viewDidLoad() {
    _offers = XLTableView::createIn(getListContainer(), this, XLLocal::localized("暂无信息"));
    _offers->setPadding(0);
    // Needs the table made above. showService then draws what the profile knows, until the answer
    // asked for by refreshUI brings the time.
    listOffers();
    showService();
    schedule(&XUIAutoSoldiersSupplement::updateCD, 1);
    refreshUI();
}

void XUIAutoSoldiersSupplement::btnCloseClicked(Ref*) { hideByDefaultAnim(); }

void XUIAutoSoldiersSupplement::profileChanged() {
    // Rebuilds the list only when its texts differ, not at each change of the profile.
    if (rules()->getDescript() != _offerTexts) listOffers();
    showService();
}

// ---------------------------------------------------------------- the time that is left

void XUIAutoSoldiersSupplement::refreshUI() {
    XUIPanelContoller::refreshUI();
    // The request carries no switch and no purchase; only the time left is read from its answer.
    auto* action = XActionDefault::create<XCRAutoSoldiersSupplement>();
    action->setOnlyOnStage(this);
    action->send(this, &XUIAutoSoldiersSupplement::loadDate);
}

void XUIAutoSoldiersSupplement::loadDate(XActionDefault* action) {
    _countdown = XCountdown(static_cast<double>(action->getData()->getPropertyLongLong("倒计时")));
    showService();
}

void XUIAutoSoldiersSupplement::updateCD(float) {
    // Once the time is over, the button and the label's visibility may change too, so everything
    // is drawn again. Before that the text is enough.
    if (_countdown.isOver()) showService();
    else showTimeLeft();
}

void XUIAutoSoldiersSupplement::showTimeLeft() { getLeftTimeLabel()->setString(_countdown.getText("%d天  %02d : %02d : %02d")); }

// ---------------------------------------------------------------- the switches

void XUIAutoSoldiersSupplement::showSwitches(bool isOn, bool coinBuysCrop) {
    getIsOpenLabel()->setString(XLLocal::localized(isOn ? "自动补兵已开启" : "自动补兵已关闭"));
    getIsOpenLabel()->setColor(isOn ? onColor : offColor);
    // Buying crop with coins counts only while the service is on. When it is off, the box is shown
    // empty and cannot be ticked.
    const bool isTicked = isOn && coinBuysCrop;
    getButtonSelect()->setVisible(isTicked);
    getButtonUnSelect()->setVisible(!isTicked);
    getButtonUnSelect()->setEnabled(isOn);
}

void XUIAutoSoldiersSupplement::showService() {
    // The profile knows that it runs, but not for how long.
    const bool isOn = getProfile()->getAutoSoldiersSupplement(), isPaid = isOn || !_countdown.isOver();
    showTimeLeft();
    // Hidden only while the service is on but no time is known, where a zero would mislead.
    getLeftTimeLabel()->setVisible(!isPaid || !_countdown.isOver());
    getButtonOpen()->setEnabled(isPaid);
    // The profile may still hold the old state, and drawing it now would flip the switch back
    // under the player's finger.
    if (_isSwitching) return;
    showSwitches(isOn, getProfile()->getIsCoinBuyCrop());
    // Must follow showSwitches, which has just written "自动补兵已关闭" into the same label. That text is
    // for a paid service that is switched off.
    if (!isPaid) getIsOpenLabel()->setString(XLLocal::localized("自动补兵未开启"));
}

void XUIAutoSoldiersSupplement::buttonOpenClicked(Ref*) {
    const bool isOn = !getProfile()->getAutoSoldiersSupplement();
    auto* action = XActionDefault::create<XCRAutoSoldiersSupplement>();
    action->request()->setIsOpen(isOn ? switchOn : switchOff);
    // Switching the service off also ends the buying of crop. Switching it on sends nothing about
    // that.
    if (!isOn) action->request()->setIsCoinBuyCrop(switchOff);
    showSwitches(isOn, false);
    sendSwitch(action);
}

void XUIAutoSoldiersSupplement::buttonSelectClicked(Ref*) { switchCoinBuysCrop(false); }
void XUIAutoSoldiersSupplement::buttonUnSelectClicked(Ref*) { switchCoinBuysCrop(true); }

void XUIAutoSoldiersSupplement::switchCoinBuysCrop(bool isOn) {
    auto* action = XActionDefault::create<XCRAutoSoldiersSupplement>();
    action->request()->setIsCoinBuyCrop(isOn ? switchOn : switchOff);
    // The service is on here, because the empty box is enabled, and the ticked one visible, only
    // then.
    showSwitches(true, isOn);
    sendSwitch(action);
}

// A switch moves under the finger, and goes back if the server refuses.
void XUIAutoSoldiersSupplement::sendSwitch(XActionDefault* action) {
    _isSwitching = true;
    action->setOnlyOnStage(this);
    action->sendForOutcome(this, [this] {
        // Must be cleared before showService, which would otherwise leave the switches as they
        // were tapped.
        _isSwitching = false;
        showService();
    });
}

// ---------------------------------------------------------------- the offers

void XUIAutoSoldiersSupplement::listOffers() {
    _offerTexts = rules()->getDescript();
    Array* offers = Array::create();
    // The rows are found again by position, so these texts must stand in the same order as the
    // offers in getAutoSoldiersSupplement.
    for (const std::string& text : XLStringUtil::split(_offerTexts, '|')) offers->addObject(String::create(text));
    _offers->setItems(offers, true);
}

void XUIAutoSoldiersSupplement::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) {
    cell->setCanSelected(false);
    XUIAutoSoldiersSupplementUnit* unit = XUIAutoSoldiersSupplementUnit::create();
    if (!unit) return;
    unit->refreshDate(cell->getItem());
    cell->setContent(unit);
}

void XUIAutoSoldiersSupplement::tableViewCellCannotSelectedClicked(XLTableView*, XLTableViewCell* cell) {
    const std::string offer = textAt(rules()->getAutoSoldiersSupplement(), '|', static_cast<int>(cell->getIndex().index));
    // An offer is gold and days: from "10@3|50@30" the row with index 1 gives 50 gold for 30 days.
    const int gold = intAt(offer, '@', 0), days = intAt(offer, '@', 1);
    // An offer without a positive price and length sends nothing.
    if (gold < 1 || days < 1) return;
    auto* action = XActionDefault::create<XCRAutoSoldiersSupplement>();
    action->request()->setGold(gold);
    action->request()->setDays(days);
    action->request()->setIsOpen(switchOn);
    action->setPopUpAtts(nullptr);
    action->setOnlyOnStage(this);
    action->send(this, [this, days] {
        static constexpr double secondsOfADay = 24 * 3600;
        // New days are added to the time that is left: 3600 seconds and 2 days make 176400.
        _countdown = XCountdown(_countdown.getSeconds() + days * secondsOfADay);  // until the server tells
        showService();
        // Asks for the true time, with which loadDate replaces the sum above.
        refreshUI();
    });
}
