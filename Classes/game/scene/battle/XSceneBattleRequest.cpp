// How the battle scene gets its fight, and how it leads back.
#include "game/model/battle/XCGBattleDefinition.h"
#include "game/model/definition/XGlobalDefinition.h"
#include "game/request/XActionDefault.h"
#include "game/request/legion/LegionBattleRequests.h"
#include "game/request/mine/XMineManager.h"
#include "game/scene/battle/XSceneBattle.h"
#include "game/ui/common/legion/XJTManager_War.h"
#include "game/ui/common/pay/XGamePayUtil.h"
#include "game/world/XWindows.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLRead.h"

static constexpr float errorSeconds = 1.5f;

static const XCGBattleDefinition* rules() { return XGlobalDefinition::sharedInstance()->getBattleDefinition(); }

void XSceneBattle::request(Dictionary* data) {
    if (_entryType == BattleType::JT) return startBattle(asText(data->objectForKey("procUID")));
    const BattleType& entry = BattleType::of(_entryType);
    if (!entry.createRequest) {
        XLPostMessage("enterType error!!!");
        return errorExitBattle();
    }
    XActionDefault* action = entry.createRequest(data);
    if (!entry.coversWhileWaiting) action->startWaiting(this);
    action->sendForOutcome(this, &XSceneBattle::handleEnterBattle);
}

void XSceneBattle::handleEnterBattle(XActionDefault* action) {
    if (_isLeft) return;
    if (!action->isSuccessed()) return errorExitBattle();
    XCAsObject* answer = action->getData();
    if (_entryType == BattleType::Mine || _entryType == BattleType::ShiTuMine) XMineManager::sharedManager()->handleS(answer);
    if (isOutOfAttacks(answer)) return offerPaidAttack(_entryType, {this, &XSceneBattle::startBattleActionComfirm});
    // For the map to which he returns. Until then more may come from elsewhere.
    if (_entryType == BattleType::Instance) getPreSceneData()->setObject(box(action->getGain("exploits")), "gainedExploits");
    if (answer->getPropertyBool("可以抓为属臣")) _tributeTarget = answer->getPropertyStdStr("目标id");
    startBattle(answer->getPropertyStdStr(_entryType == BattleType::Strategy ? "raider" : rules()->getKey_FightProcess()));
}

// ---------------------------------------------------------------- when no attack is left

bool XSceneBattle::isOutOfAttacks(const XCAsObject* answer) const {
    const bool isCounted = _entryType == BattleType::Instance || _entryType == BattleType::Boss;
    return isCounted && answer->hasProperty("atkTimes") && answer->getPropertyInt("atkTimes") <= 0;
}

void XSceneBattle::startBattleActionComfirm(bool yes) {
    if (_isLeft) return;
    XGamePayUtil* purse = XGamePayUtil::sharedUtil();
    const unsigned gates = BattleType::of(_entryType).gates;
    const int price = getPaidAttackPrice(_entryType);
    if (yes && purse->isGoldEnough(price, false) && findClosedGate(gates) == BattleType::NoGate) return enterPaidAttack();
    // An empty field has no way out, so he hears what he lacks where he came from.
    exitBattle(false);
    if (yes && purse->isGoldEnough(price, true)) check(gates);
}

// ---------------------------------------------------------------- the way back

void XSceneBattle::errorExitBattle() {
    runAction(Sequence::create(Delay::create(errorSeconds), Call::create([this] { exitBattleDelay(); })));
}

// Some ways back ask the server first, and open a window. Who has to begin again needs neither.
void XSceneBattle::exitBattleDelay() {
    if (!XActionDefault::isReturningToCover()) exitBattle(false);
}

// A fight that can begin anywhere returns like those that belong to its scene.
int XSceneBattle::getReturnType() const {
    if (!BattleType::of(_entryType).returnsToOrigin) return _entryType;
    switch (asInt(getPreSceneData()->objectForKey("procSID"))) {
        case XSceneType::Home: return BattleType::Home;
        case XSceneType::Instance: return BattleType::Instance;
        case XSceneType::World: return BattleType::World;
        case BattleType::apprenticeOrigin: return BattleType::ShiTuLordCounter;
        default: return _entryType;
    }
}

void XSceneBattle::exitBattle(bool showHow) {
    if (_isLeft) return;
    setEnterType(getReturnType());
    const BattleType& entry = BattleType::of(getEnterType());
    if (entry.isPushed) return XWorld::sharedWorld()->popScene();
    if (entry.type == BattleType::Mine || entry.type == BattleType::ShiTuMine)
        XMineManager::sharedManager()->openMenu = getMinePanel();
    if (entry.type == BattleType::Mine) {
        return XMineManager::sharedManager()->enterMine([scene = RefPtr(this)](bool arrived) {
            if (arrived) return scene->returnTo(XSceneType::Home);
            XMineManager::sharedManager()->openMenu = -1;
            scene->returnFailed();
        });
    }
    if (entry.type == BattleType::JT_War)
        return XActionDefault::create<XCRAllianceWarEnterScene>()->send(this, &XSceneBattle::handleFlushWar,
                                                                        &XSceneBattle::returnFailed);
    if (entry.type == BattleType::ShowAllianceWar) XJTManager_War::sharedManager()->openMenu = getWarPanel();

    Dictionary* data = Dictionary::create();
    if (entry.returnKey) data->setObject(box(true), entry.returnKey);
    if (entry.returnScene == XSceneType::Instance) {
        if (showHow) data->setObject(String::create("1"), "backShowHow");
        data->setObject(getPreSceneData()->objectForKey("loadIInstance"), "loadIInstance");
    }
    returnTo(entry.returnScene, data);
    if (entry.returnPage) XWindows::open(entry.returnWindow, entry.returnPage);
    else if (entry.returnWindow) XWindows::open(entry.returnWindow);
}

// Home, if that scene can't be made.
void XSceneBattle::returnTo(int scene, Dictionary* data) {
    if (!_isLeft) XWorld::sharedWorld()->replaceScene(scene, data);
    if (!_isLeft) XWorld::sharedWorld()->replaceScene(XSceneType::Home);
}

void XSceneBattle::handleFlushWar(XActionDefault* war) {
    if (_isLeft) return;
    XJTManager_War::sharedManager()->storeAnswer(XJTManager_War::Answer::AfterFight, war->getData());
    XJTManager_War::sharedManager()->openMenu = getWarPanel();
    returnTo(XSceneType::JT_War);
}

// The map may be closed to him for good, as that of his legion's war is once he has left the legion.
void XSceneBattle::returnFailed() {
    runAction(Sequence::create(Delay::create(errorSeconds), Call::create([this] { returnTo(XSceneType::Home); })));
}

void XSceneBattle::btnCloseClick(Ref*) { returnTo(XSceneType::Home); }
