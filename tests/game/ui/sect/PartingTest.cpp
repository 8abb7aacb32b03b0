// How a pair ends, what follows, and the windows to which no button leads.
#include "game/model/user/XCUserProfile.h"
#include "game/ui/common/registry/XShiTuManager.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/sect/pair/XUIShiTuAchievementComonCtrl.h"
#include "game/ui/status/XMenuStatus.h"
#include "tests/game/CityFixture.h"
#include "xlib/scene/XLToolbar.h"
#include "xlib/widget/XLSlider.h"

using practice::object;
using testing::StartsWith;

namespace {

constexpr const char *oldMan = "XControllerOldMan", *partner = "rival-25";
// Both are in seconds, the unit of moveClock, which further down is given secondsToMidnight() -
// hour.
constexpr double hour = 3600, day = 24 * hour;

class SectPartingTest : public CityTest {
protected:
    // Makes the pair on the server in one step, without the windows of an invitation. isTeacher
    // tells the player's own part: with true the partner is his apprentice (徒弟), with false his
    // master (师父).
    void pairAs(bool isTeacher) {
        server.act(uid, "PracticeSectPair", object({{"partnerUid", partner}, {"isTeacher", isTeacher}}));
    }
    // Acts on the server as the partner, past the client, so the player's windows learn of it
    // through a later request or catchUp. Of the flags used below, isSendRelieve asks for the
    // parting, isRelieve agrees to it and isRefuce refuses.
    void partnerSays(const char* flag) {
        ASSERT_EQ(server.act(partner, "ShiTuRelieveAction", object({{flag, true}}))["code"], 200);
    }
    // The old man is tapped just when no window is open, so this works both after closeWindow and
    // with the sect window still up.
    void pressLeave() {
        if (!window()) tap(oldMan);
        tap("buttonOutClicked");
    }
    // answer(true) returns the question it says yes to, so the wording is checked in the same step
    // that sends the request.
    void askToLeave() {
        pressLeave();
        tap("relieveClicked");
        EXPECT_EQ(answer(true), "确定要退出师门吗？");
    }
    // Checks the end on both sides: the message, what is left of deposit and fame, the partner's
    // state on the server, and that neither a window nor a controller stays behind. An agreed
    // parting takes 100 of the deposit and 20 of the fame, so 200 and 100 become 100 and 80.
    void expectParted(int deposit, int fame, const char* message = "您已经退出师门！") {
        EXPECT_EQ(told(), message);
        EXPECT_EQ(profile()->getSecurityMoney(), deposit);
        EXPECT_EQ(profile()->getChuShiPro(), fame);
        EXPECT_EQ(server.get("user.isInShiTu", partner), 1);
        EXPECT_FALSE(window());
        // A second passes before the manager is asked, which gives controllers that go with their
        // windows the time to be let go.
        pass(1);
        EXPECT_FALSE(XShiTuManager::sharedManager()->getShiTuInfoCtrl());
        EXPECT_FALSE(XShiTuManager::sharedManager()->getShiTuOutController());
    }
};

TEST_F(SectPartingTest, RequestIsWaitedOutAndTheOldManComesBack) {
    pairAs(true);
    pressLeave();
    // The player is the teacher here, and graduating is a step of the apprentice, so it must not
    // be offered to him.
    EXPECT_FALSE(sees("learnEnoughClicked") || sees("学成出师"));
    EXPECT_EQ(text("labelAdd1"), "注:双方退出后将各扣除100元宝保证金和20名望哦;");
    EXPECT_EQ(text("labelAdd2"), "同时,师门功能也将需要3天的冷却时间");
    picture("sect leave");
    tap("relieveClicked");
    // A no closes the leave window, and the server must not have heard of the matter.
    answer(false);
    EXPECT_FALSE(sees("XUIShiTuOutController"));
    EXPECT_THAT(sent("ShiTuRelieveAction"), IsEmpty());

    askToLeave();
    pass(2);
    // The partner has 24 hours to respond. The last digit of the seconds depends on timing and is
    // left out: "5" fits 50 to 59.
    EXPECT_THAT(text("labelLeftTime"), StartsWith("等待回应时间：00天 23 : 59 : 5"));
    picture("sect waiting");
    // Goes to the server directly, which shows that it keeps the waiting time itself and does not
    // rely on the client's window. Such calls are not counted by sent().
    EXPECT_EQ(server.act(uid, "ShiTuRelieveAction", object({{"isRelieve", true}}))["message"], "还不能退出师门，请等待对方回应");
    closeWindow();
    moveClock(23 * hour);
    pressLeave();
    // No question follows this time: while the request runs, the button leads straight back to the
    // countdown, which has 24 less 23 hours to go.
    tap("relieveClicked");
    pass(2);
    EXPECT_THAT(text("labelLeftTime"), StartsWith("等待回应时间：00天 00 : 59"));
    moveClock(hour);
    pass(2);
    settle();
    // The first is the request; the second goes out by itself when the countdown ends, and brings
    // about the parting.
    EXPECT_EQ(sent("ShiTuRelieveAction").size(), 2u);
    expectParted(100, 80);

    tap(oldMan);
    pass(2);
    EXPECT_THAT(text("labelLeftTimes"), StartsWith("师门重启时间：2天 23 : 59"));
    picture("sect departed");
    moveClock(3 * day);
    // At the end of the 3 days the window gives way to the invitation without a tap. The count of
    // one shows that the old window is not left underneath.
    pass(2);
    settle();
    EXPECT_TRUE(sees("XUIOldManInvitedController"));
    EXPECT_EQ(screen::windows().size(), 1u);
}

TEST_F(SectPartingTest, PartnerAgreesWhileHeWaits) {
    pairAs(true);
    askToLeave();
    partnerSays("isRelieve");
    catchUp();
    // The partner's consent does not close what the player has open. The waiting window lies on
    // top and the info window under it, and both are closed by hand because expectParted wants
    // none.
    for (const char* stays : {"XUIShiTuWaitingRespondCtrl", "XUIShiTuInfoCtrl"}) {
        EXPECT_TRUE(sees(stays));
        closeWindow();
    }
    expectParted(100, 80, "");
}

TEST_F(SectPartingTest, RefusedRequestIsThoughtOverOrForced) {
    pairAs(false);
    askToLeave();
    closeWindow();
    partnerSays("isRefuce");
    pressLeave();
    EXPECT_EQ(text("labelWhich"), "您的师父不同意，");
    EXPECT_EQ(text("labelAdd1"), "注:一旦退出,双方各扣除100元宝保证金和50点名望;");
    picture("sect force");
    // After thinking it over he can ask anew, which the next askToLeave depends on.
    tap("再想想");

    askToLeave();
    // This refusal arrives while the waiting window is open. The player is told of it when the day
    // has run out.
    partnerSays("isRefuce");
    moveClock(day);
    pass(4);
    EXPECT_EQ(told(), "对方不同意退出师门");
    EXPECT_EQ(sent("ShiTuRelieveAction").size(), 4u);
    closeWindow();
    pressLeave();
    tap("buttonForceRelieveClicked");
    // A no to the price keeps the window, so the same button can be tapped again.
    EXPECT_EQ(answer(false), "是否花费100元宝强制退出师门？");
    tap("buttonForceRelieveClicked");
    answer(true);
    // Force costs 50 fame where consent costs 20: of 100 there remain 50, while the deposit loses
    // the same 100.
    expectParted(100, 50);
}

TEST_F(SectPartingTest, PartnersRequestIsRefusedThenAgreedAndTheSectRestartedAndPaidAgain) {
    pairAs(true);
    set("user.securityMoney", 100);
    partnerSays("isSendRelieve");
    pressLeave();
    EXPECT_EQ(text("labelWhich"), "您的徒弟欲退出师门，");
    picture("sect respond");
    tap("refuseButtonClicked");
    EXPECT_EQ(screen::windows().size(), 1u);
    partnerSays("isSendRelieve");
    pressLeave();
    // Makes the server turn down the next answer to the partner. The window has to survive that,
    // since the same button is tapped again right after.
    refuseNext("ShiTuRelieveAction");
    tap("agreeButtonClicked");
    EXPECT_EQ(told(), "refused");
    tap("agreeButtonClicked");
    // The deposit was set to 100, just what a parting takes, so 0 is left. That is why the old man
    // asks for a new deposit further down.
    expectParted(0, 80);

    set("user.gold", 300);
    tap(oldMan);
    tap("buttonResetClicked");
    // Paying skips the 3 days of cooling: 300 - 60 leaves 240 gold, and the deposit of 200 then
    // leaves 40.
    EXPECT_EQ(answer(false), "是否花费60元宝重启师门！");
    tap("buttonResetClicked");
    answer(true);
    EXPECT_EQ(profile()->getGold(), 240);
    tap(oldMan);
    EXPECT_EQ(text("labelAdd"), "注：师门保证金需200元宝哦");
    picture("sect deposit");
    tap("bottonOkCliked");
    EXPECT_EQ(risen(), "师门保证金缴纳成功!");
    EXPECT_EQ(profile()->getGold(), 40);
    tap(oldMan);
    EXPECT_TRUE(sees("XUIOldManInvitedController"));
}

TEST_F(SectPartingTest, AnswerWithoutATimeEndsNothing) {
    pairAs(true);
    // The answer is an empty object, without the time at which the waiting ends. It must not be
    // read as a countdown that is already over, which would send a second request.
    server.setAnswer("ShiTuRelieveAction", [](const Json::Value&) { return object(); });
    askToLeave();
    pass(3);
    EXPECT_TRUE(sees("XUIShiTuWaitingRespondCtrl"));
    EXPECT_EQ(sent("ShiTuRelieveAction").size(), 1u);
}

TEST_F(SectPartingTest, WayBackToTheSectLeavesOneInfoWindow) {
    pairAs(true);
    pressLeave();
    tap("shiMenClicked");
    // The leave window is reached from the info window, so going back must not put a second one on
    // top of the first.
    EXPECT_EQ(screen::windows().size(), 1u);
    EXPECT_TRUE(sees("XUIShiTuInfoCtrl"));
}

TEST_F(SectPartingTest, AnswerAfterTheReturnToTheCoverHarmsNothing) {
    pairAs(true);
    partnerSays("isSendRelieve");
    pressLeave();
    // Keeps the answer back until the city and its windows are gone, so that it arrives with
    // nobody left to show it.
    hold("ShiTuRelieveAction");
    tap("agreeButtonClicked");
    goToCover();
    release("ShiTuRelieveAction");
    logIn();
    tap(oldMan);
    EXPECT_TRUE(sees("XUIOldManDisappearController"));
}

TEST_F(SectPartingTest, GraduationPaysBothByTheChosenGrade) {
    pairAs(false);
    pressLeave();
    tap("learnEnoughClicked");
    EXPECT_EQ(text(row(0)), "极好 师父名望+60,元宝+600");
    EXPECT_EQ(text(row(3)), "极差 师父名望-20,无奖励");
    // Without enough intimacy the server refuses, whatever grade is chosen.
    tap("buttonEnterClicked");
    EXPECT_EQ(told(), "还没有达到出师条件");

    set("user.intimacy", 100);
    tapRow(1);
    // The child with tag 1000 marks the chosen row, and one row at most may bear it.
    EXPECT_FALSE(row(0)->getChildByTag(1000));
    EXPECT_TRUE(row(1)->getChildByTag(1000));
    pass(3);
    picture("sect evaluate");
    const auto gold = profile()->getGold();
    const int mastersGold = server.get("user.gold", partner).asInt();
    tap("buttonEnterClicked");
    EXPECT_EQ(risen(), "领取出师奖励500元宝成功！\n名望增加50点");
    EXPECT_EQ(profile()->getGold(), gold + 500);
    EXPECT_EQ(server.get("user.gold", partner), mastersGold + 400);
    EXPECT_FALSE(window());
    // The pair ended with the first graduation, so the server must not pay for a second.
    EXPECT_NE(server.act(uid, "ShiTuLearnEnoughAction", object({{"isLearnEnough", true}}))["code"], 200);
}

TEST_F(SectPartingTest, HisApprenticeGrowsUpAndGraduatesOnTheFirstEveningOnWhichHeCan) {
    constexpr const char* apprentice = "rival-10";  // of level 22
    server.act(uid, "PracticeSectPair", object({{"partnerUid", apprentice}, {"isTeacher", true}}));
    set("user.intimacy", 50);
    // Intimacy is kept for each of the two apart, so both sides are set to 50.
    server.set("user.intimacy", 50, apprentice);
    // Each night brings two levels and 10 intimacy: after four, level 22 has become 30 and
    // intimacy 50 has become 90.
    for (int night = 0; night < 4; ++night) passMidnight();
    EXPECT_EQ(server.get("user.level", apprentice), 30);
    EXPECT_EQ(server.get("user.firstStrike", apprentice), 22.5);
    tap(oldMan);
    EXPECT_TRUE(sees("未满足出师条件")) << "of the intimacy, the last hour is missing";
    // By 21 o'clock the first half of the evening's 10 has been added, 90 + 5; the hour after that
    // brings the 100 needed to graduate.
    moveClock(21 * hour);
    catchUp();
    EXPECT_EQ(text("labelAlive") + text("labelIntimacy"), "您的徒弟上线了95");

    const int gold = profile()->getGold();
    moveClock(hour);
    catchUp();
    EXPECT_EQ(text("labelAlive"), "您的徒弟未上线");
    // The apprentice graduates without a tap by the player, who gets the 600 of the best grade.
    EXPECT_EQ(profile()->getGold(), gold + 600);
    closeWindow();
    tap(oldMan);
    EXPECT_TRUE(sees("XUIOldManDisappearController"));
}

TEST_F(SectPartingTest, HisMasterComesEveryEveningToo) {
    pairAs(false);
    set("user.intimacy", 100);
    passMidnight();
    EXPECT_EQ(server.get("user.level", partner), 46);
    EXPECT_EQ(profile()->getIntimacy(), 110);
    // 110 is more than graduation needs, yet the pair stays together: a player who is the
    // apprentice has to take that step himself.
    EXPECT_EQ(profile()->getIsInShiTu(), 2) << "when to graduate is his own matter";
}

// ---------------------------------------------------------------- gold, fame and heads

TEST_F(SectPartingTest, GraduationGoldIsCollectedOnce) {
    set("hidden.graduationGold", 300);
    // The second round finds nothing to collect. It raises no notice, but the window must close
    // all the same.
    for (const char* notice : {"领取出师奖励300元宝成功", ""}) {
        openByName("XUIShiTuGetLearnEnoughCtrl");
        if (*notice) picture("sect collect");
        tap("buttonGet");
        EXPECT_EQ(risen(), notice);
        EXPECT_FALSE(window());
    }
}

TEST_F(SectPartingTest, FameCountsDownToItsReturn) {
    // Puts the clock one hour before midnight, when negative fame returns to 0, so the countdown
    // begins just under an hour.
    moveClock(server.secondsToMidnight() - hour);
    set("user.chuShiPro", -30);
    openByName("XUIShiTuFameNotEnoughCtrl");
    pass(2);
    EXPECT_THAT(text("labelTime"), StartsWith("00天 00 : 59"));
    picture("sect fame");
    passMidnight();
    pass(2);
    settle();
    EXPECT_FALSE(window());
    EXPECT_EQ(profile()->getChuShiPro(), 0);
    openByName("XUIShiTuFameNotEnoughCtrl");
    EXPECT_EQ(text("labelTime"), "00天 00 : 00 : 00");
}

TEST_F(SectPartingTest, ChosenHeadShowsInTheCorner) {
    const auto shownHead = [] {
        // Heads are compared by texture pointer, which works as long as getKingGraph gives the
        // same texture for the same number.
        return as<Sprite>(XUILogicManager::sharedManger()->getMenuStatus()->getKingHeadIcon()->getNormalImage())->getTexture();
    };
    tap("btnHeadClick");
    tap("buttonHead");
    tap(Target("headIcon").in(row(2)));
    picture("sect heads");
    tap("buttonChange");
    EXPECT_EQ(profile()->getIcon(), 2);
    EXPECT_EQ(shownHead(), XUILogicManager::getKingGraph(2)->getTexture());
    EXPECT_TRUE(row(2)->getChildByTag(1000));

    // An answer without content must leave the head in the corner as it was, although the window
    // has no new head to offer any more.
    server.setAnswer("ShiTuHeadChangeAction", [](const Json::Value&) { return object(); });
    tap("buttonChange");
    EXPECT_EQ(shownHead(), XUILogicManager::getKingGraph(2)->getTexture());
    EXPECT_TRUE(sees("暂无新头像"));
    EXPECT_FALSE(canTap("buttonChange"));
}

TEST_F(SectPartingTest, FameIsStoredWhereRoleAndCategorySay) {
    const auto show = [&](int category) {
        auto* storage = XUIShiTuAchievementComonCtrl::create(category);
        storage->setPosition(165, 90);
        XLRefrence::sharedRefrence()->getCurToolbar()->addChild(storage);
        settle();
        return storage;
    };
    // The same category means different stores for the two roles: 4 is the shared store for a
    // teacher and the personal one for an apprentice.
    const struct {
        bool isTeacher;
        int category;
        const char *caption, *store;
    } cases[] = {{true, 4, "已存师门名望:", "bothFame"},
                 {true, 5, "已存个人名望:", "teacherFame"},
                 {false, 3, "已存师门名望:", "bothFame"},
                 {false, 4, "已存个人名望:", "apprenticeFame"}};
    for (const auto& [isTeacher, category, caption, store] : cases) {
        pairAs(isTeacher);
        set("user.chuShiPro", 10);
        auto* storage = show(category);
        EXPECT_EQ(storage->getLabelName()->getString(), caption);
        EXPECT_FALSE(canTap("buttonStorage"));
        // Of 10 fame, the slide to 5 and one step back put 4 in the store and leave 6. After
        // storing, one step forward gives 5 and 5, so the sum stays 10.
        slideTo(5, "tradeContainer");
        tap("buttonDelete");
        EXPECT_EQ(text("labelMy") + " " + text("labelStorage"), "6 4");
        picture("sect storage");
        tap("buttonStorage");
        EXPECT_EQ(server.get("shared." + profile()->getShiTuId() + "." + store), 4);
        tap("buttonAdd");
        EXPECT_EQ(text("labelMy") + " " + text("labelStorage"), "5 5");
        // Without this the next round would have two of these panels, and the taps and label
        // lookups by name could hit the old one.
        storage->removeFromParent();
    }

    set("user.chuShiPro", -5);
    show(3);
    // Fame below zero leaves nothing to store, so the slider has no range and the plus button is
    // dead.
    EXPECT_EQ(find<XLSlider>()->getMax(), 0);
    EXPECT_FALSE(canTap("buttonAdd"));
    tap("showHelpClicked");
    EXPECT_TRUE(sees("师门名望将清空哦"));
    pass(0.5f);
    picture("sect storage rules");
}

}  // namespace
