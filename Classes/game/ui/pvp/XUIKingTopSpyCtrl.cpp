/*
 * Shows the card of another lord under a different title and adds his formation to the same node.
 */
#include "game/ui/pvp/XUIKingTopSpyCtrl.h"

#include "game/ui/common/lord/XNodeKingBottomSpy.h"
#include "game/world/XWindows.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XUIKingTopSpyCtrl)
XL_WINDOW(XUIKingTopSpyCtrl, XCAsObject*)

bool XUIKingTopSpyCtrl::init(XCAsObject* answer) {
    // The base class takes null for the player's own card, so an empty object replaces it.
    if (!XUIKingTopInfoCtrl::init(answer ? answer : XCAsObject::create())) return false;
    setTitle(XLLocal::localized("玩家情报"));
    return true;
}

void XUIKingTopSpyCtrl::viewDidLoad() {
    XUIKingTopInfoCtrl::viewDidLoad();
    XNodeKingBottomSpy* formation = XNodeKingBottomSpy::create(getDataObj());
    if (formation && getXuiNode()) getXuiNode()->addChild(formation);
}
