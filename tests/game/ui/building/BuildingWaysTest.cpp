/*
 * Goes through the city's buildings as a player does: taps a building, presses a button of its
 * panel and checks which window, tab or message follows. press() first clears away leftover
 * windows and messages, so each row of a table starts from the bare city. The granary is tested
 * with its costs and limits, and panels opened by name or as a feature must find their building
 * themselves. The last test follows a new player through the guided first level-up.
 */
#include "game/ui/building/BuildingPanels.h"
#include "game/ui/common/item/PackageTab.h"
#include "game/ui/common/navigation/XUIControllerCreator.h"
#include "game/ui/common/navigation/XUITabPanelController.h"
#include "game/world/XWorld.h"
#include "tests/game/CityFixture.h"
#include "xlib/reflect/XLReflection.h"

namespace {

struct BuildingWaysTest : CityTest {
    XUIBuildingController* panel() const { return window<XUIBuildingController>(); }
    void closeAll() {
        // Three tries at most, so a window that does not close cannot hang the test. The discarded
        // told() takes old messages away before the next press is judged.
        for (int i = 0; i < 3 && window() && !isLost(); ++i) closeWindow();
        told();
    }
    void press(const char* building, const char* caption) {
        closeAll();
        tap(building);
        if (!sees("激活此功能")) picture(building);
        // The panel exists only after the tap above. Searching inside it keeps the same words
        // elsewhere on the screen from being pressed.
        tap(Target(caption).in(panel()));
    }
};

// Without the soldier setting the barracks have no 自动补兵 button, and its row could not be pressed.
TEST_F(BuildingWaysTest, EveryButtonLeadsToItsWindow) {
    set("definitions.soldierDefinition.isAutoSoldierSupplement", true);
    const struct {
        const char *building, *caption, *window;
        int tab = 0;
    } ways[] = {
        {"官府", "征收", "XUIRemainsController"},      {"官府", "爵位", "XUIRemainsController", 1},
        {"官府", "俘虏", "XUIRemainsController", 2},   {"校场", "武将", "XUIHeroController"},
        {"校场", "训练", "XUIHeroController", 1},      {"校场", "装备", "XUIHeroController", 2},
        {"校场", "招募", "XUIHeroController", 3},      {"校场", "阵法", "XUIHeroController", 4},
        {"兵营", "征兵", "XUISoldierController"},      {"兵营", "自动补兵", "XUIAutoSoldiersSupplement"},
        {"民居", "体察民情", "XUIFarmHouseContoller"}, {"市场", "粮草交易", "XUITradeContoller"},
        {"商铺", "背包", "XUIPackageController"},      {"商铺", "购买", "XUIPackageController"},
        {"商铺", "搜寻", "XUIPackageController"},      {"商铺", "强化", "XUIStrengthenContoller"},
        {"作坊", "生产", "XUIWorkshopController"},     {"作坊", "交换", "XUIWorkshopController"},
        {"百战塔", "闯塔", "XUIBaizhanController"},    {"百战塔", "兑换", "XUIBaizhanController", 1},
    };
    for (const auto& way : ways) {
        SCOPED_TRACE(way.caption);
        press(way.building, way.caption);
        ASSERT_TRUE(window());
        EXPECT_STREQ(window()->getClassName(), way.window);
        EXPECT_FALSE(panel());
        if (std::string_view(way.window) == "XUIWorkshopController") {
            // The button names the side one can change to, so opening by 生产 shows 交  换.
            EXPECT_EQ(text("buttonChange"), std::string_view(way.caption) == "生产" ? "交  换" : "生  产");
        } else if (const auto* tabs = window<XUITabPanelController>(); tabs && way.building != std::string_view("商铺")) {
            // The shop's rows are left out here; its tab is read from PackageTab in the next test.
            EXPECT_EQ(tabs->getCurTag(), way.tab);
        }
    }
    picture("tower");
}

TEST_F(BuildingWaysTest, ShopChoosesTheTabOfThePackage) {
    for (const auto& [caption, tab] : {std::pair{"购买", 1}, {"搜寻", 3}}) {
        press("商铺", caption);
        EXPECT_EQ(PackageTab::getPackageType(), tab);
        closeWindow();
    }
}

TEST_F(BuildingWaysTest, GatesTellTheirLevelAndKeepThePanel) {
    set("user.level", 4);
    // Level 4 lies below every gate, the lowest being 5.
    const struct {
        const char *building, *caption;
        int level;
    } gates[] = {
        {"民居", "体察民情", 5}, {"市场", "粮草交易", 5}, {"商铺", "搜寻", 12}, {"官府", "俘虏", 15}, {"作坊", "交换", 16}};
    for (const auto& gate : gates) {
        press(gate.building, gate.caption);
        EXPECT_EQ(told(), "官府等级到达" + std::to_string(gate.level) + "级，激活此功能");
        EXPECT_TRUE(panel() && window() == panel()) << gate.caption;
    }
    press("作坊", "生产");
    EXPECT_EQ(told(), "官府等级到达16级，激活此功能");
    EXPECT_FALSE(window()) << "this one gate takes the panel with it";
}

TEST_F(BuildingWaysTest, BarracksOfferTheSupplementOnlyWhereItIsSwitchedOn) {
    set("definitions.soldierDefinition.isAutoSoldierSupplement", false);
    tap("兵营");
    EXPECT_TRUE(sees("征兵"));
    EXPECT_FALSE(sees("autobutton"));
}

TEST_F(BuildingWaysTest, GranaryIsOpenedUntilThePeopleAreContent) {
    // Crop for exactly two openings: the refused one must cost nothing, or the third tap would
    // find too little. The two that succeed raise 75 to 95, and with the crop used up the button
    // is disabled.
    const int need = profile()->getRelieveCropNeed();
    set("user.popular", 75);
    set("user.crop", 2 * need);
    tap("粮仓");
    picture("粮仓");
    refuseNext("ReliefAction", "稍后再试");
    tap("buttonOpen");
    EXPECT_EQ(told(), "稍后再试");
    tap("buttonOpen");
    tap("buttonOpen");
    EXPECT_EQ(profile()->getPopular(), 95);
    EXPECT_TRUE(sees("95"));
    EXPECT_FALSE(isEnabled("buttonOpen"));

    closeWindow();
    set("user.crop", 5 * need);
    tap("粮仓");
    tap("buttonOpen");
    // Empties the record of requests. The opening before it brought 95 to 100, the top, so the
    // next tap is answered by the client alone and the sent() at the end finds nothing.
    sent();
    tap("buttonOpen");
    EXPECT_EQ(told(), "民心已满，无需开仓放粮");
    EXPECT_EQ(profile()->getPopular(), 100);

    set("user.popular", 0);
    set("user.crop", need - 1);
    EXPECT_FALSE(isEnabled("buttonOpen"));
    EXPECT_THAT(sent(), IsEmpty());
}

TEST_F(BuildingWaysTest, BuildingsOpenedFromElsewhereAreFound) {
    openByName("XUIBuildingGranaryContoller");
    picture("granary from a task");
    EXPECT_EQ(text("levelLabel"), std::to_string(server.get("items.building-8.level").asInt()));
    EXPECT_TRUE(sees("graphBuilding"));
    closeWindow();

    openFeature(XUIControllerCreator::Farm);
    picture("农场");
    EXPECT_EQ(text("levelLabel"), "19");
    EXPECT_FALSE(sees("buttonLevelUp"));
    tap("种植");
    EXPECT_EQ(sceneType(), XSceneType::Plant);
}

TEST_F(BuildingWaysTest, RankingOpensAsAFeature) {
    openFeature(XUIControllerCreator::Top);
    picture("ranking");
    EXPECT_EQ(text("labelTitle"), "排行榜");
}

using FirstLevelUpTest = NewCityTest;

TEST_F(FirstLevelUpTest, NewPlayerIsLedToTheButtonOfHisOffice) {
    server.set("user.kd7vars", practice::list({0, 0, 4}), uid);
    logIn();
    // Taps on until the caption appears. The bound of 20 rounds, ten seconds of play, keeps a
    // stuck start from looping for ever.
    for (int i = 0; i < 20 && !sees("进入官府"); ++i) {
        tap(Vec2(60, 300));
        pass(0.5f);
    }
    tapHastily("官府");
    tap(Vec2(60, 300));
    EXPECT_TRUE(sees("升级官府")) << "no tap beside the window closes it between the two arrows";
    picture("led to the next level");
    tapBlindly("taxesButtonClicked");
    settle();
    EXPECT_TRUE(window<XUIBuildingRemainsController>()) << "no other button answers";
    tap("按钮_升级");
    EXPECT_EQ(profile()->getLevel(), 2);
}

}  // namespace
