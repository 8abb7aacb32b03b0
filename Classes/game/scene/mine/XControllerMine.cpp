/*
 * A tap enters the mines through the shared XMineManager.
 */
#include "game/scene/mine/XControllerMine.h"

#include "game/request/mine/XMineManager.h"

XL_REGISTER(XControllerMine)

void XControllerMine::notifyClicked() { XMineManager::sharedManager()->enterMine(); }
