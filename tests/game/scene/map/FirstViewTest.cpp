// What a player can tap on a map lies free when the map opens: no menu covers it, on any screen.
#include "practice/legion/Legions.h"
#include "tests/game/CityFixture.h"
#include "xlib/sprite/XLSpritePro.h"
#include "xlib/util/XLScreen.h"

namespace {

class FirstViewTest : public CityTest, public testing::WithParamInterface<Size> {
protected:
    void SetUp() override {
        ASSERT_TRUE(stage.open({.size = GetParam(), .headless = true}));
        xlScreenCalc();
        CityTest::SetUp();
    }
    void TearDown() override {
        CityTest::TearDown();
        stage.open({.headless = true});
        xlScreenCalc();
    }

    // The middle, the top and the plate below, where most have their names.
    void expectFree(const std::string& figureClass, size_t count) {
        size_t found = 0;
        for (XLController* figure : screen::figures()) {
            if (figure->getClassName() != figureClass) continue;
            SCOPED_TRACE(figureClass + " " + std::to_string(found++));
            const Rect picture = as<XLSpritePro>(figure->getNode())->getContentRect();
            for (const float height : {0.1f, 0.5f, 0.8f}) {
                const Vec2 point =
                    figure->getNode()->convertToWorldSpace({picture.getMidX(), picture.getMinY() + picture.size.height * height});
                EXPECT_TRUE(Rect({0, 0}, stage.getSize()).containsPoint(point)) << height;
                Node* menu = screen::takerAt(point);
                EXPECT_FALSE(menu) << height << " lies under " << screen::describe(menu);
            }
        }
        EXPECT_EQ(found, count);
    }
};

TEST_P(FirstViewTest, NothingToTapLiesUnderAMenu) {
    tap("buttonWorldClick");
    expectFree("XControllerWorldSelector", 10);
    tap("buttonCityTop");
    tap("XControllerPersonalMine");
    expectFree("XControllerPersonalMineSelector", 6);
    tap("returnCity");
    tap("XControllerMiniGame");
    tap("建筑物_银矿");
    expectFree("XControllerMineSelector", 9);
    tap("buttonCityTop");

    edit([](practice::Player& player) { practice::legionNamed("桃园盟").enlist(player, practice::Office::Leader); });
    server.act(uid, "AllianceWarMatchAction", {});
    tap("buttonJTClick");
    tap("btnWarClick");
    tap("btnPKWar");
    expectFree("XCtrlJTSelector_War", 20);
}

INSTANTIATE_TEST_SUITE_P(On, FirstViewTest, testing::Values(Size{800, 480}, Size{1024, 768}, Size{960, 480}),
                         [](const auto& info) { return std::to_string(static_cast<int>(info.param.width)) + "Wide"; });

}  // namespace
