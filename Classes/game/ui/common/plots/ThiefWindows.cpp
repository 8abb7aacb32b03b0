/*
 * Handles the window that a thief's link opens. The link is kept whole in _linkText: the enemy
 * request takes its first field, and a visit passes all of it to a new badge, whose visitOwner()
 * changes the scene. The mine window goes there at once, while the farm window first asks the
 * server for the player's own farm.
 */
#include "game/ui/common/plots/ThiefWindows.h"

#include "game/request/XActionDefault.h"
#include "game/request/battle/BattleRequests.h"
#include "game/request/farm/FarmRequests.h"
#include "game/ui/common/plots/OwnerBadges.h"
#include "game/ui/common/plots/Visits.h"
#include "game/world/XWindows.h"
#include "game/world/popup/XWq3PopUpLabel.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XUIThiefWindow)
XL_REGISTER(XUIAddBadPersonalMineWind)
XL_WINDOW(XUIAddBadPersonalMineWind, std::string)
XL_REGISTER(XUIAddBadPlantWind)
XL_WINDOW(XUIAddBadPlantWind, std::string)

bool XUIThiefWindow::init(const std::string& linkText) {
    _linkText = linkText;
    return init();
}

void XUIThiefWindow::btnBadClick(Ref*) {
    auto* action = XActionDefault::create<XCRSearchPVPBadTarget>();
    action->request()->setAddBad(1);
    action->request()->setUid(textAt(_linkText, ',', 0));
    action->setOnlyOnStage(this);
    action->send(this, &XUIThiefWindow::handleF);
}

void XUIThiefWindow::handleF() {
    hideByDefaultAnim();
    XWq3PopUpLabel::showReward(XLLocal::localized("已成功将对方加入仇人列表"));
}

void XUIThiefWindow::btnCloseClick(Ref*) { hideByDefaultAnim(); }

void XUIAddBadPersonalMineWind::btnMineClick(Ref*) { XNodePersonalMine_userNode::create(_linkText)->visitOwner(); }

void XUIAddBadPlantWind::btnFarmClick(Ref*) {
    auto* action = XActionDefault::create<XCRPlantInit>();
    action->setOnlyOnStage(this);
    action->send(this, &XUIAddBadPlantWind::handleS);
}

// The window closes whatever the answer holds; the visit follows only if a plot of the player's
// own is sown or growing.
void XUIAddBadPlantWind::handleS(XActionDefault* answer) {
    hideByDefaultAnim();
    if (checkOwnFarmIsSown(answer->getData())) XNodePlant_userNode::create(_linkText)->visitOwner();
}
