// From the old man's glow to a partner.
#include "game/model/user/XCUserProfile.h"
#include "game/scene/home/XControllerOldMan.h"
#include "game/ui/common/registry/XShiTuManager.h"
#include "game/ui/sect/XNodeOldManInvitedAllCell.h"
#include "game/ui/sect/XUIOldManInvitedAllCtrl.h"
#include "game/ui/sect/XUIOldManInvitedController.h"
#include "game/ui/sect/XUIOldManInvitedMessageCell.h"
#include "game/ui/sect/XUIOldManInvitedMessageCtrl.h"
#include "game/ui/sect/XUIOldManInvitedNameCtrl.h"
#include "game/ui/sect/XUIShiTuFameNotEnoughCtrl.h"
#include "game/world/XWindows.h"
#include "practice/chat/Chat.h"
#include "practice/sect/Sect.h"
#include "tests/game/CityFixture.h"
#include "xlib/sprite/XLSpritePro.h"

using practice::list;
using practice::object;

namespace {

constexpr const char* oldMan = "XControllerOldMan";

// Two ways of acting are mixed here: tap() goes through the windows as the player would, while
// server.act() speaks to the practice server directly, for him or for a rival. The second kind
// makes things happen that his own windows did not cause.
class SectFindingTest : public CityTest {
protected:
    // The sect is opened on the server first, so the tap leads straight to the invitation window.
    // Without that step the old man would ask for the deposit, as the opening test shows.
    void visitOldMan() {
        server.act(uid, "ShiTuOpenAction");
        tap(oldMan);
    }
    // A glow that was never drawn and one that is hidden both count as dark, so a false result
    // does not tell which of the two it was.
    static bool glows(const Node* host) {
        const Node* glow = host->getChildByTag(100);
        return glow && glow->isVisible();
    }
    // These pointers are good only until the next search, which replaces the cells. Call this
    // again after each search instead of keeping the vector.
    std::vector<XNodeOldManInvitedAllCell*> candidates() const { return findAll<XNodeOldManInvitedAllCell>(); }
    std::vector<std::string> candidateNames() const {
        std::vector<std::string> names;
        for (auto* cell : candidates()) names.push_back(cell->getXuiNode()->tgetXLLabelTTF(0)->getString());
        return names;
    }
    // Gives one entry per row in list order, so comparing the result with ElementsAre checks the
    // number and the order of the rows as well as their texts.
    std::vector<std::string> column(const char* label) const {
        std::vector<std::string> found;
        for (Node* each : rows()) found.push_back(text(Target(label).in(each)));
        return found;
    }
    // A failed ASSERT leaves only this helper, not the test that called it, so later failures in
    // the same test may merely follow from an invitation that was not accepted here.
    void invite(const char* rival, int role) {
        ASSERT_EQ(server.act(uid, "ShiTuInvitedNameAction", object({{"invitedId", rival}, {"invitedType", role}}))["code"], 200);
    }
};

TEST_F(SectFindingTest, OldManGlowsUntilHeIsVisitedAndAgainForAnInvitation) {
    XLSpritePro* sprite = XControllerOldMan::getOldMan()->getNodeSpritePro();
    ASSERT_TRUE(glows(sprite));
    Node* glow = sprite->getChildByTag(100);
    EXPECT_EQ(glow->getPosition(), sprite->getPointCenter());
    screen::reach(sprite);
    pass(0.5f);
    picture("sect old man");

    visitOldMan();
    EXPECT_FALSE(glows(sprite));
    closeWindow();
    server.act("rival-10", "ShiTuInvitedNameAction", object({{"invitedId", uid}}));
    set("user.isInShiTu", 0);  // a second reason to draw the glow
    ASSERT_TRUE(glows(sprite));
    // The invitation and the cleared flag both ask for the glow. One running action shows that the
    // animation was not started twice. The pointer dates from before the visit, so the test also
    // relies on the glow node being hidden and shown again, not replaced.
    EXPECT_EQ(glow->getRunningActionCount(), 1);

    goToCover();
    // The static getter has to give null once the home scene is gone, or callers would reach a
    // sprite that no longer exists.
    EXPECT_FALSE(XControllerOldMan::getOldMan());
}

TEST_F(SectFindingTest, OpeningCostsTheDepositAndTheRulesGlowOnce) {
    set("user.gold", 199);
    // He holds 199, one short of the deposit of 200, so the window and its rules can be read but
    // the opening itself is refused further down.
    tap(oldMan);
    EXPECT_EQ(text("labelAdd1"), "是否缴纳200元宝保证金开启师门？(送100点名望)");
    EXPECT_TRUE(glows(node("buttonShowHelp")));
    picture("sect open");
    tap("showHelpClicked");
    EXPECT_TRUE(sees("5、师父出师奖励:(0～600)元宝+(-20～60)名望"));
    EXPECT_TRUE(sees("将额外再扣除30点名望；"));
    pass(0.5f);
    picture("sect open rules");
    tap(Vec2{5, 5});
    pass(0.5f);
    tap("openShiTuClick");
    EXPECT_EQ(told(), "元宝不足");
    closeWindow();

    tap(oldMan);
    // The rules were read during the first visit, and that is remembered although the window has
    // been closed and built anew.
    EXPECT_FALSE(glows(node("buttonShowHelp")));
    set("definitions.shiTuDefinition.needGold", 210);
    set("user.gold", 250);
    EXPECT_THAT(text("labelAdd1"), HasSubstr("缴纳210元宝")) << "he reads what he will be charged";
    tap("openShiTuClick");
    EXPECT_EQ(risen(), "开启师门成功!");
    // 250 less the changed deposit of 210 leaves 40, so the price charged is the one in the
    // definition and not a fixed 200.
    EXPECT_EQ(profile()->getGold(), 40);
    // The invitation window takes the place of the opening window; a count of two would mean that
    // they were stacked.
    EXPECT_EQ(screen::windows().size(), 1u);
    EXPECT_EQ(text("labelFame"), "100");
    EXPECT_EQ(text("labelChat"), "您已超越28级，希望择一高徒还是拜一名师？");
    // Each of the two windows remembers its own rules: those of the opening were read, yet the
    // help button glows here.
    EXPECT_TRUE(glows(node("buttonShowHelp")));
    pass(3);
    picture("sect invited");
    tap("buttonHelpClicked");
    EXPECT_TRUE(sees("3、出师条件：徒弟≥30级+100亲密度;"));
    pass(0.5f);
    picture("sect invited rules");
}

TEST_F(SectFindingTest, InvitationWindowFollowsFameLevelAndTheSwitch) {
    set("user.level", 27);
    // Level 27 is the last one below the limit of 28. The level is then raised while the window
    // stays open, so the caption has to follow the profile without being reopened.
    visitOldMan();
    EXPECT_EQ(text("labelChat"), "您未达到28级，无法收徒，可以拜一名师哦！");
    set("user.level", 28);
    EXPECT_EQ(text("labelChat"), "您已超越28级，希望择一高徒还是拜一名师？");
    set("user.chuShiPro", -1);
    EXPECT_EQ(text("labelFame"), "-1");
    closeWindow();
    // Fame is checked twice, once as a change under an open window and once as the value a new
    // window starts with, because these can go through different code.
    tap(oldMan);
    EXPECT_EQ(text("labelFame"), "-1");
    EXPECT_EQ(node("labelMy")->getColor(), (Color3B{255, 0, 0}));
    tap("fameClicked");
    EXPECT_TRUE(window<XUIShiTuFameNotEnoughCtrl>());
    closeWindow();

    tap("seletedClicked");
    EXPECT_FALSE(sees("seleted"));
    // The switch has to reach the server and not just change the picture: with it off, a rival's
    // invitation is turned down.
    EXPECT_EQ(server.act("rival-25", "ShiTuInvitedNameAction", object({{"invitedId", uid}, {"invitedType", 1}}))["message"],
              "对方不接收师徒邀请");
    tap("unSeletedClicked");
    EXPECT_TRUE(sees("seleted"));
    EXPECT_FALSE(sees("unSeleted"));
}

TEST_F(SectFindingTest, CandidatesAreChangedLookedAtAndInvited) {
    visitOldMan();
    tap("invitedTeacherClicked");
    EXPECT_EQ(text("labelTitle"), "请拜一师傅");
    EXPECT_THAT(candidateNames(), ElementsAre("常山一杆枪(28级)", "西凉锦马(32级)", "五丈原秋风(37级)"));
    picture("sect search masters");
    tap("换一批");
    EXPECT_THAT(candidateNames(), Contains("千里走单骑(44级)"));

    // Read after the searches, so the difference of 5 below belongs to the paid look alone.
    const auto gold = profile()->getGold();
    tap(Target("查看").in(candidates().at(0)));
    EXPECT_EQ(answer(true), "是否花费5元宝查看？");
    waitFor("XUIKingTopSpyCtrl");
    settle();
    EXPECT_THAT(text("XUIKingTopSpyCtrl"), HasSubstr("千里走单骑"));
    EXPECT_EQ(profile()->getGold(), gold - 5);
    closeWindow();

    tap(Target("拜师").in(candidates().at(0)));
    EXPECT_EQ(risen(), "邀请玩家成功!");
    // An invited player leaves the list at once, so he cannot be invited a second time from the
    // same page.
    EXPECT_THAT(candidateNames(), Not(Contains("千里走单骑(44级)")));
    closeWindow();

    tap("invitedApprenticeClicked");
    pass(3);
    picture("sect search apprentices");
    tap("showHelpClicked");
    EXPECT_TRUE(sees("且等级<28级的玩家;"));
    pass(0.5f);
    picture("sect search rules");
    tap(Vec2{5, 5});
    pass(0.5f);
    tap("收为徒弟");
    EXPECT_EQ(told(), "角色名不能为空!");
    // A single blank passes the check for an empty name and is answered as an unknown player.
    // After each refusal the window stays open and takes the next name.
    for (const auto& [name, refusal] :
         {std::pair{" ", "没有这个玩家"}, {"陈留义士", "师徒必须属于同一国家"}, {"涿郡屠户", "对方已经加入师门"}}) {
        type("userContainer", name);
        tap("收为徒弟");
        EXPECT_EQ(told(), refusal);
    }
    type("userContainer", "白帝城主");
    tap("收为徒弟");
    EXPECT_FALSE(window<XUIOldManInvitedAllCtrl>());

    tap("invitedInfoClicked");
    tap("我的邀请");
    // The first invitation came from a candidate's cell and the second from the name field; both
    // stand in the same list, in the order of sending.
    EXPECT_THAT(column("labelName"), ElementsAre("千里走单骑", "白帝城主"));
}

TEST_F(SectFindingTest, OddCandidatesTakeTheirPlacesInOrder) {
    visitOldMan();
    // Five entries give three cells. Of the 7 and the empty object, one is skipped and the other
    // becomes a cell with an empty name; 丁 then finds no place left. The %s has to come out
    // unchanged, which shows that a name is not used as a format.
    Json::Value targets =
        list({object({{"name", "甲%s"}, {"status", "99"}}), 7, object(), object({{"name", "丙"}}), object({{"name", "丁"}})});
    // The lambda holds targets by reference, so assigning a new list below changes the next answer
    // without setting it again.
    server.setAnswer("ShiTuSearchAllAction", [&](const Json::Value&) { return object({{"targets", targets}}); });
    tap("invitedTeacherClicked");
    EXPECT_THAT(candidateNames(), ElementsAre("甲%s(0级)", "", "丙(0级)"));
    EXPECT_TRUE(sees("无此状态99"));
    EXPECT_FALSE(sees("labelNull"));
    targets = list();
    tap("换一批");
    EXPECT_THAT(candidates(), IsEmpty());
    EXPECT_TRUE(sees("labelNull"));

    refuseNext("ShiTuSearchAllAction");
    tap("换一批");
    EXPECT_EQ(told(), "refused");
    // A refused search leaves no window open, whereas an empty result keeps the page and shows
    // labelNull.
    EXPECT_FALSE(window());
}

TEST_F(SectFindingTest, PaidLookShowsAlthoughASearchHasReplacedItsCell) {
    visitOldMan();
    tap("invitedTeacherClicked");
    hold("ShiTuSearchAllAction");
    tap("换一批");
    tap("换一批");
    EXPECT_EQ(sent("ShiTuSearchAllAction").size(), 2u);
    // The question is opened on a cell of the old list, and both held searches are answered before
    // he says yes. The card must still be that of the player he chose, the second of the first
    // list.
    tap(Target("查看").in(candidates().at(1)));
    release("ShiTuSearchAllAction");
    answer(true);
    waitFor("XUIKingTopSpyCtrl");
    EXPECT_THAT(text("XUIKingTopSpyCtrl"), HasSubstr("西凉锦马"));
    closeWindow();

    hold("ShiTuSearchAllAction");
    hold("SpyTargetAction");
    tap("换一批");
    // Here the look itself is under way when the search replaces the cell. The weak pointer does
    // not keep the cell alive, so reading it off the stage shows that something else still holds
    // it until the answer comes.
    const WeakPtr<Node> cell = candidates().at(0);
    tap(Target("查看").in(cell.get()));
    answer(true);
    release("ShiTuSearchAllAction");
    ASSERT_FALSE(cell->isOnStage());
    release("SpyTargetAction");
    EXPECT_THAT(text("XUIKingTopSpyCtrl"), HasSubstr("千里走单骑"));
}

TEST_F(SectFindingTest, SentInvitationsCountDownShowRefusalsAndAreWithdrawn) {
    visitOldMan();
    invite("rival-16", 0);
    // The first invitation is now a full day old and has run out. The limit is raised only
    // afterwards, so the longer time applies to the two sent next.
    moveClock(24 * 3600);
    set("definitions.shiTuDefinition.invitedLimit", 26);
    invite("rival-25", 0);
    invite("rival-10", 1);
    // The rival refuses on his own account; uid in the parameters names the player whose
    // invitation is meant.
    server.act("rival-10", "ShiTuInvitedMessageAction", object({{"uid", uid}, {"type", 1}, {"isRefuce", true}}));
    tap("invitedInfoClicked");
    tap("我的邀请");
    pass(3);
    // Row 0 ran out unanswered, row 1 is still running and row 2 was refused. Only the start of
    // the time is compared because the last digit depends on how long the steps took.
    EXPECT_THAT(column("labelTime"), ElementsAre("无回应", testing::StartsWith("01:59:5"), "拒绝"));
    EXPECT_FALSE(canTap(Target("buttonAnswer").in(row(1))));
    picture("sect sent");

    tap(Target("删除").in(row(1)));
    EXPECT_THAT(column("labelName"), ElementsAre("常山一杆枪", "白帝城主"));
    // Deleting has to withdraw the invitation on the server too, so the invited player can no
    // longer accept it.
    EXPECT_EQ(server.act("rival-25", "ShiTuCreateAction", object({{"uid", uid}}))["message"], "这条邀请已经失效");
    tap("一键删除");
    EXPECT_TRUE(sees("暂无邀请信息"));
    EXPECT_FALSE(canTap("一键删除"));
}

// Two quick taps open two lists.
TEST_F(SectFindingTest, InvitationsWorkWhenASecondListOfThemHasClosed) {
    visitOldMan();
    tap("invitedInfoClicked");
    open(XUIOldManInvitedMessageCtrl::create());
    closeWindow();
    // XShiTuManager hands out one pointer for this kind of window. The list opened first must go
    // on working after the second one has come and gone.
    tap(Target("查看").in(row(1)));
    EXPECT_TRUE(sees("XUIKingTopSpyCtrl"));
}

TEST_F(SectFindingTest, ReceivedInvitationsAreRefusedAndOneIsAccepted) {
    visitOldMan();
    tap("invitedInfoClicked");
    EXPECT_EQ(text("labelButtom"), "每条邀请保留24小时，请及时回复对方。");
    EXPECT_THAT(column("labelName"), ElementsAre("织席少年", "南阳耕夫"));
    picture("sect received");
    const auto gold = profile()->getGold();
    tap(Target("查看").in(row(1)));
    EXPECT_THAT(text("XUIKingTopSpyCtrl"), HasSubstr("南阳耕夫"));
    EXPECT_EQ(profile()->getGold(), gold) << "he was not asked";
    closeWindow();
    tap(Target("拒绝").in(row(0)));
    EXPECT_THAT(column("labelName"), ElementsAre("南阳耕夫"));

    tap("收我为徒");
    EXPECT_THAT(column("labelName"), ElementsAre("常山一杆枪", "西凉锦马"));
    tap("一键拒绝");
    EXPECT_THAT(rows(), IsEmpty());

    tap("拜我为师");
    refuseNext("ShiTuCreateAction");
    // The refused attempt must leave the row in place, since the next tap accepts the same
    // invitation.
    tap("同意");
    EXPECT_EQ(told(), "refused");
    tap("同意");
    EXPECT_TRUE(profile()->getIsTeacher());
    EXPECT_TRUE(sees("XUIShiTuInfoCtrl"));
    EXPECT_EQ(server.get("user.teacherName", "rival-04"), "练习主公");
    pass(1);
    // The manager outlives the windows and cell it points to. Accepting closes them, so after a
    // second its pointers have to be empty.
    const XShiTuManager* open = XShiTuManager::sharedManager();
    EXPECT_FALSE(open->getOldManInvitedCtrl());
    EXPECT_FALSE(open->getOldManInvitedMessageCtrl());
    EXPECT_FALSE(open->getOldManInvitedMessageCell());
}

TEST_F(SectFindingTest, PlayerWhoseInvitationWasAcceptedMeanwhileIsToldSo) {
    // The last tap of each way is made after the bond has been formed behind his back; a tap
    // before it only opens the window in which the last one is found.
    const std::vector<const char*> ways[] = {
        {"seletedClicked"},
        {"invitedTeacherClicked", "btnInvitedClick"},
        {"invitedInfoClicked", "我的邀请"},
        {"invitedInfoClicked", "一键拒绝"},
        {"invitedInfoClicked", "buttonDeleteClicked"},
        {"invitedInfoClicked", "同意"},
    };
    for (const auto& way : ways) {
        SCOPED_TRACE(way.back());
        visitOldMan();
        if (way.size() > 1) tap(way.front());
        const size_t windows = screen::windows().size();
        server.act(uid, "PracticeSectPair", object({{"partnerUid", "rival-25"}}));
        tap(way.back());
        EXPECT_EQ(told(), "您已经加入师门，操作无效");
        // Just the window he tapped in closes. For the two-tap ways the invitation window stays
        // beneath and is closed before the next round.
        EXPECT_EQ(screen::windows().size(), windows - 1);
        if (window()) closeWindow();
        // Ending the bond puts him back without a partner, so the next way can begin with a visit
        // to the old man.
        edit([](practice::Player& player) { practice::endBond(player); });
    }
}

TEST_F(SectFindingTest, LateListsStayOutOfOtherPagesAndClosedWindows) {
    visitOldMan();
    tap("invitedInfoClicked");
    ASSERT_FALSE(rows().empty());
    hold("ShiTuInvitedMessageAction");
    tap("收我为徒");
    EXPECT_THAT(rows(), IsEmpty()) << "they would be accepted under the wrong caption";
    EXPECT_FALSE(canTap("一键拒绝"));
    tap("我的邀请");
    EXPECT_TRUE(sees("一键删除"));
    // The answer for the apprentices' page comes while his own, empty list is on show. Its rows
    // must not be added there.
    release("ShiTuInvitedMessageAction");
    EXPECT_THAT(rows(), IsEmpty());
    refuseNext("ShiTuInvitedMessageAction");
    tap("拜我为师");
    EXPECT_FALSE(window<XUIOldManInvitedMessageCtrl>());

    for (const auto& [button, action] :
         {std::pair{"invitedInfoClicked", "ShiTuInvitedMessageAction"}, {"invitedTeacherClicked", "ShiTuSearchAllAction"}}) {
        hold(action);
        // The answer is both late and a refusal. A refusal normally closes the list window, but
        // that is already gone, so the invitation window now on top must not be closed in its
        // place.
        refuseNext(action);
        tap(button);
        closeWindow();
        release(action);
        EXPECT_TRUE(window<XUIOldManInvitedController>());
    }
    pass(1);
    EXPECT_FALSE(XShiTuManager::sharedManager()->getOldManInvitedAllCtrl());
    EXPECT_FALSE(XShiTuManager::sharedManager()->getOldManInvitedMessageCtrl());
}

TEST_F(SectFindingTest, InvitationsFromTheChatsCardAndTheNameWindowAreAmongTheSentOnes) {
    server.act(uid, "ShiTuOpenAction");
    // The chat line is written for the rival on the server, which gives the player a sender whose
    // card he can open.
    edit([](practice::Player& player) { postChat(player, practice::Channel::World, practice::playerOf("rival-22"), "收徒"); });
    XWindows::open("XUIChatController", 0);
    tap(Target("五丈原秋风").in("XUIChatController"));
    tap("拜师");
    closeWindow();

    open(XUIOldManInvitedNameCtrl::create(1));
    EXPECT_EQ(text("labelTitle"), "收徒");
    type("userContainer", "定军山人");
    pass(3);
    picture("sect by name");
    tap("确定");
    EXPECT_FALSE(window());

    tap(oldMan);
    tap("invitedInfoClicked");
    tap("我的邀请");
    EXPECT_THAT(column("labelName"), ElementsAre("五丈原秋风", "定军山人"));
}

}  // namespace
