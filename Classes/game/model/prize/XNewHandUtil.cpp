/*
 * Stores the step reached and refreshes the open panel once the player is back in the game.
 */
#include "game/model/prize/XNewHandUtil.h"

void XNewHandUtil::updateNewHandNum(int step) {
    _step = step;
    RefPtr<Ref> panel = _panel.get();
    // setPanel sets the panel and its method together, so a live panel has a method to call. Other
    // steps are stored without telling it.
    if (panel && step == BackInGame) (panel.get()->*_refresh)();
}
