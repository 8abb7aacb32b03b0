#include "game/ui/roulette/ZolNewLuoPanShort.h"

#include "xlib/text/XLLocal.h"

XL_REGISTER(ZolNewLuoPanShort)

void ZolNewLuoPanShort::readState(const XCAsObject& state) {
    _minutePrice = state.getPropertyInt("shortRouletteMoney");
    _freeThreshold = state.getPropertyInt("shortRouletteMoneyFree");
    _coolDown = Clock(_again ? 0 : state.getPropertyLongLong("showtRouletteCD") / 1000);
    _isBoughtOff = false;
    _opening = Clock(state.getPropertyLongLong("wellBegin"));
    _isOpenNow = _opening.seconds <= 0;
    getLabelCDTime()->setString("");
    if (_isOpenNow) getLabelShortCDTime()->setString("");
}

void ZolNewLuoPanShort::updateCD(float) {
    // A clock that has just reached 0 needs one more tick to act.
    const bool wasRunning = _coolDown.seconds > 0 || _opening.seconds > 0;
    tickCoolDown();
    tickOpening();
    if (!tickActivity() && !wasRunning) unschedule(&RoulettePage::updateCD);
}

void ZolNewLuoPanShort::tickCoolDown() {
    if (!_coolDown.tick() || _isBoughtOff) return countFreeDraws() > 0 ? showFreeDraws(countFreeDraws()) : showNoCoolDown();
    getLabelCDTime()->setString(localizedTime(_coolDown.seconds >= 3600 ? "%02d:%02d:%02d" : "%02d:%02d", _coolDown.seconds));
    getLabelCDTime()->setColor(alertColor);
}

void ZolNewLuoPanShort::tickOpening() {
    _isOpenNow = !_opening.tick();
    const char* format = _opening.seconds >= 3600 ? "距离活动开启倒计时:%02d:%02d:%02d" : "距离活动开启倒计时:%02d:%02d";
    getLabelShortCDTime()->setString(_isOpenNow ? "" : localizedTime(format, _opening.seconds));
}

void ZolNewLuoPanShort::showNoCoolDown() {
    getLabelCDTime()->setString("00:00");
    getLabelCDTime()->setColor(0x000000);
}

bool ZolNewLuoPanShort::askForGold() {
    if (countFreeDraws() > 0 || _coolDown.seconds < 1) return false;
    const int minutes = _coolDown.seconds <= 60 ? 1 : _coolDown.seconds / 60 % 60 + 1;  // whole hours cost nothing
    const int cost = minutes * _minutePrice;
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
