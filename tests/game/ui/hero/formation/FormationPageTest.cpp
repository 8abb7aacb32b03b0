/*
 * Drives the formation page by taps and reads its grid back as one string, so that a single
 * comparison covers the open positions, their heroes and the selection. Deploying needs a
 * formation, a position and a hero, and the button offers either to place the hero or to take him
 * off. Logging in again or reopening the page shows what the server has kept.
 */
#include "game/ui/common/cell/XWq3CellHero.h"
#include "game/ui/common/navigation/XUIControllerCreator.h"
#include "game/ui/hero/formation/XNodeHeroFormation.h"
#include "practice/hero/Heroes.h"
#include "practice/kit/Kit.h"
#include "tests/game/CityFixture.h"

namespace {

constexpr const char *deploying = "HeroDeployFormationAction", *raising = "FormationLevelUpAction";

struct FormationPageTest : CityTest {
    void open() { openFeature(XUIControllerCreator::Formation); }
    static std::string place(int position) { return "阵法_格子_" + std::to_string(position); }
    // The open positions in their order, the selected one in brackets.
    std::string grid() const {
        std::string shown;
        for (XFormationUnit* unit : findAll<XFormationUnit>()) {
            // Units that cannot be seen are positions still closed, and are left out. An entry
            // ends with a space, so expected strings need the trailing one too: 关羽 selected at 2
            // reads “[2关羽] ”.
            if (!sees(place(unit->getPos()))) continue;
            const std::string post = std::to_string(unit->getPos()) + (unit->getPHero() ? unit->getPHero()->getName() : "");
            shown += (unit->isSelected() ? "[" + post + "]" : post) + " ";
        }
        return shown;
    }
    XWq3CellHero* cellOf(const std::string& name) const { return as<XWq3CellHero>(node("武将_" + name)->getParent()); }
    // The check mark comes last.
    bool isChecked(const std::string& name) const { return cellOf(name)->getChildren().back()->isVisible(); }
};

TEST_F(FormationPageTest, AHeroIsPlacedMovedAndTakenOff) {
    open();
    picture("formation page");
    // Giving the player a hero rebuilds the list. An unchanged number of children proves that no
    // second check mark was laid over the first.
    const size_t parts = cellOf("关羽")->getChildren().size();
    edit([](practice::Player& player) { giveHero(player, "Hero-34", true); });
    EXPECT_EQ(cellOf("关羽")->getChildren().size(), parts) << "his check has gone with the former list";
    EXPECT_EQ(grid(), "[2关羽] 5张飞 7诸葛亮 ");
    tap(place(5));
    EXPECT_EQ(find<XNodeHeroFormation>()->getSelectedPHero()->getName(), "张飞");
    EXPECT_EQ(text("buttonDeploy"), "下阵");

    // Choosing 刘备 in the list keeps position 5 selected, so the button changes from taking off to
    // placing, and he replaces 张飞 there.
    tap("武将_刘备");
    EXPECT_EQ(text("buttonDeploy"), "上阵");
    tap("buttonDeploy");
    EXPECT_EQ(risen(), "“刘备”已上阵");
    EXPECT_EQ(grid(), "2关羽 [5刘备] 7诸葛亮 ");
    EXPECT_TRUE(isChecked("刘备"));
    EXPECT_FALSE(isChecked("张飞"));

    tap(place(7));
    refuseNext(deploying, "稍后再试");
    tap("buttonDeploy");
    EXPECT_EQ(told(), "稍后再试");
    EXPECT_THAT(text(cellOf("诸葛亮")), HasSubstr("上阵中"));
    tap("buttonDeploy");
    EXPECT_EQ(risen(), "“诸葛亮”已下阵");
    EXPECT_THAT(text(cellOf("诸葛亮")), Not(HasSubstr("上阵中")));

    // Selecting an empty position keeps 关羽 highlighted, so deploying moves him from 2 to 7 instead
    // of listing him twice.
    tap(place(2));
    tap(place(7));
    EXPECT_EQ(text("buttonDeploy"), "上阵");
    tap("buttonDeploy");
    logIn();
    open();
    EXPECT_EQ(grid(), "2 5刘备 [7关羽] ");
}

TEST_F(FormationPageTest, ALevelOpensAPositionAndAnotherFormationIsEnabled) {
    set("items.hero-4.status", 3);
    open();
    tap("武将_夏侯渊");
    EXPECT_FALSE(canTap("buttonDeploy"));
    tap("武将_刘备");
    // The other formation opens without a selected position, which is why the button asks for one
    // and the grid below has no brackets.
    tap("阵法_方圆阵");
    EXPECT_FALSE(isChecked("张飞"));
    tap("buttonDeploy");
    EXPECT_EQ(told(), "请在阵法中选择一个位置");

    EXPECT_EQ(grid(), "2 5关羽 ");
    EXPECT_EQ(text("labelForExploits"), "x400");
    const int exploits = profile()->getExploits();
    // Level 5 opens position 4, for the 400 exploits that the label shows.
    tap("buttonFormationLevelUpClicked");
    EXPECT_EQ(risen(), "“方圆阵”升至5级");
    EXPECT_EQ(text("labelForName"), "方圆阵 5级");
    EXPECT_EQ(grid(), "2 4 5关羽 ");
    EXPECT_EQ(profile()->getExploits(), exploits - 400);

    tap("buttonFormationEnableClicked");
    EXPECT_EQ(risen(), "“方圆阵”已启用");
    EXPECT_EQ(text(row(0, "formationContainer")), "");
    EXPECT_EQ(text(row(1, "formationContainer")), "启用");
    closeWindow();
    open();
    EXPECT_EQ(text("labelForName"), "方圆阵 5级");
}

TEST_F(FormationPageTest, AnswersMayComeAfterTheWindowHasGone) {
    // The first pair fixes the element type, so the second can be written as plain braces. In each
    // round the answer is released only after the window has been hidden.
    for (const auto& [action, button] : {std::pair(deploying, "buttonDeploy"), {raising, "buttonFormationLevelUpClicked"}}) {
        open();
        hold(action);
        tap(button);
        window()->hideByDefaultAnim();
        pass(1);
        release(action);
    }
    open();
    EXPECT_EQ(text("labelForName"), "鱼鳞阵 10级");
}

TEST_F(FormationPageTest, WithoutFormationsEveryButtonAsksForOne) {
    edit([](practice::Player& player) {
        for (const auto& formation : player.items("PFormation")) player.removeItem(formation);
    });
    open();
    picture("formation page without formations");
    EXPECT_TRUE(sees("暂无阵法"));
    EXPECT_EQ(text("labelForName"), "-");
    for (const char* button : {"buttonDeploy", "buttonFormationLevelUpClicked", "buttonFormationEnableClicked"}) {
        tap(button);
        EXPECT_EQ(told(), "请选择一个阵法");
    }
}

}  // namespace
