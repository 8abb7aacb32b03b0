/*
 * Compares the pixels of a city window with a rising text over it before and after the graphics
 * are lost; not one byte may differ.
 */
#include "game/world/popup/XWq3PopUpLabel.h"
#include "tests/game/CityFixture.h"

namespace {

TEST_F(CityTest, LooksTheSameAfterThePhoneTookTheGraphicsAway) {
    tap("buttonHeroClicked");
    XWq3PopUpLabel::rise("获得银币", nullptr, XL_HCENTER_VCENTER);
    step();
    stage.step(0);
    const std::vector<uint8_t> before = stage.capturePixels();
    picture("before the loss");
    loseGraphics();
    picture("after the loss");
    EXPECT_TRUE(stage.capturePixels() == before);
}

}  // namespace
