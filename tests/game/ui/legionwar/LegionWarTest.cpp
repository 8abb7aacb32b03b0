/*
 * Plays the legion war through its screens against a practice server, from petition and match
 * through preparation and battle to the result, the prizes and the later review. The fixture
 * enlists the player as a leader; a test then gets a war by the page's buttons or directly on the
 * server, moves the clock across the phase borders and reads what page or map shows. Time links it
 * all: the stored end of the phase, the server's clock and the countdown label must agree after
 * scene changes, fights and lost answers. Requests are counted too, so needless polling fails a
 * test.
 */
#include "game/model/user/XCUserProfile.h"
#include "game/scene/legion/XCtrlJTSelector_War.h"
#include "game/scene/legion/XNodeJTTop_War.h"
#include "game/scene/legion/XSceneJT_War.h"
#include "game/ui/common/legion/XJTManager_War.h"
#include "game/ui/common/navigation/GoKeys.h"
#include "game/ui/common/navigation/XUIControllerCreator.h"
#include "game/ui/legion/XUIJTCtrl.h"
#include "game/ui/legionwar/XNodeJTGroupInfo_war.h"
#include "game/ui/legionwar/XNodeMyJTWar.h"
#include "game/ui/legionwar/XUIJTCtrlEnemy_War.h"
#include "game/ui/legionwar/XUIJTCtrlFriend_War.h"
#include "game/ui/legionwar/XUIJTResult_war.h"
#include "game/ui/pvp/XUIKingTopSpyCtrl.h"
#include "game/world/popup/XWq3PopUpLabel.h"
#include "practice/legionwar/War.h"
#include "tests/game/scene/battle/BattleFixture.h"

using practice::object;
using practice::Office;

namespace {

constexpr const char* enterScene = "AllianceWarEnterSceneAction";
// In seconds. SetUp gives the server the fighting time only, as 900 * 1000 = 900000 milliseconds;
// the 60 seconds of preparation are not set here and have to agree with the server's own value.
constexpr int preparation = 60, fighting = 900, week = 7 * 24 * 3600;

// The helpers read whatever is on the screen at the moment of the call, so position, plate and the
// countdown readers need the war map to be open, and attack also needs the fighting phase.
class LegionWarTest : public BattleTest {
protected:
    void SetUp() override {
        // The base comes first because the definition and the enlistment below already use its
        // server and player.
        BattleTest::SetUp();
        server.set("definitions.allianceDefinition.allianceWarFightingTime", fighting * 1000);
        join(Office::Leader);
    }
    // SetUp makes the player a leader; a test calls this again to give him a lower office or to
    // move him to another legion.
    void join(Office office, const std::string& legion = "桃园盟") {
        edit([&](practice::Player& player) { practice::legionNamed(legion).enlist(player, office); });
    }
    void openPage() {
        open(XUIJTCtrl::create());
        tap("btnWarClick");
    }
    // So many seconds after the match.
    void enterMap(int seconds = 0) {
        // The match is made on the server, past the page's button, so the page opened afterwards
        // finds the war already there. The player must hold an office that may match, as a plain
        // member is refused. With seconds = preparation + 1 = 61 the map opens one second into the
        // battle.
        server.act(uid, "AllianceWarMatchAction", {});
        moveClock(seconds);
        openPage();
        tap("btnPKWar");
        ASSERT_EQ(sceneType(), XSceneType::JT_War);
    }
    // Starts no war of its own, unlike enterMap, so it serves for coming back to one that already
    // exists.
    void goToMap() { openFeature(XUIControllerCreator::LegionWar); }
    void openReport() {
        openByName("XUIMailController");
        tap("收件箱");
        tap("我军");
        tap("clickMail");
    }
    // The index is a place on the page of the map now shown, not a member's rank: place 1 opens a
    // friend, places 10, 12 and 13 open enemies. Returns null when the page has no such place.
    static XCtrlJTSelector_War* position(int index) {
        for (XLController* each : screen::figures()) {
            if (auto* one = as<XCtrlJTSelector_War>(each); one && one->getindex() == index) return one;
        }
        return nullptr;
    }
    static XNodeJTGroupInfo_war* plate(int index) {
        // Takes the last child of the position's node, so the plate must stay the child added
        // last. The index has to be on the page shown.
        return as<XNodeJTGroupInfo_war>(position(index)->getNode()->getChildren().back().get());
    }
    size_t positionsShown() const { return findAll<XNodeJTGroupInfo_war>().size(); }
    int secondsShown() const { return static_cast<int>(node<XLLabelTime>("timeLabel")->getTime()); }
    int secondsLeft() const {
        // The stored end of the phase and the server's clock are both in milliseconds, and the
        // division drops the fraction: 12900 left gives 12. That and the running clock are why
        // comparisons with the label allow a difference of 2.
        return static_cast<int>(
            (XJTManager_War::sharedManager()->getJTBattleObjWar()->getPropertyLongLong("战斗时间") - server.now()) / 1000);
    }
    // Against the weakest enemy, and up to the fight's result.
    void attack() {
        while (sees("btnRight")) tap("btnRight");
        tap(position(13));
        tap("btnFightClick");
        playToResult();
    }
};

TEST_F(LegionWarTest, TheLeaderPetitionsMatchesAndWaitsOutThePreparation) {
    openPage();
    picture("war page in peace");
    EXPECT_EQ(text("requestWarNum"), "4");
    EXPECT_FALSE(sees("pkWar") || sees("phaseTime") || sees("starNumLeft") || sees("进攻") || canTap("warLog"));
    tap("btnWarHelpInfo");
    EXPECT_TRUE(sees("每十人编为一个集团军"));
    closeWindow();
    tap("btnRequestWar");
    EXPECT_FALSE(sees("requestWar") || sees("requestWarNum"));
    tap("btnMatchWar");
    EXPECT_EQ(answer(true), "匹配成功,即将和青州军军团开始战斗!");
    picture("war page in preparation");
    EXPECT_EQ(text("twoAlliance"), "青州军");
    EXPECT_EQ(text("phaseTime"), "准备期");
    EXPECT_EQ(text("atkNumSumRight"), "48");
    EXPECT_FALSE(sees("matchWar"));

    set("user.name", "曹孟德");
    tap("btnPKWar");
    picture("war map in preparation");
    EXPECT_TRUE(sees("曹孟德")) << "he has changed his name since the match";
    EXPECT_EQ(text("typeWar"), "参战状态");
    EXPECT_FALSE(sees("warSoldier") || sees("btnLeft"));
    EXPECT_EQ(positionsShown(), 20u);
    // In preparation the window of an enemy does open, but its actions must not respond yet.
    tap(position(10));
    EXPECT_FALSE(canTap("fightStatus") || canTap("supplement") || canTap("showWar"));
    closeWindow();

    tap("btnRight");
    tap("btnRight");
    EXPECT_FALSE(sees("btnRight"));
    EXPECT_EQ(positionsShown(), 8u);
    // Pages hold ten places a side, and the enemies begin at 10. Place 13 is thus the fourth enemy
    // of the third page, and 2 * 10 + 4 = 24 is his rank.
    EXPECT_EQ(text(plate(13)->getRanking()), "24");
    tap("btnLeft");
    // Weak pointers do not keep their objects alive, so they turn empty once the old map is gone.
    // A strong reference left anywhere would keep them set and fail the last check.
    const WeakPtr<XLScene> first = XWorld::sharedWorld()->getCurScene();
    const WeakPtr<XCtrlJTSelector_War> seat = position(0);
    const WeakPtr<XNodeJTTop_War> bar = find<XNodeJTTop_War>();
    // Leaves a window open across the phase change, to see that the new map comes up without it.
    tap(position(10));
    moveClock(preparation);
    waitFor("warSoldier");
    settle();
    EXPECT_FALSE(window());
    EXPECT_EQ(text("phaseTime"), "战斗期");
    // Two steps right and one left ended on the second page, and the map built for the battle must
    // return to that page, not to the first.
    EXPECT_TRUE(sees("第2集团军"));
    EXPECT_NEAR(secondsShown(), secondsLeft(), 2);
    EXPECT_FALSE(first || seat || bar) << "the map that was left is freed";
}

TEST_F(LegionWarTest, AMemberIsCalledByTheEntranceAndThePageFollowsThePhases) {
    join(Office::Member);
    openPage();
    EXPECT_FALSE(sees("matchWar"));
    tap("btnRequestWar");
    closeWindow();
    // The member may not match, so the war has to arise on the server while he waits; the entrance
    // button is how he learns of it.
    server.passTime(30);
    waitFor("btnEnterJTZB");
    EXPECT_EQ(text("pkName"), "青州军");
    tap("btnEnterJTZB");
    EXPECT_EQ(text("phaseTime"), "准备期");
    EXPECT_FALSE(sees("请愿参战") || sees("requestWarNum"));
    moveClock(preparation);
    waitFor("战斗期");
    moveClock(fighting);
    waitFor("战斗结束");
    picture("war page at the end");
    EXPECT_FALSE(sees("timeLabel") || sees("pkWar"));
    EXPECT_FALSE(sees("请愿参战") || sees("requestWarNum"));
    // A finished war has no next phase to wait for, so the page must stop asking; the count has to
    // stay the same over the next seconds.
    const size_t asked = sent("AllianceWarUIRequestAction").size();
    pass(3);
    EXPECT_EQ(sent("AllianceWarUIRequestAction").size(), asked);
    tap("btnWarLog");
    EXPECT_TRUE(window<XUIJTResult_war>());
}

TEST_F(LegionWarTest, HeSpiesBuysSoldiersAttacksAndComesBackToTheSameWindow) {
    enterMap(preparation + 1);
    const int gold = profile()->getGold();
    tap("btnRight");
    tap("btnRight");
    tap(position(13));
    const std::string enemy = text("enemyName");
    EXPECT_EQ(enemy, text(plate(13)->getLabelName()));
    tap("btnCheckClick");
    // The question is kept because its price can only be checked later, once the gold actually
    // spent is known.
    const std::string spyQuestion = answer(true);
    waitFor("XUIKingTopSpyCtrl");
    settle();
    picture("war spy");
    EXPECT_THAT(texts(window()), Contains(HasSubstr(enemy)));
    closeWindow();
    const int price = gold - profile()->getGold();
    EXPECT_EQ(spyQuestion, "是否花费" + std::to_string(price) + "元宝刺探？");
    tap("btnSupplement");
    // The refusal must cost nothing: the sum below allows for two payments, one for the spying and
    // one for the soldiers accepted next.
    answer(false);
    tap("btnSupplement");
    EXPECT_EQ(answer(true), "是否花费" + std::to_string(price) + "元宝补兵?");
    EXPECT_EQ(profile()->getGold(), gold - 2 * price);

    tap("btnFightClick");
    playToResult();
    // Time runs on while the fight's result is shown. The countdown of the map he returns to is
    // compared below, and would be 40 seconds off if it resumed from its old value.
    moveClock(40);
    tap("btnCloseClick");
    picture("war enemy");
    ASSERT_TRUE(window<XUIJTCtrlEnemy_War>());
    EXPECT_EQ(text("enemyName"), enemy);
    EXPECT_EQ(text("niceName"), profile()->getName());
    EXPECT_EQ(text("timesNum"), "1");
    EXPECT_TRUE(window<XUIJTCtrlEnemy_War>()->getFlagOne()->isVisible());
    closeWindow();
    EXPECT_NEAR(secondsShown(), secondsLeft(), 2);
    EXPECT_EQ(text("warSoldier"), "1");
    EXPECT_TRUE(plate(13)->getFlagOne()->isVisible());
}

TEST_F(LegionWarTest, HeWatchesAFriendSeesTheEndTakesThePrizesAndReviewsTheWar) {
    enterMap(preparation + 1);
    attack();
    tap("btnCloseClick");
    closeWindow();
    tap("btnLeft");
    tap("btnLeft");
    // Jumps 675 of the 900 seconds ahead, which leaves the battle running for less than 225
    // seconds, with time to watch a friend's fight and return before the end.
    moveClock(fighting * 0.75);
    tap("btnFlushClick");
    picture("war map in battle");
    tap(position(1));
    picture("war friend");
    const std::string friendName = text("friendName");
    tap("btnShowAllianceWarClick");
    playToResult();
    tap("btnCloseClick");
    ASSERT_TRUE(window<XUIJTCtrlFriend_War>());
    EXPECT_EQ(text("friendName"), friendName);
    closeWindow();
    EXPECT_NEAR(secondsShown(), secondsLeft(), 2);

    // Goes exactly to the stored end of the battle, so the map itself has to notice it and bring
    // up the result.
    moveClock(secondsLeft());
    waitFor("XUIJTResult_war");
    settle();
    picture("war result");
    const std::string outcome = text("warResult");
    const int silver = std::stoi(text("warCoin")) + std::stoi(text("fightCoin"));
    EXPECT_NE(text("fightCoin"), "0");
    // Reads labels of the same names twice: first from the result window, then, once that is
    // closed, from the map below. Both must show the same final numbers.
    const auto score = [this] { return text("atkNumLeft") + " " + text("atkNumRight"); };
    const std::string attacks = score();
    const std::string flags = text("oneFlag") + " " + text("twoFlag");
    closeWindow();
    EXPECT_EQ(score(), attacks);
    EXPECT_EQ(text("starNumLeft") + " " + text("starNumRight"), flags);
    pass(3);
    // The end of the war is asked for once; a map that kept asking after the clock ran out would
    // raise this count.
    EXPECT_EQ(sent("AllianceWarTimeAction").size(), 1u);
    EXPECT_FALSE(profile()->getStatusAllianceWar());

    tap("btnBackClick");
    openPage();
    tap("btnWarPrizeGet");
    picture("war warehouse");
    EXPECT_EQ(text("allCoin"), std::to_string(silver));
    // Worked out before the tap, since taking the prizes changes both the player's coins and the
    // amounts on the window.
    const auto coin = profile()->getCoin() + std::stoi(text("allAllianceGetCoin"));
    // The labels with the gains are short-lived, so they have to be caught before the screen
    // settles.
    tapHastily("btnPrizeGet");
    waitUntil([&] { return find<XWq3PopUpLabel>(); });
    picture("war gains");
    const auto gains = findAll<XWq3PopUpLabel>();
    ASSERT_EQ(gains.size(), 5u);
    for (const XWq3PopUpLabel* one : gains) {
        // Compares each label with the others, leaving out itself, as a box always intersects
        // itself.
        for (const XWq3PopUpLabel* other : gains)
            EXPECT_TRUE(one == other || !one->getBoundingBox().intersectsRect(other->getBoundingBox())) << other->getText();
    }
    settle();
    EXPECT_EQ(profile()->getCoin(), coin);
    EXPECT_EQ(text("allAllianceGetGold"), "0");
    closeWindow();
    closeWindow();

    openReport();
    ASSERT_TRUE(window<XUIJTResult_war>());
    EXPECT_EQ(text("warResult"), outcome);
    closeWindow();
    picture("war map in review");
    EXPECT_EQ(text("phaseTime"), "战斗结束");
    EXPECT_FALSE(sees("btnFlush") || sees("timeLabel") || sees("typeWar"));
    EXPECT_FALSE(sees("XUINodeMailBattle")) << "the mailbox has brought back what the map hides";
}

TEST_F(LegionWarTest, OneWhoHasNotPetitionedComesByTheMailAndWatches) {
    join(Office::Member);
    // The war is declared on the server without a petition from this member, which makes him a
    // watcher and not a fighter.
    server.edit([](practice::Player& player) { practice::War::declare(practice::legionOf(player)); });
    moveClock(preparation + 1);
    catchUp();
    openReport();
    EXPECT_EQ(text("typeWar"), "观战状态");
    tap(position(12));
    EXPECT_FALSE(canTap("fightStatus"));
    // Goes past the disabled button straight to the server, which must refuse the attack by its
    // own check.
    EXPECT_EQ(server.act(uid, "AllianceWarBattleAction", object({{"targetPVPUid", "volunteer-1-0"}}))["message"],
              "您没有参加本次争霸");
    EXPECT_EQ(server.act(uid, "AllianceWarMatchAction", {})["message"], "您的职位没有这个权限");
}

TEST_F(LegionWarTest, ABadNetworkDelaysThePhasesOnly) {
    enterMap();
    // Set before the clock moves, because reaching the end of the preparation is what sends the
    // request to be lost. The longer wait below leaves room for a second try.
    loseNext(enterScene);
    moveClock(preparation);
    waitFor("warSoldier", 15);
    loseNext("AllianceWarTimeAction");
    moveClock(fighting);
    waitFor("XUIJTResult_war", 15);
}

TEST_F(LegionWarTest, AWarThatEndsDuringAFightShowsItsResultOnTheReturn) {
    enterMap(preparation + 1);
    attack();
    // The whole fighting time passes while the battle scene is up, so the war is over before the
    // map returns and the result has to come from the return itself.
    moveClock(fighting);
    tap("btnCloseClick");
    waitFor("XUIJTResult_war", 3);
}

TEST_F(LegionWarTest, AnAnswerThatComesAsItsPhaseEndsDoesNotStopTheClock) {
    enterMap();
    XJTManager_War* state = XJTManager_War::sharedManager();
    // Makes the phase end at this very moment and then hands the state to the manager as a fresh
    // answer, so the map starts with no time left. It must still go on to the battle afterwards.
    state->getJTBattleObjWar()->setProperty("战斗时间", box(server.now()));
    state->enterMap(XJTManager_War::Answer::Reload, state->getJTBattleObjWar());
    moveClock(preparation);
    waitFor("warSoldier", 5);
}

TEST_F(LegionWarTest, APhaseThatEndsUnderAnotherTabIsNotWaitedFor) {
    server.act(uid, "AllianceWarMatchAction", {});
    openPage();
    tap("军团列表");
    const size_t asked = sent("AllianceWarUIRequestAction").size();
    // The phase ends while the list of legions is shown, so the war page must send nothing until
    // its own tab is chosen again.
    moveClock(preparation + 1);
    pass(3);
    EXPECT_EQ(sent("AllianceWarUIRequestAction").size(), asked);

    tap("军团争霸");
    // Three faulty answers meet the end of the battle. The page has to get over them and reach the
    // final phase without a message to the player.
    server.setFault("AllianceWarUIRequestAction", {.times = 3});
    moveClock(fighting + 1);
    waitFor("战斗结束");
    EXPECT_EQ(told(), "");
}

TEST_F(LegionWarTest, TheHelpersRowDoesNotEndABattleByTheClockOfItsPreparation) {
    set("user.level", 40);
    enterMap();
    tap("btnBackClick");
    // Ten seconds into the battle, 890 are left. With the steps that follow, the label must fall
    // in the range 875 to 895 checked below; a clock kept from the preparation would have run out
    // and asked for the end of the war.
    moveClock(preparation + 10);
    openPage();
    closeWindow();
    followGoKey("AllianceWarUIRequestAction", GoFrom::Helper);
    pass(3);
    EXPECT_EQ(positionsShown(), 20u);
    EXPECT_EQ(text("phaseTime"), "战斗期");
    EXPECT_NEAR(secondsShown(), fighting - 15, 10);
    EXPECT_THAT(sent("AllianceWarTimeAction"), IsEmpty());
}

TEST_F(LegionWarTest, EveryWayToTheMapAsksForTheWar) {
    set("user.level", 40);
    const auto follow = [&] {
        followGoKey("AllianceWarUIRequestAction", GoFrom::Helper);
        settle();
    };
    follow();
    EXPECT_EQ(told(), "军团当前没有进行中的争霸");
    EXPECT_EQ(sceneType(), XSceneType::Home);

    server.act(uid, "AllianceWarMatchAction", {});
    follow();
    ASSERT_EQ(sceneType(), XSceneType::JT_War);
    EXPECT_EQ(positionsShown(), 20u);
    tap("btnBackClick");

    // 60 + 900 + 1 = 961 seconds after the match, so the war is over but the server still knows
    // it.
    moveClock(preparation + fighting + 1);
    // The strings only name the case in a failure. The first round gets the server's own answer
    // about the finished war; the empty answer is installed at the end of that round and so holds
    // for the second.
    for (const char* answer : {"a war that is over", "nothing"}) {
        follow();
        EXPECT_EQ(told(), "当前没有进行中的军团争霸") << answer;
        EXPECT_EQ(sceneType(), XSceneType::Home);
        server.setAnswer(enterScene, [](const Json::Value&) { return object(); });
    }
}

TEST_F(LegionWarTest, NoCallForHelpLiesOverTheTents) {
    enterMap();
    set("user.showHelp", true);
    EXPECT_FALSE(sees("showHelpClick"));
    tap("btnBackClick");
    // Shows that the call for help is really active, without which its absence on the map would
    // prove nothing.
    EXPECT_TRUE(sees("showHelpClick"));
}

TEST_F(LegionWarTest, WhoIsDismissedDuringAFightReachesTheCity) {
    enterMap(preparation + 1);
    attack();
    // No catchUp follows, so the client still believes in its legion and learns of the dismissal
    // only when it returns from the fight.
    server.edit([](practice::Player& player) { practice::leaveLegion(player); });
    tap("btnCloseClick");
    EXPECT_NE(told(), "");
    waitUntil([&] { return sceneType() == XSceneType::Home; }, 3);
}

TEST_F(LegionWarTest, WhoLeavesHisLegionLeavesItsWar) {
    server.act(uid, "AllianceRequestWarAction", {});
    join(Office::Member, "虎豹骑");
    openPage();
    EXPECT_TRUE(sees("requestWar")) << "his petition was to the other legion";

    server.edit([](practice::Player& player) {
        // Gives him a petition and a war in the new legion, so that leaving has a war status to
        // clear; the assertion below makes sure it was set.
        player["requestAllianceWar"] = true;
        practice::War::declare(practice::legionOf(player));
    });
    catchUp();
    ASSERT_TRUE(profile()->getStatusAllianceWar());
    edit([](practice::Player& player) { practice::leaveLegion(player); });
    EXPECT_FALSE(profile()->getStatusAllianceWar());
}

TEST_F(LegionWarTest, AReviewedWarHasNoCountdown) {
    server.act(uid, "AllianceWarMatchAction", {});
    // A week is far longer than the 960 seconds of a war, so enterMap matches a second one while
    // the first remains in the log.
    moveClock(week);
    enterMap();
    tap("btnBackClick");
    openPage();
    tap("btnWarLog");
    closeWindow();
    // The second war's preparation ends while the first is being reviewed. The review must neither
    // reload the map, hence the single request from enterMap, nor leave its final phase.
    moveClock(preparation);
    pass(3);
    EXPECT_EQ(sent(enterScene).size(), 1u);
    EXPECT_EQ(text("phaseTime"), "战斗结束");
}

TEST_F(LegionWarTest, AMatchThatAnErrorHidesHasItsWayIn) {
    openPage();
    // The match takes place but its answer reaches the page as an error. The way to the map must
    // appear all the same, with no second match.
    hideNext("AllianceWarMatchAction");
    tap("btnMatchWar");
    tap("btnPKWar");
    EXPECT_EQ(sceneType(), XSceneType::JT_War);
}

TEST_F(LegionWarTest, RefusalsCostNothing) {
    openPage();
    // Closed only after the page was opened, so the button is still there and the refusal comes
    // from the server.
    server.set("definitions.allianceDefinition.isOpenAllianceWar", false);
    tap("btnRequestWar");
    EXPECT_EQ(told(), "军团争霸尚未开放");
    EXPECT_FALSE(sees("requestWar"));
    EXPECT_EQ(server.act(uid, "AllianceWarMatchAction", {})["message"], "军团争霸尚未开放");
    server.set("definitions.allianceDefinition.isOpenAllianceWar", true);
    tap("btnWarPrizeGet");
    tap("btnPrizeGet");
    EXPECT_EQ(told(), "没有可以领取的奖励");
    // No gains may rise on the screen when there was nothing to take.
    EXPECT_EQ(risen(), "");
    closeWindow();
    refuseNext("AllianceWarMatchAction");
    tap("btnMatchWar");
    EXPECT_EQ(told(), "refused");
    EXPECT_FALSE(canTap("matchWar") || sees("pkWar"));
    closeWindow();

    enterMap(preparation + 1);

    set("user.gold", 0);
    tap(position(10));
    for (const char* button : {"btnCheckClick", "btnSupplement"}) {
        tap(button);
        // Two questions follow each other: he accepts the price, then, having no gold, is asked to
        // buy some and declines. Neither request may have gone to the server.
        answer(true);
        EXPECT_EQ(answer(false), "您的元宝不足，是否充值？");
    }
    EXPECT_THAT(sent("AllianceWarSpyTargetAction"), IsEmpty());
    EXPECT_THAT(sent("AllianceWarSoldierSupplementAction"), IsEmpty());
}

TEST_F(LegionWarTest, AnAnswerForAMapThatWasLeftDragsNobodyBack) {
    enterMap();
    // The order matters, as the rounds share one war: the second carries it from preparation into
    // battle, and the third needs that battle in order to run it to its end.
    const std::pair<const char*, std::function<void()>> cases[] = {{enterScene, [&] { tap("btnFlushClick"); }},
                                                                   {enterScene, [&] { moveClock(preparation); }},
                                                                   {"AllianceWarTimeAction", [&] {
                                                                        waitFor("warSoldier");
                                                                        moveClock(fighting);
                                                                    }}};
    for (const auto& [action, ask] : cases) {
        // Requests add up over the rounds, so the count is taken before asking and only a further
        // one shows that this round's request is out.
        const size_t before = sent(action).size();
        hold(action);
        ask();
        waitUntil([&, name = action] { return sent(name).size() > before; });
        // He leaves while the answer is held back, so it arrives with no map to receive it; it
        // must neither change the scene nor open a window.
        XWorld::sharedWorld()->replaceScene(XSceneType::Home);
        release(action);
        settle();
        EXPECT_EQ(sceneType(), XSceneType::Home) << action;
        EXPECT_FALSE(window()) << action;
        goToMap();
    }
}

TEST_F(LegionWarTest, WithoutAStoredWarTheMapIsEmptyAndItsButtonsWork) {
    enterMap();
    // A new login drops the war the client had stored, while the server keeps it; the refresh at
    // the end can therefore fill the map again.
    logIn();
    // Has the map open with the window of place 12, which is the only way to its buttons here,
    // since the empty map has no position to tap.
    XSceneJT_War::setOpenMenu(12);
    XWorld::sharedWorld()->replaceScene(XSceneType::JT_War);
    settle();
    // Called for its effect: it clears the requests recorded so far, so the check below sees only
    // what the three buttons send.
    sent();
    for (const char* button : {"btnCheckClick", "btnSupplement"}) {
        tap(button);
        answer(true);
    }
    tap("btnFightClick");
    EXPECT_EQ(told(), "war uid empty");
    EXPECT_THAT(sent(), IsEmpty());
    EXPECT_THAT(sent("AllianceWarEnemyUiAction"), IsEmpty());
    closeWindow();
    picture("war map without a war");
    EXPECT_EQ(positionsShown(), 0u);
    tap("btnFlushClick");
    EXPECT_EQ(positionsShown(), 20u);
    // The window asked for by setOpenMenu belongs to the first opening and must not come back with
    // the refresh.
    EXPECT_FALSE(window());
    tap("btnBackClick");
    EXPECT_EQ(sceneType(), XSceneType::Home);
}

TEST_F(LegionWarTest, APositionShowsOnlyTheFlagsAndBadgeOfWhoHoldsItNow) {
    enterMap();
    const struct {
        int lost, vip;
        const char* flags;  // lit, then dark
        int vipPictures;
    } cases[] = {{1, 12, "100011", 2}, {2, 13, "110001", 1}, {3, 0, "111000", 2},
                 {4, 16, "000000", 0}, {1, 5, "100011", 2},  {0, -1, "000000", 0}};
    // The rows are loaded into the same position one after another, so anything left from the row
    // before would show. After three lost flags, the row with 4 must hide all six, and the badge
    // for 13 must not keep a picture from 12.
    for (const auto& each : cases) {
        XCAsObject* player = XCAsObject::create();
        player->setProperty("损失旗数", box(each.lost));
        player->setProperty("玩家的vip状态", box(each.vip));
        position(0)->loadData(player);
        const XNodeJTGroupInfo_war* info = plate(0);
        std::string flags;
        // Builds one digit a flag, the three lit ones first. One lost flag gives 100011: the first
        // is lit, and the second and third show their dark versions.
        for (Node* flag : {info->getFlagOne(), info->getFlagTwo(), info->getFlagThree(), info->getFlagOneAn(),
                           info->getFlagTwoAn(), info->getFlagThreeAn()})
            flags += flag->isVisible() ? '1' : '0';
        EXPECT_EQ(flags, each.flags) << each.lost;
        // Counts only badge pictures that have a width, since an empty one may remain as a child
        // without being seen.
        const auto pictures = std::ranges::count_if(info->getXuiNode()->getChildByTag(1)->getChildren(), [](const auto& child) {
            return child->getTag() >= 100 && child->getContentSize().width > 0;
        });
        EXPECT_EQ(pictures, each.vipPictures) << each.vip;
    }
}

}  // namespace
