#include "game/ui/battle/XUIBattleResult.h"

#include "game/ui/common/battle/XBattleEntry.h"
#include "game/world/BattleScene.h"

XL_REGISTER(XUIBattleResult)

static constexpr int victory = 1;

static BattleScene* battleScene() { return dynamic_cast<BattleScene*>(XLRefrence::sharedRefrence()->getCurScene()); }

bool XUIBattleResult::init(XCAsObject* battleData) {
    _battleData = battleData;
    return battleData && init();
}

void XUIBattleResult::btnCloseClick(Ref*) {
    getBottonClose()->setEnabled(false);
    if (BattleScene* scene = battleScene())
        scene->exitBattle(_battleData->getPropertyInt("result") != victory && XBattleEntry::canShowBackHow());
}

void XUIBattleResult::btnReplayClick(Ref*) {
    BattleScene* scene = battleScene();
    if (!scene) return;
    scene->replayBattle();
    XWorld::sharedWorld()->playSceneBGM(XSceneType::Battle);
    removeFromParent();
}
