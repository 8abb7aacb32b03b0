/*
 * Plays effects over a row and taps a button outside it, to see how long a covering effect
 * swallows taps, when its callback runs and what remains when the animation is missing or the row
 * has gone. The fixture puts row and button into the same toolbar, so the shield has to reach
 * beyond the row it belongs to.
 */
#include "game/ui/common/picture/Effect.h"

#include "game/ui/common/picture/CellParts.h"
#include "tests/game/GameFixture.h"
#include "xlib/node/XLMultiResolutionManager.h"
#include "xlib/widget/XLMenu.h"

namespace {

struct EffectTest : GameTest {
    // A row, and a button that is drawn after it.
    void SetUp() override {
        GameTest::SetUp();
        row = XLNode::create();
        row->setContentSize({200, 60});
        row->setScale(2);
        world->getCurToolbar()->addChild(row);

        XLMenuItem* button = XLMenuItem::createWithNormalSprite(commonPicture(0));
        button->setTarget(taps.get(), &Taps::count);
        XLMenu* menu = make<XLMenu>();
        menu->addChild(button);
        world->getCurToolbar()->addChild(menu);
        onButton = XLNodeUtil::convertPointToWorldSpace(button, XL_HCENTER_VCENTER);
    }
    Effect covering(const char* animation = "ui_shengjitexiao") {
        return {.animation = animation, .parent = row, .covers = true};
    }
    void wait(float seconds) { step(static_cast<int>(seconds / Stage::frameSeconds)); }

    struct Taps : Ref {
        void count(Ref*) { ++counted; }
        int counted = 0;
    };
    RefPtr<Taps> taps = RefPtr<Taps>::adopt(new Taps);
    // Weak, so that a test can see whether the row has died.
    WeakPtr<Node> row;
    Vec2 onButton;
    int calls = 0;
};

TEST_F(EffectTest, ShieldsTheScreenUntilItCallsBack) {
    const float seconds = playEffect(covering(), row, [this] {
        row->removeFromParent();
        // Adds 100 if the row died during the call, so a final count of 1 proves both a single
        // call and a living row.
        calls += row ? 1 : 100;
    });
    ASSERT_GT(seconds, 0.3f);
    const Node* effect = row->getChildren().front();
    EXPECT_EQ(effect->getPosition(), Vec2(100, 30));
    // The row is scaled by 2, so the effect must undo that factor to appear at the toolbar's
    // scale.
    EXPECT_EQ(effect->getScale() * row->getScale(), XLMultiResolutionManager::sharedManager()->scaleXLToolbar());
    wait(seconds - 0.1f);
    tap(onButton);
    EXPECT_EQ(taps->counted, 0);
    EXPECT_EQ(calls, 0);

    wait(0.3f);
    tap(onButton);
    EXPECT_EQ(taps->counted, 1);
    EXPECT_EQ(calls, 1) << "once, and the row lives to the end of the call";
    EXPECT_FALSE(row);
}

TEST_F(EffectTest, NothingWaitsForAMissingAnimation) {
    playEffect(covering("never_drawn"), row, [this] { ++calls; });
    tap(onButton);
    EXPECT_EQ(calls, 1);
    EXPECT_EQ(taps->counted, 1);
    EXPECT_TRUE(row->getChildren().empty());
}

TEST_F(EffectTest, ARowThatHasGoneIsNotCalledAndLeavesNoCover) {
    // Keeps the row alive without a parent, so the second playEffect gets a detached row and not a
    // null one.
    RefPtr<Node> kept = row.get();
    const float seconds = playEffect(covering(), row, [this] { ++calls; });
    row->removeFromParent();
    wait(seconds + 0.2f);
    playEffect(covering(), row, [this] { ++calls; });  // a late answer
    tap(onButton);
    EXPECT_EQ(taps->counted, 1);
    EXPECT_EQ(calls, 0);
    kept = nullptr;
    EXPECT_FALSE(row);
}

}  // namespace
