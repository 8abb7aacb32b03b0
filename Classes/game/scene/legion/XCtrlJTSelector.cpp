/*
 * Shows one seat of a gathering and decides what a tap on it does. The scene numbers the seat
 * first, then fills or frees it as the data comes; an empty uid is what marks it as free. A tap on
 * a free seat of the player's side sends a request to sit down, and a taken one leads to his own
 * window, a player's card or the question about spying. The answers to the requests arrive later,
 * when the seat may already have changed.
 */
#include "game/scene/legion/XCtrlJTSelector.h"

#include "game/model/user/XCUserProfile.h"
#include "game/ui/common/battle/Spying.h"
#include "game/ui/common/legion/XJTManager.h"
#include "game/ui/common/list/AnswerRows.h"
#include "game/ui/common/pay/XGamePayUtil.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/siege/Gathering.h"
#include "game/ui/siege/XUIJTUserBattleCityInfo.h"
#include "game/world/SiegeScene.h"
#include "xlib/sprite/XLSpritePro.h"
#include "xlib/util/XLScreen.h"

XL_REGISTER(XCtrlJTSelector)

static bool isPlayer(const std::string& uid) {
    // Without a loaded profile nobody counts as the player.
    const XCUserProfile* profile = XUILogicManager::getUserFast();
    return profile && profile->getUid() == uid;
}

bool XCtrlJTSelector::init() {
    if (!XController::init()) return false;
    setEnabled(true);
    return true;
}

// ---------------------------------------------------------------- what it shows

void XCtrlJTSelector::loadDataNum(int seat) {
    _seatNum = seat;
    // Read once, while the figure still has its first action. A free seat shows this number plus
    // 2, so with 4 it changes between 4 and 6; reading it again from a free seat would shift it.
    _baseAction = getNodeSpritePro()->getCurAction();
    _groupInfo = XNodeJTGroupInfo::create();
    _groupInfo->setAnchorPoint(XL_HCENTER_BOTTOM);
    _groupInfo->setPosition(0, -20);
    _groupInfo->getLabelNum()->setString(std::to_string(seat));
    _groupInfo->showFree();
    getNode()->addChild(_groupInfo, 1);
}

void XCtrlJTSelector::loadDataInitREF() {
    _playerUid.clear();
    _groupInfo->showFree();
    getNodeSpritePro()->setCurAction(_baseAction + 2, false);
}

void XCtrlJTSelector::loadData(const XCAsObject* entry) {
    _playerUid = entry->getPropertyStdStr("玩家uid");
    _groupInfo->showPlayer(entry->getPropertyStdStr("玩家名字"), entry->getPropertyInt("cid"), isPlayer(_playerUid));
    _groupInfo->showBonus(entry->getPropertyInt("玩家buff"));
    // The name needs all three: the player's side, his rank as officer, and the switch in
    // XJTManager.
    _groupInfo->showName(isAttackSide && isManager && XJTManager::sharedManager()->showAllUserNames);
    getNode()->setVisible(true);
    getNodeSpritePro()->setCurAction(_baseAction, false);
}

// ---------------------------------------------------------------- a tap

void XCtrlJTSelector::notifyClicked() {
    if (!isTaken()) {
        if (isAttackSide) sitDown();
        return;
    }
    _tappedUid = _playerUid;
    // The own seat is tested before the rank, or an officer would get the card about himself
    // instead of this window.
    if (isAttackSide && isPlayer(_tappedUid)) {
        XUIJTBattleWarInfo2* window = XUIJTBattleWarInfo2::create();
        window->setSelector(this);
        window->showByDefaultAnim();
    } else if (isAttackSide && isManager) {
        askForCard();
    } else {
        // Reached for a seat of the other side, and on the own side by a player who is no officer.
        confirmSpying({this, &XCtrlJTSelector::searchCallBack});
    }
}

void XCtrlJTSelector::sitDown() {
    static constexpr int takeSeat = 1;
    auto* action = createGatheringRequest();
    action->request()->setStatue(takeSeat);
    action->request()->setSeatNum(_seatNum);
    action->setOnlyOnStage(this);
    action->send(this, &XCtrlJTSelector::handelSAtt);
}

void XCtrlJTSelector::handelSAtt(XActionDefault* action) {
    // The answer may come after the siege map has been left; then there is nothing to update.
    if (SiegeScene* map = SiegeScene::current()) map->showGathering(action->getData());
}

void XCtrlJTSelector::searchCallBack(bool yes, int) {
    // The gold is checked only after a yes, so a refusal never gets as far as the price.
    if (yes && XGamePayUtil::sharedUtil()->isGoldEnough(spyPrice(), true)) spyOn(_tappedUid, false, getNode());
}

void XCtrlJTSelector::searchCallBack2() { spyOn(_tappedUid, true, getNode()); }

void XCtrlJTSelector::askForCard() {
    static constexpr int lookUp = 1;
    auto* action = XActionDefault::create<XCRAllianceSearchByUseridInfo>();
    action->request()->setUserId(_tappedUid);
    action->request()->setStatue(lookUp);
    action->setOnlyOnStage(this);
    action->send(this, &XCtrlJTSelector::handleS);
}

void XCtrlJTSelector::handleS(XActionDefault* action) {
    XUIJTUserBattleCityInfo* card = XUIJTUserBattleCityInfo::create();
    // The card is filled before it is shown, with the uid that was tapped and not the one now in
    // the seat.
    card->playerUid = _tappedUid;
    const XCAsObject* player = objectIn(action, "玩家信息");
    card->playerAttackFirst = player->getPropertyStdStr("attackFirst");
    card->playerUserName = player->getPropertyStdStr("userName");
    card->playerLevel = player->getPropertyStdStr("level");
    card->showByDefaultAnim();
}

void XCtrlJTSelector::quitConfirmClick(bool yes, int) {
    if (!yes) return;
    XActionDefault* action = createQuitRequest();
    action->setOnlyOnStage(this);
    action->send(this, &XCtrlJTSelector::handleQuitS);
}

void XCtrlJTSelector::handleQuitS() {
    // By the time of the answer the seat may hold somebody else, who must not be cleared away.
    if (isPlayer(_playerUid)) loadDataInitREF();
}
