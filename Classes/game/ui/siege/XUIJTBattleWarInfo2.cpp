/*
 * Passes the player's choice on to the seat, if that is still alive, and closes the window in
 * either case.
 */
#include "game/ui/siege/XUIJTBattleWarInfo2.h"

XL_REGISTER(XUIJTBattleWarInfo2)

void XUIJTBattleWarInfo2::butExitBattleClick(Ref*) {
    if (OwnSeat* seat = getSelector()) seat->quitConfirmClick(true, 0);
    hideByDefaultAnim();
}

void XUIJTBattleWarInfo2::btnShowUserClick(Ref*) {
    if (OwnSeat* seat = getSelector()) seat->searchCallBack2();
    hideByDefaultAnim();
}

void XUIJTBattleWarInfo2::btnCloseClick(Ref*) { hideByDefaultAnim(); }
