/*
 * Plays the list of fights of one lane as a chain of steps. Each fight is read, its troops are set
 * up, and it waits until neither lord is fighting in another lane; then its commands run one by
 * one, the result is reported and the next fight follows after a pause. The steps call each other
 * through actions, and a pause catches the chain at the head of a step. Lanes affect each other
 * through the list of the battle: the end of a fight in one makes all of them try to start.
 */
#include "game/scene/legion/XJTBattlePlayer.h"

#include "game/model/chat/ChatRecords.h"
#include "game/scene/legion/XNodeJTWaitTime.h"
#include "game/scene/legion/XSceneJT.h"
#include "game/scene/legion/XToolbarJT.h"
#include "game/ui/chat/XNodeJTChatLayer.h"
#include "game/ui/common/chat/ChatType.h"
#include "game/ui/common/legion/XJTManager.h"
#include "xlib/richtext/XLCoreTextParser.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLArrayUtil.h"
#include "xlib/util/XLBase64.h"
#include "xlib/util/XLRead.h"
#include "xlib/world/XLWorld.h"

XL_REGISTER(XJTBattlePlayer)

static constexpr float secondsBetweenFights = 1.1f;

bool XJTBattlePlayer::init(XNodeJTWaitTime* battle, std::vector<std::string> playList) {
    _battle = battle;
    _playList = std::move(playList);
    return XLNode::init();
}

XSceneJT* XJTBattlePlayer::getMap() const { return _battle->getToolbar()->getMap(); }

Vec2 XJTBattlePlayer::getOrginPoint(bool isLeft) const {
    static constexpr Vec2 lanes[] = {{200, 270}, {350, 190}, {500, 110}};
    // A tag outside the table falls back to the origin. Lane 1 gives (236, 188) for the left side
    // and (396, 290) for the right.
    const Vec2 lane = getTag() >= 0 && getTag() < std::ssize(lanes) ? lanes[getTag()] : Vec2();
    return lane + (isLeft ? Vec2{-114, -2} : Vec2{46, 100});
}

// ---------------------------------------------------------------- its one chain of steps

bool XJTBattlePlayer::hold(Step step) {
    // Called first in a step, before it has changed anything, so that the same step can be run
    // from its start later.
    if (_isPaused) _heldStep = step;
    return _isPaused;
}

void XJTBattlePlayer::takeAfter(float seconds, Step step) {
    // The delay is an action of this node, which is how reset can cancel it with stopAllActions.
    runAction(Sequence::create(Delay::create(seconds), Call::create([this, step] { (this->*step)(); })));
}

void XJTBattlePlayer::resumeBattle() {
    // The flag has to fall first, or the step would be held again at once. The held step is
    // emptied before it runs, so that it can be set anew. With none held, the action under way
    // carries the chain on.
    _isPaused = false;
    if (const Step step = std::exchange(_heldStep, nullptr)) (this->*step)();
}

void XJTBattlePlayer::reset() {
    stopAllActions();
    removeGroups();
    // Old names would still match the lords of other lanes.
    _names = {};
    _nextFight = 0;
    _state = State::Resting;
    _isPaused = false;
    _heldStep = nullptr;
}

// ---------------------------------------------------------------- before a fight

void XJTBattlePlayer::startNextBattle() {
    if (hold(&XJTBattlePlayer::startNextBattle)) return;
    if (_nextFight == _playList.size()) {
        _state = State::Over;
        // The last troops stay on the field after the final fight, unless one of the lords has
        // meanwhile begun to fight in another lane.
        if (_isLordElsewhere) removeGroups();
        return _battle->checkEnd();
    }
    // The index moves on here, so during a fight it is one ahead; reportFight subtracts 1 for that
    // reason.
    _process = readFightProcess(_playList[_nextFight++]);
    if (!_process) return XLPostMessage("empty process");
    setupBattleGroup();
    // Has to be set before the call, as startBattle ignores a lane that is not waiting.
    _state = State::Waiting;
    startBattle();
}

void XJTBattlePlayer::removeGroups() {
    for (auto& side : _groups) {
        for (const auto& group : std::exchange(side, {})) group->removeFromParent();
    }
}

void XJTBattlePlayer::setupBattleGroup() {
    removeGroups();
    for (const int side : {0, 1}) {
        const auto index = static_cast<size_t>(side);
        _names[index] = _process->getPropertyArray("fightHeaders")->at<XCAsObject>(side)->getPropertyStdStr("name");
        for (const XCAsObject* each : objectsOf<XCAsObject>(_process->getPropertyArray("fightHeros")->at<Array>(side))) {
            FightHero hero(each);
            // Only the drawn side is swapped. The troop stays in the list of its side in the
            // process, where getGroup looks for it by id.
            if (_process->getPropertyBool("isReverse")) hero.station.left = !hero.station.left;
            _groups[index].emplace_back(XJTBattleGroup::create(hero, this));
        }
    }
}

bool XJTBattlePlayer::sharesLordWith(const XJTBattlePlayer* other) const {
    // One common name is enough: lanes with A and B, and with B and C, share B. The lane itself is
    // left out, as it would match its own names.
    return other != this && std::ranges::find_first_of(_names, other->_names) != _names.end();
}

// Nothing happens unless the fight waits and both its lords are free.
void XJTBattlePlayer::startBattle() {
    const auto& lanes = _battle->getPlayerList();
    const auto keepsBusy = [this](const XJTBattlePlayer* lane) {
        return lane->_state == State::Fighting && sharesLordWith(lane);
    };
    if (_state != State::Waiting || std::ranges::any_of(lanes, keepsBusy)) return;
    // The lanes that share a lord are told that he has moved here. One that is over is cleared at
    // once; one still resting reads the mark if it finds no further fight.
    for (XJTBattlePlayer* lane : lanes) {
        if (!sharesLordWith(lane)) continue;
        lane->_isLordElsewhere = true;
        if (lane->getPlayOver()) lane->removeGroups();
    }
    _isLordElsewhere = false;
    _state = State::Fighting;
    _commandIndex = 0;
    playNextCommandJT();
}

// ---------------------------------------------------------------- the commands

XJTBattleGroup* XJTBattlePlayer::getGroup(int id) const {
    const Station station = Station::of(id);
    for (const auto& group : _groups[station.left ? 0 : 1]) {
        if (group->getTag() == station.tag) return group;
    }
    return nullptr;
}

void XJTBattlePlayer::playNextCommandJT() {
    if (hold(&XJTBattlePlayer::playNextCommandJT)) return;
    const Array* commands = _process->getPropertyArray("fightCommands");
    // Commands that show nothing are passed over in this loop. After one that does, the call
    // returns, and the end of its action calls this method again with the index already moved on.
    while (commands && _commandIndex < commands->count()) {
        if (playCommand(commands->at<XCAsObject>(_commandIndex++))) return;
    }
    endBattle();
}

// Only every second number counts here.
static bool hurtsAnybody(const Array* damages) {
    // Looks at positions 0, 2, 4 and so on: 0, 5, 0, 7 hurts nobody, while 0, 5, 12 does.
    for (int i = 0; damages && i < damages->count(); i += 2) {
        if (intAt(damages, i) != 0) return true;
    }
    return false;
}

bool XJTBattlePlayer::playCommand(const XCAsObject* source) {
    const FightCommand command(source);
    std::vector<XJTBattleGroup::Hit> hits;
    // A target that has no troop in this lane is dropped.
    for (const FightCommand::Target& target : command.targets) {
        if (XJTBattleGroup* group = getGroup(target.id)) hits.push_back({group, target.value});
    }
    switch (command.kind) {
        case FightCommand::Skill:
        case FightCommand::Attack:
        case FightCommand::CounterAttack: {
            XJTBattleGroup* attacker = getGroup(command.attacker);
            // False sends the loop straight to the next command, without a lunge that hurts
            // nobody.
            if (!attacker || !hurtsAnybody(source->getPropertyArray("damageNumGroup"))) return false;
            attacker->atk(std::move(hits));
            return true;
        }
        case FightCommand::BuffDamage:
            for (const auto& [group, damage] : hits) group->takeDamage(damage);
            // There is no attacker whose sequence could go on with the chain, so the lane does it
            // itself, through an action even without a delay.
            takeAfter(0, &XJTBattlePlayer::playNextCommandJT);
            return true;
        default: return false;
    }
}

// ---------------------------------------------------------------- after a fight

void XJTBattlePlayer::endBattle() {
    // Comes before the other lanes are asked below, since a lane that still counts as fighting
    // keeps its lords busy.
    _state = State::Resting;
    for (const auto& side : _groups) {
        for (const auto& group : side) group->playSuccessAction();
    }
    reportFight();
    takeAfter(secondsBetweenFights, &XJTBattlePlayer::startNextBattle);
    // A fight that waited for one of these lords can start now. This lane is resting, so the call
    // does nothing for it.
    for (XJTBattlePlayer* lane : _battle->getPlayerList()) lane->startBattle();
}

// Up to the link to the fight.
static constexpr const char *victoryText = "<font color=\"0xe4e33e\">%s战胜%s[</font><battleJT jtBattleAtt=\"",
                            *drawText = "<font color=\"0xe4e33e\">%s与%s战平[</font><battleJT jtBattleAtt=\"";

static std::string fightLine(const char* beginning, const std::string& one, const std::string& other, int record) {
    // The beginning ends inside an open attribute, which the record number fills: record 7 gives
    // jtBattleAtt="7". The names are escaped so that signs in them are not read as markup.
    return XLLocal::localized_f(beginning, XLCoreTextParser::escape(one).c_str(), XLCoreTextParser::escape(other).c_str()) +
           std::to_string(record) + XLLocal::localized("\">查看战报</battleJT><font color=\"0xe4e33e\">]。</font>");
}

static XCPChat* createChat(const std::string& line) {
    static long long s_sendTime = 0;  // only orders the lines
    XCPChat* chat = XCPChat::create();
    chat->setTypeId(ChatType::LegionBattle);
    chat->setContent(XLBase64::encode(line));
    chat->setSendTime(s_sendTime++);
    return chat;
}

void XJTBattlePlayer::reportFight() {
    enum Result : int { SecondWon, FirstWon };
    std::string json;
    XLBase64::decodeAndFixUTF8(_playList[_nextFight - 1], json);
    const int record = XJTManager::sharedManager()->saveJTBattleRec(String::create(json));

    // The draw is the default, for a result that is neither 0 nor 1; it lowers neither count.
    std::string line = fightLine(drawText, _names[0], _names[1], record);
    if (const int result = _process->getPropertyInt("result"); result == FirstWon) {
        line = fightLine(victoryText, _names[0], _names[1], record);
        _battle->minusCountR();
    } else if (result == SecondWon) {
        // The names are swapped because the victory text puts the winner first. The count that
        // goes down is the loser's, here the left one.
        line = fightLine(victoryText, _names[1], _names[0], record);
        _battle->minusCountL();
    }
    _battle->getToolbar()->getChatLayer()->addJTBattleChat(createChat(line));
}
