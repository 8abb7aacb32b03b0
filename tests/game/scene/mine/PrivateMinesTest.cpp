/*
 * Plays the private mines through their windows against a practice server. A test prepares the
 * player on the server, taps through scenes and windows, then reads the plots' labels, the notices
 * and the requests that went out. A mine's index is at once its place in the scene's list and the
 * mineId in requests. What is changed directly on the server reaches the plots with reload().
 * Reading sent() also empties the log, so a bare call marks where counting starts.
 */
#include "game/model/user/XUserProfileNotifCenter.h"
#include "game/request/session/AfterLoginActions.h"
#include "game/scene/plots/XScenePlots.h"
#include "game/ui/common/plots/CountedRequest.h"
#include "game/ui/common/plots/OwnerBadges.h"
#include "game/ui/hero/picker/XUIHeroSelectCtrl.h"
#include "game/ui/mine/XUIPersonalMineHeroList.h"
#include "game/ui/mine/XUIPersonalMineInMining.h"
#include "game/ui/mine/XUIPersonalMineInfo.h"
#include "game/world/XWorld.h"
#include "practice/hero/Heroes.h"
#include "tests/game/CityFixture.h"
#include "tests/game/FixedAnswer.h"

using practice::list;
using practice::object;

struct PrivateMinesTest : CityTest {
    // The known player's at first. The first three are idle; a neighbour's are of the same kinds.
    enum { silver, rainbow, gem, finished, endingSoon, locked };

    // Null while the current scene is of another kind, which the wait for the first countdown
    // relies on.
    static XScenePlots* scene() { return as<XScenePlots>(XLRefrence::sharedRefrence()->getCurScene()); }
    // Looked up anew at each call, because visits and returns replace the scene and its plots with
    // it.
    static XController* plot(int index) { return scene()->getPlots().at(index); }
    static Node* above(int index) { return scene()->getPlots().at(index)->getAbove(); }
    // The label with tag 20 carries both the words for a state, such as 可开采, and the running
    // countdown.
    std::string state(int index) const { return text(plot(index)->getNode()->getChildByTag(20)); }
    // The newest text that rises from it.
    static std::string result(int index) {
        std::string newest;
        // Older texts may still be rising, so the last label among the children wins. Without a
        // label the result is empty, which tests use to show that nothing was paid out.
        for (Node* child : above(index)->getChildren()) {
            if (const auto* label = as<XLLabelTTF>(child)) newest = label->getString();
        }
        return newest;
    }
    void enter() {
        tap("XControllerPersonalMine");
        ASSERT_EQ(sceneType(), XSceneType::PersonalMine);
    }
    void reload() {
        scene()->reload();
        settle();
    }
    void changeMine(int index, const char* key, const Json::Value& value) {
        // Writes to the server's player. A test that wants to see the change on the map calls
        // reload() after its last change.
        edit([&](practice::Player& player) { player.hidden()["mines"][index][key] = value; });
    }
    void station(int index, const std::string& hero) {
        // Goes past the picker and straight to the server, so the client learns of the hero by the
        // reload that follows.
        server.act(uid, "HeroSelectAction", object({{"type", 3}, {"heroId", hero}, {"heroUpOrDown", 1}, {"mineNum", index}}));
        reload();
    }
    // The picker's mine buttons share one name, so the index tells them apart. It follows the same
    // order as the plots.
    Target slot(int index) const { return Target("buttonClicked").in("XNodeHeroSelectRightPersonalMineCtrl").at(index); }
};

// ---------------------------------------------------------------- the player's own

TEST_F(PrivateMinesTest, HeroIsSentFromThePickerAndStartsTheMine) {
    enter();
    pass(1);
    picture("private mines");
    EXPECT_EQ(state(silver), "可开采");
    EXPECT_EQ(state(locked), "未开启");
    tap(plot(locked));
    EXPECT_EQ(told(), "开通周卡、月卡、VIP可增加个人矿个数噢~");

    tap(plot(silver));
    tap("startClicked");
    EXPECT_EQ(told(), "请先选择开采武将");
    tap("chooseHeroClicked");
    window<XUIHeroSelectCtrl>()->showHero("hero-7");
    EXPECT_EQ(text("labelType"), "未派遣");
    tap("buttonUp");
    EXPECT_EQ(text("labelType"), "未开采");
    picture("mines in the picker");
    tap("进入矿区");

    tap(plot(silver));
    EXPECT_EQ(text("heroHead"), "赵云");
    tap("fourHoursClicked");
    picture("silver mine");
    // Refuses the first of the two taps below. The window must stay open with its hero and hours,
    // or the second tap would have nothing to press.
    refuseNext("StartPersonalMineAction");
    tap("startClicked");
    tap("startClicked");
    EXPECT_FALSE(window());
    // Allows for up to ten seconds having passed since the start: 03 : 59 : 50 to 04 : 00 : 00.
    EXPECT_THAT(state(silver), testing::MatchesRegex("0(3 : 59 : 5.|4 : 00 : 00)"));
    tap(plot(silver));
    // Time, coins and experience read as one string: 4 hours, 70000 coins written as 7万, and 2400.
    EXPECT_EQ(text("time") + text("coin") + text("exp"), "4小时7万2400");
    EXPECT_FALSE(sees("token"));
    tap("btnCloseClick");

    tap(plot(rainbow));
    tap("chooseHeroClicked");
    window<XUIHeroSelectCtrl>()->showHero("hero-6");
    tap("buttonUp");
    closeWindow();
    tap(plot(rainbow));
    EXPECT_EQ(text("heroHead"), "黄忠") << "sent to the mine from whose window he was chosen, over the map";
}

TEST_F(PrivateMinesTest, AfterAnErrorTheMinesShowWhetherTheServerHasActed) {
    enter();
    station(silver, "hero-7");
    tap(plot(silver));
    tap("fourHoursClicked");
    for (const bool hasActed : {false, true}) {
        // In the second round this proves that the first error left the mine idle, since the
        // server failed before it acted. After the second error the mine must count down, because
        // there the server had acted before it failed.
        EXPECT_EQ(state(silver), "可开采");
        server.setFault("StartPersonalMineAction",
                        {.kind = PracticeServer::Fault::Kind::HttpStatus, .code = 502, .afterwards = hasActed});
        tap("startClicked");  // in the same window, with the same choice
    }
    EXPECT_THAT(state(silver), testing::MatchesRegex("0(3 : 59 : 5.|4 : 00 : 00)"));
    closeWindow();

    // The text holds the owner's id and his name, parted by a comma. The visit goes by the id.
    XNodePersonalMine_userNode::create("rival-11,官渡老卒")->visitOwner();
    settle();
    hideNext("StolenPersonalMineAction");
    tap(plot(silver));
    EXPECT_EQ(state(silver), "不可摸金");
}

TEST_F(PrivateMinesTest, EachKindIsStartedLookedAtAndHarvested) {
    // The time sent to the server is not the number of hours: 8 hours go out as 3 for silver, 2
    // hours as 120 for the rainbow mine, and the gem mine, where no hours are picked, sends 0. The
    // window must still show the hours.
    const struct {
        int mine;
        const char *button, *hero, *hours;
        int mineTime;
        const char* harvest;
    } cases[] = {{silver, "eightHoursClicked", "hero-7", "8小时", 3, "获得180000银币"},
                 {rainbow, "twoHoursClicked", "hero-6", "2小时", 120, "获得60000银币\n       8元宝\n       2军令"},
                 {gem, nullptr, "hired-double", "6小时", 0, "恭喜您获得"}};
    set("user.level", 31);
    enter();
    // Gives the third mine a hero of its own under the uid that the table names. It must come
    // before station() uses that uid.
    edit([](practice::Player& player) { practice::giveHero(player, "Hero-4", true, object({{"uid", "hired-double"}})); });
    for (const auto& each : cases) {
        SCOPED_TRACE(each.mine);
        station(each.mine, each.hero);
        tap(plot(each.mine));
        if (each.button) tap(each.button);
        picture("start mine " + std::to_string(each.mine));
        tap("startClicked");
        EXPECT_EQ(sent("StartPersonalMineAction").back()["mineTime"], each.mineTime);
        tap(plot(each.mine));
        EXPECT_EQ(text("time"), each.hours);
        EXPECT_EQ(sees("gold"), each.mine == rainbow);
        picture("mining " + std::to_string(each.mine));
        tap("btnCloseClick");
    }
    // Covers the longest of the three runs, which take 8, 2 and 6 hours, so that one jump ends
    // them together.
    moveClock(8 * 3600);  // in the background
    settle();
    const auto coin = profile()->getCoin();
    for (const auto& each : cases) {
        tap(plot(each.mine));
        EXPECT_THAT(result(each.mine), testing::StartsWith(each.harvest));
        EXPECT_EQ(state(each.mine), "可开采");
    }
    picture("harvest");
    // 180000 from silver and 60000 from the rainbow mine. The gem mine pays no coins.
    EXPECT_EQ(profile()->getCoin(), coin + 240000);
    pass(8);
    // The risen text must remove itself, or texts would pile up over a plot that is harvested
    // often.
    EXPECT_THAT(above(silver)->getChildren(), IsEmpty());
    // The layer with the risen texts must lie over the plots' own nodes, or a neighbour would
    // cover a text that passes it.
    for (const auto& neighbour : scene()->getPlots()) EXPECT_LT(neighbour->getNode()->getZOrder(), above(silver)->getZOrder());
}

TEST_F(PrivateMinesTest, CountdownIsSeenAtOnceAndAsksForTheEndOnce) {
    tapHastily("XControllerPersonalMine");
    // First the scene must have changed, then its records must have arrived. Until then there is
    // no countdown to read.
    waitUntil([] { return scene() && scene()->getRecord(endingSoon); });
    EXPECT_THAT(state(endingSoon), testing::StartsWith("00 : 00 : "));
    refuseNext("EndPersonalMineAction");
    pass(60);
    // The refusal leaves the mine at zero for most of the minute, yet a single request goes out. A
    // countdown that asked again at each tick would flood the server.
    EXPECT_THAT(sent("EndPersonalMineAction"), ElementsAre(object({{"mineId", endingSoon}, {"userId", uid}})));

    refuseNext("HarvestPersonalMineAction");
    tap(plot(finished));
    EXPECT_EQ(result(finished), "");
    server.set("user.level", 30, "rival-15");
    // The theft goes straight to the server, so the client's list still has the old amount. The
    // side panel test shows 105000 for this mine, and a theft takes 15000, which leaves the 90000
    // expected below.
    server.act("rival-15", "StolenPersonalMineAction", object({{"victimId", uid}, {"mineId", int{finished}}}));
    tap(plot(finished));
    EXPECT_EQ(result(finished), "获得90000银币") << "less what thieves have taken, the last one a moment ago";
}

TEST_F(PrivateMinesTest, MineThatAReloadFindsFinishedStopsCounting) {
    enter();
    // Status 3 is what the plot shows as 待收获. The plot was already counting when this changed, so
    // the reload has to stop the old countdown, which would otherwise ask for the end within the
    // minute.
    changeMine(endingSoon, "status", 3);
    reload();
    pass(60);
    EXPECT_THAT(sent("EndPersonalMineAction"), IsEmpty());
    EXPECT_EQ(state(endingSoon), "待收获");
}

TEST_F(PrivateMinesTest, AnAnswerThatRepeatsHisLevelAsksForNothing) {
    enter();
    sent();
    // The player is at level 30 already, so the first answer changes nothing and the second is a
    // real rise that sends one request.
    for (const int level : {30, 31}) {
        XUserProfileNotifCenter::sharedCenter()->parseAndPostWithUserProfile(
            profile(), XCAsObject::createWithJsonStr("{\"level\": " + std::to_string(level) + "}"));
        settle();
        EXPECT_EQ(sent().size(), level == 30 ? 0u : 1u);
    }
    // Changed on the server alone; the client hears of it through the sync action sent next and
    // must then ask for the mines again.
    server.set("definitions.userProfileDefinition.personalMineSearchLevelUp", 40);
    XSyncGlobalUpdateAction::create()->send();
    settle();
    EXPECT_THAT(sent(), testing::Contains("InitPersonalMineAction")) << "they yield less";
}

TEST_F(PrivateMinesTest, RobbedMinesYieldWhatTheThievesHaveLeft) {
    enter();
    for (const int mine : {gem, rainbow}) changeMine(mine, "status", 3);
    // Four thefts use up a gem mine, so its harvest ends in a message and not in a gem.
    changeMine(gem, "stolenCount", 4);
    for (const auto& [key, amount] :
         {std::pair{"money", 100}, {"stolenMoney", 20}, {"gold", 10}, {"stolenGold", 3}, {"token", 5}, {"stolenToken", 5}})
        changeMine(rainbow, key, amount);
    reload();
    tap(plot(gem));
    EXPECT_EQ(result(gem), "您的宝石矿已经被人挖走啦！");
    tap(plot(rainbow));
    // Each amount is less what was stolen: 100 - 20, 10 - 3 and 5 - 5. A zero is still listed.
    EXPECT_EQ(result(rainbow), "获得80银币\n       7元宝\n       0军令");
}

TEST_F(PrivateMinesTest, BarSlidesAwayAndHelpOpens) {
    enter();
    // Remembered before the bar moves, to prove further down that it comes back to the same place
    // within a tenth of a unit.
    const Vec2 place = screen::middleOf(node("stolen"));
    tap("shouClicked");
    pass(0.5f);
    EXPECT_FALSE(canTap("helpClicked"));
    picture("mines without bar");
    tap("fangClicked");
    pass(0.5f);
    EXPECT_NEAR(screen::middleOf(node("stolen")).x, place.x, 0.1f);
    set("definitions.userProfileDefinition.plantSearchLevelUp", 27);
    tap("helpClicked");
    // The number comes from the definition set just before, so the text must be filled in when the
    // help opens.
    EXPECT_THAT(text("helpMessage"), HasSubstr("未超过27级"));
    picture("mine help");
    tap("okClicked");
    tap("returnClicked");
    EXPECT_EQ(sceneType(), XSceneType::Home);
}

// ---------------------------------------------------------------- heroes

TEST_F(PrivateMinesTest, SidePanelTellsOfTheTappedMine) {
    open(XUIHeroSelectCtrl::create())->chooseProject(HeroProject::Mining);
    settle();
    tap(slot(finished));
    EXPECT_EQ(text("labelType") + text("labelReward"), "待收货105000银币");
    // Tapping a mine's slot also selects the hero who works there.
    EXPECT_EQ(window<XUIHeroSelectCtrl>()->getSelectedPHero()->getName(), "韩当");
    sent();
    tap(slot(endingSoon));
    // The tap sends one request, to learn how this mine stands.
    EXPECT_THAT(sent(), ElementsAre("HeroSelectAction"));
    EXPECT_EQ(text("labelType"), "开采中");
    EXPECT_FALSE(isEnabled("enterMine"));
    EXPECT_EQ(text(slot(silver)), "未派遣") << "once, after two answers";
    EXPECT_FALSE(isEnabled(slot(locked)));
    window<XUIHeroSelectCtrl>()->showHero("hero-1");
    EXPECT_FALSE(isEnabled("buttonUp")) << "he would leave his formation for a mine that takes nobody";
    tap(slot(silver));
    // Type, time, reward and button read as one string. An idle mine shows zeros, so nothing is
    // left over from the mine tapped before.
    EXPECT_EQ(text("labelType") + text("labelTime") + text("labelReward") + text("enterMine"), "未派遣0小时0银币进入矿区");
    EXPECT_TRUE(isEnabled("buttonUp"));

    // A contradictory row: the state is 0, yet a hero is named. The list below adds the numbers -1
    // and 60, for which there is no slot, and a bare 5 in place of a row.
    const auto unmanned = [](int number) { return object({{"矿序号", number}, {"矿状态", 0}, {"矿武将id", "hero-7"}}); };
    answerWith(server, "HeroSelectAction",
               object({{"私人矿列表", object({{"私人矿信息", list({unmanned(0), unmanned(-1), unmanned(60), 5})}})}}));
    tap(slot(endingSoon));
    sent();
    tap(slot(silver));
    EXPECT_THAT(sent(), ElementsAre("HeroSelectAction")) << "a hero in a mine that has none";
}

TEST_F(PrivateMinesTest, HeroListHandsAHeroToTheStartWindow) {
    enter();
    tap(plot(rainbow));
    auto* start = window<XUIPersonalMineInfoRainbow>();
    // Four entries give two rows: "nobody" is no hero of the player and 7 is no text. The rows
    // don't follow the answer, as hero-1 comes first and hero-10 second.
    answerWith(server, "PersonalMineGetHerosAction", object({{"pheroUids", list({"hero-10", "nobody", 7, "hero-1"})}}));
    open(XUIPersonalMineHeroList::create(start));
    ASSERT_EQ(rows().size(), 2u);
    picture("mine hero list");
    tapRow(1);
    EXPECT_FALSE(isEnabled("yesButton")) << "he is mining";
    tapRow(0);
    tap("yesButton");
    // Answers yes to the question and returns its text. Guan Yu stands in the formation, so he has
    // to leave it before he can mine.
    EXPECT_EQ(answer(true), "您的武将关羽上阵中，是否将该武将下阵，派去采矿？");
    EXPECT_EQ(text("heroHead"), "关羽");
    tap("startClicked");
    EXPECT_EQ(server.get("items.hero-1.status").asInt(), practice::HeroStatus::mining);

    tap(plot(silver));
    auto* opener = window<XUIPersonalMineInfo>();
    server.setAnswer("PersonalMineGetHerosAction", [](const Json::Value&) { return object({{"pheroUids", list({"hero-7"})}}); });
    open(XUIPersonalMineHeroList::create(opener));
    // The start window goes away while the list that was created with it is still open. Confirming
    // the hero must then close the list and not bring the old window back.
    opener->hideByDefaultAnim();
    settle();
    tap("yesButton");
    EXPECT_FALSE(window());
}

// ---------------------------------------------------------------- other players'

TEST_F(PrivateMinesTest, NeighbourFromTheListIsRobbedAndTheNextOneVisited) {
    enter();
    tap("stealMineClicked");
    picture("mine owners");
    // The visit opens the neighbour's scene although his mines were refused. The plots are there
    // without records, and the tap below must ask again instead of telling why the mine can't be
    // robbed.
    refuseNext("InitStolenPersonalMineAction");
    tap("goToMineClicked");
    ASSERT_EQ(sceneType(), XSceneType::PersonalMineStolen);
    tap(plot(silver)->getNode()->convertToWorldSpace({}));  // asks again
    EXPECT_TRUE(sees("官渡老卒的矿区"));
    EXPECT_FALSE(sees("helpClicked"));
    pass(1);
    picture("robbed mines");

    const auto coin = profile()->getCoin();
    EXPECT_EQ(state(silver), "可摸金");
    tap(plot(silver));
    EXPECT_EQ(result(silver), "挖到15000银币");
    EXPECT_EQ(state(silver), "不可摸金");
    tap(plot(rainbow));
    EXPECT_EQ(result(rainbow), "挖到15000银币\n      4元宝\n      1军令");
    tap(plot(gem));
    EXPECT_THAT(result(gem), testing::StartsWith("恭喜您挖到一个"));
    EXPECT_EQ(profile()->getCoin(), coin + 30000);
    // Reasons for a second theft, an emptied gem mine, an idle one and a running one. Note that
    // the neighbour's finished plot is idle here. A locked plot says nothing.
    for (const auto& [index, reason] : {std::pair{silver, "您已经偷过该矿啦~"},
                                        {gem, "该矿已经被偷光啦~"},
                                        {finished, "该矿还没有被开采哦~"},
                                        {endingSoon, "该矿还在开采中别着急~"},
                                        {locked, ""}}) {
        tap(plot(index));
        EXPECT_EQ(told(), reason);
    }
    // The three thefts above and no more: the five later taps were answered by the client without
    // asking the server.
    EXPECT_EQ(sent("StolenPersonalMineAction").size(), 3u);

    tap("nextMineClicked");
    EXPECT_TRUE(sees("小乔初嫁的矿区"));
    // The next owner's silver mine may not be open to theft, so the test takes whichever of the
    // two mines is.
    const int open = state(silver) == "可摸金" ? silver : rainbow;
    // Empties the mine on the server while the client still shows it as open, so the refusal must
    // come from the answer and be told to the player.
    server.edit([&](practice::Player& owner) { owner.hidden()["mines"][open]["stolenCount"] = 4; }, "rival-12");
    tap(plot(open));
    EXPECT_EQ(told(), "该矿已经被偷光啦~");
    // An answer without an owner must leave the thief where he is, with a message.
    answerWith(server, "GetUserPersonalMineAction", object());
    tap("nextMineClicked");
    EXPECT_EQ(told(), "没有符合条件的玩家～～");
    tap("returnMyMineClicked");
    EXPECT_EQ(sceneType(), XSceneType::PersonalMine);
}

TEST_F(PrivateMinesTest, NeighboursDigAnewEveryMidnight) {
    const Json::Value mine = object({{"victimId", "rival-11"}, {"mineId", int{silver}}});
    // Both days rob the same mine. Without the midnight between them, the second theft would be
    // refused as a repeat.
    for (const char* day : {"today", "tomorrow"}) {
        EXPECT_EQ(server.act(uid, "StolenPersonalMineAction", mine)["data"]["stolenMoneyCount"], 15000) << day;
        passMidnight();
    }
}

TEST_F(PrivateMinesTest, ThiefsNameLeadsToHisMines) {
    enter();
    tap(Target("官渡老卒").in("stolenRecords"));
    tap("btnMineClick");
    // The record shows a name, but the request has to carry the owner's id.
    EXPECT_EQ(sent("InitStolenPersonalMineAction").back()["userId"], "rival-11");
}

TEST_F(PrivateMinesTest, OnlyAPlayerWhoMinesMaySteal) {
    enter();
    // This was the one mine still running. Once it is finished nobody is mining, and the way to
    // the neighbours is barred.
    changeMine(endingSoon, "status", 3);
    tap("stealMineClicked");
    EXPECT_EQ(told(), "请先开采矿区！");
    set("user.level", 29);
    tap("stealMineClicked");
    // Neither condition holds now, so this also proves that the level is checked before the
    // mining.
    EXPECT_EQ(told(), "玩家等级大于等于30级才可以进行摸金哦，请加油升级吧！");
}

// ---------------------------------------------------------------- late and incomplete answers

TEST_F(PrivateMinesTest, AnswersForASceneThatHasGoneDoNothing) {
    enter();
    // Holds the answer back until the player has moved to a neighbour's mines. When it comes, it
    // must not reload the player's own mines into a scene that shows someone else's, nor leave a
    // request counted as running.
    hold("HarvestPersonalMineAction");
    tap(plot(finished));
    XNodePersonalMine_userNode::create("rival-11,官渡老卒")->visitOwner();
    pass(2);
    sent();
    release("HarvestPersonalMineAction");
    EXPECT_THAT(sent(), Not(Contains("InitPersonalMineAction")));
    EXPECT_FALSE(isRequestInFlight());

    XWorld::sharedWorld()->replaceScene(XSceneType::PersonalMine);
    settle();
    station(silver, "hero-7");
    tap(plot(silver));
    // The same for the start window: its answer arrives after the window and its scene have gone,
    // and must not lead the player back.
    hold("StartPersonalMineAction");
    tap("startClicked");
    XWorld::sharedWorld()->replaceScene(XSceneType::Home);
    pass(2);
    release("StartPersonalMineAction");
    EXPECT_EQ(sceneType(), XSceneType::Home);
}

TEST_F(PrivateMinesTest, MinesBeyondTheMapAndMissingSettingsAreLeftOut) {
    // A row that would be shown if its number fitted. The map has the places 0 to 5, so of -1, 6,
    // a text and 2 the last alone counts, and a MineCount of 99 must not reach past the plots.
    const auto row = [](int id) { return object({{"mineId", id}, {"status", 1}, {"isShow", true}, {"isRainbow", true}}); };
    answerWith(server, "InitPersonalMineAction", object({{"MineCount", 99}, {"Mines", list({row(-1), row(6), "x", row(2)})}}));
    set("definitions.userProfileDefinition.personalMineTimeAndReward", "3");
    set("definitions.userProfileDefinition.rainbowPersonalMineTimeAndReward", "");
    enter();
    EXPECT_TRUE(sees("暂无摸金信息"));
    // There is no row for place 0 in the answer, so it stays locked.
    EXPECT_EQ(state(0), "未开启");
    tap(plot(2));
    tap("eightHoursClicked");
    EXPECT_TRUE(sees("3小时"));
}
