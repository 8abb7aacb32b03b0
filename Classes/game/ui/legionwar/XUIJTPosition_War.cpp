/*
 * Holds what the panels for friend and enemy share: finding the player by his index on the map,
 * spying on him and replaying his war. findPlayer stores his record, from which getPlayerUid reads
 * the uid that the requests and fights need. Spying runs from the question through payment check
 * and request to an effect, after which the report opens.
 */
#include "game/ui/legionwar/XUIJTPosition_War.h"

#include "game/request/legion/LegionBattleRequests.h"
#include "game/ui/common/battle/Spying.h"
#include "game/ui/common/battle/XBattleEntry.h"
#include "game/ui/common/pay/XGamePayUtil.h"
#include "game/ui/legionwar/WarFigures.h"
#include "game/world/XWindows.h"
#include "xlib/world/XLWorld.h"

XL_REGISTER(XUIJTPosition_War)

bool XUIJTPosition_War::init(int index) {
    // The index is set before the base's init, so that whatever this sets off can already look up
    // the player.
    _index = index;
    return XLUIViewController::init();
}

void XUIJTPosition_War::findPlayer(XLLabelTTF* name) {
    setDataObj(XJTManager_War::sharedManager()->getIndexUser(_index));
    showTexts(asObject(getDataObj()), {{name, "玩家名字"}});
}

std::string XUIJTPosition_War::getPlayerUid() const { return asObject(getDataObj())->getPropertyStdStr("玩家uid"); }

void XUIJTPosition_War::btnCloseClick(Ref*) { hideByDefaultAnim(); }

// ---------------------------------------------------------------- spying

bool XUIJTPosition_War::isPaidFor(bool yes) const {
    // The gold is tested last, so a player who has declined, or whose target has no uid, never
    // gets that far.
    return yes && !getPlayerUid().empty() && XGamePayUtil::sharedUtil()->isGoldEnough(spyPrice(), true);
}

void XUIJTPosition_War::btnCheckClick(Ref*) { confirmSpying({this, &XUIJTPosition_War::searchCallBack}); }

void XUIJTPosition_War::searchCallBack(bool yes, int) {
    if (!isPaidFor(yes)) return;
    auto* action = XActionDefault::create<XCRAllianceWarSpyTarget>();
    action->request()->setTargetPVPUid(getPlayerUid());
    action->setOnlyOnStage(this);
    action->send(this, &XUIJTPosition_War::handleCheckS);
}

void XUIJTPosition_War::handleCheckS(XActionDefault* report) {
    playEffect(spyingEffect(getNode()), getNode(),
               [window = RefPtr(this), data = RefPtr(report->getData())] { window->startHandleCheckS(data.get()); });
}

void XUIJTPosition_War::startHandleCheckS(XCAsObject* report) { XWindows::open("XUIKingTopSpyCtrl", report); }

// ---------------------------------------------------------------- fights

bool XUIJTPosition_War::checkPlayer() const {
    if (getPlayerUid().empty()) XLPostMessage("war uid empty");
    return !getPlayerUid().empty();
}

// The server finds the fight by the player's uid.
void XUIJTPosition_War::btnShowAllianceWarClick(Ref*) {
    if (checkPlayer()) XBattleEntry::enterBattleFromShowAllianceWar(getPlayerUid(), _index);
}
