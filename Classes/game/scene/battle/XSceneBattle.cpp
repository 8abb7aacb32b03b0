#include "game/scene/battle/XSceneBattle.h"

#include "game/model/battle/XCGBattleDefinition.h"
#include "game/model/definition/XGlobalDefinition.h"
#include "game/scene/battle/XToolbarBattle.h"
#include "game/ui/battle/XUIBattleResult.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XSceneBattle)

static constexpr float openingSeconds = 0.8f, buffDamageSeconds = 0.5f;
static constexpr int shakeTag = 1;

XSceneBattle::XSceneBattle() = default;
XSceneBattle::~XSceneBattle() = default;

bool XSceneBattle::init() {
    if (!XLScene::init()) return false;
    setAnchorPoint(XL_HCENTER_VCENTER);
    setPosition(_screenHalfPos);
    return true;
}

void XSceneBattle::ready() {
    XLScene::ready();
    _entryType = getEnterType();
    preLoadBg();
    setEnableSpriteScheduler(true);
    request(getPreSceneData());
}

XToolbarBattle* XSceneBattle::getBattleToolbar() const { return static_cast<XToolbarBattle*>(getToolbar()); }

// ---------------------------------------------------------------- setting up

void XSceneBattle::startBattle(const std::string& process) {
    _battleData = readFightProcess(process);
    if (!_battleData) {
        XLPostMessage("empty process");
        return errorExitBattle();
    }
    if (_tributeTarget) {
        _battleData->setProperty("isTribute", true);
        _battleData->setProperty("targerTributeId", *_tributeTarget);
    }
    setupTopInfo(_battleData->getPropertyArray("fightHeaders"));
    setupBattleGroup(_battleData->getPropertyArray("fightHeros"));
    addBg();
    showStart();
    runAction(Sequence::create(Delay::create(openingSeconds), Call::create([this] { startBattle(); })));
}

void XSceneBattle::setupBattleGroup(const Array* sides) {
    for (int side : {0, 1}) {
        for (Ref* entry : *sides->at<Array>(side)) {
            const auto* hero = as<XCAsObject>(entry);
            if (XBattleGroup* group = hero ? XBattleGroup::create(this, FightHero(hero)) : nullptr) _groups.emplace_back(group);
        }
    }
    refreshGroups();
}

void XSceneBattle::refreshGroups() {
    for (XBattleGroup* group : _groups) group->refreshData();
    refreshTopInfo();
}

XBattleGroup* XSceneBattle::getGroup(int id) const {
    const Station station = Station::of(id);
    for (XBattleGroup* group : _groups)
        if (group->getLeft() == station.left && group->getTag() == station.tag) return group;
    return nullptr;
}

void XSceneBattle::refreshTopInfo() {
    XToolbarBattle::Strength left, right;
    for (const XBattleGroup* group : _groups) {
        XToolbarBattle::Strength& side = group->getLeft() ? left : right;
        side.soldiers += group->getHp();
        side.most += group->getMAXHP();
    }
    getBattleToolbar()->showStrengths(left, right);
}

// ---------------------------------------------------------------- the replay

void XSceneBattle::startBattle() {
    getBattleToolbar()->getRoundLabel()->setString("0");
    getBattleToolbar()->showTop();
    playNextCommand();
}

void XSceneBattle::replayBattle() {
    getBattleToolbar()->setCenterButtonsVisible(true);
    refreshGroups();
    _commandIndex = 0;
    startBattle();
}

void XSceneBattle::playNextCommand() {
    if (_isLeft) return;
    const Array* commands = _battleData->getPropertyArray("fightCommands");
    while (commands && _commandIndex < commands->count()) {
        if (playCommand(FightCommand(commands->at<XCAsObject>(_commandIndex++)))) return;
    }
    showResult();
}

std::vector<XBattleGroup::Target> XSceneBattle::getBattleGroupFromArray(const std::vector<FightCommand::Target>& named) const {
    std::vector<XBattleGroup::Target> targets;
    for (const FightCommand::Target& target : named)
        if (XBattleGroup* group = getGroup(target.id)) targets.push_back({target, group});
    return targets;
}

// True when it takes time, at whose end it calls for the next.
bool XSceneBattle::playCommand(const FightCommand& command) {
    switch (command.kind) {
        case FightCommand::Skill:
        case FightCommand::Attack:
        case FightCommand::CounterAttack: return playBlow(command);
        case FightCommand::BuffOn:
            for (const auto& target : getBattleGroupFromArray(command.targets)) target.group->addBuff(command.buff);
            return false;
        case FightCommand::BuffDamage:
            for (const auto& target : getBattleGroupFromArray(command.targets))
                target.group->playBuffDamage(command.buff, target);
            runAction(Sequence::create(Delay::create(buffDamageSeconds), Call::create([this] { playNextCommand(); })));
            return true;
        case FightCommand::BuffOff:
            for (const auto& target : getBattleGroupFromArray(command.targets)) target.group->hideBuff(command.buff);
            return false;
        case FightCommand::Anger:
            for (const auto& target : getBattleGroupFromArray(command.targets)) target.group->setMp(target.value);
            return false;
        case FightCommand::Round:
            getBattleToolbar()->showRound(command.round);
            if (command.round > XGlobalDefinition::sharedInstance()->getBattleDefinition()->getFastBattleNum())
                getBattleToolbar()->btnBattleResultEnable();
            return false;
        default: XLPostMessage(XLLocal::text_f("not define battle commandID:%d", command.kind)); return false;
    }
}

bool XSceneBattle::playBlow(const FightCommand& command) {
    XBattleGroup* attacker = getGroup(command.attacker);
    if (!attacker) return false;
    const XBattleGroup::Blow blow{getBattleGroupFromArray(command.targets), command.hasValues};
    if (command.kind == FightCommand::Skill) attacker->useSkill(command, blow);
    else if (command.kind == FightCommand::Attack) attacker->atk(blow);
    else attacker->blockAtk(blow);
    return true;
}

void XSceneBattle::playTakeDamage(const XBattleGroup::Blow& blow) {
    if (!blow.hasDamages) return;
    for (const auto& target : blow.targets) target.group->takeDamage(target, blow.skill);
    if (std::ranges::any_of(blow.targets, [](const auto& target) { return target.value > criticalThreshold(); })) shake();
}

void XSceneBattle::shake() {
    static constexpr struct {
        float seconds, x;
    } jolts[] = {{0.1f, -2}, {0.1f, 2}, {0.03f, -2}, {0.03f, 2}, {0.01f, -1}, {0.01f, 1}, {0.01f, 0}};
    std::vector<FiniteAction*> moves;
    for (auto [seconds, x] : jolts) moves.push_back(MoveTo::create(seconds, _screenHalfPos + Vec2{x, 0}));
    stopActionByTag(shakeTag);
    runAction(Sequence::create(moves))->setTag(shakeTag);
}

void XSceneBattle::showResult() {
    getBattleToolbar()->setCenterButtonsVisible(false);
    if (XUIBattleResult* result = XUIBattleResult::create(_battleData.get())) result->showByDefaultAnim();
    else errorExitBattle();
}
