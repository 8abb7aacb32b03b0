/*
 * Adds to the roulette a cool-down that gold can remove and hours in which it is closed. readState
 * starts both clocks from the server's state, and updateCD moves them on once a second. askForGold
 * prices the time left on the cool-down, and bindConfirm hides the clock once the player agrees.
 */
#include "game/ui/roulette/ZolNewLuoPanShort.h"

#include "game/ui/common/registry/BoxAndRouletteManager.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(ZolNewLuoPanShort)

void ZolNewLuoPanShort::readState(const XCAsObject& state) {
    const auto secondsLeft = [](long long seconds) { return BoxAndRouletteManager::countdown(static_cast<double>(seconds)); };
    _minutePrice = state.getPropertyInt("shortRouletteMoney");
    _freeThreshold = state.getPropertyInt("shortRouletteMoneyFree");
    // 90500 in the state becomes 90 seconds here, while wellBegin is taken undivided. After a won
    // draw the server's cool-down is not read at all.
    _coolDown = hasWonDraw() ? XTickedCountdown() : secondsLeft(state.getPropertyLongLong("showtRouletteCD") / 1000);
    _isBoughtOff = false;
    _opening = secondsLeft(state.getPropertyLongLong("wellBegin"));
    _isOpenNow = _opening.isOver();
    getLabelCDTime()->setString("");
    if (_isOpenNow) getLabelShortCDTime()->setString("");
}

void ZolNewLuoPanShort::updateCD(float) {
    // A clock that has just reached 0 needs one more tick to act.
    const bool wasRunning = !_coolDown.isOver() || !_opening.isOver();
    tickCoolDown();
    tickOpening();
    // tickActivity stands first so that it runs on each call, even while the other clocks are
    // still going.
    if (!tickActivity() && !wasRunning) unschedule(&RoulettePage::updateCD);
}

void ZolNewLuoPanShort::tickCoolDown() {
    // The tick comes before the test of _isBoughtOff, so the clock runs on behind the 00:00 and
    // still has the right time if it is needed again.
    if (!_coolDown.tick() || _isBoughtOff) return countFree() > 0 ? showFreeDraws(countFree()) : showNoCoolDown();
    getLabelCDTime()->setString(_coolDown.getText(_coolDown.getSeconds() >= 3600 ? "%02d:%02d:%02d" : "%02d:%02d"));
    getLabelCDTime()->setColor(alertColor);
}

void ZolNewLuoPanShort::tickOpening() {
    _isOpenNow = !_opening.tick();
    const char* format = _opening.getSeconds() >= 3600 ? "距离活动开启倒计时:%02d:%02d:%02d" : "距离活动开启倒计时:%02d:%02d";
    getLabelShortCDTime()->setString(_isOpenNow ? "" : _opening.getText(format));
}

void ZolNewLuoPanShort::showNoCoolDown() {
    getLabelCDTime()->setString("00:00");
    getLabelCDTime()->setColor(0x000000);
}

bool ZolNewLuoPanShort::askForGold() {
    if (countFree() > 0 || _coolDown.isOver()) return false;
    // 60 seconds count as 1 minute, 90 as 2, and 3725 as 62 % 60 + 1 = 3.
    const int minutes = _coolDown.getSeconds() <= 60 ? 1 : _coolDown.getSeconds() / 60 % 60 + 1;  // whole hours cost nothing
    // Multiplied as long long and capped, so that a high price cannot overflow into a negative
    // cost.
    const int cost = static_cast<int>(std::min<long long>(1LL * minutes * _minutePrice, std::numeric_limits<int>::max()));
    offerDraw(cost, XLLocal::localized_f("是否花费%i元宝,消除冷却时间,并抽取一次！", cost),
              XLLocal::localized_f("元宝少于%i个，不能抽取！", cost));
    return true;
}

void ZolNewLuoPanShort::bindConfirm(bool yes) {
    RoulettePage::bindConfirm(yes);
    if (!yes) return;
    _isBoughtOff = true;
    showNoCoolDown();
}
