/*
 * Leads the player through the legion window, first without a legion, then as a member or an
 * officer, and last against refusals and late answers. Most tests enlist him on the practice
 * server, open a tab and compare what is shown with the requests sent and the server's stored
 * values. Text fields get special care: a notice is saved when its field is left, so the tests
 * leave it by key, tab, closing and quitting. The end checks small drawing and date helpers by
 * themselves.
 */
#include "game/model/user/XCUserProfile.h"
#include "game/ui/common/legion/FlagRow.h"
#include "game/ui/common/legion/XJTGraph.h"
#include "game/ui/common/legion/XJTManager.h"
#include "game/ui/common/time/DateText.h"
#include "game/ui/legion/XUIJTCtrl.h"
#include "game/ui/legion/list/XNodeJTInfo.h"
#include "game/ui/legion/list/XNodeJTList.h"
#include "game/ui/legion/list/XUIJTCreate.h"
#include "game/ui/legion/mine/XNodeMyJT.h"
#include "game/ui/legion/mine/XUIJTAppointCtrl.h"
#include "game/ui/legion/mine/XUIJTLeaderAssignCtrl.h"
#include "game/ui/legion/mine/XUIJTLvUpCtrl.h"
#include "practice/legion/Legions.h"
#include "tests/game/CityFixture.h"
#include "xlib/sprite/XLSpriteRes.h"

using practice::list;
using practice::object;
using practice::Office;
using practice::Player;

class LegionWindowTest : public CityTest {
protected:
    // Also used on a player who is already a member, to give him another office in the same
    // legion.
    void join(Office office) {
        edit([office](Player& player) { practice::legionNamed("桃园盟").enlist(player, office); });
    }
    void openWindow() { tap("buttonJTClick"); }
    // Enlists first and opens afterwards, as the tab for his own legion is closed to a player
    // without one.
    void openMine(Office office, const char* tab = nullptr) {
        join(office);
        openWindow();
        tap("我的军团");
        if (tab) tap(tab);
    }
    // Types, and leaves the field with the return key.
    void write(const char* field, const std::string& text) {
        type(field, text + "\n");
        settle();
    }
    Node* rowOf(const std::string& name) {
        // Takes the first row that contains the name anywhere in its text, so names must not be
        // part of each other. Without a match the result is null.
        for (Node* each : rows()) {
            if (screen::text(each).find(name) != std::string::npos) return each;
        }
        return nullptr;
    }
    // The badges that are marked, by their letters.
    std::vector<std::string> marked() const {
        std::vector<std::string> letters;
        for (const XJTCellItem* badge : findAll<XJTCellItem>()) {
            if (badge->getSelectedNode()->isVisible()) letters.push_back(text(badge->getButton()));
        }
        return letters;
    }
    // Null when the action was never sent. Asking for one action leaves the record as it is, so it
    // can be read repeatedly.
    Json::Value last(const std::string& action) const { return sent(action).empty() ? Json::Value() : sent(action).back(); }
};

// ---------------------------------------------------------------- without a legion

TEST_F(LegionWindowTest, HeBrowsesTheRankingsAndTheList) {
    openWindow();
    picture("legion rankings");
    EXPECT_FALSE(canTap("我的军团"));
    EXPECT_FALSE(canTap("军团争霸"));
    // Each of the four strips loads the details of its first legion, but one set of details is on
    // show, that of the last.
    EXPECT_EQ(sent("AllianceViewAction").size(), 4u);
    EXPECT_EQ(findAll<XNodeJTInfo>().size(), 1u);
    EXPECT_EQ(text("labelJtName"), "青州军");  // the first of the last strip
    const std::vector<std::string> firsts = marked();
    EXPECT_EQ(firsts.size(), 4u);

    tap(Target("桃").in("container1"));
    // A tap costs one more request and moves the mark in its own strip alone; the other three keep
    // theirs.
    EXPECT_EQ(sent("AllianceViewAction").size(), 5u);
    EXPECT_THAT(marked(), ElementsAre("桃", firsts[1], firsts[2], firsts[3]));
    EXPECT_THAT(texts("XNodeJTInfo"), testing::IsSupersetOf({"桃园盟", "等级：12", "蜀国", "千里走单骑", "4", "4/42"}));

    tap("全部");
    picture("legion grid");
    EXPECT_EQ(rows("scrollContainer").size(), 6u);
    // The grid starts with 江东水师. A refused request leaves those details standing, and the same
    // badge can be tapped again.
    refuseNext("AllianceViewAction");
    tap("虎");
    EXPECT_EQ(text("labelJtName"), "江东水师");
    tap("虎");
    EXPECT_NE(text("labelJtName"), "江东水师");
    // The rankings and the grid draw on the same answer, so going from one to the other loads
    // nothing.
    EXPECT_EQ(sent("AllianceListAction").size(), 1u);
}

TEST_F(LegionWindowTest, AMarkedBadgeLeadsToItsLegion) {
    openWindow();
    const Target badge = Target("江").in("container1");  // marked, while the details are those of the last ranking's first
    // After the refusal the badge is still marked, yet a second tap must ask again instead of
    // taking the mark as proof that its details are shown.
    refuseNext("AllianceViewAction");
    tap(badge);
    EXPECT_EQ(text("labelJtName"), "青州军");
    tap(badge);
    EXPECT_EQ(text("labelJtName"), "江东水师");
}

TEST_F(LegionWindowTest, TheDefinitionsSwitchRankingsAndWarOff) {
    set("definitions.allianceDefinition.isOpenNewRank", false);
    set("definitions.allianceDefinition.isOpenAllianceWar", false);
    openWindow();
    EXPECT_FALSE(sees("排行榜") || sees("军团争霸") || sees("container1"));
    EXPECT_TRUE(sees("每天凌晨4点刷新"));
    // Without the strips there is a single first legion to load, hence one request in place of
    // four.
    EXPECT_EQ(sent("AllianceViewAction").size(), 1u);

    closeWindow();
    // The list is fetched when the window opens, so the answer is changed while it is closed.
    server.setAnswer("AllianceListAction", [](const Json::Value&) { return object(); });
    openWindow();
    EXPECT_TRUE(sees("暂无军团"));
    EXPECT_FALSE(find<XNodeJTInfo>());
}

TEST_F(LegionWindowTest, HeJoinsDonatesAndQuits) {
    openWindow();
    tap(Target("桃").in("container1"));
    // A refused application must leave the button open, since the next tap repeats it.
    refuseNext("AllianceApplyAction", "军团人数已满");
    tap("btnRequest");
    EXPECT_EQ(told(), "军团人数已满");
    tap("btnRequest");
    EXPECT_EQ(risen(), "申请成功");
    EXPECT_FALSE(canTap("我的军团") || canTap("btnRequest"));
    // This legion admits him at once, but the open window keeps his own tab closed until it has
    // been opened again.
    closeWindow();
    openWindow();
    EXPECT_FALSE(canTap("btnCreateJt") || canTap("btnRequest"));
    tap("我的军团");
    picture("legion info");
    EXPECT_EQ(rows("memberContainer").size(), 3u);
    EXPECT_FALSE(canTap("入团申请"));
    // An ordinary member may read the notice, but a tap on it must not bring up the keyboard.
    tap("containerJTNotice");
    EXPECT_FALSE(Keyboard::get().getField());

    tap("军团科技");
    tap(Target("btnSelClick").at(1));
    picture("legion technology");
    EXPECT_EQ(text("labelName"), "税收");
    const int coin = profile()->getCoin();
    tap("捐献银币");
    tap("containerNumber");
    EXPECT_FALSE(Keyboard::get().getField());
    slideTo(50000);
    picture("legion donation");
    // Read back from the window instead of assuming 50000, because the slider may stop beside the
    // wanted value. The later sums all build on this number.
    const int given = std::stoi(text("containerNumber"));
    tap("捐献");
    EXPECT_FALSE(window<XUIJTLvUpCtrl>());
    EXPECT_EQ(profile()->getCoin(), coin - given);
    // The donation loads the list anew and puts the choice back on its first entry, so the donated
    // technology has to be picked again.
    EXPECT_EQ(text("labelName"), "军团等级");
    tap(Target("btnSelClick").at(1));
    EXPECT_EQ(text("labelProcess"), std::to_string(3000 + given) + "/200000");
    tap("捐献银币");
    EXPECT_EQ(text("labelContribute"), std::to_string(given) + "/100000");
    tap("最大");
    // The daily limit of 100000 counts what he has already given, so only the rest can be chosen.
    EXPECT_EQ(text("containerNumber"), std::to_string(100000 - given));
    closeWindow();

    tap("军团信息");
    tap("退出军团");
    EXPECT_EQ(answer(false), "退出军团会清除所有贡献度，您确定退出吗？");
    EXPECT_THAT(sent("AllianceQuitAction"), IsEmpty());
    tap("退出军团");
    answer(true);
    EXPECT_FALSE(XJTManager::isPlayerInJT());
    EXPECT_EQ(screen::windows().size(), 1u);
    EXPECT_TRUE(canTap("btnCreateJt"));
    EXPECT_FALSE(canTap("我的军团"));
}

TEST_F(LegionWindowTest, OtherLegionsLetHimWait) {
    openWindow();
    tap("btnRequest");
    EXPECT_FALSE(XJTManager::isPlayerInJT());
    // This legion does not admit him at once as 桃园盟 does; its answer comes after two minutes, and
    // the game learns of it by catching up.
    moveClock(121);
    catchUp();
    EXPECT_EQ(profile()->getAllianceName(), "青州军");
}

// ---------------------------------------------------------------- as a leader

TEST_F(LegionWindowTest, HeFoundsALegionRunsItAndHandsItOver) {
    openWindow();
    tap("btnCreateJt");
    type("containerJTName", "桃园盟");
    type("containerJTDescript", "同心协力，共图大业");
    tap("btnCreateJTClick");
    EXPECT_EQ(told(), "这个军团名称已经有人用了");
    // Only the name is typed anew. The declaration must have survived the refusal, as the page of
    // the new legion shows it below.
    type("containerJTName", "卧龙岗");
    picture("legion founding");
    const int gold = profile()->getGold();
    ASSERT_TRUE(sees("200"));
    tap("btnCreateJTClick");
    EXPECT_EQ(profile()->getGold(), gold - 200);
    EXPECT_EQ(risen(), "创建成功");
    EXPECT_EQ(screen::windows().size(), 1u);
    tap("我的军团");
    EXPECT_EQ(text("containerJTDescipt"), "军团宣言：同心协力，共图大业");

    tap("入团申请");
    picture("legion applicants");
    for (const char* name : {"织席少年", "陈留义士", "吴郡渔翁"}) tap(Target("同意").in(rowOf(name)));
    tap(Target("拒绝").in(rowOf("南阳耕夫")));
    // The legion's id goes out empty, and the applicant is named by his own id.
    EXPECT_EQ(last("AllianceDisagreeAddAction"), object({{"allianceUid", ""}, {"applyUid", "rival-04"}}));
    EXPECT_EQ(rows().size(), 4u);

    tap("军团成员");
    tap("吴郡渔翁");
    picture("legion members");
    tap("任命");
    tap("督军");
    picture("legion appointment");
    tap("btnAppointClick");
    EXPECT_THAT(text(rowOf("吴郡渔翁")), HasSubstr("督军"));
    // After an appointment the details return to the player himself. The tap on 开除 that follows is
    // thus aimed at him and refused.
    EXPECT_EQ(text(Target("labelName").in("clipZone")), "练习主公");
    tap("开除");
    EXPECT_EQ(told(), "不能对自己这样做");
    tap("陈留义士");
    tap("开除");
    EXPECT_EQ(rows().size(), 3u);
    EXPECT_EQ(text(Target("labelName").in("clipZone")), "练习主公");

    tap("军团科技");
    // A technology may not rise above the legion's own level, so this attempt fails until entry 0
    // has been raised.
    tap(Target("btnSelClick").at(3));
    tap("元宝升级");
    EXPECT_EQ(answer(true), "是否使用100元宝强制升级战功科技？");
    EXPECT_EQ(told(), "科技等级不能超过军团等级");
    tap(Target("btnSelClick").at(0));
    tap("元宝升级");
    answer(true);
    EXPECT_EQ(text("labelLV"), "2");
    // 200 for the founding and 100 for the one upgrade that succeeded; the refused one was free.
    EXPECT_EQ(profile()->getGold(), gold - 300);

    tap("军团事件");
    picture("legion events");
    EXPECT_THAT(text(row(1)), testing::MatchesRegex("陈留义士被练习主公开除出军团\\(20..年.*日 .*\\)"));

    tap("军团信息");
    tap("退出军团");
    // A leader with members cannot just quit: his confirmation opens the list for handing over.
    answer(true);
    picture("legion handing over");
    ASSERT_EQ(rows().size(), 3u);
    // The list on the screen still shows the man who has left, so handing over to him must fail
    // and leave the list usable.
    server.edit([](Player&) { practice::leaveLegion(practice::playerOf("rival-03")); });
    tap(Target("转让").in(rowOf("吴郡渔翁")));
    EXPECT_NE(told(), "") << "he has left meanwhile";
    tap(Target("转让").in(rowOf("织席少年")));
    EXPECT_EQ(screen::windows().size(), 1u);
    // Handing over does not take him out of the legion. He stays without the right to edit and has
    // to quit in a second step.
    EXPECT_THAT(sent("AllianceQuitAction"), IsEmpty());
    tap("我的军团");
    EXPECT_EQ(text("labelJTLeaderName"), "织席少年");
    tap("containerJTNotice");
    EXPECT_FALSE(Keyboard::get().getField());
    tap("退出军团");
    answer(true);
    EXPECT_FALSE(XJTManager::isPlayerInJT());
}

TEST_F(LegionWindowTest, EachOptionSendsItsOffice) {
    openMine(Office::Leader, "军团成员");
    // The first case taps no option and checks the office that is chosen beforehand, 2. The last
    // one has a confirming button of its own.
    const struct {
        const char *option, *button;
        int office;
    } cases[] = {{nullptr, "btnAppointClick", 2}, {"参军", "btnAppointClick", 3}, {"督军", "btnAppointClick1", 5}};
    tap("涿郡屠户");
    tap("任命");
    for (const auto& each : cases) {
        if (each.option) tap(each.option);
        // The refusals keep the window open and the member's office unchanged, so that each case
        // starts from the same state.
        refuseNext("AllianceGivePositionAction");
        tap(each.button);
        EXPECT_EQ(last("AllianceGivePositionAction"),
                  object({{"allianceUid", "legion-1"}, {"roleId", "rival-07"}, {"positionId", each.office}}));
        EXPECT_TRUE(window<XUIJTAppointCtrl>());
    }
}

TEST_F(LegionWindowTest, TheOfficeDecidesWhoEditsAndWhoSeesApplications) {
    const struct {
        Office office;
        bool edits, seesApplications;
    } cases[] = {{Office::ViceLeader, true, true}, {Office::Adviser, false, true}, {Office::Overseer, false, true}};
    for (const auto& each : cases) {
        // The window is closed at the end of each round, because the rights are read for the
        // office he holds when it opens.
        openMine(each.office);
        EXPECT_EQ(XJTManager::sharedManager()->getIsSecondLeader(), each.edits);
        EXPECT_EQ(canTap("入团申请"), each.seesApplications);
        closeWindow();
    }

    openMine(Office::Member);
    EXPECT_FALSE(canTap("入团申请"));
    // His promotion reaches a window that is already open. Going to another tab and back is enough
    // to open the applications for him.
    edit([](Player& player) { practice::legionNamed("桃园盟").enlist(player, Office::Adviser); });
    tap("军团成员");
    tap("军团信息");
    EXPECT_TRUE(canTap("入团申请"));
}

TEST_F(LegionWindowTest, HeEditsTheNoticeAndTheDeclaration) {
    openMine(Office::Leader);
    // The heading is removed wherever it occurs, not just at the start: of the text typed here
    // 今晚攻城 is sent. The page then puts the heading in front once.
    write("containerJTNotice", "军团公告：今晚军团公告：攻城");
    EXPECT_EQ(last("AllianceNoticeUpdateAction"), object({{"allianceUid", ""}, {"notice", "今晚攻城"}}));
    EXPECT_EQ(text("containerJTNotice"), "军团公告：今晚攻城");
    // The page is drawn again after the save, and the old badge must not remain beneath the new
    // one.
    EXPECT_EQ(findAll<XJTGraph>().size(), 1u);

    // Refused within the game, as the empty record shows.
    write("containerJTDescipt", "a***");
    EXPECT_EQ(told(), "输入内容不符合规范");
    EXPECT_THAT(sent("AllianceDeclarationUpdateAction"), IsEmpty());

    // The answer to the first field finds him typing in the second.
    type("containerJTDescipt", "广纳贤才");
    // Going to the notice saves the declaration, and the page's reload is held until he has typed.
    // The reload must then neither take the field away nor replace its text.
    hold("AllianceInfoAction");
    type("containerJTNotice", "明日");
    release("AllianceInfoAction");
    settle();
    EXPECT_EQ(text("containerJTDescipt"), "军团宣言：广纳贤才");
    // Without the heading, because this field is still being edited.
    EXPECT_EQ(text("containerJTNotice"), "明日");

    // Another tab saves what he has typed, and its answer does not bring the page back.
    tap("军团事件");
    EXPECT_EQ(server.get("shared.legion-1.notice"), "明日");
    EXPECT_FALSE(sees("退出军团"));

    tap("军团信息");
    type("containerJTNotice", "后日");
    // Closing the window is another way of leaving the field, and it saves as well.
    closeWindow();
    EXPECT_EQ(server.get("shared.legion-1.notice"), "后日");
}

TEST_F(LegionWindowTest, AFieldIsSavedBeforeHeLeavesItBehind) {
    openMine(Office::ViceLeader);
    for (const char* way : {"军团列表", "军团争霸"}) {
        // The name of the tab doubles as the text, so each round checks for a value of its own.
        type("containerJTNotice", way);
        tap(way);
        EXPECT_FALSE(Keyboard::get().getField()) << way;
        EXPECT_EQ(server.get("shared.legion-1.notice"), way);
        tap("我的军团");
    }

    type("containerJTNotice", "后会有期");
    tap("退出军团");
    answer(true);
    // The notice has to be saved before he quits, as he would be refused afterwards; no message
    // shows that the order was right.
    EXPECT_EQ(told(), "");
    EXPECT_EQ(server.get("shared.legion-1.notice"), "后会有期");
}

TEST_F(LegionWindowTest, ALeaderQuitsAtOnceOnlyWhenHeIsKnownToBeAlone) {
    edit([](Player& player) { practice::foundLegion(player, "卧龙岗"); });
    // An empty list of officers does not prove that he is alone, so nothing is sent. One listed
    // officer does, and he quits at once. The expected number of requests equals the number
    // listed.
    for (const size_t listed : {0, 1}) {
        server.setAnswer("AllianceInfoAction", [listed](const Json::Value&) {
            return object({{"军团信息", object({{"官员列表", listed ? list({object()}) : list()}})}});
        });
        openWindow();
        tap("我的军团");
        tap("退出军团");
        answer(true);
        EXPECT_EQ(sent("AllianceQuitAction").size(), listed);
        EXPECT_FALSE(window<XUIJTLeaderAssignCtrl>());
        closeWindow();
    }
}

TEST_F(LegionWindowTest, WhatWasRefusedIsAskedForByTheSameTab) {
    refuseNext("AllianceListAction");
    join(Office::Member);
    openWindow();
    EXPECT_FALSE(sees("container1"));
    // The tab is already the current one, but with its first answer refused it must ask again.
    tap("军团列表");
    EXPECT_TRUE(sees("container1"));

    tap("我的军团");
    tap("军团科技");
    tap(Target("btnSelClick").at(3));
    const int level = std::stoi(text("labelLV"));
    tap("元宝升级");
    // Refuses the reload that follows the paid upgrade, not the upgrade itself.
    refuseNext("AllianceTechListAction");
    EXPECT_THAT(answer(true), HasSubstr("战功"));
    EXPECT_EQ(last("AllianceTechLevelUpByGoldAction")["techType"], 3);
    EXPECT_FALSE(sees("labelLV")) << "the level is no longer the one that he has paid for";
    tap("军团科技");
    tap(Target("btnSelClick").at(3));
    EXPECT_EQ(text("labelLV"), std::to_string(level + 1));
}

TEST_F(LegionWindowTest, TheCoverSavesNothingOfAFieldThatWasOpen) {
    openMine(Office::Leader);
    type("containerJTNotice", "未完");
    // The field is still open when the game leaves for the cover, which must neither save the
    // unfinished text nor raise a question.
    goToCover();
    EXPECT_EQ(question(), "");
    EXPECT_THAT(sent("AllianceNoticeUpdateAction"), IsEmpty());
}

TEST_F(LegionWindowTest, TheFieldsStartingWordsAreNeverSaved) {
    // The answer makes him the leader but has neither notice nor declaration, so the fields hold
    // only their starting words.
    server.setAnswer("AllianceInfoAction", [](const Json::Value&) {
        return object({{"军团信息", object({{"官员列表", list({object({{"军团官员", "练习主公"}, {"职位", "军团长"}})})}})}});
    });
    openMine(Office::Leader);
    sent();
    for (const char* field : {"containerJTDescipt", "containerJTNotice"}) {
        tap(field);
        ASSERT_TRUE(Keyboard::get().getField());
        // Leaves the field without typing anything. Starting words taken for his text would show
        // up as a request below.
        Keyboard::get().type("\n");
        settle();
    }
    EXPECT_THAT(sent(), IsEmpty());
}

// ---------------------------------------------------------------- trouble

TEST_F(LegionWindowTest, AboveTheCapNothingIsDonated) {
    set("user.allianceGreadDonateCoin", 100500);
    // He has already given 100500, which is 500 above the limit. The rest must then be 0, not a
    // negative amount.
    openMine(Office::Member, "军团科技");
    tap("捐献银币");
    tap("最大");
    EXPECT_EQ(text("containerNumber"), "0");
    tap("捐献");
    // The empty donation does go out, and the window stays open after the server's refusal.
    EXPECT_EQ(last("AllianceTechLevelUpAction")["coin"], 0);
    EXPECT_EQ(told(), "今日的捐献已达上限");
    EXPECT_TRUE(window<XUIJTLvUpCtrl>());
}

TEST_F(LegionWindowTest, ExpelledWithAPageOpenHeIsRefusedEverywhere) {
    openMine(Office::ViceLeader, "军团成员");
    edit([](Player& player) { practice::leaveLegion(player); });
    // The order begins with the page that is still open and goes on through the tabs; each of them
    // must pass on the refusal.
    for (const char* each : {"开除", "军团科技", "入团申请", "军团事件", "军团信息"}) {
        tap(each);
        EXPECT_EQ(told(), "您还没有加入军团") << each;
    }
    // A refused tab leaves no page behind, neither its own nor the one before.
    EXPECT_THAT(findAll<XNodeMyJTPage>(), IsEmpty());
    closeWindow();
    openWindow();
    EXPECT_FALSE(canTap("我的军团"));
}

TEST_F(LegionWindowTest, AnswersAfterTheWindowHasGoneOpenNothing) {
    const struct {
        const char *tab, *button, *action;
    } cases[] = {{"军团成员", "开除", "AllianceDeleteMemberAction"},
                 {"军团科技", "元宝升级", "AllianceTechLevelUpByGoldAction"},
                 {nullptr, "退出军团", "AllianceQuitAction"}};
    for (const auto& each : cases) {
        openMine(Office::ViceLeader, each.tab);
        if (sees("涿郡屠户")) tap("涿郡屠户");
        // Held just before the tap, so the answer cannot come until the window has closed.
        hold(each.action);
        tap(each.button);
        if (!question().empty()) answer(true);
        // A weak pointer does not keep the window alive, so it shows at the end whether anything
        // else still does.
        const WeakPtr<XUIJTCtrl> closed = window<XUIJTCtrl>();
        closed->hideByDefaultAnim();
        pass(1);
        sent();
        release(each.action);
        settle();
        // A late answer would normally load a list again; without a window there is nobody to show
        // it to.
        EXPECT_THAT(sent(), Not(Contains(HasSubstr("List")))) << each.action;
        EXPECT_EQ(told(), "");
        EXPECT_THAT(screen::windows(), IsEmpty()) << each.action;
        EXPECT_FALSE(closed) << each.action;
    }
    EXPECT_FALSE(XJTManager::isPlayerInJT());
}

TEST_F(LegionWindowTest, TheListsTabAnswersAfterTheWarWasOpenedFromOutside) {
    join(Office::Member);
    // Called directly, without a sender, as from another part of the game. The list has not been
    // drawn then, so its tab must not count as already open.
    open(XUIJTCtrl::create())->btnWarClick(nullptr);
    settle();
    EXPECT_FALSE(sees("XNodeJTList"));
    tap("军团列表");
    EXPECT_TRUE(sees("XNodeJTList"));
}

// ---------------------------------------------------------------- small parts

TEST_F(LegionWindowTest, TheBadgeFollowsTheLevel) {
    // Levels 1 to 10 share one picture and 11 to 20 another. Level 0 and those from 21 on get the
    // third, so the cases stand on both sides of each border.
    for (const auto& [level, number] : {std::pair{0, 672}, {1, 674}, {10, 674}, {11, 673}, {20, 673}, {21, 672}}) {
        XJTGraph* badge = XJTGraph::create("虎豹骑", level);
        EXPECT_EQ(as<Sprite>(badge->getChildren()[0])->getTextureRect(), commonPicture(number)->getTextureRect()) << level;
        EXPECT_EQ(screen::text(badge), "虎");
    }
}

TEST_F(LegionWindowTest, AFlagRowShowsUpToThree) {
    const FlagRow flags{Node::create(), Node::create(), Node::create()};
    hideFlags(flags);
    // The cases build on each other: a count of 0 leaves the flags as they were, so after 2 there
    // are still 2 showing. Above three or below zero all of them are hidden.
    for (const auto& [count, shown] : {std::pair{0, 0}, {3, 3}, {2, 2}, {0, 2}, {4, 0}, {1, 1}, {-1, 0}}) {
        showFlags(flags, count);
        for (int i = 0; i < 3; ++i) EXPECT_EQ(flags[i]->isVisible(), i < shown) << count;
    }
}

TEST(DateTextTest, OnlyTheMinuteHasALeadingZero) {
    std::tm time{};
    // std::tm counts years from 1900 and months from 0, so 123 and 10 mean November 2023. The -1
    // lets mktime find out about summer time by itself.
    time.tm_year = 123, time.tm_mon = 10, time.tm_mday = 15, time.tm_hour = 6, time.tm_min = 9, time.tm_isdst = -1;
    const long long seconds = std::mktime(&time);
    // The hour stays a single 6 while the minute is filled up to 09; one minute later it has two
    // digits of its own.
    EXPECT_EQ(dateWithYear(seconds), "2023年11月15日 6:09");
    EXPECT_EQ(dateWithYear(seconds + 60), "2023年11月15日 6:10");
}
