/*
 * Drives the hunting windows by taps against a practice server and checks what the player sees,
 * which requests leave the game and what the profile holds afterwards. A test first arranges state
 * with set, define or a canned server answer, then opens a window by its buttons or directly, and
 * reads the result through label, told, sent and profile. The order matters, because windows take
 * their data when they open or when a button asks the server. Calling sent() without an argument
 * also empties the record, so tests use it to start counting afresh.
 */
#include "game/ui/hero/picker/XUIHeroSelectCtrl.h"
#include "game/ui/hunt/AddReward_Test.h"
#include "game/ui/hunt/UITest_GameOptions.h"
#include "game/ui/hunt/UITest_HeroList.h"
#include "game/ui/hunt/XNodeHeroSelectRightHuntingCtrl.h"
#include "game/ui/hunt/XUIHuntingGameTop.h"
#include "game/ui/hunt/XUIHuntingHeroInfo.h"
#include "game/ui/hunt/XUIHuntingNomalPayCtrl.h"
#include "game/ui/hunt/grain/UITest_TouCai_main.h"
#include "game/ui/hunt/grain/UITest_TouCai_node.h"
#include "tests/game/ui/hunt/HuntFixture.h"

using practice::list;
using practice::object;

namespace {

using HuntWindowsTest = HuntFixture;

// Expected both when the permission request is refused and when its answer carries no message of
// its own.
constexpr const char* closed = "活动还未开放 敬请期待~";

TEST_F(HuntWindowsTest, TheEntrancesSayWhyTheyStayShut) {
    tap("XControllerMiniGame");
    ASSERT_EQ(sceneType(), XSceneType::MiniGame);
    picture("mini-games");
    tap("XControllerFlishGame");
    EXPECT_EQ(told(), "功能还未开放,敬请期待~");

    // Each call is a complete attempt: it taps the entrance, makes sure that no window came up and
    // hands back the message. The conditions are changed between the calls.
    const auto refusal = [&] {
        tap("XControllerHuntingGame");
        EXPECT_FALSE(window());
        return told();
    };
    // The player passes a limit of 30 but not one of 31, so these two values test the edge of the
    // level check.
    define("huntingOpenLevel", 31);
    EXPECT_EQ(refusal(), "31级才开启狩猎功能哦 努力升级吧~~");
    define("huntingOpenLevel", 30);
    define("huntingGameSwitch", false);
    EXPECT_EQ(refusal(), "功能暂未开放");
    // Both refusals so far are decided in the game itself, before the server is asked.
    EXPECT_THAT(sent(checking), IsEmpty());

    define("huntingGameSwitch", true);
    // From here the request does go out. A refusal and an empty answer both lead to the standard
    // text, while a message in the answer is shown as it stands.
    refuseNext(checking);
    EXPECT_EQ(refusal(), closed);
    answerWith(server, checking, object({{"message", "结算中"}}));
    EXPECT_EQ(refusal(), "结算中");
    answerWith(server, checking, object());
    EXPECT_EQ(refusal(), closed);
    tap("buttonCityTop");
    EXPECT_EQ(sceneType(), XSceneType::Home);
}

TEST_F(HuntWindowsTest, TheHuntAsksForAnArcher) {
    openOptions();
    picture("hunt options without archer");
    // Without an archer the first tap swaps the options for the hero picker with the hunting panel
    // beside it. The second tap, on the panel's own start button, is the one that complains.
    tap("startHuntingClicked");
    ASSERT_TRUE(find<XNodeHeroSelectRightHuntingCtrl>());
    EXPECT_FALSE(window<UITest_GameOptions>());
    tap("startHuntingClicked");
    EXPECT_EQ(told(), "请先派遣弓将，再进行打猎");

    // The same button sends the shown hero and, once he is out, calls him back. He is sent,
    // recalled and sent again, so the hunt at the end also proves that a recall leaves the panel
    // usable.
    window<XUIHeroSelectCtrl>()->showHero("hero-6");
    tap("buttonUp");
    EXPECT_EQ(text("heroHead"), "黄忠");
    tap("白将");
    tap("chooseHeroClicked");
    EXPECT_EQ(text("buttonUp"), "召  回");
    picture("hunt side panel");
    tap("buttonUp");
    EXPECT_EQ(text("heroHead"), "");
    tap("buttonUp");
    tap("startHuntingClicked");
    EXPECT_EQ(sceneType(), XSceneType::Hunting);
    EXPECT_TRUE(sees("黄忠"));
}

TEST_F(HuntWindowsTest, PricesAndRefusalsOfTheModes) {
    // With an archer already out the options stay open when a mode is tapped, so the test reaches
    // the prices instead of the picker.
    sendArcher();
    set("user.huntingFreeTime", 0);
    set("user.huntingDoubleFreeTime", 2);
    set("user.gold", 49);
    set("user.pearlWay", list({0, 0, 6}));
    openOptions();
    picture("hunt options");
    EXPECT_EQ(text("labelNomal"), "2个军令");
    EXPECT_EQ(text("labelDouble"), "免费2次");
    EXPECT_FALSE(sees("labelDoubleToken"));
    EXPECT_EQ(text("labelTriple") + text("labelTripleToken"), "50元宝2个军令");
    // The 14 fits 20 less the 6 in the last place of pearlWay.
    EXPECT_EQ(text("labelPearl"), "本周狩猎可获得珍珠14/20");

    // 49 gold is one short of the 50 in labelTriple, so this tap is refused although labelDouble
    // still offers two free hunts.
    tap("doubleHuntingClicked");
    EXPECT_EQ(told(), "元宝不足");
    tap("startHuntingClicked");
    // The paid mode asks the server for permission before it asks the player to spend his 2
    // tokens, hence the request is already there when the question appears.
    EXPECT_EQ(sent(checking).back()["huntingType"], 4);
    EXPECT_EQ(text("gameResult"), "是否花费2军令使用“一倍打猎”功能");
    tap("noClicked");

    answerWith(server, checking, object({{"message", "结算中"}}));
    tap("startHuntingClicked");
    EXPECT_EQ(told(), "结算中");
    // The canned answer is still the one with a message, but the one-key start shows the standard
    // text instead of the server's words.
    tap("oneKeyHuntingClicked");
    EXPECT_EQ(told(), closed);

    // A permission that comes after the window has gone starts nothing.
    answerWith(server, checking, object({{"message", "可进入"}, {"已选择打猎英雄Id", "Hero-18"}, {"huntingDoubleFreeTime", 1}}));
    hold(checking);
    tap("oneKeyHuntingClicked");
    window()->hideByDefaultAnim();
    // Lets the closing animation run out, so that the window is really gone when the held answer
    // arrives.
    pass(1);
    release(checking);
    EXPECT_EQ(sceneType(), XSceneType::MiniGame);
}

TEST_F(HuntWindowsTest, TheSummaryTellsHowFarTheNextRankIs) {
    // The points arrive as text, not as numbers, and the window has to do arithmetic with them.
    const auto row = [](const char* points) { return object({{"狩猎积分", points}}); };
    const Json::Value rows = list({row("900"), row("500"), row("300")});
    // The player has 260 points. At rank 3 the gap is to the row above, 500 - 260 = 240; outside
    // the list it is to the last row, 300 - 260 = 40. Rank 9 has no row above it among the three,
    // so the number stays blank, and an empty list leaves nothing but his own points.
    const struct {
        int rank;
        Json::Value rows;
        const char* shown;
    } cases[] = {{1, rows, "1 260 与上一名相差积分 0"},        {3, rows, "3 260 与上一名相差积分 240"},
                 {16, rows, "未上榜 260 距离上榜相差积分 40"}, {0, rows, "未上榜 260 距离上榜相差积分 40"},
                 {9, rows, "9 260 与上一名相差积分 "},         {2, list(), " 260  "}};
    for (const auto& each : cases) {
        answerWith(server, "TopAction", object({{"狩猎积分排行", each.rows}, {"自己排名", each.rank}}));
        // The summary must not depend on the hero, so an id that matches none is passed.
        openByName("UITest_GameOptions", "no such hero");
        EXPECT_EQ(label(2) + " " + label(4) + " " + label(5) + " " + label(6), each.shown);
        tap("outClicked");
    }

    define("isOpenMiniGameTop", false);
    sent();
    open(UITest_GameOptions::create("Hero-2"));
    picture("hunt options without ranking");
    EXPECT_FALSE(sees("buttonTop") || sees("本周排名"));
    // With the ranking switched off its button disappears, and the remaining one moves to the
    // middle of the screen instead of leaving a gap.
    EXPECT_NEAR(screen::middleOf(node("buttonSelect")).x, _screenHalfPos.x, 0.01f);
    EXPECT_THAT(sent(), IsEmpty());
}

TEST_F(HuntWindowsTest, TheRankingPaysOnce) {
    openOptions();
    tap("topClicked");
    picture("hunt ranking");
    EXPECT_EQ(rows().size(), 15u);
    EXPECT_EQ(label(8), "260");
    const int gold = profile()->getGold(), tokens = profile()->getToken();
    refuseNext("HuntingGameLastWeekReceiveAction");
    // The first tap meets the refusal and must leave the button usable; the second one is paid.
    // The sums below therefore prove one payment, not two.
    tap("getLastWeekReward");
    tap("getLastWeekReward");
    EXPECT_EQ(told(), "领取成功");
    EXPECT_EQ(profile()->getGold(), gold + 100);
    EXPECT_EQ(profile()->getToken(), tokens + 10);
    EXPECT_FALSE(canTap("getLastWeekReward"));

    tap("helpClicked");
    picture("hunt ranking help");
    EXPECT_TRUE(sees("第4-10名获得10枚军令100元宝奖励"));
    tap(_screenHalfPos);
    tapRow(1);
    EXPECT_STREQ(window()->getClassName(), "XUIPlayerInfoController");
    closeWindow();
    tap("closeClicked");
    // A new window has to learn from the profile that the reward was taken, since the old one with
    // its changed button is gone.
    tap("topClicked");
    EXPECT_EQ(text("getLastWeekReward"), "已领取");
}

TEST_F(HuntWindowsTest, LastWeeksRankChoosesTheBand) {
    // Each entry is band, tokens, gold. Band 4 serves ranks 4 to 10 and band 5 ranks 11 to 15, so
    // rank 10 gets 10 and 100 while rank 11 gets 5 and 50. The third entry has no gold, which
    // counts as 0.
    define("huntingReward", "1:30:500,2:20:300,3:15,4:10:100,5:5:50");
    // An empty object and a bare number stand in the list, so the row must fall back on default
    // words and the number must do no harm.
    answerWith(server, "TopAction", object({{"狩猎积分排行", list({object(), 7})}}));
    for (const auto& [rank, shown] : {std::pair{0, "未上榜 0 0 不可领"},
                                      {1, "1 30 500 领取奖励"},
                                      {3, "3 15 0 领取奖励"},
                                      {4, "4 10 100 领取奖励"},
                                      {10, "10 10 100 领取奖励"},
                                      {11, "11 5 50 领取奖励"},
                                      {15, "15 5 50 领取奖励"},
                                      {16, "未上榜 0 0 不可领"}}) {
        set("user.huntingGameTop", rank);
        open(XUIHuntingGameTop::create());
        EXPECT_EQ(label(50) + " " + label(51) + " " + label(52) + " " + text("getLastWeekReward"), shown);
        EXPECT_EQ(text(row(0)), "0 未知名称 0级 none 0");
        EXPECT_EQ(label(7), "未上榜");
        tap("closeClicked");
    }
}

TEST_F(HuntWindowsTest, TheWeekEndsWithNewRanksAndPaysWhatWasLeft) {
    set("user.huntingIntegral", 9999);
    const int gold = profile()->getGold();
    // Goes to half an hour (1800 seconds) before the midnight four days after the coming one,
    // which closes the week.
    moveClock(server.secondsToMidnight() + 4 * 86400 - 1800);
    openOptions();
    EXPECT_EQ(told(), "本周积分结算中，请在零点后再来");
    open(XUIHuntingGameTop::create());
    // Label 7 is this week's rank, first thanks to the 9999 points, and label 50 is last week's,
    // seventh.
    EXPECT_EQ(label(7) + " " + label(50), "1 7");
    passMidnight();
    catchUp();
    EXPECT_EQ(label(7) + " " + label(50), "1 7") << "an open ranking stays as it was drawn";
    tap("closeClicked");
    open(XUIHuntingGameTop::create());
    EXPECT_EQ(label(50) + " " + text("getLastWeekReward"), "1 领取奖励");
    EXPECT_NE(label(7), "1");
    EXPECT_EQ(profile()->getHuntingGameTop(), 1);
    EXPECT_EQ(profile()->getHuntingIntegral(), 0);
    // The 100 gold is the uncollected reward for the old seventh rank, paid without a tap. The
    // reward for the new first rank still waits behind its button.
    EXPECT_EQ(profile()->getGold(), gold + 100);
}

// ---------------------------------------------------------------- windows to which no button leads

TEST_F(HuntWindowsTest, TheListOfArchersSendsAndRecalls) {
    const auto kind = [](const char* id) { return object({{"IHeroID", id}}); };
    // Two of them are purple.
    answerWith(server, "GetGongJiangAction",
               object({{"AllGongJiang", list({kind("Hero-28"), kind("Hero-9"), 5, kind("Hero-2"), kind("Hero-8")})}}));
    set("items.hero-10.status", HeroStatus::mining);
    // The bare 5 in the answer yields no row: four heroes are named and four are listed.
    open(UITest_HeroList::create(false));
    std::string names;
    for (Node* each : rows()) names += texts(each).front() + " ";
    EXPECT_EQ(names, "诸葛亮 关羽 黄忠 韩当 ");
    // Row 3 is 韩当, who was set to mining above and therefore cannot be sent.
    tapRow(3);
    EXPECT_FALSE(canTap("yesButton"));
    tapRow(1);
    picture("archer list");
    EXPECT_EQ(label(2) + label(3) + label(12), "关羽30级3阶");

    sent();
    tap("yesButton");
    EXPECT_EQ(answer(false), "您的武将关羽上阵中，是否将该武将下阵，派去打猎？");
    // Declining sent nothing. The first round then stops at the refused deployment; the second
    // gets past it and goes on to the choice, which gives two deployments and one choice in the
    // record.
    refuseNext("HeroDeployAllAction");
    for (int i = 0; i < 2; ++i) {
        tap("yesButton");
        answer(true);
    }
    EXPECT_THAT(sent(), ElementsAre("HeroDeployAllAction", "HeroDeployAllAction", choosing));
    EXPECT_EQ(told(), "只有弓将才能打猎");

    // The owner needs a place in the scene to stay alive and receive the chosen hero; the list
    // closes once it has passed him on.
    auto* owner = XNodeHeroSelectRightHuntingCtrl::create();
    XWorld::sharedWorld()->getCurToolbar()->addChild(owner, -1);
    window<UITest_HeroList>()->setOwner(owner);
    settle();
    tapRow(2);
    tap("yesButton");
    EXPECT_FALSE(window());
    EXPECT_EQ(owner->getHeroUid(), "hero-6");

    open(UITest_HeroList::create(false))->setOwner(owner);
    // Now the owner goes away while the list still refers to it. The recall has to work without
    // it, and the list stays open.
    owner->removeFromParent();
    tapRow(2);
    tap("回营");
    EXPECT_EQ(text("yesButton"), "确定");
    EXPECT_EQ(server.get("items.hero-6.status").asInt(), HeroStatus::idle);
}

TEST_F(HuntWindowsTest, AQuickStartGoesOnToTheHunt) {
    set("user.huntingFreeTime", 0);
    open(UITest_HeroList::create(true));
    tap("yesButton");
    // Without a free hunt the quick start must ask before it spends anything; with one free hunt,
    // further down, it goes straight to the scene.
    EXPECT_TRUE(sees("gameResult"));
    tap("noClicked");
    set("user.huntingFreeTime", 1);
    tapRow(1);
    tap("yesButton");
    ASSERT_EQ(sceneType(), XSceneType::Hunting);
    EXPECT_TRUE(sees("黄忠"));

    open(XUIHuntingHeroInfo::create());
    picture("hunter");
    EXPECT_EQ(label(2) + label(5), "黄忠弓将");
    tap("yesClicked");
    tap(screen::at({29, 440}));
    ASSERT_TRUE(window());
    EXPECT_STREQ(window()->getClassName(), "XUIHeroDetailController");
}

TEST_F(HuntWindowsTest, ThePayChoiceTravelsWithTheSettlement) {
    set("user.huntingFreeTime", 0);
    set("user.gold", 9);
    set("user.coin", 20000);
    open(XUIHuntingNomalPayCtrl::create());
    picture("hunt pay choice");
    EXPECT_EQ(text("labelCoin"), "2万银币/次");
    // 9 gold is too little, which the window finds out by itself, so no request is sent.
    tap("buttonGoldClicked");
    EXPECT_EQ(told(), "元宝不足");
    EXPECT_THAT(sent(checking), IsEmpty());
    // The 20000 silver is exactly the price. With nobody sent out the tap leads to the picker and
    // does not start a hunt.
    tap("buttonCoinClicked");
    ASSERT_TRUE(window<XUIHeroSelectCtrl>());
    closeWindow();

    sendArcher();
    tap("buttonCoinClicked");
    tap("returnCityClicked");
    tap("yesClicked");
    // Read after the return to the city has been confirmed, when the settlement has taken the
    // whole 20000.
    EXPECT_EQ(profile()->getCoin(), 0);

    answerWith(server, checking, object());
    open(XUIHuntingNomalPayCtrl::create());
    tap("buttonTokenClicked");
    EXPECT_EQ(sceneType(), XSceneType::MiniGame);
    EXPECT_EQ(told(), closed);
}

TEST_F(HuntWindowsTest, TheInstantSettlementEndsWithoutHitPoints) {
    // All four animals carry the same figures, so the totals do not depend on which ones are
    // hunted. The last figure is the largest 32-bit int, and 1, 2 and 3 come out a hundredfold as
    // 100, 200 and 300.
    define("huntingAnimals",
           "a:0:x:1:2:3:9:2147483647,b:0:x:1:2:3:9:2147483647,c:0:x:1:2:3:9:2147483647,d:0:x:1:2:3:9:2147483647");
    AddReward_Test::create()->oneKey(true);
    settle();
    EXPECT_TRUE(sent(settling).at(0)["isOneKey"].asBool());
    EXPECT_EQ(text("liangcao") + text("jingyan") + text("junling") + text("zhangong"),
              "获得粮草:100获得经验:200获得军令:300获得战功:100000000");
}

TEST_F(HuntWindowsTest, GrainIsFoughtForAndTheListComesBack) {
    open(UITest_TouCai_main::create());
    const int grain = profile()->getCrop();
    tap("wotouClicked");
    // The fight plays out by itself, so the test waits for its closing button instead of a fixed
    // time.
    waitFor("btnCloseClick", 200);
    tap("btnCloseClick");
    EXPECT_EQ(sceneType(), XSceneType::Hunting);
    ASSERT_TRUE(window<UITest_TouCai_main>());
    EXPECT_GT(profile()->getCrop(), grain);
    pass(1.1f);
    picture("grain list");
    // The entry just fought for is blocked while its neighbour stays open, which shows that the
    // list was loaded anew after the fight.
    EXPECT_FALSE(canTap("wotouClicked"));
    EXPECT_TRUE(canTap(Target("wotouClicked").at(1)));
}

TEST_F(HuntWindowsTest, TheGrainListHoldsFourAndCountsDown) {
    // 3725 seconds are 1 hour, 2 minutes and 5 seconds, so one second later the clock contains 02
    // : 04, the text awaited below.
    const auto waiting = [](const char* seconds) { return object({{"shifouketou", "0"}, {"time", seconds}}); };
    answerWith(server, "GetUserTestAction",
               object({{"data", list({waiting("3725"), 1, waiting("2"), object(), object(), object()})}}));
    hold("GetUserTestAction");
    open(UITest_TouCai_main::create());
    // Refreshing while the first answer is held must not fill the list twice. Of the six entries
    // the bare 1 is skipped, and of the five left four are shown.
    tap("refresh");
    release("GetUserTestAction");
    EXPECT_EQ(findAll<UITest_TouCai_node>().size(), 4u);
    waitFor("02 : 04", 2);
    // Index 1 is the entry with 2 seconds, because the skipped number takes no place. It opens by
    // its own countdown, without another request.
    EXPECT_FALSE(canTap(Target("wotouClicked").at(1)));
    pass(2.5f);
    EXPECT_EQ(text(Target("shifouketou").at(1)), "可收获");
    EXPECT_TRUE(canTap(Target("wotouClicked").at(1)));
}

}  // namespace
