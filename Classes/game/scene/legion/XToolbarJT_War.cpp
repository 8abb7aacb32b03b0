/*
 * Creates a status menu, shrinks it and makes it the toolbar's child, then hands it the war's top
 * bar and quit node as overlays.
 */
#include "game/scene/legion/XToolbarJT_War.h"

#include "game/scene/legion/XNodeJTTop_War.h"
#include "game/ui/legionwar/XNodeQuitJT_War.h"
#include "game/ui/status/XMenuStatus.h"
#include "xlib/node/XLMultiResolutionManager.h"

XL_REGISTER(XToolbarJT_War)

bool XToolbarJT_War::init() {
    if (!XLToolbar::init()) return false;
    XMenuStatus* menu = XMenuStatus::create();
    menu->reduce();
    menu->shiftTicker({0, -26});
    // The lower rows leave only the corner free, which is narrow and high.
    static constexpr float tentsFromMiddle = 282, cornerHeight = 186;
    // Half the screen width is divided by the toolbar's scale: 480 at scale 1.2 gives 400, which
    // leaves 118 for the chat's width.
    const float middle = _screenHalfSize.width / XLMultiResolutionManager::sharedManager()->scaleXLToolbar();
    menu->moveChatIntoCorner({middle - tentsFromMiddle, cornerHeight});
    addChild(menu);
    menu->addOverlay(XNodeJTTop_War::create(), XL_HCENTER_TOP);
    menu->addOverlay(XNodeQuitJT_War::create(), XL_RIGHT_BOTTOM);
    return true;
}
