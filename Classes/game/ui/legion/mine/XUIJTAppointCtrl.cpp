/*
 * Lets an officer be chosen by button and sends the matching position id for the member in
 * DataObj. The offices' ids come from the global definition, while the buttons supply just an
 * index. After the answer the panel closes and the member list is reloaded to show the new office.
 */
#include "game/ui/legion/mine/XUIJTAppointCtrl.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/request/XActionDefault.h"
#include "game/request/legion/LegionRequests.h"
#include "game/ui/common/legion/XJTManager.h"
#include "game/ui/legion/LegionData.h"
#include "game/ui/legion/mine/ChoiceMarker.h"
#include "game/ui/legion/mine/XNodeMyJTList.h"
#include "xlib/sprite/XLSpriteRes.h"
#include "xlib/widget/XLGraph.h"

XL_REGISTER(XUIJTAppointCtrl)

static constexpr int markerPicture = 677;

// Asked for anew at each use, so no pointer to the definition is kept.
static const XCGAllianceDefinition* definition() { return XGlobalDefinition::sharedInstance()->getAllianceDefinition(); }

void XUIJTAppointCtrl::viewDidLoad() {
    _selectionMarker = commonPicture(markerPicture);
    if (!_selectionMarker) return;
    _selectionMarker->setPosition(279, 290.5f);
    getXuiNode()->addChild(_selectionMarker);
}

void XUIJTAppointCtrl::btnSelClick(Ref* sender) {
    const auto* button = as<Node>(sender);
    if (!button) return;
    moveMarkerOnto(_selectionMarker, button);
    // Starts at 0, so appointing without a choice gives the first office.
    _selectedTag = button->getTag();
}

void XUIJTAppointCtrl::btnAppointClick(Ref*) {
    // The order must follow the button tags: tag 0 is the second leader, 1 the third leader, 2 the
    // fourth.
    const int offices[] = {definition()->getAllianceSecondLeader(), definition()->getAllianceThirdLeader(),
                           definition()->getAllianceFourth()};
    // The bounds are checked because the tag comes from the layout; a tag of 3 would send 0
    // instead of reading past the array.
    appoint(_selectedTag >= 0 && _selectedTag < std::ssize(offices) ? offices[_selectedTag] : 0);
}

// Ignores the chosen button and sends the id for a general member.
void XUIJTAppointCtrl::btnAppointClick1(Ref*) { appoint(definition()->getAllianceGeneral()); }

void XUIJTAppointCtrl::appoint(int positionId) {
    auto* action = XActionDefault::create<XCRAllianceGivePosition>();
    action->request()->setAllianceUid(XJTManager::getMyJTUid());
    action->request()->setPositionId(positionId);
    action->request()->setRoleId(asObject(getDataObj())->getPropertyStdStr("成员UID"));
    action->send(this, &XUIJTAppointCtrl::handleS);
}

void XUIJTAppointCtrl::handleS() {
    hideByDefaultAnim();
    XNodeMyJTList::refreshOpenPage();
}

void XUIJTAppointCtrl::btnCloseClicked(Ref*) { hideByDefaultAnim(); }
