#include "game/scene/legion/XNodeJTTop_War.h"

#include "game/model/user/XCUserProfile.h"
#include "game/request/legion/LegionBattleRequests.h"
#include "game/scene/legion/XSceneJT_War.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/legionwar/WarFigures.h"
#include "game/ui/legionwar/XUIJTResult_war.h"
#include "game/world/XWorld.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XNodeJTTop_War)

static XJTManager_War* state() { return XJTManager_War::sharedManager(); }

bool XNodeJTTop_War::init() {
    if (!XLXUINode::init()) return false;
    // The war may have been stored before a fight or as its phase ended, and the clock has to run out for the next phase.
    const float seconds = state()->getJTBattleObjWar() ? std::max(1.f, state()->getTimeLeft()) : 0;
    _clock.start(getTimeLabel(), seconds);
    // A record comes without a time, so the stored one is another war's.
    if (seconds > 0 && !state()->isReviewed()) getTimeLabel()->scheduleForDelegate(this, &XNodeJTTop_War::minusTime, 1);
    showPhase();
    showWar();
    return true;
}

// It also enters again after a fight that the chat has shown.
void XNodeJTTop_War::onEnterFinished() {
    XLXUINode::onEnterFinished();
    _isFading = false;
    refreshNode();
    if (!std::exchange(_hasEntered, true) && state()->isReviewed()) refreshTime();
}

// A phase that ends now is left to the bar of the next map.
void XNodeJTTop_War::onExitStarted() {
    XLXUINode::onExitStarted();
    _isFading = true;
}

// ---------------------------------------------------------------- what it shows

void XNodeJTTop_War::showPhase() {
    const bool isOver = state()->getDateType() >= XJTManager_War::Over || state()->isReviewed();
    const bool isBattle = !isOver && state()->getDateType() == XJTManager_War::Battle;
    if (isOver || isBattle) getPhaseTime()->setString(XLLocal::localized(isOver ? "战斗结束" : "战斗期"));
    showSoldiers(isBattle);
    getTimeLabel()->setVisible(!isOver);
    getTypeWar()->setVisible(!isOver);
}

void XNodeJTTop_War::showSoldiers(bool visible) {
    getSoldiers()->setVisible(visible);
    getWarSoldier()->setVisible(visible);
}

void XNodeJTTop_War::showWar() {
    const XCUserProfile* profile = XUILogicManager::getUserFast();
    getTypeWar()->setString(XLLocal::localized(profile && profile->getStatusAllianceWar() ? "参战状态" : "观战状态"));
    const XCAsObject* war = storedWar();
    showTexts(war, {{getAllianceNameLeft(), "我方军团名"}, {getAllianceNameRight(), "敌方军团名"}});
    showScore(war, this);
    showNumbers(war, {{getWarSoldier(), "补兵总数"}});

    const int zone = state()->getZoneID();
    getBtnLeft()->setVisible(zone != 0);
    getBtnRight()->setVisible(zone + 1LL != state()->getTotalZoneID());
    getLabelName()->setString(XLLocal::localized_f("第%d集团军", static_cast<int>(zone + 1LL)));
}

void XNodeJTTop_War::refreshNode() {
    showWar();
    if (auto* map = as<XSceneJT_War>(XWorld::sharedWorld()->getCurScene())) map->flushGroup(state()->getZoneID());
}

void XNodeJTTop_War::refresh() {
    auto* action = XActionDefault::create<XCRAllianceWarEnterScene>();
    action->setPostErrorMessage(false);
    action->setOnlyOnStage(this);
    action->send(this, [this](XActionDefault* war) {
        state()->storeAnswer(XJTManager_War::Answer::AfterFight, war->getData());
        refreshNode();
    });
}

void XNodeJTTop_War::btnLeftClicked(Ref*) {
    state()->minusZoneID();
    refreshNode();
}

void XNodeJTTop_War::btnRightClicked(Ref*) {
    state()->addZoneID();
    refreshNode();
}

// ---------------------------------------------------------------- the end of a phase

static constexpr int secondsToRetry = 5;

void XNodeJTTop_War::minusTime(float) {
    if (_clock.tick(getTimeLabel()) || _isFading) return;
    if (state()->getDateType() == XJTManager_War::Battle) endBattle();
    else if (state()->getDateType() == XJTManager_War::Preparation) beginBattle();
}

// What the clock asks is asked again soon after a failure, without a message that would lead away from the war.
void XNodeJTTop_War::beginBattle() {
    _clock.start(getTimeLabel(), std::max<float>(state()->getTime(), secondsToRetry));
    auto* action = XActionDefault::create<XCRAllianceWarEnterScene>();
    action->setPostErrorMessage(false);
    action->setOnlyOnStage(this);
    action->send(this, &XNodeJTTop_War::handleJT, [this] { _clock.start(getTimeLabel(), secondsToRetry); });
    getPhaseTime()->setString(XLLocal::localized("战斗期"));
}

void XNodeJTTop_War::handleJT(XActionDefault* war) {
    showSoldiers(war->getData()->getPropertyBool("补兵显示"));
    state()->enterMap(XJTManager_War::Answer::BattleBegun, war->getData());
}

// The result shows the attacks of the stored war, which may be as old as the map.
void XNodeJTTop_War::endBattle() {
    state()->setDateType(XJTManager_War::Over);
    showPhase();
    refresh();
    refreshTime();
}

void XNodeJTTop_War::refreshTime(float) {
    XActionDefault* action = XActionDefault::create("AllianceWarTimeAction");
    action->setPostErrorMessage(false);
    action->setOnlyOnStage(this);
    action->send(this, &XNodeJTTop_War::handleEnd, [this] { scheduleOnce(&XNodeJTTop_War::refreshTime, secondsToRetry); });
}

void XNodeJTTop_War::handleEnd(XActionDefault* end) {
    XUIJTResult_war* result = XUIJTResult_war::create();
    result->showByDefaultAnim();
    result->loadData(objectIn(end, "结束"));
}
