/*
 * Checks the glow of the main button, the frames of the option buttons and the look and name of a
 * tab. The buttons are built by one template helper from the same picture and put into the current
 * scene. The tests then examine the normal and selected images, since the states are expressed
 * through their positions, colours and children.
 */
#include "game/ui/common/control/XWq3MainButton.h"
#include "game/ui/common/control/XWq3OptionButton.h"
#include "game/ui/common/control/XWq3TabButton.h"
#include "game/ui/common/picture/CellParts.h"
#include "tests/game/GameFixture.h"

namespace {

struct ButtonsTest : GameTest {
    template <class Button>
    Button* shownButton() {
        // The casts give each null argument a definite type for create to match.
        Button* button = Button::create(commonPicture(524), static_cast<Node*>(nullptr), static_cast<Node*>(nullptr),
                                        static_cast<Ref*>(nullptr), ObjectSelector(nullptr));
        world->getCurScene()->addChild(button);
        return button;
    }
};

TEST_F(ButtonsTest, MainButtonGlowsOnceAndSinks) {
    auto* button = shownButton<XWq3MainButton>();
    EXPECT_EQ(button->getSelectedImage()->getPosition(), Vec2(0, -2));
    EXPECT_EQ(button->getNormalImage()->getPosition(), Vec2());
    // Stopping before any start must be harmless, as no light has been made yet.
    button->stopLightAtion();
    button->startLightAtion();
    Node* light = button->getNormalImage()->getChildByTag(0);
    ASSERT_TRUE(light);
    button->startLightAtion();
    button->playLightAtion();
    // Two starts and a play must leave a single action running, not three on top of each other.
    EXPECT_EQ(light->getRunningActionCount(), 1);
    button->stopLightAtion();
    EXPECT_FALSE(light->isVisible());
    EXPECT_EQ(light->getRunningActionCount(), 0);
    button->startLightAtion();
    EXPECT_TRUE(light->isVisible());
    // Starting again after a stop reuses the hidden light instead of adding a second one.
    EXPECT_EQ(button->getNormalImage()->getChildrenCount(), 1);
}

TEST_F(ButtonsTest, ChosenOptionHasItsFrame) {
    auto frame = [](XLMenuItem* button) {
        auto* picture = as<Sprite>(button->getSelectedImage());
        EXPECT_EQ(picture->getTextureRect(), commonPicture(524)->getTextureRect());
        // The selected image is the button's own picture with the frame as its first child.
        return as<Sprite>(picture->getChildren()[0])->getTextureRect();
    };
    EXPECT_EQ(frame(shownButton<XWq3OptionButton104>()), commonPicture(104)->getTextureRect());
    EXPECT_EQ(frame(shownButton<XWq3OptionButton103>()), commonPicture(103)->getTextureRect());
    EXPECT_EQ(frame(shownButton<XWq3OptionButton527>()), commonPicture(527)->getTextureRect());
}

TEST_F(ButtonsTest, OnlyTheSelectedTabIsBright) {
    auto* tab = shownButton<XWq3TabButton>();
    EXPECT_LT(tab->getNormalImage()->getColor().r, 255);
    EXPECT_EQ(tab->getSelectedImage()->getColor(), Color3B());
    tab->setTag(3);
    EXPECT_EQ(tab->getCustomName(), "标签按钮_3");
}

}  // namespace
