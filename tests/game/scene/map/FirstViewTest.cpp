// What a player can tap on a map lies free when the map opens: no menu covers it, on any screen.
#include "game/ui/common/control/WorldBox.h"
#include "practice/chat/Chat.h"
#include "practice/legion/Legions.h"
#include "tests/game/CityFixture.h"
#include "xlib/sprite/XLSpritePro.h"

namespace {

// The stage size comes from the test parameter, so the one test below plays its whole tour of maps
// again for each size in the list at the end.
class FirstViewTest : public CityTest, public testing::WithParamInterface<Size> {
protected:
    Size stageSize() const override { return GetParam(); }

    // The middle, the top and the plate below, where most have their names.
    void expectFree(const std::string& figureClass, size_t count) {
        // Numbers the matching figures for the trace and is compared with the expected count after
        // the loop. Without that comparison a map with no such figure would pass.
        size_t found = 0;
        for (XLController* figure : screen::figures()) {
            if (figure->getClassName() != figureClass) continue;
            SCOPED_TRACE(figureClass + " " + std::to_string(found++));
            const Rect picture = as<XLSpritePro>(figure->getNode())->getContentRect();
            for (const float height : {0.1f, 0.5f, 0.8f}) {
                // The rectangle is in the figure's own coordinates, so the point must be turned
                // into world coordinates before it is looked up. With a bottom edge at -50 and a
                // height of 200, 0.1 gives y = -30.
                const Vec2 point =
                    figure->getNode()->convertToWorldSpace({picture.getMidX(), picture.getMinY() + picture.size.height * height});
                // A figure beyond the screen's edge could have no menu over it and still be out of
                // reach.
                EXPECT_TRUE(Rect({0, 0}, stage.getSize()).containsPoint(point)) << height;
                Node* menu = screen::takerAt(point);
                EXPECT_FALSE(menu) << height << " lies under " << screen::describe(menu);
            }
        }
        EXPECT_EQ(found, count);
    }

    // The chat's last lines lie free too, from end to end.
    void hearChat() {
        edit([](practice::Player& player) {
            practice::postChat(player, practice::Channel::Legion, player, "军团科技还差一点就升级了，大家捐点银币吧。");
        });
        pass(6);
        ASSERT_TRUE(sees("chatBtnLong"));
        picture("chat over map " + std::to_string(sceneType()));
        const Rect strip = boxInWorld(node("chatBtnLong"));
        for (const float x : {strip.getMinX(), strip.getMaxX()}) {
            // Steps 2% of the way from the end to the middle, so the point lies just inside the
            // strip. From 100 to 500 the points are 104 and 496.
            Node* taker = screen::takerAt({std::lerp(x, strip.getMidX(), 0.02f), strip.getMidY()});
            EXPECT_EQ(taker, node("chatBtnLong")) << screen::describe(taker);
        }
    }
};

TEST_P(FirstViewTest, NothingToTapLiesUnderAMenu) {
    tap("buttonWorldClick");
    expectFree("XControllerWorldSelector", 10);
    tap("buttonCityTop");
    tap("XControllerPersonalMine");
    expectFree("XControllerPersonalMineSelector", 6);
    hearChat();
    tap("returnCity");
    tap("XControllerMiniGame");
    tap("建筑物_银矿");
    expectFree("XControllerMineSelector", 9);
    hearChat();
    // Repeated because the chat line now lies over the map and could cover a mine that was free
    // before.
    expectFree("XControllerMineSelector", 9);
    tap("buttonCityTop");

    edit([](practice::Player& player) { practice::legionNamed("桃园盟").enlist(player, practice::Office::Leader); });
    server.act(uid, "AllianceWarMatchAction", {});
    tap("buttonJTClick");
    tap("btnWarClick");
    tap("btnPKWar");
    expectFree("XCtrlJTSelector_War", 20);
    hearChat();
    expectFree("XCtrlJTSelector_War", 20);
}

// The suffix is made from the width alone, as in 800Wide, so two sizes of the same width would
// clash.
INSTANTIATE_TEST_SUITE_P(On, FirstViewTest, testing::Values(Size{800, 480}, Size{1024, 768}, Size{2400, 1080}),
                         [](const auto& info) { return std::to_string(static_cast<int>(info.param.width)) + "Wide"; });

}  // namespace
