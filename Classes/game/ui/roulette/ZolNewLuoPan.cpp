/*
 * Gives the roulette one fixed price and a number of free draws, both taken from the state, and
 * counts the free ones anew when the profile changes.
 */
#include "game/ui/roulette/ZolNewLuoPan.h"

#include "xlib/text/XLLocal.h"

XL_REGISTER(ZolNewLuoPan)

void ZolNewLuoPan::readState(const XCAsObject& state) {
    _price = state.getPropertyInt("rouletteMoney");
    _freeThreshold = state.getPropertyInt("rouletteMoneyFree");
    profileChanged();
}

void ZolNewLuoPan::profileChanged() { showFreeDraws(countFreeDraws(_freeThreshold, getProfile()->getRouletteTimes())); }

void ZolNewLuoPan::updateCD(float) {
    if (!tickActivity()) unschedule(&RoulettePage::updateCD);
}

bool ZolNewLuoPan::askForGold() {
    // With threshold 3 the draw after 3 made is still free, and the one after 4 costs, just as
    // countFreeDraws tells.
    if (getProfile()->getRouletteTimes() <= _freeThreshold) return false;
    offerDraw(_price, XLLocal::localized_f("是否花费%i元宝,抽取一次", _price),
              XLLocal::localized_f("元宝少于%i,不能抽取！", _price));
    return true;
}
