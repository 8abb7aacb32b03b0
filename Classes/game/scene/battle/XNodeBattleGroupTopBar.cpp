/*
 * Puts the anger bar into the clip zone of the layout, which the base init has to load first.
 */
#include "game/scene/battle/XNodeBattleGroupTopBar.h"

#include "xlib/sprite/XLSpriteRes.h"

XL_REGISTER(XNodeBattleGroupTopBar)

static constexpr int angerPicture = 598;

bool XNodeBattleGroupTopBar::init() {
    if (!XLXUINode::init()) return false;
    ProgressTimer* bar = ProgressTimer::create(commonPicture(angerPicture));
    if (!bar) return false;
    // Only the width changes, growing from the left.
    bar->setBarChangeRate({1, 0});
    bar->setMidpoint({0, 1});
    bar->setAnchorPoint(XL_LEFT_BOTTOM);
    getHpClipZone()->addChild(bar);
    setTimerBar(bar);
    return true;
}
