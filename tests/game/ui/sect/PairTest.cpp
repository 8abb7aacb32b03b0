/*
 * Drives the window shared by a master and his apprentice through signing in, achievements, the
 * partner's card and calls for help, together with its chat and intimacy note. Tests form the bond
 * on the practice server, open the window and then mix taps with server actions that stand for the
 * partner or for time passing. Answers are held, released or refused by request name to show what
 * a late or failed one does to a page that has changed. The bond has to exist before the window
 * opens. Rescues and replays go through a battle and must come back to the calls page.
 */
#include "game/model/chat/ChatRecords.h"
#include "game/model/user/XCUserProfile.h"
#include "game/request/XActionDefault.h"
#include "game/request/apprentice/ApprenticeRequests.h"
#include "game/ui/common/chat/XChatScrollView.h"
#include "game/ui/common/control/WorldBox.h"
#include "game/ui/common/registry/XShiTuManager.h"
#include "game/ui/sect/pair/XUIShiTuHelpCell.h"
#include "game/ui/sect/pair/XUIShiTuHelpNoticeCtrl.h"
#include "game/ui/sect/pair/XUIShiTuInfoChatCtrl.h"
#include "game/ui/sect/pair/XUIShiTuInfoCtrl.h"
#include "game/ui/sect/pair/XUIShiTuIntimacyCtrl.h"
#include "practice/kit/Kit.h"
#include "tests/game/scene/battle/BattleFixture.h"

#include <chrono>

namespace {

using practice::object;
using Info = XUIShiTuInfoCtrl;

struct PairTest : BattleTest {
    // An empty message is what counts as success, and catchUp() lets the client take over the new
    // state before the test goes on. Use server.act() directly where the client should not know
    // yet.
    void steer(const std::string& action, const Json::Value& params) {
        EXPECT_EQ(server.act(uid, action, params)["message"].asString(), "") << action;
        catchUp();
    }
    // isTeacher describes the player and not the partner: with true he becomes the master of
    // rival-04.
    void beMaster() { steer("PracticeSectPair", object({{"partnerUid", "rival-04"}, {"isTeacher", true}})); }
    void beApprentice() { steer("PracticeSectPair", object({{"partnerUid", "rival-28"}, {"isTeacher", false}})); }
    void openAsMaster(Info::Page page) {
        beMaster();
        open(Info::create(page));
    }
    // Moves the clock forward to a 10th in a month of 31 days, so that there are missed days
    // behind, future days ahead and a fixed number of rows. The real date of the run then does not
    // matter.
    void goToTenthOfLongMonth() {
        using namespace std::chrono;
        practice::Number now = 0;
        edit([&](practice::Player&) { now = practice::now(); });
        // Adding the time zone before the whole division gives the local day number; the time of
        // day is dropped.
        const sys_days today{days{(now + practice::timeZone) / practice::day}};
        // A 10th is found by looking 21 days ahead for a 31st: 10 March leads to 31 March and
        // fits, while 10 April leads to 1 May and does not. The search starts with today and only
        // goes forward, so the clock is never set back.
        sys_days tenth = today;
        while (year_month_day(tenth + days{21}).day() != std::chrono::day{31}) ++tenth;
        moveClock(static_cast<double>(seconds(tenth - today).count()));
    }
    // Reads what the chat layer really holds, not the stored records. The content is kept in
    // Base64 and has to be decoded before it can be compared.
    std::vector<std::string> lines() const {
        std::vector<std::string> all;
        for (const Node* line : find<XChatScrollView>()->getChatLayer()->getChildren()) {
            const auto* chat = as<XCPChat>(line->getUserObject());
            all.push_back(chat->getSenderName() + ":" + practice::fromBase64(chat->getContent()));
        }
        return all;
    }
    // Dates count from 1 and rows from 0, so day(10) is row 9.
    Node* day(int date) const { return row(date - 1, "dayListContainer"); }
    Node* call(int index) const { return row(index, "shiMenHelpContainer"); }
    // Expects the battle to lead back to the home scene with the pair window open on the calls for
    // help. A failed ASSERT ends only this helper, and the caller goes on.
    void finishBattle() {
        playToResult();
        pass(3);
        tap("btnCloseClick");
        ASSERT_EQ(sceneType(), XSceneType::Home);
        ASSERT_TRUE(window<Info>());
        EXPECT_EQ(window<Info>()->currentTab, Info::CallsForHelp);
    }
};

// ---------------------------------------------------------------- the window

TEST_F(PairTest, TheWindowFollowsTheProfileAndTellsTheRules) {
    openAsMaster(Info::Achievements);
    EXPECT_EQ(text("labelAlive") + text("labelFame") + text("buttonInfo"), "您的徒弟未上线100我的徒弟");
    steer("PracticeSectOnline", object({{"isOnline", true}}));
    set("user.chuShiPro", -5);
    EXPECT_EQ(text("labelAlive") + text("labelFame"), "您的徒弟上线了-5");

    const Node* glow = window<Info>()->getButtonOut()->getChildByTag(200);
    EXPECT_FALSE(glow->isVisible());
    set("user.isOutLight", false);
    EXPECT_TRUE(glow->isVisible());
    tap("buttonOutClicked");
    // The button glows while isOutLight is false. Opening the window sets it to true, which puts
    // the glow out.
    EXPECT_TRUE(sees("XUIShiTuOutController") && profile()->getIsOutLight());
    closeWindow();

    tap("showHelpClicked");
    pass(0.5f);
    picture("pair rules");
    EXPECT_TRUE(sees("扣除100元宝保证金和20点名望，但若强制退出，将额外再扣除30点名望"));
    EXPECT_TRUE(sees("师父将获得（0～600）元宝和（-20～60）点名望"));
}

TEST_F(PairTest, AnAnswerForAFormerPageIsDropped) {
    openAsMaster(Info::SignIn);
    const std::vector<std::string> signPage = texts(window());
    // Gives the calls page something to show, so that a late answer drawn on the wrong page would
    // change the texts compared below.
    steer("PracticeSectCall", object({{"type", 0}}));
    for (const auto& [page, action] : {std::pair{Info::Achievements, "ShiTuAchievementAction"},
                                       {Info::CallsForHelp, "ShiTuShowAction"},
                                       {Info::PartnerCard, "SpyTargetAction"}}) {
        hold(action);
        // The other page is asked for and left again while its answer is held. On release the
        // sign-in page must read exactly as it did before.
        for (const int each : {page, Info::SignIn}) {
            window<Info>()->currentTab = each;
            window<Info>()->refreshUI(true);
            pass(1);
        }
        release(action);
        EXPECT_EQ(texts(window()), signPage) << action;
    }
}

TEST_F(PairTest, NeitherWindowNorChatOutlivesItsClosing) {
    openAsMaster(Info::SignIn);
    // The weak pointer becomes empty when the node is destroyed. Changing the tab builds a new
    // chat, and the old one must not be kept alive by anything.
    const WeakPtr<Node> firstChat = find<XUIShiTuInfoChatCtrl>();
    tap("师徒救急");
    EXPECT_FALSE(firstChat);

    const WeakPtr<Node> chat = find<XUIShiTuInfoChatCtrl>();
    type("chatFieldContainer", "在吗");
    // The line is still on its way when the window hides. Once the answer has come, the request
    // must no longer hold the chat.
    hold("ChatSendAction");
    tap("btnSendClick");
    window<Info>()->hideByDefaultAnim();
    settle();
    release("ChatSendAction");
    EXPECT_FALSE(chat);
    EXPECT_FALSE(XShiTuManager::sharedManager()->getShiTuInfoCtrl());

    open(Info::create());
    hold("ShiTuIntimacyAction");
    tap("buttonIntimacyClickd");
    // Here the whole scene goes while the intimacy note is being fetched; the late answer must not
    // open the note in the new scene.
    XWorld::sharedWorld()->replaceScene(XSceneType::World);
    release("ShiTuIntimacyAction");
    EXPECT_FALSE(find<XUIShiTuIntimacyCtrl>());
    EXPECT_FALSE(XShiTuManager::sharedManager()->getShiTuInfoCtrl());
}

// ---------------------------------------------------------------- chat and intimacy

TEST_F(PairTest, LinesGoBothWaysAndRaiseTheIntimacy) {
    beApprentice();
    // This line belongs to the bond with a former master. It must not turn up in the conversation
    // with the apprentice that follows.
    steer("PracticeSectSay", object({{"text", "前师的话"}}));
    openAsMaster(Info::SignIn);
    // Reading the record of sent requests also empties it, so the check below sees only what comes
    // after this point.
    sent();
    type("chatFieldContainer", "<b>今日功课如何");
    refuseNext("ChatSendAction");
    tap("btnSendClick");
    // A refused line stays in the field, so the second tap can send the same text without typing
    // it again.
    EXPECT_EQ(told() + text("chatFieldContainer"), "refused<b>今日功课如何");
    tap("btnSendClick");
    // The refused send is not followed by anything. The accepted one makes the sign-in page ask
    // for its data again.
    EXPECT_THAT(sent(), ElementsAre("ChatSendAction", "ChatSendAction", "ShiTuSignViewAction"));
    steer("PracticeSectSay", object({{"text", "已经读完兵书"}}));
    pass(1);
    const std::vector<std::string> conversation = {"练习主公:<b>今日功课如何", "南阳耕夫:已经读完兵书"};
    EXPECT_EQ(lines(), conversation);
    EXPECT_EQ(text("chatFieldContainer") + text("labelIntimacy"), "请输入您想说的话...4");

    tap("buttonIntimacyClickd");
    picture("pair intimacy");
    EXPECT_EQ(text("label1") + text("label11") + text("label2") + text("label4") + text("label20"), "2次4未完成无4");
    tap("师徒救急");
    EXPECT_FALSE(find<XUIShiTuIntimacyCtrl>());
    EXPECT_TRUE(sees("暂无信息"));
    EXPECT_EQ(lines(), conversation);

    // Takes the newest line away on the server. The open chat has to drop it too and keep the
    // older one.
    edit([](practice::Player& player) { player.removeItem(player.items("PChat").back()); });
    pass(1);
    EXPECT_THAT(lines(), ElementsAre(conversation.front()));
}

TEST_F(PairTest, TheChatOpensWithItsLatestLinesAndShowsEachOnce) {
    set("definitions.chatDefinition.chatNumberShiTu", 50);
    beMaster();
    // All lines are written before the client catches up once, so they arrive together and not one
    // by one.
    for (int line = 1; line <= 32; ++line) server.act(uid, "PracticeSectSay", object({{"text", std::to_string(line)}}));
    catchUp();
    open(Info::create(Info::CallsForHelp));
    ASSERT_EQ(lines().size(), 30u);
    EXPECT_EQ(lines().front() + " " + lines().back(), "南阳耕夫:3 南阳耕夫:32");
    picture("pair long chat");

    // This answer brings a line, of which the observers are told only after its listener has built a new chat.
    server.act(uid, "PracticeSectSay", object({{"text", "33"}}));
    XActionDefault::create<XCRShiTuShow>()->send(window<Info>(), [this] { window<Info>()->refreshUI(true); });
    settle();
    pass(2);
    // Two would mean that the rebuilt chat drew the line from the records and then once more when
    // the observers were told of it.
    EXPECT_EQ(std::ranges::count(lines(), "南阳耕夫:33"), 1);
}

TEST_F(PairTest, ALineIsSentOnceAndTheNextOneIsKept) {
    openAsMaster(Info::CallsForHelp);
    type("chatFieldContainer", "第一句");
    hold("ChatSendAction");
    tap("btnSendClick");
    // The first line is still under way, so this tap must not send it again.
    tapBlindly("btnSendClick");
    type("chatFieldContainer", "第二句");
    release("ChatSendAction");
    // The answer to the first line must not clear what he has typed since.
    EXPECT_EQ(text("chatFieldContainer"), "第二句");

    set("definitions.shiTuDefinition.shiTuIsOpen", false);
    tap("btnSendClick");
    EXPECT_EQ(told(), "功能暂未开启，请时刻关注哦");
    set("definitions.shiTuDefinition.shiTuIsOpen", true);
    useChannel("YiDong");
    type("chatFieldContainer", "去钓鱼岛");
    tap("btnSendClick");
    EXPECT_EQ(told() + text("chatFieldContainer"), "输入内容不符合规范去***");
    // Only the first line went out. The blind tap, the closed feature and the text with a
    // forbidden word were all stopped before a request was made.
    EXPECT_EQ(sent("ChatSendAction").size(), 1u);
}

TEST_F(PairTest, TheIntimacyNoteTellsWhetherItFitsAboveABox) {
    for (const auto& [bottom, fits] : {std::pair{20.0f, true}, {_screenSize.height - 80, false}}) {
        auto* note = XUIShiTuIntimacyCtrl::create(XCAsObject::create());
        // The note is placed above the box in both cases; the result only tells whether it fits on
        // the screen. The box is 30 high and the gap is 7, so with a bottom of 20 the note begins
        // at 57.
        EXPECT_EQ(note->showToTop({380, bottom, 40, 30}), fits);
        EXPECT_FLOAT_EQ(boxInWorld(note).getMinY(), bottom + 37);
    }
}

// ---------------------------------------------------------------- signing in

TEST_F(PairTest, HeSignsCollectsAndPaysForMissedDays) {
    set("definitions.shiTuDefinition.steadCardGold", 25);
    goToTenthOfLongMonth();
    openAsMaster(Info::SignIn);
    const int gold = profile()->getGold(), exploits = profile()->getExploits();
    ASSERT_EQ(rows("dayListContainer").size(), 31u);
    EXPECT_EQ(text(day(5)) + " " + text(day(12)), "8000 1万");
    tap("buttonSign");
    EXPECT_EQ(risen(), "签到成功，亲密度+10");
    EXPECT_FALSE(isEnabled("buttonSign"));
    pass(3);
    picture("pair signed");
    tap(day(10));
    EXPECT_EQ(risen(), "战功+400");
    EXPECT_EQ(profile()->getExploits(), exploits + 400);
    sent();
    // Day 10 is already collected, day 11 lies ahead and the question is answered with no. None of
    // the three may send a request.
    tap(day(10));
    tap(day(11));
    tap("buttonRepair");
    // steadCardGold was set to 25 above, but the price asked here is 10, so this question does not
    // follow that definition.
    EXPECT_EQ(answer(false), "是否花费10元宝进行补签？");
    EXPECT_THAT(sent(), IsEmpty());

    tap("buttonRepair");
    answer(true);
    // The repair has just signed day 1. Several quick taps on it must give the reward once, with a
    // single request and no refusal shown.
    tapHastily(day(1));
    pass(2);
    EXPECT_EQ(risen() + told(), "银币+5000");
    const auto requests = sent("ShiTuSignViewAction");
    EXPECT_EQ(std::ranges::count_if(requests, [](const Json::Value& each) { return each["dayReward"] == 1; }), 1);
    tap("buttonHelpClicked");
    pass(3);
    picture("pair sign rules");
    tap(Vec2{400, 20});

    EXPECT_TRUE(sees("labelCollect"));
    tap("buttonRight");
    // On the partner's month he cannot sign or collect; the days do not react, and only signing on
    // the partner's behalf is offered.
    EXPECT_FALSE(sees("buttonSign") || sees("labelCollect"));
    sent();
    tap(day(2));
    EXPECT_THAT(sent(), IsEmpty());
    tap("代  签");
    EXPECT_EQ(answer(true), "是否花费10元宝进行代签？");
    pass(2);
    picture("pair partner's month");
    // Nothing rises for the partner's day, so the joined text begins with the title. The intimacy
    // of 30 comes from three signings of 10 each: today, the repaired day and the partner's day.
    EXPECT_EQ(risen() + text("labelTitle") + text("labelIntimacy"), "徒弟的签到30");
    // One repaired day and one day signed for the partner, at 10 each, make 20.
    EXPECT_EQ(profile()->getGold(), gold - 20);

    tap("buttonLeft");
    EXPECT_FALSE(isEnabled("buttonSign"));
}

TEST_F(PairTest, AfterAFailedSwitchTheMonthOnShowIsPaidFor) {
    goToTenthOfLongMonth();
    openAsMaster(Info::SignIn);
    refuseNext("ShiTuSignViewAction");
    tap("buttonLeft");
    EXPECT_EQ(told() + text("labelTitle"), "refused我的签到");
    set("user.gold", 9);
    tap("buttonRepair");
    answer(true);
    // The switch to the partner's month was refused, so his own is still on show. The payment has
    // to name the month he sees, not the one he asked for; the 9 gold merely keep it from going
    // through.
    EXPECT_EQ(sent("ShiTuSignViewAction").back()["who"], 0);
    EXPECT_EQ(told(), "元宝不足");
}

TEST_F(PairTest, APageThatWasRebuiltUnderTheQuestionPaysNothing) {
    goToTenthOfLongMonth();
    openAsMaster(Info::SignIn);
    const int gold = profile()->getGold();
    type("chatFieldContainer", "第一句");
    hold("ChatSendAction");
    tap("btnSendClick");
    tap("buttonRepair");
    // The answer to the chat line makes the page load and build itself again while the question is
    // still open. Saying yes then comes from a page that no longer exists and must cost nothing.
    release("ChatSendAction");
    answer(true);
    EXPECT_EQ(profile()->getGold(), gold);
}

TEST_F(PairTest, TheDayThatFillsTheMonthBringsItsBonus) {
    goToTenthOfLongMonth();
    // 21 days after the 10th is the 31st, the last day, so every day of the month can be signed.
    moveClock(21 * 24 * 3600);
    beMaster();
    // These are 29 of the 30 earlier days. Signing today makes 30 days and 300 intimacy, and the
    // last repair fills the month.
    for (int date = 1; date <= 29; ++date) server.act(uid, "ShiTuSignViewAction", object({{"type", 2}}));
    open(Info::create(Info::SignIn));
    tap("buttonSign");
    EXPECT_EQ(text("labelIntimacy"), "300");
    tap("buttonRepair");
    answer(true);
    pass(2);
    EXPECT_FALSE(isEnabled("buttonRepair"));
    tap("buttonIntimacyClickd");
    // The 31st signing brings 310, and the bonus of 50 for a full month makes it 360.
    EXPECT_EQ(text("labelIntimacy") + text("label4") + text("label14"), "360有50");
}

// ---------------------------------------------------------------- achievements

TEST_F(PairTest, ARefusedPageIsBuiltAnewByItsTab) {
    openAsMaster(Info::SignIn);
    for (const auto& [tab, action, filled] : {std::tuple{"师徒成就", "ShiTuAchievementAction", "mainContainer"},
                                              {"我的徒弟", "SpyTargetAction", "shiMenContainer"},
                                              {"每日签到", "ShiTuSignViewAction", "dayListContainer"}}) {
        refuseNext(action);
        tap(tab);
        EXPECT_EQ(told(), "refused");
        // The refused page has been left without its content. A tap on the tab that is already
        // chosen must therefore ask again and not be ignored.
        const size_t before = texts(filled).size();
        tap(tab);
        EXPECT_GT(texts(filled).size(), before) << tab;
    }
    tap("师徒成就");
    refuseNext("ShiTuAchievementAction");
    for (int taps = 0; taps < 2; ++taps) {
        // Before the first tap there are items on show. That tap is refused and empties the list,
        // and the second tap on the same category fills it.
        EXPECT_EQ(rows("itemContainer").empty(), taps > 0) << "the second tap asks again";
        tap(row(1, "mainContainer"));
    }
    EXPECT_FALSE(rows("itemContainer").empty());
}

TEST_F(PairTest, ACollectedAchievementLeavesThePageOnItsCategory) {
    openAsMaster(Info::CallsForHelp);
    EXPECT_FALSE(sees("buttonTip"));
    steer("PracticeSectOnline", object({{"isOnline", true}}));
    moveClock(2 * 3600);
    catchUp();
    tap("buttonTip");
    picture("pair achievements");
    EXPECT_TRUE(sees("同时在线2小时") && sees("未满足出师条件"));
    EXPECT_FALSE(sees("buttonLearnEnough"));

    tap(Target("buttonTip").in(row(1, "mainContainer")));
    // The row is looked up anew at each use, because an answer can rebuild the page and replace
    // its nodes.
    const auto collect = [&] { return Target("buttonGet").in(row(2, "itemContainer")); };
    refuseNext("ShiTuAchievementAction");
    tap(collect());
    // The refusal leaves the intimacy at 10 and the reward uncollected, so the second tap can
    // still bring it to 20.
    EXPECT_EQ(told() + text("labelIntimacy"), "refused10");
    tap(collect());
    EXPECT_EQ(risen() + " " + text("labelIntimacy"), "领取成功 银币+10000 亲密度+10 20");
    EXPECT_EQ(text(collect()), "已领取");
    EXPECT_FALSE(sees("buttonTip"));
    // The mark with tag 200 shows the chosen category. After collecting, the page must still stand
    // on category 1 and not fall back to the first.
    for (const int category : {0, 1}) EXPECT_EQ(row(category, "mainContainer")->getChildByTag(200)->isVisible(), category == 1);
    EXPECT_EQ(std::ranges::count(texts(), "已领成就1项"), 1);
    const Json::Value again = object({{"isGet", true}, {"num", 2}, {"categoryNum", 1}});
    EXPECT_EQ(server.act(uid, "ShiTuAchievementAction", again)["message"], "奖励已经领取");
}

TEST_F(PairTest, AnApprenticeMayGraduateWithEnoughIntimacy) {
    beApprentice();
    open(Info::create());
    EXPECT_FALSE(isEnabled("buttonLearnEnough"));
    set("user.intimacy", 100);
    // The page is left and opened again so that it is built with the new intimacy of 100, which is
    // the amount needed to graduate.
    tap("每日签到");
    tap("师徒成就");
    tap("成长成就");
    picture("pair apprentice");
    tap("buttonLearnEnough");
    EXPECT_TRUE(sees("XUIShiTuEvaluateCtrl"));
}

// ---------------------------------------------------------------- the card

TEST_F(PairTest, TheCardIsThePartnersOrElseHisOwn) {
    beApprentice();
    const int gold = profile()->getGold();
    open(Info::create());
    tap("我的师父");
    picture("pair card");
    EXPECT_TRUE(sees(server.get("user.name", "rival-28").asString() + "("));
    tap(Target("btnClick").at(5));
    EXPECT_EQ(text("labelHeroName") + text("labelHeroLV"), "诸葛亮49级");
    EXPECT_EQ(profile()->getGold(), gold);

    // This answer holds no usable card, so the page falls back to the player's own one, where his
    // description can be edited.
    server.setAnswer("SpyTargetAction", [](const Json::Value&) { return object({{"other", 1}}); });
    tap("师徒救急");
    tap("我的师父");
    picture("pair own card");
    EXPECT_TRUE(sees("练习主公 (30级)") && sees("您征讨“锦帆游侠”"));
    EXPECT_FALSE(sees("labelFormName"));
    type(tagged(20), "学而时习之");
    tap("每日签到");
    // Leaving the page is what saves the text; there is no button to press for it.
    EXPECT_EQ(server.get("user.description"), "学而时习之");
}

// ---------------------------------------------------------------- calls for help

TEST_F(PairTest, TheNoticeLeadsTheMasterToBothRescues) {
    beMaster();
    XWorld::sharedWorld()->replaceScene(XSceneType::World);
    settle();
    XBattleEntry::enterBattleFromAnyWhereToViewBattle("none");  // covers the map, and gives it back
    pass(5);
    ASSERT_EQ(sceneType(), XSceneType::World);
    EXPECT_FALSE(sees("showHelpClick"));
    // One call of each kind, since the two are answered by different requests and battles.
    for (const int trouble : {0, 1}) steer("PracticeSectCall", object({{"type", trouble}}));
    EXPECT_EQ(screen::middleOf(find<XUIShiTuHelpNoticeCtrl>()->getIcon()), screen::middleOf(node("showHelpClick")));
    tap("showHelpClick");
    ASSERT_EQ(sceneType(), XSceneType::Home);
    picture("pair calls");

    // The first attempt is refused. The list has to come back so that the same call can be
    // answered again in the loop.
    refuseNext("ShiTuReAttackLordAction");
    tap(Target("buttonRespond").in(call(0)));
    waitFor("shiMenHelpContainer");
    for (const int index : {0, 1}) {
        // The flag must still be up before the second rescue and may fall only when both calls
        // have been answered.
        EXPECT_TRUE(profile()->getShowHelp());
        tap(Target("buttonRespond").in(call(index)));
        finishBattle();
        EXPECT_EQ(text(Target("buttonRespond").in(call(index))), "救助成功");
    }
    EXPECT_EQ(sent("ShiTuMineAttackAction").at(0)["mineUid"], "mine-0-2");
    EXPECT_EQ(server.get("user.lordUid", "rival-04"), "");
    EXPECT_EQ(text("labelIntimacy"), "30");
    EXPECT_FALSE(profile()->getShowHelp());
}

TEST_F(PairTest, TheLordsFlagCallsTheMasterWhoseBattleIsReplayed) {
    beApprentice();
    set("user.lordUid", "rival-04");
    set("user.gold", 9);
    tap("XControllerFlag");
    const Vec2 help = screen::middleOf(node("btnHelpClicked"));
    // The lord changes between pressing and lifting the finger. The lift must then do nothing, and
    // the window must show the new name.
    press(help);
    set("user.lordName", "曹操");
    lift(help);
    EXPECT_EQ(question(), "") << "the finger was meant for another lord";
    picture("pair revolt");
    EXPECT_TRUE(sees("您当前需向主公“曹操”缴纳朝贡"));
    tap("btnHelpClicked");
    // With 9 gold he is one short of the 10 needed, so he is offered to buy more and no call goes
    // out.
    EXPECT_EQ(answer(false), "您的元宝不足，是否充值？");
    set("user.gold", 10);
    tap("btnHelpClicked");
    EXPECT_EQ(risen(), "已向师父发送求救请求!");
    EXPECT_FALSE(window());
    tap("XControllerFlag");
    tap("btnHelpClicked");
    // A second call is turned down while the first is still waiting for the master.
    EXPECT_EQ(told(), "已经向师父求救了，请耐心等待");

    moveClock(60);
    catchUp();
    tap("btnReAttackClicked");
    // The master has freed him in the meantime, although this window was opened while he still had
    // a lord.
    EXPECT_EQ(told(), "你已经没有主公，无需缴纳朝贡");
    tap("btnCloseClicked");
    pass(3);
    picture("pair notice");
    tap("showHelpClick");
    EXPECT_TRUE(sees("请求师父解除俘虏关系。"));
    tap("师父战报");
    finishBattle();
    // Neither the call nor watching the master's battle has used up the 10 gold. His own revolt at
    // the end does, and leaves him with 0.
    EXPECT_EQ(profile()->getGold(), 10);

    tap("buttonCloseClicked");
    set("user.lordUid", "rival-04");
    tap("XControllerFlag");
    tap("btnReAttackClicked");
    playToResult();
    EXPECT_EQ(profile()->getGold(), 0);
}

TEST_F(PairTest, ACallsButtonDependsOnRoleAndState) {
    // An expired call reads the same for both roles, whatever its state. State 2 is a failed
    // rescue to the master, but a battle report to open for the apprentice. The unknown state 7
    // falls back to an enabled plain caption.
    const struct {
        bool isMaster, hasExpired;
        int state;
        const char* caption;
        bool isEnabled;
    } cases[] = {{true, true, 0, "已过期", false},    {false, true, 1, "已过期", false},    {true, false, 2, "救助失败", false},
                 {false, false, 2, "师父战报", true}, {false, false, 0, "尚未处理", false}, {false, false, 7, "救急", true}};
    for (const auto& each : cases) {
        // The cell is filled directly, without a window or a list, so each row of the table can be
        // checked on its own.
        XUIShiTuHelpCell* cell = XUIShiTuHelpCell::create();
        cell->loadData(XCAsObject::createWithJsonValue(
            object({{"type", 9}, {"是否是师父", each.isMaster}, {"是否过期", each.hasExpired}, {"处理状况", each.state}})));
        EXPECT_EQ(cell->getButtonRespond()->getString(), each.caption);
        EXPECT_EQ(cell->getButtonRespond()->isEnabled(), each.isEnabled) << each.caption;
    }
}

}  // namespace
