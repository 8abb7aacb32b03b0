/*
 * Damages the record of a fight and has the game show it. read() encodes an input, parses it and
 * builds its heroes and commands; play() takes the encoded text from there, so it has to follow
 * read() for the same input. It shows the fight first in a lane of the siege's bar and then as a
 * battle scene, clearing up after each. The constructor enters the siege and leaves a paused lane
 * there, on which the later plays rely.
 */
#include "game/scene/battle/XSceneBattle.h"
#include "game/scene/legion/XNodeJTWaitTime.h"
#include "game/scene/legion/XToolbarJT.h"
#include "game/ui/battle/XUIBattleResult.h"
#include "game/ui/chat/XNodeJTChatLayer.h"
#include "game/ui/common/legion/XJTManager.h"
#include "practice/battle/Fight.h"
#include "tests/fuzz/game/ClientFuzz.h"
#include "tests/game/ui/siege/SiegeFixture.h"
#include "xlib/util/XLArrayUtil.h"

using namespace practice;

// He watches the battle for a city. A fight is played in a lane there, and then on the battlefield; both come to an end.
struct FightProcessFuzz : ClientFuzz<SiegeTest> {
    FightProcessFuzz() : ClientFuzz(Form::Json, 500) {
        server.edit([this](Player&) {
            for (int skill = 1; skill <= 14; ++skill) addSeedsOf(computeFight(side("蜀", skill), side("魏", skill), skill));
        });
        enterGathering(0);
        // One lane that stands still keeps the battle from ending.
        Json::Value other = fromJsonText(seeds.at(0));
        for (Json::Value& lord : other["fightHeaders"]) lord["name"] = "旁观";
        const Json::Value lane = list({object({{"fightProcess", toBase64(toJsonText(other))}})});
        bar()->startJTBattle(XCAsObject::createWithJsonValue(object({{"allianceFightProcess", list({lane})}})));
        bar()->pauseAllPlayer();
    }

    static XNodeJTWaitTime* bar() { return XJTManager::sharedManager()->getJTWaitTime(); }

    static Side side(const std::string& name, int skill) {
        Troop troop = plainTroop(2, name, "Army-" + std::to_string(skill), "Skill-" + std::to_string(skill), 30);
        troop.counter = troop.critical = 30;
        troop.talent = {1, 2};
        Side side;
        side.name = name;
        side.icon = "2";
        side.troops = {troop};
        return side;
    }

    // Each kind of command once, and each skill.
    void addSeedsOf(const Fight& fight) {
        // The set of kinds is shared by all fourteen fights, so a command that an earlier fight
        // has had adds no seed.
        for (const Json::Value& command : fight.process["fightCommands"]) {
            if (!kinds.insert(command["commandID"].asString() + command["skillID"].asString()).second) continue;
            Json::Value process = fight.process;
            // The seed keeps the heroes and all else of its fight but has this one command, which
            // keeps it small and lets damage strike that command more often.
            process["fightCommands"] = list({command});
            process["reward"] = "coin_100";
            seeds.push_back(toJsonText(process));
        }
    }

    bool read(const std::string& input) override {
        text = toBase64(input);
        const XCAsObject* process = readFightProcess(text);
        if (!process) return false;
        for (const Array* side : objectsOf<Array>(process->getPropertyArray("fightHeros"))) {
            // The object is dropped at once; building it is what reads the hero's fields.
            for (const XCAsObject* hero : objectsOf<XCAsObject>(side)) FightHero{hero};
        }
        for (const XCAsObject* command : objectsOf<XCAsObject>(process->getPropertyArray("fightCommands"))) FightCommand{command};
        return true;
    }

    void play(const std::string&) override {
        // The reference holds the lane while the frames run and beyond its removal from the bar.
        const RefPtr<XJTBattlePlayer> lane = XJTBattlePlayer::create(bar(), std::vector{text});
        bar()->addChild(lane);
        lane->startNextBattle();
        promise(hurryUntil([&] { return lane->getPlayOver(); }), "a lane's fight ends");
        lane->reset();
        lane->removeFromParent();
        bar()->getToolbar()->getChatLayer()->removeAllChats();
        XJTManager::sharedManager()->cleanBattleRec();

        XBattleEntry::enterBattleFromJT(text);
        promise(hurryUntil([this] { return window<XUIBattleResult>(); }), "a fight ends");
        // Runs three frames more with the result on show: the count is 3, 2 and 1 before them, and
        // at 0 the condition holds.
        hurryUntil([frames = 3]() mutable { return frames-- == 0; });
        XWorld::sharedWorld()->popScene();
        step();
    }

    // Actions only, since the timers would poll the server all the while.
    bool hurryUntil(const std::function<bool()>& condition) {
        // At most 200 frames, so the actions advance by 400 in all. The condition is looked at
        // before each frame, and one that holds at the outset costs no frame.
        for (int frame = 0; frame < 200; ++frame) {
            if (condition()) return true;
            ActionRunner::get().tick(2);
            step();
        }
        return false;
    }

    std::set<std::string> kinds;
    std::string text;  // the input as the server would send it
};
FUZZ_TARGET(FightProcessFuzz)
