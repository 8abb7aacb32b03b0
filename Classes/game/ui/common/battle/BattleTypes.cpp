/*
 * Describes what each kind of fight needs before, during and after the battle scene.
 * BattleType::of finds the entry of a kind, and its createRequest builds the server request from
 * the Dictionary that the scene was given. The keys read here have to match those that
 * XBattleEntry writes on entering, such as pvpUID, mineUID or procUID. The functions for a lord
 * build on each other: a counter-attack is a normal attack whose request is then given a type and,
 * for a mail, the mail's uid.
 */
#include "game/ui/common/battle/BattleTypes.h"

#include "game/model/battle/XCGBattleDefinition.h"
#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/user/XUserProfileManager.h"
#include "game/request/XActionDefault.h"
#include "game/request/battle/BattleRequests.h"
#include "game/request/legion/LegionBattleRequests.h"
#include "game/request/mine/MineRequests.h"
#include "game/request/theft/GrainTheftRequests.h"
#include "game/ui/common/battle/XBattleEntry.h"
#include "xlib/util/XLRead.h"

namespace {

std::string textOf(const Dictionary* data, const char* key) { return asText(data->objectForKey(key)); }

int counterAttackCode() { return XGlobalDefinition::sharedInstance()->getBattleDefinition()->getPvpTypeReAtk(); }

// Without a profile nobody counts as a countryman, so attackLord then builds the foreign request.
// The country arrives as text from XBattleEntry, which is why it goes through asInt.
bool isAgainstCountryman(const Dictionary* data) {
    const XCUserProfile* profile = XUserProfileManager::sharedManager()->getUserProfile();
    return profile && asInt(data->objectForKey("pvpCID")) == profile->getCountry();
}

XActionDefault* attackTroop(const Dictionary* data) {
    auto* action = XActionDefault::create<XCRInstanceBattle>();
    action->request()->setIsShow(true);
    action->request()->setTargetPVEId(textOf(data, "TroopID"));
    // The mark is set by XBattleEntry::enterPaidAttack, which clears it again as soon as the entry
    // returns.
    action->request()->setIsPVEGold(XBattleEntry::takePaidAttack());
    return action;
}

XActionDefault* attackBoss(const Dictionary* data) {
    const bool isPaid = XBattleEntry::takePaidAttack();
    // The data may also ask for a paid boss fight by itself. The key is optional, and without it
    // only the mark decides.
    const auto* isForced = data->at<NumberBox<bool>>("isForceBossBattle");
    auto* action = XActionDefault::create<XCRWorldBossActivity>();
    action->request()->setIsPVEGold(isPaid || (isForced && isForced->getValue()));
    return action;
}

// Gives back the concrete action type, so that a caller such as counterForApprentice can go on to
// fill in fields of its own request.
template <class Request>
XAction<Request>* attackTarget(const Dictionary* data) {
    auto* action = XActionDefault::create<Request>();
    action->request()->setTargetPVPUid(textOf(data, "pvpUID"));
    return action;
}

XActionDefault* attackLord(const Dictionary* data) {
    if (isAgainstCountryman(data)) return attackTarget<XCRPlayerCivilBattle>(data);
    return attackTarget<XCRPlayerForeignBattle>(data);
}

XActionDefault* counterLord(const Dictionary* data) {
    XActionDefault* action = attackLord(data);
    // The cast is unchecked. It relies on both requests that attackLord can build deriving from
    // XCRPlayerBattle, so a further branch there has to keep to that base.
    static_cast<XCRPlayerBattle*>(action->getRequestObject())->setPvpType(counterAttackCode());
    return action;
}

XActionDefault* counterMail(const Dictionary* data) {
    XActionDefault* action = counterLord(data);
    static_cast<XCRPlayerBattle*>(action->getRequestObject())->setMailUid(textOf(data, "PVPMAILID"));
    return action;
}

XActionDefault* counterForApprentice(const Dictionary* data) {
    // Only a target of the player's own country gets the apprentice request with its
    // counter-attack code and mail uid. Any other target takes the plain path, where attackLord
    // picks the foreign request.
    if (!isAgainstCountryman(data)) return attackLord(data);
    auto* action = attackTarget<XCRShiTuReAttackLord>(data);
    action->request()->setPvpType(counterAttackCode());
    action->request()->setMailUid(textOf(data, "PVPMAILID"));
    return action;
}

XActionDefault* attackInWar(const Dictionary* data) { return attackTarget<XCRAllianceWarBattle>(data); }

XActionDefault* challengeRank(const Dictionary* data) {
    auto* action = XActionDefault::create<XCRLuoyangBattle>();
    action->request()->setLuoYangTopIndex(asInt(data->objectForKey("yanwuIndex")));
    return action;
}

// Serves both kinds of mine, whose requests differ in class but take the same uid.
template <class Request>
XActionDefault* takeMine(const Dictionary* data) {
    auto* action = XActionDefault::create<Request>();
    action->request()->setMineUid(textOf(data, "mineUID"));
    return action;
}

XActionDefault* stealGrain(const Dictionary* data) {
    auto* action = XActionDefault::create<XCRTouCaiUid>();
    action->request()->setUid(textOf(data, "toucaiUID"));
    return action;
}

XActionDefault* watchRaider(const Dictionary* data) {
    auto* action = XActionDefault::create<XCRInstanceRaiders>();
    action->request()->setIsShowRaider(true);
    action->request()->setTargetPVEId(textOf(data, "pveUID"));
    // XBattleEntry adds only pveUID; StrategyID has to be in the dictionary that the caller hands
    // to enterBattleFromStrategy.
    action->request()->setRaiderIndex(asInt(data->objectForKey("StrategyID")));
    return action;
}

template <class Request>
XActionDefault* replay(const Dictionary* data) {
    auto* action = XActionDefault::create<Request>();
    action->request()->setFightProcessUid(textOf(data, "procUID"));
    return action;
}

using Type = BattleType;
constexpr const char* apprenticeWindow = "XUIShiTuInfoCtrl";
constexpr int callsForHelpPage = 2;

// Fields left out keep the defaults of BattleType: no gates, no request, background 2, a replaced
// scene and a return to Home. Designated initializers have to stand in the order in which the
// struct declares its fields. Gates differ on purpose of the kind: Boss is not held back by the
// cool-down, Yanwu and TouCai ask for neither tokens nor cool-down, and replays ask for nothing.
// JT has no createRequest, so users of that pointer have to allow for null.
constexpr BattleType types[] = {
    {.type = Type::Instance,
     .gates = Type::allGates,
     .createRequest = attackTroop,
     .background = Type::backgroundOfTroop,
     .returnScene = XSceneType::Instance},
    {.type = Type::World, .gates = Type::allGates, .createRequest = attackLord, .returnScene = XSceneType::World},
    {.type = Type::Strategy,
     .createRequest = watchRaider,
     .background = Type::backgroundOfTroop,
     .returnScene = XSceneType::Instance},
    {.type = Type::Mail, .createRequest = replay<XCRReplayFightingProcess>, .returnsToOrigin = true},
    {.type = Type::MailCounter, .gates = Type::allGates, .createRequest = counterMail, .returnsToOrigin = true},
    {.type = Type::LordCounter, .gates = Type::allGates, .createRequest = counterLord, .returnsToOrigin = true},
    {.type = Type::View, .createRequest = replay<XCRReplayFightingProcess>, .background = 4, .isPushed = true},
    {.type = Type::Yanwu,
     .gates = Type::armyGates,
     .createRequest = challengeRank,
     .returnScene = XSceneType::World,
     .returnKey = "openYanWu"},
    {.type = Type::Mine,
     .gates = Type::allGates,
     .createRequest = takeMine<XCRMineAttack>,
     .coversWhileWaiting = true,
     .returnScene = XSceneType::Mine},
    {.type = Type::JT, .isPushed = true},
    {.type = Type::Boss, .gates = Type::Tokens | Type::armyGates, .createRequest = attackBoss, .returnKey = "fromBossBattle"},
    {.type = Type::JT_War, .gates = Type::allGates, .createRequest = attackInWar, .returnScene = XSceneType::JT_War},
    {.type = Type::ShowAllianceWar, .createRequest = replay<XCRReplayFightingProcessUser>, .returnScene = XSceneType::JT_War},
    {.type = Type::ShiTuMine,
     .gates = Type::allGates,
     .createRequest = takeMine<XCRShiTuMineAttack>,
     .coversWhileWaiting = true,
     .returnWindow = apprenticeWindow,
     .returnPage = callsForHelpPage},
    {.type = Type::ShiTuLordCounter,
     .gates = Type::allGates,
     .createRequest = counterForApprentice,
     .returnWindow = apprenticeWindow,
     .returnPage = callsForHelpPage},
    {.type = Type::TouCai,
     .gates = Type::armyGates,
     .createRequest = stealGrain,
     .coversWhileWaiting = true,
     .returnScene = XSceneType::Hunting,
     .returnWindow = "UITest_TouCai_main"},
};

}  // namespace

const BattleType& BattleType::of(int type) {
    // Stands in for a type without an entry, such as None or Home. Like the table it has static
    // storage, so the returned reference stays valid.
    static constexpr BattleType unknown;
    for (const BattleType& each : types)
        if (each.type == type) return each;
    return unknown;
}
