/*
 * Plays the talent windows of a hero against a practice server: first two plain functions, the
 * grade forecast and the one-key choice, then the holes with their catalogue, strengthening and
 * refining. The fixture's helpers reach a window the way a player does, through the hero picker
 * and taps. Results are read twice where it matters, as text on the screen and as state or sent
 * requests on the server, so a window that merely looks right still fails. Refused, held and
 * made-up answers are set up before the tap that triggers them, because they apply to requests
 * that follow.
 */
#include "game/ui/hero/picker/XUIHeroSelectCtrl.h"
#include "game/ui/talent/TalentParts.h"
#include "game/ui/talent/XUITalentMainCtrl.h"
#include "game/ui/talent/catalogue/CatalogueCells.h"
#include "game/ui/talent/detail/XNodeTalentChangeUpShowCtrl.h"
#include "game/ui/talent/refine/RefiningCells.h"
#include "game/ui/talent/refine/XUITalentClearCtrl.h"
#include "game/ui/talent/strengthen/XNodeTalentLeftStrengCtrl.h"
#include "game/ui/talent/strengthen/XNodeTalentRightStrengCtrl.h"
#include "game/world/XWindows.h"
#include "practice/kit/Kit.h"
#include "tests/game/CityFixture.h"

namespace {

using practice::list;
using practice::object;
using testing::StartsWith;
using Main = XUITalentMainCtrl;

constexpr const char *changing = "TalentAction", *showing = "TalentRightShowAction", *refining = "TalentClearAction";
constexpr const char *detail = "XNodeTalentChangeUpShowCtrl", *batch = "XUITalentClearMoreCtrl";

// The second step, 5, leads from grade 2 to 3. One material is used already, so 4 more suffice
// while 3 do not. The third step of 8 makes 5 + 8 - 1 = 12, which is materialsToMax, and a 13th
// changes nothing.
TEST(TalentForecastTest, GradeFollowsTheSteps) {
    const TalentGrowth usual{.grade = 2, .maxGrade = 4, .usedMaterials = 1, .materialsToMax = 12, .materialsPerGrade = "3@5@8"};
    for (auto [materials, grade] : {std::pair{0, 2}, {3, 2}, {4, 3}, {11, 3}, {12, 4}, {13, 4}})
        EXPECT_EQ(forecastGrade(usual, materials), grade) << materials;

    // Grade 4 is the highest already, and 0 and -7 have no step in the list, so there is nothing
    // to forecast from.
    for (int grade : {4, 0, -7}) {
        TalentGrowth odd = usual;
        odd.grade = grade;
        EXPECT_FALSE(forecastGrade(odd, 5)) << grade;
    }
    // With no steps to add up, exactly 12 materials give no forecast, while 13 exceed
    // materialsToMax and so prove the highest grade.
    TalentGrowth withoutSteps = usual;
    withoutSteps.materialsPerGrade.clear();
    EXPECT_FALSE(forecastGrade(withoutSteps, 12));
    EXPECT_EQ(forecastGrade(withoutSteps, 13), 4);
}

TEST(TalentForecastTest, OneKeyTakesTwelveLowOnesBehindTheLastTick) {
    // "l" is a low material, "-" a better one and "x" a ticked one.
    const struct {
        std::string list;
        std::vector<int> rows;
        // Row where the search stopped. In the first case it runs to the last row, 6, although the
        // last one taken is 5. In the long case it stops at row 12, where the twelfth is found,
        // and leaves three low ones behind. It is -1 when nothing is taken.
        int end;
    } cases[] = {
        {"--lx-l-", {5}, 6}, {"--lx-x", {}, -1}, {"", {}, -1}, {"l-llllllllllllll", {0, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12}, 12}};
    for (const auto& each : cases) {
        std::vector<TalentMaterial> materials;
        for (char sign : each.list) materials.push_back({"", sign == 'l', sign == 'x'});
        EXPECT_EQ(chooseByOneKey(materials).rows, each.rows) << each.list;
        EXPECT_EQ(chooseByOneKey(materials).end, each.end) << each.list;
    }
}

// 关羽 has talents in the holes 0, 1, 3, 6 and 9. That in the first has four lesser attributes.
class TalentTest : public CityTest {
protected:
    // The picker must show the hero first, since the talent button opens the talents of the hero
    // that is selected there.
    void openTalents(const std::string& hero = "hero-1") {
        open(XUIHeroSelectCtrl::create())->showHero(hero);
        tap("buttonTalentClicked");
    }
    void tapHole(int hole) { tap(Target("buttonClicked").in("XNodeTalentLeftMainCtrl").at(hole)); }
    // The picture of a fitted talent carries the tag 100 + hole, so hole 3 is looked up as 103.
    bool showsTalentIn(int hole) const { return sees(tagged(100 + hole).in("XNodeTalentLeftMainCtrl")); }
    // Reads the server's state and not the client's copy, so it proves that a change has arrived
    // there. A free hole gives an empty string.
    std::string inHole(int hole, const std::string& hero = "hero-1") const {
        return server.get("items." + hero + ".pTalentIds")[hole].asString();
    }
    // The first talent of a group of the kind that the catalogue shows.
    void openFirstOf(const std::string& group) {
        tap(Target(group).in("rightContainer"));
        tap("XNodeTalentRightEndCell");
    }
    void openStrengthening(int hole) {
        openTalents();
        tapHole(hole);
        tap("buttonGradeUpClicked");
    }
    void openRefining() {
        openTalents();
        tapHole(0);
        tap("buttonClearClicked");
    }
    void tapMaterial(int index) { tap(row(index, "XNodeTalentRightStrengCtrl")); }
    // Asks the cells themselves, while getTicked() of the picker gives the ids that it remembers.
    // The tests use both, as the two can drift apart when a list is replaced.
    size_t ticks() const { return std::ranges::count_if(findAll<XNodeTalentRightEndCell>(), &XNodeTalentRightEndCell::isTicked); }
    float progress() const { return find<XNodeTalentLeftStrengCtrl>()->getTimerBar2()->getPercentage(); }
    // The values that the talent has now. A fresh result stands in itemsContainer2 until it is
    // inherited.
    std::string presentValues() const { return text(window<XUITalentClearCtrl>()->getItemsContainer1()); }
};

TEST_F(TalentTest, HolesAreFilledAndEmptiedOneByOne) {
    openTalents();
    EXPECT_FALSE(window<XUIHeroSelectCtrl>());
    EXPECT_THAT(text("XNodeTalentRightPropertyCtrl"), HasSubstr("物攻 +253"))
        << "224 of one main attribute and 29 of a lesser one";
    picture("talents summary");
    tap("buttonHelpClicked");
    pass(0.3f);
    picture("talents rules");
    tap(Vec2(700, 20));
    pass(0.3f);

    tapHole(2);
    picture("talents groups");
    openFirstOf("突袭");
    EXPECT_THAT(text(detail), HasSubstr("突袭+10"));
    // One button serves three purposes and its caption tells which: 镶嵌 fills a free hole, 替换
    // exchanges the talent of a filled one, and 卸载 on the detail of a fitted talent takes it out.
    EXPECT_EQ(text("buttonReplace"), "镶嵌");
    picture("talents detail");
    tap("buttonReplace");
    EXPECT_EQ(inHole(2), "talent-6");
    EXPECT_TRUE(showsTalentIn(2));
    EXPECT_EQ(findAll<XNodeTalentRightEndCell>().size(), 3u) << "it has left the list";

    tap("buttonBack");
    openFirstOf("骁勇");
    EXPECT_EQ(text("buttonReplace"), "替换");
    tap("buttonReplace");
    picture("talents change");
    // Replacing needs a second tap here, on one of the choices. A refusal has to leave these
    // choices open, because the same tap is repeated right after it and must then succeed.
    refuseNext(changing);
    tap(Target("buttonClicked").at(1));
    EXPECT_EQ(told(), "refused");
    tap(Target("buttonClicked").at(1));
    EXPECT_EQ(inHole(1), "spare-talent-1");
    // The replaced talent stays in the player's possession and merely loses its hero.
    EXPECT_EQ(findOwnedTalent("talent-2")->getPHeroId(), "");

    tapHole(10);
    EXPECT_EQ(text("labelType"), "风信子");
    tap("XNodeTalentRightEndCell");
    // The talent for hole 10 can be fitted, but it offers no strengthening.
    EXPECT_FALSE(canTap("buttonGradeUpClicked"));
    picture("talents great detail");
    tap("buttonReplace");
    EXPECT_EQ(inHole(10), "talent-9");
    tap("buttonBack");
    picture("talents great groups");

    tapHole(3);
    EXPECT_EQ(text("buttonReplace"), "卸载");
    picture("talents fitted detail");
    tap("buttonReplace");
    EXPECT_EQ(inHole(3), "");
    EXPECT_FALSE(showsTalentIn(3));

    // A hole is remembered only when the catalogue shows its kind already.
    tapHole(5);
    openFirstOf("明镜");
    tap("buttonReplace");
    EXPECT_EQ(inHole(5), "talent-7");
    tapHole(8);
    openFirstOf("锐气");
    tap("buttonReplace");
    // Hole 8 was tapped while the catalogue still showed the kind of hole 5, so it was not
    // remembered. The talent goes to hole 7 instead, as hole 6 was filled from the start.
    EXPECT_EQ(inHole(7), "talent-8");

    tap("buttonBack");
    tap("buttonBack");
    EXPECT_THAT(text("labelDescript"), HasSubstr("花信护身"));
}

TEST_F(TalentTest, TheButtonSaysWhatHappensInTheHoleThatWasTappedBefore) {
    openTalents();
    tapHole(2);  // which is free, and opens the catalogue of its kind
    for (const auto& [hole, caption] : {std::pair(0, "替换"), {2, "镶嵌"}}) {
        tapHole(hole);
        // Hole 0 is filled, so the tap opens the detail of its talent. That window has to go
        // before the catalogue can be tapped, and closing it must not forget the hole.
        if (hole == 0) closeWindow();
        const std::string former = inHole(hole);
        openFirstOf("突袭");
        EXPECT_EQ(text("buttonReplace"), caption);
        tap("buttonReplace");
        // Hole 2 is still free while hole 0 has its turn, so a talent that went to the first free
        // hole would be noticed here.
        EXPECT_NE(inHole(hole), former);
        tap("buttonBack");
    }
}

TEST_F(TalentTest, OneKeyFitsAndRemovesAllAndThePickerFollows) {
    openTalents("hero-6");
    EXPECT_EQ(text("labelDescript"), "暂无特殊效果");
    const int attack = server.get("items.hero-6.normalatk").asInt();
    tap("一键安装");
    const int gain = server.get("items.hero-6.normalatk").asInt() - attack;
    // The blank at the end closes the number. Without it a gain of 25 would also be found in a
    // text that says 253.
    EXPECT_THAT(text("XNodeTalentRightPropertyCtrl"), HasSubstr("物攻 +" + std::to_string(gain) + " "));
    for (int hole = 0; hole <= 10; ++hole) EXPECT_TRUE(showsTalentIn(hole)) << hole;
    EXPECT_FALSE(sees("暂无属性"));
    picture("talents full");
    tap("一键卸载");
    EXPECT_FALSE(showsTalentIn(0));
    EXPECT_TRUE(sees("暂无属性"));
    // Removing must take back exactly what fitting gave, with no remainder on the hero.
    EXPECT_EQ(server.get("items.hero-6.normalatk").asInt(), attack);
    // The talents are fitted again so that the picker below has some to show once this window is
    // closed.
    tap("一键安装");

    closeWindow();
    auto* picker = window<XUIHeroSelectCtrl>();
    ASSERT_TRUE(picker);
    EXPECT_EQ(picker->getSelectedPHero()->getPHero()->getUid(), "hero-6");
    EXPECT_FALSE(picker->getXuiNode()->getChildByTag(110)->getChildren().empty());
    picture("talents in the picker");
}

TEST_F(TalentTest, ForecastOfStrengtheningComesTrue) {
    openStrengthening(1);
    EXPECT_FLOAT_EQ(progress(), 1);
    tap("buttonGradeUpClicked");
    EXPECT_EQ(told(), "请选择强化材料");
    // One material fills half of the bar but reaches no grade, so labelUp stays hidden. A second
    // tap on the same row takes the tick back.
    tapMaterial(0);
    EXPECT_FLOAT_EQ(progress(), 50);
    EXPECT_FALSE(sees("labelUp"));
    tapMaterial(0);
    EXPECT_EQ(ticks(), 0u);

    // Over a list without low materials the one-key button goes off. It comes back with the next one.
    edit([](practice::Player& player) { player.removeItem(player.item("PTalent", "talent-10")); });
    tap("两仪");
    tapMaterial(0);
    EXPECT_FALSE(canTap("buttonOneKey"));
    // While the answer is held, the ticks and the price of the former list must be gone already.
    // Otherwise materials that are no longer listed could still be spent.
    hold(showing);
    tapHastily("全部");
    EXPECT_EQ(text("needCoin"), "0");
    EXPECT_EQ(ticks(), 0u);
    release(showing);
    EXPECT_TRUE(canTap("buttonOneKey"));
    EXPECT_EQ(find<XNodeTalentRightStrengCtrl>()->getIcon()->getChildren().size(), 1u);

    // Ticked out of order on purpose. The one-key choice starts behind row 1, the last tick by
    // position, and adds twelve: 2 + 12 = 14, which cost 14 * 500 = 7000.
    tapMaterial(1);
    tapMaterial(0);
    tap("buttonOneKey");
    EXPECT_EQ(text("labelHas"), "当前已选中14个");
    EXPECT_EQ(ticks(), 14u);
    EXPECT_EQ(text("labelGradeNext"), "4");
    EXPECT_EQ(text("needCoin"), "7000");
    picture("talents strengthening");

    // The ids are noted before the upgrade, since it clears the ticks. With 6999 coins, one too
    // few, the materials must survive. With 7000 they are spent and no coin is left.
    const std::vector<std::string> ticked = find<XNodeTalentRightStrengCtrl>()->getTicked();
    set("user.coin", 6999);
    tap("buttonGradeUpClicked");
    EXPECT_EQ(told(), "银币不足");
    EXPECT_TRUE(findOwnedTalent(ticked[0]));
    set("user.coin", 7000);
    tap("buttonGradeUpClicked");
    // The ids are joined with "@", and the last one is followed by it too.
    EXPECT_THAT(sent(changing).back()["materialPTalentIds"].asString(), testing::EndsWith(ticked.back() + "@"));
    EXPECT_EQ(profile()->getCoin(), 0);
    EXPECT_FALSE(findOwnedTalent(ticked[0]));
    EXPECT_EQ(text("labelGradeNow"), "4");
    EXPECT_FLOAT_EQ(progress(), 50);
    EXPECT_EQ(ticks(), 0u);
}

TEST_F(TalentTest, StrengtheningUsesNoMoreThanTheHighestGradeNeeds) {
    set("items.talent-2.grade", 8);
    set("items.talent-2.levelUpHas", 17);
    openStrengthening(1);
    // 25 are ticked, but 23 are enough for grade 10. The first 23 in the order of ticking are
    // spent, at 23 * 500 = 11500 coins, and the last two, at 23 and 24, stay with the player.
    for (int row = 0; row < 25; ++row) tapMaterial(row);
    const std::vector<std::string> ticked = find<XNodeTalentRightStrengCtrl>()->getTicked();
    const int coin = profile()->getCoin();
    tap("buttonGradeUpClicked");
    EXPECT_EQ(text("labelGradeNow"), "10");
    EXPECT_EQ(profile()->getCoin(), coin - 23 * 500);
    EXPECT_FALSE(findOwnedTalent(ticked[22]));
    EXPECT_TRUE(findOwnedTalent(ticked[23]) && findOwnedTalent(ticked[24]));
}

TEST_F(TalentTest, NewListKeepsTheTicksThatItStillHolds) {
    openStrengthening(1);
    for (int index : {0, 1, 2}) tapMaterial(index);
    auto* picker = find<XNodeTalentRightStrengCtrl>();
    const std::vector<std::string> ticked = picker->getTicked();
    // The middle one of three ticked materials vanishes on the server. After the refresh the ticks
    // must follow the ids and not the row numbers, or a neighbour would inherit the tick. Two are
    // left, which cost 2 * 500 = 1000.
    edit([&](practice::Player& player) { player.removeItem(player.item("PTalent", ticked[1])); });
    picker->refresh();
    settle();
    EXPECT_THAT(picker->getTicked(), ElementsAre(ticked[0], ticked[2]));
    EXPECT_EQ(ticks(), 2u);
    EXPECT_EQ(text("labelHas"), "当前已选中2个");
    EXPECT_EQ(text("needCoin"), "1000");
}

TEST_F(TalentTest, RefiningLeavesWhatIsLockedAndChangesOnlyWhatIsKept) {
    openRefining();
    // Opening the window sends the four locks without an underscore at the end, while the requests
    // of buttonClear below end with one.
    EXPECT_EQ(sent(refining).back()["lockId"], "false_false_false_false");
    EXPECT_FLOAT_EQ(findAll<XNodeTalentClearCell>()[2]->getTimerBar()->getPercentage(), 100) << "sent as a whole 1";
    EXPECT_FALSE(canTap("buttonInherit"));
    // The fourth lock is turned down with a question, so three hold and cost 6, two each. Opening
    // 0 and 1 again leaves the third lock alone, as the next request shows.
    for (int lock = 0; lock < 4; ++lock) tap(Target("buttonLockClicked").at(lock));
    EXPECT_EQ(answer(true), "不能锁定全部属性哦！");
    EXPECT_EQ(text("labelLockNum"), "6/40");
    for (int lock : {0, 1}) tap(Target("buttonLockClicked").at(lock));

    // Three throws for the three attributes that are not locked. 兵力 takes none and keeps its +100,
    // so the 4 falls to 暴伤. The present values stay at +36 until the result is inherited.
    server.fixThrows({50, 10, 4});
    tap("buttonClear");
    EXPECT_EQ(sent(refining).back()["lockId"], "false_false_true_false_");
    EXPECT_EQ(text("itemsContainer2"), "战攻 +50 谋防 +10 兵力 +100 暴伤 +4");
    EXPECT_THAT(presentValues(), StartsWith("战攻 +36"));
    EXPECT_EQ(text("labelClearNum") + " " + text("labelLockNum"), "1/29 2/38");
    picture("talents refining");

    tap("五次");
    EXPECT_EQ(text("labelCoin"), "5000");
    // The single result was drawn before the switch to five. It can still be inherited, and doing
    // so opens no batch window.
    tap("buttonInherit");
    EXPECT_FALSE(sees(batch));
    EXPECT_THAT(presentValues(), StartsWith("战攻 +50 谋防 +10"));
    EXPECT_FALSE(canTap("buttonInherit"));
    tap("buttonHelpClicked");
    pass(0.3f);
    picture("talents refining rules");
}

TEST_F(TalentTest, APaidResultWaitsWhileAnotherTalentIsRefined) {
    openRefining();
    server.fixThrows({50, 10, 90, 4});
    tap("buttonClear");
    const std::string drawn = text("itemsContainer2");
    closeWindow();
    tapHole(1);
    tap("buttonClearClicked");
    EXPECT_TRUE(sees("暂无新属性"));
    tap("buttonClear");
    // Inheriting for the talent in hole 1 must not use up the result that waits for the one in
    // hole 0.
    tap("buttonInherit");
    closeWindow();

    tapHole(0);
    tap("buttonClearClicked");
    EXPECT_EQ(text("itemsContainer2"), drawn);
    tap("buttonInherit");
    EXPECT_THAT(presentValues(), StartsWith("战攻 +50 谋防 +10"));
}

TEST_F(TalentTest, OneResultOfFiveIsKept) {
    openRefining();
    tap("五次");
    tap("buttonClear");
    // The present values come first, and the five results follow in rows 1 to 5.
    ASSERT_EQ(rows().size(), 6u);
    EXPECT_EQ(text(row(0)), presentValues());
    tap(Target("buttonLockClicked").in(row(2)).at(1));
    // One lock costs 2 for each of the five results, hence 10.
    EXPECT_EQ(text("labelLockNum"), "10/40");
    for (Node* result : rows()) {
        constexpr int openLockTag = 1000;
        const auto isOpen = [&](int lock) {
            return node(Target("buttonLockClicked").in(result).at(lock))->getChildByTag(openLockTag) != nullptr;
        };
        EXPECT_TRUE(isOpen(0) && !isOpen(1)) << "the locks hold for all";
    }
    tap("buttonClear");
    EXPECT_EQ(sent(refining).back()["lockId"], "false_true_false_false_");
    // Row 0 holds the present values and cannot be chosen, so the mark with tag 200 stays on row
    // 3.
    tapRow(3);
    tapRow(0);
    EXPECT_TRUE(row(3)->getChildByTag(200) && !row(1)->getChildByTag(200));
    picture("talents batch");

    const std::string chosen = text(row(3));
    EXPECT_THAT(chosen, HasSubstr("谋防 +22"));
    tap("buttonInherit");
    EXPECT_TRUE(sees(batch));
    EXPECT_FALSE(canTap(Target("buttonInherit").in(batch)));
    closeWindow();
    EXPECT_EQ(presentValues(), chosen);
    // A batch takes 5. Two of them bring 30 down to 20.
    EXPECT_EQ(text("labelClearNum"), "5/20");

    set("user.talentClearNum", 4);
    // Four are one short of a batch, so the window must not open at all.
    tap("buttonClear");
    EXPECT_EQ(told(), "洗练道具不足");
    EXPECT_FALSE(sees(batch));
}

TEST_F(TalentTest, ButtonsWorkAlsoWhenNothingWasTold) {
    server.setFault("TalentPropertyAction", {.times = 2});  // for the holes and for the summary
    openTalents();
    // The server has a talent in hole 0, but the client was not told. The buttons must work on the
    // server's state and not on the empty picture.
    EXPECT_FALSE(showsTalentIn(0));
    tap("一键卸载");
    EXPECT_EQ(inHole(0), "");
    tap("一键安装");

    tapHole(0);
    refuseNext(showing);
    tap("buttonGradeUpClicked");
    tapMaterial(0);
    refuseNext(changing);
    tap("buttonGradeUpClicked");
    EXPECT_EQ(sent(changing).back()["pTalentId"], inHole(0));

    refuseNext(refining);
    tap("buttonClearClicked");
    tap("buttonClear");
    // The request at opening was refused, so this one comes from the button itself.
    EXPECT_EQ(sent(refining).back()["type"], 1);
}

TEST_F(TalentTest, TabOfARefusedListAsksAgain) {
    openTalents();
    refuseNext(showing);
    tap("buttonTalentPackageClicked");
    // The tab is the player's way to repeat a refused request. Its groups appear although opening
    // the package brought none.
    tap("天才");
    EXPECT_TRUE(sees(Target("骁勇").in("rightContainer")));
    tapHole(0);
    hold(showing);
    tapHastily("buttonGradeUpClicked");
    EXPECT_FALSE(sees("labelHasAdd"));
    release(showing);
    EXPECT_TRUE(sees("labelHasAdd"));
    for (const char* tab : {"两仪", "全部"}) {
        const auto listed = [this] { return rows("XNodeTalentRightStrengCtrl").size(); };
        const size_t before = listed();
        // After a refusal the former list stays. The second tap on the same tab must send the
        // request again and not be ignored because the tab is selected already.
        refuseNext(showing);
        tap(tab);
        EXPECT_EQ(told(), "refused");
        EXPECT_EQ(listed(), before);
        tap(tab);
        EXPECT_NE(listed(), before);
    }
}

TEST_F(TalentTest, LateAnswersOpenNothing) {
    openRefining();
    tap("五次");
    hold(refining);
    tap("buttonClear");
    // The window is on its way out when the answer arrives. The batch window, or the detail of
    // hole 1 further down, must not open over a window that is leaving.
    window()->hideByDefaultAnim();
    release(refining);
    EXPECT_FALSE(sees(batch));

    hold(showing);
    tapHole(1);
    window()->hideByDefaultAnim();
    release(showing);
    EXPECT_FALSE(window());
}

TEST_F(TalentTest, AnswersWithoutTheirListsShowEmptyOnes) {
    openStrengthening(0);
    // Rows that are a number, a text and an object without fields stand where talents are
    // expected, and have to be survived.
    const auto oddRows = [](const char* key) { return object({{key, list({7, "text", object()})}}); };
    for (const Json::Value& data :
         {object(), object({{"天赋列表", oddRows("天赋")}, {"天赋目录", oddRows("种类")}, {"天赋等阶", -3}})}) {
        server.setAnswer(showing, [data](const Json::Value&) { return data; });
        Main::refreshOpen(Main::Left::Holes, Main::Right::Catalogue);
        settle();
        // Just the answer without lists counts as empty. The one with odd rows shows no such note,
        // and the one-key button then tells nothing either.
        EXPECT_EQ(sees("暂无天赋"), data.empty());
        Main::refreshOpen(Main::Left::Strengthening, Main::Right::Materials, "talent-1");
        settle();
        tap("buttonOneKey");
        EXPECT_EQ(told(), data.empty() ? "天赋列表为空，无法勾选" : "");
    }
    server.setAnswer(refining, [](const Json::Value&) { return object(); });
    tap("buttonClearClicked");
    EXPECT_TRUE(sees("暂无新属性"));
    tap("五次");
    tap("buttonClear");
    EXPECT_TRUE(sees(Target("暂无天赋").in(batch)));
}

}  // namespace
