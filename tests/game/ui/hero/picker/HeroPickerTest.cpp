/*
 * Checks the picker that sends a hero to formation, hunt, farm or mine and recalls him. The
 * highlighted hero, the chosen project and the state of the grid decide what the button offers, so
 * tests change one of them and read the result. The practice server gives its own answers or
 * prepared ones, and held answers show what happens when the window, the project or the highlight
 * has changed in the meantime. A hero who stands in a formation is withdrawn by a separate request
 * before he goes to the mine or the farm.
 */
#include "game/ui/common/hero/XHeroSelectSidePanel.h"
#include "game/ui/hero/picker/XUIHeroSelectCtrl.h"
#include "game/world/XWindows.h"
#include "tests/game/CityFixture.h"
#include "tests/game/FixedAnswer.h"

using practice::object;

namespace {

constexpr const char *deploying = "HeroDeployFormationAction", *withdrawing = "HeroDeployAllAction",
                     *hunting = "HuntingGameSelectHeroAction", *farming = "PlantHeroSelectAction", *mining = "HeroSelectAction";
constexpr const char *sendText = "派  遣", *recallText = "召  回";

struct HeroPickerTest : CityTest {
    // The default of -1 chooses no project and leaves the formation card without its marker. The
    // project is chosen after the window is shown, and settle() comes last so that a test reads
    // the finished state.
    XUIHeroSelectCtrl* open(int project = -1) {
        auto* made = make<XUIHeroSelectCtrl>();
        made->showByDefaultAnim();
        made->chooseProject(project);
        settle();
        return made;
    }
    XUIHeroSelectCtrl* picker() const { return window<XUIHeroSelectCtrl>(); }
    XHeroSelectSidePanel* panel() const { return find<XHeroSelectSidePanel>(); }
    Node* detail(int tag) const { return picker()->getXuiNode()->getChildByTag(tag); }
    std::string shownName() const { return text(detail(1000)); }
    std::string listed() const {
        std::string names;
        for (Node* cell : rows("itemsLeftContainer")) names += texts(cell).front() + " ";
        return names;
    }
};

TEST_F(HeroPickerTest, EverythingFollowsTheHighlightedHero) {
    tap("buttonFormationClicked");
    picture("hero picker");
    EXPECT_EQ(listed(), "关羽 诸葛亮 太史慈 ");
    EXPECT_EQ(text("buttonUp"), recallText);
    EXPECT_FALSE(detail(100)->getChildren().empty());

    for (const auto& [tab, first] : {std::pair("黄将", "刘备"), {"白将", "廖化"}, {"绿将", "张飞"}}) {
        tap(tab);
        EXPECT_EQ(picker()->getSelectedPHero()->getName(), first);
        EXPECT_EQ(shownName(), first);
        EXPECT_TRUE(detail(100)->getChildren().empty());
        // Moving the highlight to the second row makes sure that the next tab chooses its own
        // first hero instead of keeping the former index.
        tap(row(1, "itemsLeftContainer"));
    }
    // A tap on the grid can reach a hero outside the current tab, so the selected tab has to
    // follow him.
    tap("阵法_格子_7");
    EXPECT_EQ(shownName(), "诸葛亮");
    EXPECT_TRUE(node<XLMenuItem>("标签按钮_0")->isSelected());
    EXPECT_FALSE(node<XLMenuItem>("标签按钮_2")->isSelected());

    // The grid moves to a hero before the button is set.
    tap("武将_关羽");
    EXPECT_EQ(text("buttonUp"), recallText);
    tap("阵法_锋矢阵");
    EXPECT_EQ(text("buttonUp"), sendText);
    tap("阵法_方圆阵");
    EXPECT_EQ(text("buttonUp"), recallText);
    tap("buttonUp");
    EXPECT_EQ(risen(), "“关羽”已下阵");
    EXPECT_EQ(text("buttonUp"), sendText);

    tap("黄将");
    tap("buttonUp");
    // Places in the array count from 0, so index 4 is position 5, which the recall of 关羽 has just
    // left empty.
    EXPECT_EQ(server.get("items.formation-2.heros")[4], "hero-5");
    EXPECT_THAT(text(row(0, "itemsLeftContainer")), HasSubstr("上阵中"));
}

TEST_F(HeroPickerTest, AHeroIsHiredAndOneDismissedFromHisFormations) {
    open();
    EXPECT_FALSE(sees("labelEmployPrice") || sees("graphEmployPrice"));
    tap("武将_太史慈");
    picture("hero picker with a free hero");
    EXPECT_FALSE(canTap("buttonUp"));
    EXPECT_TRUE(sees("graphEmployPrice"));
    const int coin = profile()->getCoin(), price = std::stoi(text("labelEmployPrice"));
    tap("招  募");
    EXPECT_EQ(risen(), "“太史慈”已招募");
    EXPECT_EQ(profile()->getCoin(), coin - price);
    EXPECT_FALSE(sees("labelEmployPrice"));
    EXPECT_EQ(shownName(), "太史慈");
    EXPECT_TRUE(canTap("buttonUp"));

    tap("武将_关羽");
    tap("解  雇");
    answer(false);
    EXPECT_EQ(sent("HeroEmployOrFiredAction").size(), 1u);
    tap("解  雇");
    answer(true);
    EXPECT_EQ(risen(), "“关羽”已解雇");
    EXPECT_EQ(listed(), "诸葛亮 太史慈 关羽 ");
    EXPECT_EQ(shownName(), "关羽");
    EXPECT_EQ(text("buttonJiegu"), "招  募");
    EXPECT_EQ(server.get("items.formation-2.heros")[4], "");
}

TEST_F(HeroPickerTest, AnEmptyTabShowsNobody) {
    edit([](practice::Player& player) {
        for (const char* hero : {"hero-9", "hero-10", "hero-16", "hero-17"}) player.removeItem(player.item("PHero", hero));
    });
    open();
    tap("白将");
    picture("hero picker with an empty tab");
    EXPECT_TRUE(sees("暂无英雄"));
    EXPECT_EQ(shownName(), "");
    EXPECT_TRUE(detail(100)->getChildren().empty());
    for (const auto& [button, message] : {std::pair("buttonUp", "请选择一个英雄"),
                                          {"buttonTalentClicked", "请选择一个英雄"},
                                          {"buttonJiegu", "请先选择解雇武将"}}) {
        tap(button);
        EXPECT_EQ(told(), message);
    }

    closeWindow();
    edit([](practice::Player& player) {
        for (const auto& formation : player.items("PFormation")) player.removeItem(formation);
    });
    open();
    picture("hero picker without formations");
    tap("buttonUp");
    EXPECT_EQ(told(), "请选择一个阵法");
}

TEST_F(HeroPickerTest, TheTalentWindowTakesThePickersPlaceIfItComes) {
    static std::string asked;
    static bool comes;
    // Takes the place of the talent window. A null result means that it did not come, and then the
    // picker must stay open. The two variables are static, so the lambda reaches them without a
    // capture.
    XWindows::Entry talents("XUITalentMainCtrl", [](const XWindows::Values& given) {
        asked = asText(given.at(0));
        return comes ? make<XLUIViewController>("hero_select_right_up", XLBundleDir::Xui, false) : nullptr;
    });
    open();
    tap("武将_诸葛亮");
    for (bool each : {false, true}) {
        comes = each;
        tap("buttonTalentClicked");
        EXPECT_EQ(picker() == nullptr, comes);
    }
    EXPECT_EQ(asked, "hero-3");
}

TEST_F(HeroPickerTest, TheMarkerFollowsTheProject) {
    const auto isMarked = [&](int card) { return row(card, "itemsRightUpContainer")->getChildByTag(1111) != nullptr; };
    XUIHeroSelectCtrl* opened = open();
    EXPECT_FALSE(isMarked(0));
    tap("狩猎");
    picture("hero picker for the hunt");
    // The weak pointer clears when the panel is destroyed, so it tells whether a second tap on the
    // same project keeps the panel or replaces it.
    const WeakPtr<XHeroSelectSidePanel> first = panel();
    tap("狩猎");
    EXPECT_TRUE(first);

    tap("种植");
    EXPECT_EQ(opened->getProjectIndex(), HeroProject::Farming);
    EXPECT_TRUE(isMarked(2) && !isMarked(1));
    tap("布阵");
    EXPECT_TRUE(isMarked(0) && !isMarked(2));
    EXPECT_EQ(text("buttonUp"), recallText);
}

TEST_F(HeroPickerTest, EachProjectTakesItsVocationsAndRecallsItsOwn) {
    set("items.hero-6.status", HeroStatus::hunting);
    set("items.hero-7.status", HeroStatus::mining);
    // The two flags tell whether the send button and the hire or dismiss button are enabled. A
    // hero busy elsewhere, such as hero-6 at the hunt, is offered to the mine with a disabled
    // button, and neither he nor the miner hero-7 can be dismissed.
    const struct {
        int project;
        const char *hero, *offer;
        bool possible, dismissible;
    } cases[] = {
        {HeroProject::Hunting, "hero-4", sendText, true, true},   {HeroProject::Hunting, "hero-6", recallText, true, false},
        {HeroProject::Hunting, "hero-5", sendText, false, true},  {HeroProject::Hunting, "hero-11", sendText, false, true},
        {HeroProject::Farming, "hero-2", sendText, true, true},   {HeroProject::Farming, "hero-4", sendText, false, true},
        {HeroProject::Mining, "hero-7", recallText, true, false}, {HeroProject::Mining, "hero-6", sendText, false, false},
        {HeroProject::Mining, "hero-3", sendText, false, true},   {HeroProject::Formation, "hero-6", sendText, true, false},
    };
    open(HeroProject::Hunting);
    tap("绿将");
    EXPECT_EQ(listed(), "黄忠 孙尚香 张飞 赵云 甘宁 徐庶 ");
    for (const auto& each : cases) {
        SCOPED_TRACE(std::to_string(each.project) + " " + each.hero);
        picker()->chooseProject(each.project);
        picker()->showHero(each.hero);
        EXPECT_EQ(text("buttonUp"), each.offer);
        EXPECT_EQ(picker()->getButtonUp()->isEnabled(), each.possible);
        EXPECT_EQ(picker()->getButtonJiegu()->isEnabled(), each.dismissible);
    }
    // Here the hero is set before the project, the reverse of the loop above, so the button must
    // be redone when the project alone changes.
    picker()->showHero("hero-7");
    picker()->chooseProject(HeroProject::Mining);
    EXPECT_EQ(text("buttonUp"), recallText) << "the tap would call him back";
}

TEST_F(HeroPickerTest, TheSidePanelLearnsWhoHunts) {
    server.setAnswer("HeroSelectAction", [](const Json::Value& asked) { return object({{"武将id", asked["heroId"]}}); });
    open(HeroProject::Hunting);
    tap("黄将");
    // The hunt is answered with an id of the “Hero-18” kind, while the panel asks with the id of
    // the owned hero. A known and an unknown one both lead to hero-4, who was sent.
    for (const auto& [specId, hunter] : {std::pair("Hero-18", "hero-4"), {"Hero-unknown", "hero-4"}, {"", ""}}) {
        answerWith(server, hunting, object({{"heroId", specId}}));
        tap("buttonUp");
        EXPECT_EQ(sent("HeroSelectAction").back()["heroId"], hunter) << specId;
    }
    EXPECT_EQ(sent(hunting).at(0)["huntingHeroId"], "hero-4");
}

TEST_F(HeroPickerTest, ARefusalPutsTheFormerFarmerBack) {
    answerWith(server, farming);
    open(HeroProject::Farming);
    tap("黄将");
    tap("buttonUp");
    EXPECT_EQ(text(panel()->getHeroHead()), "刘备");

    tap("白将");
    refuseNext(farming);
    hold(farming);
    tap("buttonUp");
    // The panel already shows 廖化 while the answer is held, and the refusal then has to bring 刘备
    // back.
    EXPECT_EQ(text(panel()->getHeroHead()), "廖化");
    release(farming);
    EXPECT_EQ(text(panel()->getHeroHead()), "刘备");
    EXPECT_EQ(panel()->getHeroUid(), "hero-5");

    set("items.hero-5.status", HeroStatus::farming);
    tap("黄将");
    tap(recallText);
    EXPECT_EQ(text(panel()->getHeroHead()), "");
    EXPECT_EQ(panel()->getHeroUid(), "");
}

TEST_F(HeroPickerTest, TheHeroWhoWasWithdrawnIsTheOneWhoIsSent) {
    // The side panel's own questions move nobody.
    const auto moves = [&] {
        auto requests = sent(mining);
        std::erase_if(requests, [](const Json::Value& request) { return request["heroUpOrDown"] == 0; });
        return requests;
    };
    const Json::Value unmanned = practice::list({object({{"矿序号", 0}}), object({{"矿序号", 2}})});
    answerWith(server, mining, object({{"私人矿列表", object({{"私人矿信息", unmanned}})}}));
    open(HeroProject::Mining);
    panel()->setSelectedMineNum(2);
    tap("buttonUp");
    EXPECT_EQ(answer(false), "您的武将关羽上阵中，是否将该武将下阵，派去采矿？");
    // If the withdrawal is refused, the request to the mine must not follow.
    refuseNext(withdrawing);
    tap("buttonUp");
    answer(true);
    EXPECT_THAT(moves(), IsEmpty());

    hold(withdrawing);
    tap("buttonUp");
    answer(true);
    // The highlight moves to hero-5 between the withdrawal and its answer. The mining request that
    // follows must still name hero-1, for whom the player agreed.
    picker()->showHero("hero-5");
    release(withdrawing);
    // The answer for the mine is a prepared one, so the server does not mark him as a miner, and
    // he stays idle after leaving the formation.
    EXPECT_EQ(server.get("items.hero-1.status"), HeroStatus::idle);
    EXPECT_EQ(sent(mining).back()["heroId"], "hero-1");

    set("items.hero-5.status", HeroStatus::mining);
    tap("buttonUp");
    const auto request = [](const char* hero, int way) {
        return object({{"type", 3}, {"heroId", hero}, {"heroUpOrDown", way}, {"mineNum", 2}});
    };
    // In heroUpOrDown, 1 sends a hero and 2 recalls him, while the panel's questions carry 0 and
    // are filtered out. Two moves in all also prove that the declined and the refused attempt sent
    // nothing.
    EXPECT_THAT(moves(), ElementsAre(request("hero-1", 1), request("hero-5", 2)));
}

TEST_F(HeroPickerTest, AHeroFromAFormationTakesTheFarmersPlace) {
    set("items.hero-9.status", HeroStatus::farming);
    open(HeroProject::Farming);
    picker()->showHero("hero-2");
    // Drops the requests made so far, so that the list below holds the withdrawal, then the
    // farming, and nothing else.
    sent();
    tap("buttonUp");
    EXPECT_EQ(answer(true), "您的武将张飞上阵中，是否将该武将下阵，派去种植？");
    EXPECT_THAT(sent(), ElementsAre(withdrawing, farming));
    EXPECT_EQ(server.get("items.hero-9.status"), HeroStatus::idle);
    EXPECT_EQ(server.get("items.hero-2.status"), HeroStatus::farming);
    EXPECT_EQ(text(panel()->getHeroHead()), "张飞");
}

TEST_F(HeroPickerTest, AnswersMayComeAfterTheProjectOrTheWindowHasGone) {
    open(HeroProject::Hunting);
    tap("黄将");
    hold(hunting);
    tap("buttonUp");
    picker()->chooseProject(HeroProject::Formation);
    release(hunting);
    // The answer came after the project had changed, yet the list must show that the hero is
    // hunting.
    EXPECT_THAT(text("itemsLeftContainer"), HasSubstr("狩猎中"));

    for (const auto& [action, button] : {std::pair(deploying, "buttonUp"), {"HeroEmployOrFiredAction", "buttonJiegu"}}) {
        if (!picker()) open();
        tap("阵法_格子_7");
        // Comparing pointers is enough, as the first pair holds a copy of deploying itself. In the
        // other round 太史慈 is highlighted because he is free, so the button hires him.
        if (action != deploying) tap("武将_太史慈");
        hold(action);
        tap(button);
        picker()->hideByDefaultAnim();
        pass(1);
        release(action);
    }
    EXPECT_EQ(server.get("items.hero-11.isEmploied"), true);
}

}  // namespace
