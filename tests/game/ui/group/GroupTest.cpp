/*
 * Plays the group purchase windows (list, password, settings, the player's own group) and the mall
 * that sums them up, against a practice server whose clock the tests move. The parameterised tests
 * run once for each of the two versions of the windows; the others see the new one only. isNew
 * selects the version, and SetUp passes it on before a window is opened. Situations come about by
 * acting on the server for some player, by replacing, refusing or holding back an answer, or by
 * moving the clock. Where a countdown has to run out, some time passes after the clock was moved,
 * so that the windows notice it.
 */
#include "game/model/user/XCUserProfile.h"
#include "game/ui/common/pay/RechargeMall.h"
#include "game/ui/group/GroupLists.h"
#include "game/ui/group/GroupSettings.h"
#include "game/ui/group/MyGroups.h"
#include "game/ui/group/XUIGroupPasswordCtrl.h"
#include "game/world/XWorld.h"
#include "practice/kit/Data.h"
#include "tests/game/CityFixture.h"

using practice::list;
using practice::object;
using testing::StartsWith;

namespace {

// In seconds, the unit of moveClock: 20 * minutes is 1200.
constexpr double minutes = 60, hours = 3600;
// On the first page.
constexpr int openRow = 0, passwordRow = 1, legionRow = 2, anonymousRow = 3, lockedTopRow = 4;

class GroupTest : public CityTest {
protected:
    // Asked by SetUp as well as by the checks, so a fixture that overrides it changes the windows
    // and the expected texts together.
    virtual bool isNew() const { return true; }
    void SetUp() override {
        CityTest::SetUp();
        // The practice data start with the new version, so only the first one needs a change.
        if (!isNew()) set("definitions.shopDefinition.isNewGame", false);
    }

    void openMall() {
        // The mall may still be open behind a window that was just closed; its button is tapped
        // only when it is not.
        if (!RechargeMall::getOpen()) tap("buttonPayClicked");
    }
    void openList() {
        openMall();
        tap("buttonFirstGroupClicked");
    }
    // Without a group, the window that creates one.
    void openMyGroup() {
        openMall();
        tap("buttonMyGroupClicked");
    }
    bool showsMyGroup() const { return isNew() ? !!window<XUINewMyGroupController>() : !!window<XUIMyGroupController>(); }
    // Only for a row that asks whether to join. The row with a password opens a window of its own
    // instead, and a barred one asks nothing.
    void join(int index) {
        openList();
        tapRow(index);
        answer(true);
    }
    // With seven others, of whom five have recharged enough.
    void leadAGroup() {
        // The group is made on the server without any window, so the client knows of it only after
        // catchUp. The 20 minutes give the others time to join.
        server.act(uid, "GroupSetAction", object({{"type", 0}}));
        moveClock(20 * minutes);
        catchUp();
    }
    void serve(const char* action, const Json::Value& data) {
        // The data are captured by value, since the answer is given long after the caller's object
        // is gone, and to every request of this action.
        server.setAnswer(action, [data](const Json::Value&) { return data; });
    }
    void serveGroups(const Json::Value& groups) {
        // The list is expected two levels deep under these keys, so the tests need to give the
        // rows only.
        serve("GroupToolAction", object({{"团购总类", object({{"团购选择", groups}})}}));
    }
    // Asking by name does not empty the log, so the number keeps growing within a test.
    size_t pagesAsked() const {
        return std::ranges::count_if(sent("GroupToolAction"), [](const Json::Value& each) { return each["type"] == 1; });
    }
    // The prefix keeps the pictures of the two versions from sharing a name.
    void shoot(const std::string& name) { picture((isNew() ? "group new " : "group first ") + name); }
};

class GroupVersionsTest : public GroupTest, public testing::WithParamInterface<bool> {
protected:
    bool isNew() const override { return GetParam(); }
};
// Names each run after its version, so a failure tells which one it was.
INSTANTIATE_TEST_SUITE_P(Both, GroupVersionsTest, testing::Bool(), [](const auto& info) { return info.param ? "New" : "First"; });

// ---------------------------------------------------------------- both versions

TEST_P(GroupVersionsTest, ListIsPagedAndSearchedAndNoRowActsByItself) {
    openList();
    pass(1.1f);
    shoot("list");
    EXPECT_EQ(sees("buttonHelpClicked"), isNew());
    // Three members have recharged enough, which lies in the step from 2 to 5 and earns its
    // reward; the next step begins at 6.
    EXPECT_THAT(texts(row(openRow)), testing::IsSupersetOf({"常山一杆枪的团购", "奖励:25万战功或50个军令", "达标人数:3/2-5人",
                                                            "(下一档需6-10人，奖励：", "100万战功或150个军令)"}));
    EXPECT_THAT(texts(row(lockedTopRow)), testing::IsSupersetOf({"达标人数:21/21人以上", "您的团购已达到最高档次"}));
    EXPECT_FALSE(canTap("buttonLast"));

    // A refused page must not count as turned: the second tap leads to the second page, the same
    // one that the way back from the third finds again.
    refuseNext("GroupToolAction", "稍后再试");
    tap("buttonNext");
    EXPECT_EQ(told(), "稍后再试");
    tap("buttonNext");
    EXPECT_THAT(text(row(0)), HasSubstr("江东碧眼儿"));
    tap("buttonNext");
    EXPECT_EQ(rows().size(), 3u);
    EXPECT_FALSE(canTap("buttonNext"));
    tap("buttonLast");
    EXPECT_THAT(text(row(0)), HasSubstr("江东碧眼儿"));

    type("nameContainer", "小乔");
    tap("buttonSearchClicked");
    ASSERT_EQ(rows().size(), 1u);
    EXPECT_THAT(text(row(0)), HasSubstr("小乔初嫁的团购"));
    // Even a single hit only stands in the list; joining it still takes a tap.
    EXPECT_EQ(question(), "");
    type("nameContainer", "无此人");
    tap("buttonSearchClicked");
    EXPECT_TRUE(sees("暂无团购信息"));

    // Empties the log, so the check below sees only what the invalid text would have sent.
    sent();
    type("nameContainer", "a***");
    tap("buttonSearchClicked");
    EXPECT_EQ(told(), "输入内容不符合规范");
    EXPECT_THAT(sent(), IsEmpty());
    set("definitions.shopDefinition.groupIsOpen", false);
    // The groups were closed while the list was open, so the search has to look at the switch at
    // the tap and not just when the window opens.
    tap("buttonSearchClicked");
    EXPECT_EQ(told(), "团购功能暂未开启，请时刻关注哦");
}

TEST_P(GroupVersionsTest, OpenGroupIsJoinedAndLeft) {
    recharge(10);
    openList();
    tapRow(openRow);
    EXPECT_THAT(answer(false),
                StartsWith(isNew() ? "是否加入常山一杆枪的团购？(提示:" : "是否加入常山一杆枪的团购？(加入团购后"));
    EXPECT_THAT(sent("GroupJoinAction"), IsEmpty());
    tapRow(openRow);
    answer(true);
    ASSERT_TRUE(showsMyGroup());
    EXPECT_FALSE(window<XUIGroupSelectBase>());
    // He is number 5 and so in row 4. His 100 are short of the 300 needed, so the title still
    // counts three who have enough, and his name is red where that of the first is green.
    EXPECT_EQ(text("labelTitle"), "团购人员(3/5)");
    EXPECT_EQ(text("labelMyNum") + " " + text("labelMyMoney") + " " + text("labelPassword"), "5 100 密码：无");
    EXPECT_EQ(node<XLLabelTTF>(Target("labelName").in(row(0)))->getColor(), (Color3B{0, 255, 0}));
    EXPECT_EQ(node<XLLabelTTF>(Target("labelName").in(row(4)))->getColor(), (Color3B{255, 0, 0}));
    // Another member is selected first, so the button for removing cannot be barred merely because
    // nobody is chosen.
    tapRow(1);
    for (const char* button : {"buttonTi", "buttonSet", "buttonExp", "buttonToken"}) EXPECT_FALSE(canTap(button)) << button;
    shoot("member");
    closeWindow();
    EXPECT_EQ(text("labelMyGroup3"), "达标人数:3/2-5人");

    openList();
    tapRow(passwordRow);
    EXPECT_EQ(told(), "您已经参加团购，一次只能参加一个，请不要重复参加!");
    // The row of his own group leads to its window, while any other row only tells him that he has
    // one already.
    tapRow(openRow);
    tap("buttonOut");
    EXPECT_THAT(answer(true), StartsWith(isNew() ? "确认退出该团购吗？" : "如果您现在退出本次团购"));
    EXPECT_FALSE(showsMyGroup());
    EXPECT_TRUE(sees("labelCreate"));
    EXPECT_FALSE(sees("labelMyGroup3") || sees("labelMyGroup6"));
    // Leaving costs the recharge in the first version but not in the new one.
    EXPECT_EQ(profile()->getGroupMoney(), isNew() ? 100 : 0);
}

TEST_P(GroupVersionsTest, PasswordOpensItsGroup) {
    openList();
    tapRow(passwordRow);
    shoot("password");
    // The last one has six characters but only five digits, so counting characters is not enough.
    // None of the four may reach the server.
    for (const char* wrongLength : {"", "12345", "1234567", "12345六"}) {
        type("chatContainer", wrongLength);
        tap("buttonOkClicked");
        EXPECT_EQ(told(), "输入6位数字密码!") << wrongLength;
    }
    EXPECT_THAT(sent("GroupJoinAction"), IsEmpty());
    // Six digits pass the window's own check, so this time it is the server that refuses.
    type("chatContainer", "654321");
    tap("buttonOkClicked");
    EXPECT_EQ(told(), "团购密码错误");
    type("chatContainer", "123456");
    tap("buttonOkClicked");
    ASSERT_TRUE(showsMyGroup());
    // Joining closes the password window and the list beneath it, leaving only the group on top of
    // the mall.
    EXPECT_FALSE(window<XUIGroupSelectBase>() || window<XUIGroupPasswordCtrl>());
    EXPECT_EQ(text("labelPassword"), "密码：123456");
    closeWindow();
    EXPECT_TRUE(sees("labelMyGroup1"));
}

TEST_P(GroupVersionsTest, GroupIsCreatedSetThinnedAndClaimed) {
    set("user.allianceName", "");
    openMyGroup();
    // Without a legion, a group for its members cannot be chosen.
    EXPECT_FALSE(canTap("军团成员"));
    EXPECT_FALSE(sees("chatContainer"));
    tap("凭密码");
    EXPECT_FALSE(sees("无需密码"));
    // The field has the keyboard when the choice changes to a group without a password; it must
    // let go of it, as the field disappears.
    tap("chatContainer");
    tap("所有玩家");
    EXPECT_FALSE(Keyboard::get().getField());
    tap("凭密码");
    shoot("creation");
    tap("buttonOkClicked");
    EXPECT_EQ(told(), "密码须为6位数字");
    type("chatContainer", "246810");
    tap("buttonOkClicked");
    ASSERT_TRUE(showsMyGroup());
    EXPECT_EQ(text("labelPassword"), "密码：246810");
    // Alone and without a recharge he has reached no step yet, so both rewards are 0.
    EXPECT_EQ(text("labelGroup1") + " " + text("labelExploits"), "奖励:0战功或0个军令 0");

    recharge(30);
    moveClock(20 * minutes);
    // After a refusal the settings stay open with their field, so the next tap can send another
    // choice.
    refuseNext("GroupSetAction");
    tap("buttonSet");
    tap("buttonOkClicked");
    EXPECT_TRUE(sees("chatContainer"));
    tap("所有玩家");
    tap("buttonOkClicked");
    // The settings lie over the group's window. Success must return to that one instead of opening
    // a second.
    EXPECT_EQ(std::ranges::count_if(screen::windows(), [](auto* each) { return as<XUIMyGroupBase>(each) != nullptr; }), 1);
    EXPECT_EQ(text("labelPassword"), "密码：无");
    // He and five others have enough, six of eight, which lifts the group into the step from 6 to
    // 10 with its higher reward.
    EXPECT_EQ(text("labelTitle") + " " + text("labelExploits") + " " + text("labelToken"), "团购人员(6/8) 100万 150");

    EXPECT_EQ(text("buttonShow"), isNew() ? "匿名" : "匿名团购");
    tap("buttonShow");
    EXPECT_EQ(answer(true), isNew() ? "您的名字是否改成在团购中以匿名显示？" : "您是否以匿名方式团购？");
    EXPECT_EQ(text("buttonShow"), "取消匿名");
    EXPECT_EQ(text(Target(isNew() ? "labelName" : "labelMoney").in(row(0))), "匿名1");

    // The leader's own row is selected at first, and he cannot remove himself.
    EXPECT_TRUE(as<XLTableViewCell>(row(0))->isSelected());
    EXPECT_FALSE(canTap("buttonTi"));
    tapRow(1);
    EXPECT_EQ(canTap("buttonOut"), isNew());
    shoot("leader");
    const std::string removed = text(Target("labelName").in(row(1)));
    tap("buttonTi");
    // The one removed had recharged enough, so both numbers drop, from 6/8 to 5/7, and the group
    // falls back to the step from 2 to 5.
    EXPECT_EQ(text("labelTitle"), "团购人员(5/7)");
    EXPECT_FALSE(sees(removed));
    // The selection returns to the leader instead of moving on to whoever is now in that row.
    EXPECT_TRUE(as<XLTableViewCell>(row(0))->isSelected());
    EXPECT_FALSE(canTap("buttonTi")) << "a second tap would remove another one";
    closeWindow();
    EXPECT_EQ(text("labelMyGroup3"), "达标人数:5/2-5人");

    pass(1);
    shoot("mall");
    // Long enough for the group to end, so that the mall offers the reward.
    moveClock(73 * hours);
    pass(2);
    settle();
    EXPECT_EQ(sees("redIcon"), isNew());
    EXPECT_TRUE(sees(isNew() ? "团购已完成" : "领取倒计时:1天"));
    shoot("mall at the end");
    openMyGroup();
    if (isNew()) {
        EXPECT_EQ(answer(true), "团购已经结束，请及时领取奖励！");
    }
    refuseNext("GroupGetRewardAction");
    tap("buttonToken");
    EXPECT_EQ(answer(true), "是否领取军令奖励？");
    // Joining both texts shows at once that the refusal was told and that no success rose beside
    // it.
    EXPECT_EQ(told() + risen(), "refused");
    EXPECT_EQ(sent("GroupGetRewardAction").back()["rewardType"], 1);
    // Taken before the claim and compared on the server. Five with enough earn 250000, the reward
    // that the list showed for 2 to 5.
    const Json::Int64 exploits = server.get("user.exploits").asInt64();
    tap("buttonExp");
    answer(true);
    pass(1);
    EXPECT_EQ(risen(), "领取团购奖励成功!");
    EXPECT_EQ(told(), "");
    EXPECT_EQ(server.get("user.exploits").asInt64(), exploits + 250000);
    EXPECT_FALSE(showsMyGroup());
    EXPECT_TRUE(sees("labelCreate"));
    EXPECT_FALSE(sees("redIcon"));
    // The claim has used up the recharge. The empty rest of the text shows that no time is counted
    // for it any more.
    EXPECT_EQ(text("labelGroupBuyRecharge") + text("labelLeftTime"), "0/300玄币");
}

TEST_P(GroupVersionsTest, PaymentIsSeenAtOnceInTheGroupAndInTheMallBehindIt) {
    leadAGroup();
    openMyGroup();
    // Paid while the group's window covers the mall. Both must show the new sum without being
    // opened again.
    recharge(30);
    EXPECT_EQ(text("labelMyMoney"), "300");
    closeWindow();
    EXPECT_EQ(text("labelGroupBuyRecharge"), "300/300玄币");
}

TEST_P(GroupVersionsTest, WhoIsRemovedClosesTheWindowHimself) {
    join(openRow);
    const Json::Value members = server.get("shared.groups." + profile()->getGroupId() + ".members");
    // The first member acts as the leader here and removes the player, whose client learns of it
    // only through catchUp.
    server.act(members[0]["uid"].asString(), "GroupOutAction", object({{"outType", 1}, {"playerId", uid}}));
    catchUp();
    // The window is not taken away from him; once he closes it, the mall behind already shows that
    // he has no group.
    EXPECT_TRUE(showsMyGroup());
    closeWindow();
    EXPECT_TRUE(sees("labelCreate"));
    EXPECT_FALSE(sees("labelMyGroup3"));
}

TEST_P(GroupVersionsTest, RewardIsOfferedInTheOpenWindowWhenTheGroupEnds) {
    leadAGroup();
    recharge(30);
    openMyGroup();
    EXPECT_FALSE(canTap("buttonToken"));
    // The window stays open across the end of the group, so the button has to change by itself.
    // Only the new version also asks him to claim.
    moveClock(73 * hours);
    pass(2);
    if (isNew()) answer(true);
    EXPECT_TRUE(canTap("buttonToken"));
}

TEST_P(GroupVersionsTest, LateAnswersFindTheirWindowGone) {
    openList();
    hold("GroupToolAction");
    tap("buttonNext");
    // The list is hidden before its page arrives, so the answer has no rows left to fill.
    window()->hideByDefaultAnim();
    pass(1);
    release("GroupToolAction");

    openList();
    tapRow(openRow);
    hold("GroupJoinAction");
    answer(true);
    // Here the whole city is left before the answer to the join arrives, which must not open the
    // group's window.
    goToCover();
    release("GroupJoinAction");
    EXPECT_FALSE(showsMyGroup());
}

TEST_P(GroupVersionsTest, OddAmountsAndMissingDataAreShown) {
    const Json::Value group = object({{"这一档奖励战功", 15000}, {"是否有下一档", true}, {"下一档奖励军令", 7}});
    // The second entry is not an object and must be passed over, which leaves one row.
    serveGroups(list({group, "no group"}));
    openList();
    ASSERT_EQ(rows().size(), 1u);
    // The list writes 15000 in full because it is no whole multiple of 10000. Rewards that the
    // data lack are shown as 0.
    EXPECT_EQ(text("labelGroup2") + text("labelGroup5"), "奖励:15000战功或0个军令0战功或7个军令)");
    closeWindow();

    set("user.groupId", "group-101");
    serve("GroupInfoAction", object({{"玩家的团购信息", group}, {"我的充值玄币", -5}, {"我是否是这个团购的创建者", true}}));
    openMyGroup();
    // The window of the group cuts the same 15000 down to 1万, unlike the list.
    EXPECT_EQ(text("labelGroup1") + text("labelExploits"), "奖励:1万战功或0个军令1万");
    EXPECT_EQ(text("labelMyMoney"), isNew() ? "0" : "-5");
    EXPECT_FALSE(canTap("buttonTi"));
    closeWindow();

    // Both hints come at once and the group's data are missing. The new version asks one question
    // after the other, the one about the reward first.
    serve("GroupInfoAction", object({{"提示可以领取奖励了", true}, {"提示可以退出团购了", true}}));
    openMyGroup();
    for (const char* first : {"团购已经结束，请及时", "团购已经结束，您的团购未"}) {
        if (isNew()) EXPECT_THAT(answer(true), StartsWith(first));
    }
    EXPECT_EQ(text("labelTitle"), "团购人员(0/0)");
    EXPECT_FALSE(canTap("buttonExp"));
}

// ---------------------------------------------------------------- periods

TEST_F(GroupTest, RowsTellTheirPeriodAndWhyTheyAreBarred) {
    openList();
    pass(1.1f);
    // Only hours and minutes are compared, as the seconds run on while the test does.
    EXPECT_THAT(text(Target("labelGroup6").in(row(openRow))), StartsWith("征召期:13:52:"));
    EXPECT_THAT(text(Target("labelGroup6").in(row(lockedTopRow))), StartsWith("锁定期:03:24:"));
    EXPECT_EQ(text(Target("labelDescript").in(row(legionRow))), "仅限虎豹骑成员参加");
    // A row for another legion must not even ask.
    tapRow(legionRow);
    EXPECT_EQ(question(), "");
    tapRow(anonymousRow);
    EXPECT_THAT(answer(false), StartsWith("是否加入匿名1的团购？"));
    tap("buttonHelpClicked");
    EXPECT_TRUE(sees("团购总时长96小时,征召期72小时,锁定期24小时"));
    shoot("list help");
}

TEST_F(GroupTest, RowsThatRunOutAskOnce) {
    // Two rows with three seconds left run out together, yet they may ask for the page only once
    // between them.
    const Json::Value ending = object({{"是否征召期", true}, {"团购状态剩余时间", 3}});
    serveGroups(list({ending, ending}));
    openList();
    refuseNext("GroupToolAction");
    pass(10);
    // One request came from opening the list and one from the end of the countdown. That one was
    // refused, and it must not be repeated every second although the rows stay at zero.
    EXPECT_EQ(pagesAsked(), 2u);
    EXPECT_EQ(text("labelGroup6"), "征召期:00:00:00");

    // The search brings rows with three seconds anew, so their end may ask once more.
    tap("buttonSearchClicked");
    pass(5);
    EXPECT_EQ(pagesAsked(), 3u) << "also in what he has found";
}

TEST_F(GroupTest, DurationCanOnlyGrow) {
    openMyGroup();
    tap("72小时");
    tap("showHelpClicked");
    EXPECT_TRUE(sees("|    锁定期    |    6   |   12   |   24   |   24   |"));
    shoot("creation help");
    tap(Vec2{400, 5});
    tap("buttonOkClicked");
    tap("buttonSet");
    // The group was created with 72 hours, so anything shorter is barred and anything longer stays
    // open.
    EXPECT_FALSE(canTap("48小时"));
    EXPECT_TRUE(canTap("96小时"));
    shoot("settings");
    tap("buttonOkClicked");
    // Confirming without another choice sends the 72 hours again, as 2.
    EXPECT_EQ(sent("GroupSetAction").back()["groupTime"], 2);
}

TEST_F(GroupTest, LockedGroupKeepsItsMembersUntilItEnds) {
    leadAGroup();
    openMyGroup();
    tapRow(1);
    // Checked before the lock, so that the bars below are known to come from the lock and not from
    // the selected row.
    EXPECT_TRUE(canTap("buttonTi") && canTap("buttonOut"));
    moveClock(19 * hours);
    pass(2);
    settle();
    // The group lasts 24 hours. 20 minutes and 19 hours have gone, which leaves 4:40, and the
    // seconds since then bring it below that.
    EXPECT_THAT(text("labelMyGroup6"), StartsWith("锁定期:04:39:"));
    EXPECT_FALSE(canTap("buttonTi") || canTap("buttonOut"));
    // The lock holds members in place but does not stop them from recharging.
    recharge(10);
    EXPECT_EQ(text("labelMyMoney"), "100");

    moveClock(6 * hours);
    pass(2);
    EXPECT_THAT(answer(true), StartsWith("团购已经结束，您的团购未达到最低标准"));
    EXPECT_TRUE(sees("redIcon"));
    // Once the group is over he may leave again, and that also takes the mark off the mall.
    tap("buttonOut");
    answer(true);
    EXPECT_FALSE(showsMyGroup() || sees("redIcon"));
}

TEST_F(GroupTest, RechargeAfterTheEndEarnsNoReward) {
    leadAGroup();
    moveClock(25 * hours);
    // The 24 hours are over when he pays, so his 300 no longer count: the title stays at five of
    // eight instead of six.
    recharge(30);
    openMyGroup();
    answer(true);
    EXPECT_EQ(text("labelTitle"), "团购人员(5/8)");
    EXPECT_FALSE(canTap("buttonExp"));
}

TEST_F(GroupTest, AnswersOpenNothingOnAnotherMap) {
    // Holds the answer, starts the request, changes between the two maps and only then lets the
    // answer in. Whatever it would have opened or asked must not appear on the other map.
    const auto leaveDuring = [this](const char* action, const std::function<void()>& step) {
        hold(action);
        step();
        XWorld::sharedWorld()->replaceScene(sceneType() == XSceneType::Home ? XSceneType::World : XSceneType::Home);
        pass(2);
        release(action);
        settle();
        EXPECT_FALSE(window()) << action;
        EXPECT_EQ(question(), "") << action;
    };
    serve("GroupJoinAction", object());
    leaveDuring("GroupJoinAction", [this] { join(openRow); });

    // The windows are opened directly from here on, because after a change of map the way through
    // the mall is not needed.
    open(XUIGroupPasswordCtrl::create("group-102"));
    type("chatContainer", "123456");
    leaveDuring("GroupJoinAction", [this] { tap("buttonOkClicked"); });

    open(XUINewGroupSetCtrl::create(true));
    leaveDuring("GroupSetAction", [this] { tap("buttonOkClicked"); });

    // This answer would normally raise a second question about the expired recharge, so the check
    // for an open question matters here.
    serve("GroupOutAction", object({{"玩家团购充值已经到期提示", true}}));
    open(XUINewMyGroupController::create());
    tap("buttonOut");
    leaveDuring("GroupOutAction", [this] { answer(true); });
}

TEST_F(GroupTest, LeavingWithAnExpiredRechargeIsAskedTwice) {
    recharge(30);
    join(anonymousRow);
    moveClock(25 * hours);
    // First he confirms leaving but declines the second question and stays in the group; then he
    // accepts both and is out.
    for (const bool insists : {false, true}) {
        tap("buttonOut");
        answer(true);
        EXPECT_THAT(answer(insists), StartsWith("您的团购充值有效期已经到期了"));
        EXPECT_EQ(showsMyGroup(), !insists);
    }
    pass(1);
    EXPECT_EQ(profile()->getGroupMoney(), 0);
    EXPECT_EQ(told(), "");
}

// ---------------------------------------------------------------- the newest mall's summary

TEST_F(GroupTest, MallTellsWhenNoGroupCanBeCreated) {
    set("definitions.shopDefinition.groupCreateLevel", 31);
    openMall();
    // The level asked for was raised, so he may join groups but has no button to create one.
    EXPECT_EQ(text("labelNextStart"), "可参与团购，暂时无法创建团购");
    EXPECT_EQ(text("labelGroupD") + " " + text("labelGroupNum"), "本次团购活动时间 正在进行的团购：15个");
    EXPECT_FALSE(canTap("buttonMyGroup") || sees("labelCreate"));
    closeWindow();

    set("definitions.shopDefinition.groupCreateLevel", 20);
    // Goes to ten in the morning, eleven days after the coming midnight, when no event is running.
    // The next one starts at midnight, so 14 hours are left, shown as 13:59 once a second has
    // passed.
    moveClock(server.secondsToMidnight() + (11 * 24 + 10) * hours);
    openMall();
    pass(1);
    EXPECT_EQ(text("labelGroupD") + " " + text("labelNextStart"), "下次团购活动时间 距离下次团购活动开放");
    EXPECT_THAT(text("labelNextStartTime"), StartsWith("剩余:13:59:"));
    shoot("mall between events");
    // Exactly the rest of the countdown. The open mall has to switch by itself from waiting to
    // creating.
    moveClock(14 * hours);
    pass(2);
    settle();
    EXPECT_TRUE(canTap("buttonMyGroup") && sees("labelCreate"));
    EXPECT_FALSE(sees("labelNextStart") || sees("labelNextStartTime"));
}

TEST_F(GroupTest, RechargeCountsForAGroupUntilItExpires) {
    openMall();
    // Counts as 300, just what a group needs, so the sum turns green.
    recharge(30);
    pass(1);
    EXPECT_EQ(node<XLLabelTTF>("labelGroupBuyRecharge")->getColor(), (Color3B{0, 255, 0}));
    EXPECT_THAT(text("labelLeftTime"), StartsWith("团购充值有效期:23:59:"));
    tap("showBottomHelpClicked");
    EXPECT_TRUE(sees("有效期为24小时"));
    // The recharge expires while the mall is open; the sum falls back to 0 and the text with the
    // remaining time becomes empty.
    moveClock(24 * hours);
    pass(2);
    settle();
    EXPECT_EQ(text("labelGroupBuyRecharge") + text("labelLeftTime"), "0/300玄币");
}

}  // namespace
