/*
 * Watches recorded fights on the battlefield. A fight comes either from computeFight(), whose
 * troop counts serve as the truth, or from commands written by hand, which watch() wraps into a
 * process, encodes and opens. The field plays the commands in order and changes its groups; the
 * tests then read soldiers, anger, buffs, effects and speed from it. Attackers have the ids of
 * their stations, and defenders have ids from 11 up.
 */
#include "game/scene/battle/XNodeBattleViewer.h"
#include "game/ui/common/control/WorldBox.h"
#include "tests/game/scene/battle/BattleFixture.h"
#include "xlib/node/XLMultiResolutionManager.h"
#include "xlib/widget/XLLabelGradient.h"

#include <set>

using namespace practice;

namespace {

class ReplayTest : public BattleTest {
protected:
    // A fixed wide screen, because the tests of the first-strike word and of the effects measure
    // scale and edges.
    Size stageSize() const override { return screen::deviceSize({2400, 1080}); }
    // Troops of 1000 soldiers stand on 1 and 5, and on 11, 12 and 16.
    void watch(const std::string& commands, const std::string& firstName = {}) {
        Json::Value process =
            fromJsonText(R"({"result": 1, "fightHeaders": [{"name": "蜀"}, {"name": "魏"}], "fightHeros": [[], []]})");
        process["firstName"] = firstName;
        for (int station : {1, 5, 11, 12, 16}) {
            // Dividing by 10 picks the side: 5 / 10 is 0, an attacker, and 11 / 10 is 1, a
            // defender.
            process["fightHeros"][station / 10].append(object({{"station", station},
                                                               {"armyId", "Army-1"},
                                                               {"soldierMax", 1000},
                                                               {"fightHeroSoure", object({{"soldier", 1000}})}}));
        }
        process["fightCommands"] = fromJsonText("[" + commands + "]");
        // Commands that are not valid JSON stop here with their text, instead of passing as a
        // fight in which nothing happens.
        ASSERT_TRUE(process["fightCommands"].isArray()) << commands;
        // Takes the field of the previous call away, so that a loop over cases doesn't pile up
        // scenes.
        if (battle()) XWorld::sharedWorld()->popScene();
        XBattleEntry::enterBattleFromJT(toBase64(toJsonText(process)));
    }
    // In the order of the groups, which for watch() is 1, 5, 11, 12, 16.
    std::vector<int> soldiers() const {
        std::vector<int> counts;
        for (const XBattleGroup* group : battle()->getGroups()) counts.push_back(group->getHp());
        return counts;
    }
    // Joins the tags of the soldiers still visible: "235678" means that six stand, and an empty
    // text that none do.
    std::string standing(int id) const {
        std::string tags;
        for (const Node* soldier : battle()->getGroup(id)->getGroup())
            if (soldier->isVisible()) tags += std::to_string(soldier->getTag());
        return tags;
    }
    // Finds an effect by the name of its animation, or gives null if it isn't flying now.
    XLSpritePro* effect(const std::string& name) const {
        for (Node* child : battle()->getChildren())
            if (auto* sprite = as<XLSpritePro>(child); sprite && sprite->getAnimName() == name) return sprite;
        return nullptr;
    }
    void expectSoldiersOf(const Fight& fight) {
        for (size_t side : {Fight::Attacker, Fight::Defender}) {
            // Positions count from 1 on both sides, while group ids of defenders are 10 higher:
            // position 3 there is group 13.
            for (const Troop& troop : fight.after[side].troops)
                EXPECT_EQ(battle()->getGroup(troop.position + (side ? 10 : 0))->getHp(), troop.soldiers)
                    << side << " " << troop.position;
        }
    }
};

// What a fight has in it.
void collectFeatures(const Fight& fight, std::set<std::string>& features) {
    for (const Json::Value& command : fight.process["fightCommands"]) {
        features.insert(command["commandID"].asString());
        if (command.isMember("buffID")) features.insert("buff " + command["buffID"].asString());
        if (command["skillID"].asString().starts_with("TalentSkill")) features.insert("talent");
        for (const char* key : {"deadToOne", "continueAttacks"})
            if (command.isMember(key)) features.insert(key);
        for (const Json::Value& value : command["damageNumGroup"]) {
            if (value.asInt() < 0) features.insert("healing");
            // Critical blows are marked by a large offset on the damage, above 9000000 in the new
            // form and above 100000 in the old one. A value of 9000120 takes 120 soldiers.
            if (value.asInt() > 100000) features.insert(value.asInt() > 9000000 ? "new critical" : "old critical");
        }
    }
}

TEST_F(ReplayTest, FieldEndsWithTheSoldiersThatTheServerCounted) {
    std::set<std::string> features;
    // Troops per side run from 3 to 9 twice over the 14 seeds, and the form of the critical blow
    // changes with every seed.
    for (int seed = 0; seed < 14; ++seed) {
        SCOPED_TRACE(seed);
        set("definitions.battleDefinition.openNewCrit", seed % 2 == 0);
        Fight fight;
        edit([&](Player&) {
            Side left = army("蜀", seed, 1, 3 + seed % 7), right = army("魏", 3 * seed + 5, 1, 3 + seed % 7);
            left.troops[0].talent = right.troops[1].talent = {949, 1 + seed % 4};
            left.troops[1].soldiers /= 2;
            left.troops[2].gems = {{"dizzi", 50}, {"reduceAnger", 50}, {"reduceInvincible", 100}, {"addHp", 9}};
            // The fight is computed in full before it is shown, so its final counts are known
            // whatever the field does.
            fight = computeFight(left, right, seed);
        });
        collectFeatures(fight, features);
        XBattleEntry::enterBattleFromJT(fight.text());
        playToResult();
        expectSoldiersOf(fight);
        EXPECT_EQ(told(), "");
        // Of all effects and numbers nothing stays: the ground, and for each troop its soldiers, node, buff and bar.
        pass(3);
        // A troop accounts for 9 soldiers, node, buff and bar, which is 12. With three troops on
        // each side that makes 1 + 12 * 6 = 73 children, and an effect left behind would raise the
        // number.
        EXPECT_EQ(battle()->getChildrenCount(), 1 + 12 * std::ssize(battle()->getGroups()));
        tap("btnCloseClick");
    }
    // Guards the test itself: if the seeds no longer produced one of these commands or blows, the
    // comparison above would pass without having tried it.
    EXPECT_THAT(features, testing::IsSupersetOf({"0", "1", "2", "3", "4", "5", "8", "9", "buff 1", "buff 2", "buff 3", "buff 10",
                                                 "buff 100", "talent", "deadToOne", "continueAttacks", "healing", "old critical",
                                                 "new critical"}));
}

TEST_F(ReplayTest, KeptFightIsWatchedSkippedAndWatchedAgain) {
    Fight fight;
    std::string kept;
    set("shared.battle.seed", 3);
    edit([&](Player& player) { kept = keepFight(fight = attack(player, army("黄巾", 3, 1.2, 5))); });
    const Node* city = XWorld::sharedWorld()->getCurScene();
    XBattleEntry::enterBattleFromAnyWhereToViewBattle(kept);
    // The kept fight has to be fetched from the server, so the field stands empty for a while.
    waitUntil([&] { return !battle()->getGroups().empty(); });
    const std::vector<int> atFirst = soldiers();
    for (int i = 10; i < 34; ++i) {
        pass(i < 13 ? 0.5f : 0.9f);
        picture("fight " + std::to_string(i));
        if (i == 20) tapHastily("btnShowMpClick");
    }
    // Skips the rest. The result window follows with a delay, hence the wait.
    battle()->endBattle();
    waitUntil([&] { return window<XUIBattleResult>(); }, 4);
    settle();
    EXPECT_NE(soldiers(), atFirst);

    tapHastily("btnReplayClick");
    // Watching again restores the full troops at once and hides the anger bars, even though they
    // were switched on during the first run.
    EXPECT_EQ(soldiers(), atFirst);
    EXPECT_FALSE(battle()->getGroup(2)->getTopBar()->isVisible());
    EXPECT_TRUE(sees("btnShowBattleResultClick"));
    playToResult();
    expectSoldiersOf(fight);
    // The replay uses the fight already loaded and asks the server no second time.
    EXPECT_EQ(sent("ReplayFightingProcessAction").size(), 1u);
    tap("btnCloseClick");
    // The very same city object is back, since the battle was put on top of it and didn't replace
    // it.
    EXPECT_EQ(XWorld::sharedWorld()->getCurScene(), city);
}

TEST_F(ReplayTest, OddCommandsHitWhomTheyName) {
    // A run of 20001 commands, none of which has to be waited for, so playing must get through it
    // without a pause between them.
    std::string manyWithoutTime = R"({"commandID": 9})";
    for (int i = 0; i < 20000; ++i) manyWithoutTime += R"(, {"commandID": 5})";
    // Targets pair with numbers by place. In the first case 19 has no group and is passed over
    // with its 5, 11 falls to 1000 - 120 = 880, and "0_2" names the places whose troops keep one
    // soldier, so 12 ends at 1. In the second, troop 1 has no number and stays whole. In the
    // third, 400 off and 100 healed leave 700, and no healing goes above 1000. In the fourth, the
    // missing attacker 9 does no harm, while 11 still takes 7 from troop 1.
    const struct {
        std::string commands;
        std::vector<int> soldiers;
        const char* message = "";
    } cases[] = {
        {R"({"commandID": 3, "atkerID": 1, "damageIDGroup": [19, 11, 12], "damageNumGroup": [5, 9000120, 2000], "deadToOne": "0_2"})",
         {1000, 1000, 880, 1, 1000}},
        {R"({"commandID": 2, "buffID": 77, "damageIDGroup": [9, 5, 1], "damageNumGroup": [1, 300]})",
         {1000, 700, 1000, 1000, 1000}},
        {R"({"commandID": 2, "damageIDGroup": [1, 1, 5], "damageNumGroup": [400, -100, -2147483647]})",
         {700, 1000, 1000, 1000, 1000}},
        {R"({"commandID": 3, "atkerID": 9, "damageIDGroup": [11], "damageNumGroup": [5]},
            {"commandID": 4, "atkerID": 11, "damageIDGroup": [1], "damageNumGroup": [7]})",
         {993, 1000, 1000, 1000, 1000}},
        {R"({"commandID": 0, "atkerID": 1, "skillID": "Skill-3"}, {"commandID": 0, "atkerID": 1, "skillID": "Skill-1"},
            {"commandID": 0, "atkerID": 1, "skillID": "TalentSkill"}, {"commandID": 3, "atkerID": 1, "damageIDGroup": [11]})",
         {1000, 1000, 1000, 1000, 1000}},
        {R"({"commandID": 0, "atkerID": 1, "skillID": "?", "damageIDGroup": [16], "damageNumGroup": [1]})",
         {1000, 1000, 1000, 1000, 999},
         "skill type error"},
        {R"({"commandID": 0, "atkerID": 1, "skillID": "Skill-1", "continueAttacks": [2147483647]})",
         {1000, 1000, 1000, 1000, 1000}},
        {R"(null, {"commandID": 7})", {1000, 1000, 1000, 1000, 1000}, "not define battle commandID:7"},
        {manyWithoutTime, {1000, 1000, 1000, 1000, 1000}},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(each.commands.substr(0, 200));
        watch(each.commands);
        playToResult();
        // An unknown skill is reported, yet its damage counts, so 16 ends at 999. A null command
        // is passed over silently, and command 7 is named in the message while the fight goes on
        // to its result.
        EXPECT_EQ(soldiers(), each.soldiers);
        EXPECT_EQ(told(), each.message);
    }
}

TEST_F(ReplayTest, WhoStrikesFirstIsToldOnHisSideInTheScaleOfTheScreen) {
    const float scale = XLMultiResolutionManager::sharedManager()->scaleWithScreenSize();
    // Measured without any scaling, so that the width on screen must be exactly this times the
    // scale.
    const float wordWidth = XLLabelTTF::create("先攻", 32)->getContentSize().width;
    // The name decides the side: that of the first header is told at 130 left of the middle, that
    // of the second at 130 right, and a name of neither in the middle. Both the distance and the
    // word grow with the scale.
    for (const auto& [name, x] : {std::pair{"蜀", -130.0f}, {"魏", 130.0f}, {"吴", 0.0f}}) {
        watch("", name);
        const auto* word = find<XLLabelGradient>();
        ASSERT_TRUE(word);
        const Rect box = boxInWorld(word);
        EXPECT_NEAR(box.getMidX(), _screenHalfPos.x + x * scale, 1);
        EXPECT_NEAR(box.size.width, wordWidth * scale, 1);
    }
    // If no name is given, the word isn't shown at all.
    watch("");
    EXPECT_FALSE(find<XLLabelGradient>());
}

TEST_F(ReplayTest, TroopsThinOutAndShowTheirAnger) {
    watch(R"({"commandID": 3, "atkerID": 1, "damageIDGroup": [11, 12, 16], "damageNumGroup": [300, 999, 1000]},
             {"commandID": 8, "angerIDGroup": [3, 1, 5], "angerNumGroup": [10, 150, 40]})");
    playToResult();
    // With 700 of 1000 soldiers 9 * 0.7 = 6.3 gives six figures. A single soldier still shows one,
    // so only a destroyed troop, like 16, vanishes. The total on the right is 700 + 1 + 0 = 701.
    EXPECT_EQ(standing(11), "235678");
    EXPECT_EQ(standing(12), "5");
    EXPECT_EQ(standing(16), "");
    EXPECT_EQ(toolbar()->getBingliLabelRight()->getString(), "总兵力：  701");

    toolbar()->btnShowMpClick(nullptr);
    // Anger of 150 is shown as 100, the most there is, and the entry for the absent troop 3 is
    // passed over. The bars appear only after the button, and never for the destroyed troop.
    EXPECT_THAT(texts(battle()->getGroup(1)->getTopBar()), ElementsAre("敌", "100"));
    EXPECT_FLOAT_EQ(battle()->getGroup(5)->getTopBar()->getTimerBar()->getPercentage(), 40);
    EXPECT_FALSE(battle()->getGroup(16)->getTopBar()->isVisible());
    EXPECT_EQ(battle()->getGroup(1)->getStation(), Vec2(-73, 0));
    EXPECT_EQ(battle()->getGroup(16)->getStation(), Vec2(230, -160));
}

TEST_F(ReplayTest, LatestBuffShowsAndTheOneBeforeItReturns) {
    // Troop 1 gets buff 100 and then 10, troop 5 only 10. Taking 10 from both must bring 100 back
    // on the first and leave the second with no icon and its normal pose.
    watch(R"({"commandID": 1, "buffID": 100, "damageIDGroup": [1]}, {"commandID": 1, "buffID": 10, "damageIDGroup": [1, 5]},
             {"commandID": 1, "buffID": 1, "damageIDGroup": [11]}, {"commandID": 5, "buffID": 10, "damageIDGroup": [1, 5]})");
    playToResult();
    pass(3);
    // The last soldier speaks for the pose of the whole troop.
    const auto poseOf = [&](int id) { return battle()->getGroup(id)->getGroup().back()->getCurAction(); };
    const XLSpritePro* icon = battle()->getGroup(1)->getBuffSprite();
    EXPECT_TRUE(icon->isVisible() && icon->getSpriteData());
    EXPECT_EQ(icon->getTag(), 100);
    EXPECT_EQ(poseOf(1), XBattleGroup::Protected);
    EXPECT_FALSE(battle()->getGroup(5)->getBuffSprite()->isVisible());
    EXPECT_EQ(poseOf(5), XBattleGroup::Standing);
    EXPECT_EQ(poseOf(11), XBattleGroup::Standing);
}

TEST_F(ReplayTest, EffectsTakeTheirWays) {
    // In the table NAN means that the start isn't checked, and INFINITY that it lies on the border
    // of the screen. A heading of 0 means no movement along that axis.
    const float anywhere = NAN, edge = INFINITY;  // of the screen
    const struct {
        int moveType, caster, target;
        bool towardsEnemy;
        Vec2 from, heading;
    } cases[] = {
        {1, 1, 16, false, {anywhere, anywhere}, {1, -1}},
        {2, 1, 11, true, {201, -100}, {0, 0}},
        {2, 1, 11, false, {-222, -100}, {0, 0}},
        {4, 1, 12, true, {0, -80}, {1, 0}},
        {4, 11, 5, true, {0, -80}, {-1, 0}},
        {5, 11, 5, true, {edge, 0}, {-1, 0}},
        {5, 11, 5, false, {-edge, 0}, {1, 0}},
        {6, 1, 16, true, {230, edge}, {0, -1}},
    };
    const auto sign = [](float value) { return static_cast<float>((value > 0) - (value < 0)); };
    for (const auto& each : cases) {
        SCOPED_TRACE(&each - cases);
        watch(toJsonText(object({{"commandID", 0},
                                 {"atkerID", each.caster},
                                 {"damageIDGroup", list({each.target})},
                                 {"skillID", "Own-1"},
                                 {"id", "12345678901TalentSkill"},
                                 {"animNew", "tx_dadou"},
                                 {"animTypeNew", each.moveType},
                                 {"isDisordered", each.towardsEnemy}})));
        ASSERT_TRUE(waitUntil([&] { return effect("tx_dadou"); }, 3));
        // Held so that its last position can still be read after the field has removed it.
        const RefPtr<Node> flying = effect("tx_dadou");
        const Vec2 from = flying->getPosition();
        if (!std::isnan(each.from.x)) {
            const Vec2 corner = battle()->convertToNodeSpace(_screenPos);
            // Clamping turns INFINITY into the border itself and leaves ordinary coordinates as
            // they are. The origin lies in the middle of the field, so the borders are plus and
            // minus the corner.
            const Vec2 start{std::clamp(each.from.x, -corner.x, corner.x), std::clamp(each.from.y, -corner.y, corner.y)};
            EXPECT_LT(from.distance(start), 0.1f);
        }
        waitUntil([&] { return !flying->getParent(); }, 3);
        EXPECT_EQ(Vec2(sign(flying->getPositionX() - from.x), sign(flying->getPositionY() - from.y)), each.heading);
    }
}

TEST_F(ReplayTest, DoubleSpeedHalvesTheFightAndEndsWithIt) {
    std::string blows = R"({"commandID": 9})";
    for (int i = 0; i < 100; ++i) blows += R"(, {"commandID": 2})";
    // Counts how far the fight gets in a fixed number of frames: about 6 commands at normal speed,
    // and 11 when doubled.
    const auto commandsInThreeSeconds = [&] {
        const int before = battle()->getCommandIndex();
        step(90);
        return battle()->getCommandIndex() - before;
    };
    watch(blows);
    tap("加速");
    EXPECT_NEAR(commandsInThreeSeconds(), 11, 1);
    tap("常速");
    EXPECT_NEAR(commandsInThreeSeconds(), 6, 1);
    tap("加速");
    tap("查看结果");
    playToResult();
    tap("确定");
    // The speed is the time scale of the shared scheduler. If it weren't reset when the fight
    // closes, the whole game would go on at double pace.
    EXPECT_EQ(Scheduler::get().getTimeScale(), 1);

    // A new fight starts at normal speed, so its button offers the double one again.
    watch(blows);
    tap("加速");
    EXPECT_NEAR(commandsInThreeSeconds(), 11, 1);
}

TEST_F(ReplayTest, TheResultIsThereForWhoDoesNotWaitForTheFirstBlow) {
    std::string blows = R"({"commandID": 2})";
    for (int i = 0; i < 100; ++i) blows += R"(, {"commandID": 2})";
    watch(blows);
    tapHastily("查看结果");
    // INT_MAX marks the fight as ended, so none of the hundred blows is played any more.
    ASSERT_EQ(battle()->getCommandIndex(), INT_MAX);
    waitUntil([&] { return window<XUIBattleResult>(); }, 3);
}

TEST_F(ReplayTest, ResultButtonMayBeHeldBackUntilARoundIsPast) {
    set("definitions.battleDefinition.fastBattleResult", true);
    watch(R"({"commandID": 9, "round": 2}, {"commandID": 2}, {"commandID": 9, "round": 3}, {"commandID": 2})");
    // After two commands the second round has begun and the button is still locked. The command
    // that opens round 3 frees it, which is seen when all four are through.
    waitUntil([&] { return battle()->getCommandIndex() == 2; });
    EXPECT_FALSE(toolbar()->getBtnResult()->isEnabled());
    waitUntil([&] { return battle()->getCommandIndex() == 4; });
    EXPECT_TRUE(toolbar()->getBtnResult()->isEnabled());
}

TEST_F(ReplayTest, ViewerBlacksTheScreenOutAndClearsIt) {
    XNodeBattleViewer::create()->showByBattleUID("any");
    const auto* curtain = find<ColorLayer>();
    ASSERT_TRUE(curtain);
    EXPECT_EQ(curtain->getOpacity(), 255);
    EXPECT_EQ(curtain->getContentSize(), _screenSize);
    // The curtain fades within this time but stays in the tree, as it is read again here. The tap
    // after it shows that the clear curtain lets touches through to the buildings.
    pass(0.7f);
    EXPECT_EQ(curtain->getOpacity(), 0);
    tap("兵营");
}

TEST_F(ReplayTest, CoverInMidFightLetsBothScenesGo) {
    // Weak pointers only watch: if anything still held the city, the field or a troop after the
    // cover came, they would not turn empty.
    const WeakPtr<Node> city = XWorld::sharedWorld()->getCurScene();
    Fight fight;
    edit([&](Player&) { fight = computeFight(army("蜀", 0), army("魏", 5), 1); });
    XBattleEntry::enterBattleFromJT(fight.text());
    const WeakPtr<Node> field = battle();
    const WeakPtr<XBattleGroup> troop = battle()->getGroup(1);
    pass(6);
    // The result window is due shortly after this call. The cover comes first, and the window must
    // not open over it.
    battle()->endBattle();
    XWorld::sharedWorld()->replaceScene(XSceneType::Cover);
    pass(3);
    EXPECT_FALSE(window<XUIBattleResult>());
    EXPECT_FALSE(city || field || troop);
    EXPECT_EQ(stage.getSceneCount(), 1);
}

}  // namespace
