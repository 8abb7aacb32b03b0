/*
 * Registers two small panels; the one click handler does nothing.
 */
#include "game/ui/package/PackagePanes.h"

XL_REGISTER(XUIPackMoneyInfoCtrl)
XL_REGISTER(XUIPackScrollController)

void XUIPackScrollController::clickToEquipe(Ref*) {}
