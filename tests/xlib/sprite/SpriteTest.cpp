/*
 * Checks animated figures, from the bytes of an animation file to the pixels on the stage. The
 * fixture writes a small picture resource, load parses an animation that refers to it, and figure
 * puts that animation into a sprite with action 0 chosen. The tests then let time pass with
 * nextFrame, the scene or scheduleSprite, and look at the step, the place of the pictures, their
 * colour or the shape that can be touched. Two tests draw the stage and read its pixels back.
 */
#include "tests/xlib/layout/LayoutFixture.h"
#include "tests/xlib/util/Bytes.h"
#include "xlib/scene/XLScene.h"
#include "xlib/sprite/XLConfigKd7.h"
#include "xlib/sprite/XLSprite.h"
#include "xlib/sprite/XLSpriteFrameNode.h"

namespace {

struct SpriteTest : LayoutTest {
    void SetUp() override {
        LayoutTest::SetUp();
        useLayouts(own.path, WQ3_ASSET_ROOT);
        // A picture of 10 x 20, cut from one of the game's.
        own.write("assets/anim/part.bxrs", Bytes().i({1, 1}).text("dayan.png").i({1, 5, 1, 10, 10, 10, 20}));
    }

    // Two actions: three steps of 0.1 s, and one of 0.5 s.
    static Bytes file(int frameOfLastStep = 1) {
        Bytes bytes;
        bytes.text("part.xrs");
        bytes.w({3});
        // Frame 0 shows module 5 of part.bxrs at (3, 4) and has two points, (6, -30) and (0, -7).
        // The file counts y downwards, so the sprite reports them as (6, 30) and (0, 7).
        bytes.w({1, 5, 3, 4}).b({0}).b({0}).b({2}).w({6, -30}).b({1, -1, 9}).w({0, -7}).b({0, 0, 0});
        // Frame 1 shows module 5 with flag 4, and a module 77 that part.bxrs does not have. Frame
        // 2, on the next line, shows nothing.
        bytes.w({2, 5, 3, 4}).b({4}).w({77, 0, 0}).b({0}).b({1}).w({1, 2, 3, 4}).b({8}).b({0});
        bytes.w({0}).b({0, 0});
        bytes.w({2});
        // Three steps, each beginning with its frame number. The first byte after the words is the
        // length in tenths of a second, so the action takes 0.1 + 0.1 + 0.1 = 0.3 s.
        bytes.w({7, 3}).w({0, 0, 0}).b({1, 0, 0}).w({1, 0, 0}).b({1, 0, 0}).w({2, 0, 0}).b({1, 0, 0});
        // Only frames 0 to 2 exist, so a frameOfLastStep of 3 makes the whole file invalid.
        bytes.w({0, 1}).w({frameOfLastStep, 0, 0}).b({5, 1, 0});
        // One rect for each action, again with y downwards: (0, -2, 8, 2) turns into y = 2 - 2 =
        // 0, and (-20, -60, 40, 60) into y = 60 - 60 = 0.
        bytes.w({2}).w({0, -2, 8, 2}).w({-20, -60, 40, 60});
        // One mask for each action, with its length in front: three bytes for the first and none
        // for the second.
        bytes.i({2}).i({3}).b({0, 1, 0xff}).i({0});
        return bytes;
    }
    // Writes over the same file each time and parses it anew without the cache, so that one test
    // can try many contents. The result is null when the content is refused.
    XLSpriteData* load(const std::string& content) {
        own.write("assets/anim/figure.bxam", content);
        return XLSpriteData::createWithName("figure");
    }
    XLSprite* figure() {
        XLSprite* sprite = XLSprite::create();
        sprite->setSpriteData(load(file()));
        sprite->setCurAction(0, true);
        return sprite;
    }
};

TEST_F(SpriteTest, FileGivesActionsWithTheirBoundsAndShapes) {
    XLSprite* sprite = figure();
    EXPECT_FLOAT_EQ(sprite->getActionTime(0), 0.3f);
    EXPECT_FLOAT_EQ(sprite->getActionTime(1), 0.5f);
    EXPECT_EQ(sprite->getActionTime(2), 0);
    EXPECT_EQ(sprite->getFirstFPoint(), (Vec2{6, 30}));
    EXPECT_EQ(sprite->getLastFPoint(), (Vec2{0, 7}));

    EXPECT_EQ(sprite->getContentRect(), Rect(0, 0, 8, 2));
    // A row of 8 pixels takes one byte, with the leftmost pixel in the lowest bit. At y = 1.5
    // pixel 0 is set and pixel 1 is clear, which only the byte 1 gives. The leading 0 serves
    // neither row, since pixel 0 is set in both.
    EXPECT_FALSE(sprite->isTrans({0.5f, 1.5f}));
    EXPECT_FALSE(sprite->isTrans({0.5f, 0.5f}));
    EXPECT_TRUE(sprite->isTrans({1.5f, 1.5f}));
    // Points outside the bounds count as transparent, below as well as above.
    EXPECT_TRUE(sprite->isTrans({0.5f, -1.5f}));
    EXPECT_TRUE(sprite->isTrans({0.5f, 50}));

    sprite->setCurAction(1, false);
    EXPECT_EQ(sprite->getContentRect(), Rect(-20, 0, 40, 60));
    EXPECT_EQ(sprite->getPointCenter(), (Vec2{0, 30}));
    // With an empty mask even the centre of the bounds is transparent.
    EXPECT_TRUE(sprite->isTrans({0, 30}));
}

TEST_F(SpriteTest, DamagedFileIsNoAnimation) {
    const std::string whole = file();
    ASSERT_NE(load(whole), nullptr);
    // Every shorter beginning of the file has to fail, so each field must be checked against the
    // end before it is used.
    for (size_t length = 0; length < whole.size(); ++length) {
        EXPECT_EQ(load(whole.substr(0, length)), nullptr) << length;
    }
    EXPECT_EQ(load(file(3)), nullptr) << "a step without a frame";
    // No frames, one action without steps, and no bounds for it. The next line does give bounds,
    // but then announces a mask of 0x7fffffff bytes that the file does not hold.
    EXPECT_EQ(load(Bytes().text("part").w({0, 1, 0, 0, 0}).i({0})), nullptr) << "an action without bounds";
    EXPECT_EQ(load(Bytes().text("part").w({0, 1, 0, 0, 1, 0, 0, 0, 0}).i({1, 0x7fffffff})), nullptr) << "a huge mask";
    EXPECT_EQ(XLSpriteDataCache::sharedCache()->getSpriteDataForName("nobody"), nullptr);

    // The sprite is created even though its animation is missing. Letting time pass does no harm,
    // and -1 stands for no action.
    XLSprite* nobody = XLSprite::createWithAnimName("nobody");
    nobody->nextFrame(1);
    EXPECT_EQ(nobody->getCurAction(), -1);
}

TEST_F(SpriteTest, FramesPlaceTurnAndMirrorTheirPictures) {
    struct Case {
        int moduleFlags, stepFlags;
        Rect place;
        bool flippedX, flippedY;
    };
    // The picture hangs down from (3, 4), so it spans y from -24 to -4. Step flag 1 mirrors the
    // whole frame about x = 0, giving x = -(3 + 10) = -13, and step flag 2 does the same for y.
    // Module flag 1 flips the picture in place, so both flags 1 cancel the flip but keep the new
    // place. Module flag 4 is a quarter turn to 20 x 10, and mirrored its x is -(3 + 20) = -23.
    for (const Case& each : std::initializer_list<Case>{{0, 0, {3, -24, 10, 20}, false, false},
                                                        {1, 0, {3, -24, 10, 20}, true, false},
                                                        {0, 1, {-13, -24, 10, 20}, true, false},
                                                        {1, 1, {-13, -24, 10, 20}, false, false},
                                                        {0, 2, {3, 4, 10, 20}, false, true},
                                                        {4, 0, {3, -14, 20, 10}, false, false},
                                                        {4, 1, {-23, -14, 20, 10}, true, false}}) {
        SCOPED_TRACE(testing::Message() << each.moduleFlags << " in " << each.stepFlags);
        RefPtr<XLSpriteData> data = load(Bytes().text("part").w({1, 1, 5, 3, 4}).b({each.moduleFlags, 0, 0}).w({0, 0}).i({0}));
        ASSERT_TRUE(data);
        XLSpriteFrameNode* frame = XLSpriteFrameNode::create();
        XLSpriteAFrame step;
        step.flags = each.stepFlags;
        frame->setup(data, step);
        ASSERT_EQ(frame->getChildrenCount(), 1);
        auto* picture = as<Sprite>(frame->getChildren()[0]);
        const Rect place = picture->getBoundingBox();
        EXPECT_NEAR(place.origin.x, each.place.origin.x, 0.01f);
        EXPECT_NEAR(place.origin.y, each.place.origin.y, 0.01f);
        EXPECT_NEAR(place.size.width, each.place.size.width, 0.01f);
        EXPECT_EQ(picture->isFlippedX(), each.flippedX);
        EXPECT_EQ(picture->isFlippedY(), each.flippedY);
    }
}

TEST_F(SpriteTest, StepsFollowOneAtATimeAndCarryTheRest) {
    XLSprite* sprite = figure();
    // Each call moves on by one step at most and takes 0.1 s off: 0.25 - 0.1 = 0.15, then 0.15 +
    // 0.25 - 0.1 = 0.3, then 0.45 on the way back to step 0, which ends the action.
    for (auto [index, left] : {std::pair{1, 0.15f}, {2, 0.3f}, {0, 0.45f}}) {
        sprite->nextFrame(0.25f);
        EXPECT_EQ(sprite->getCurFrameIndex(), index);
        EXPECT_NEAR(sprite->getCurFrameTime(), left, 1e-5f);
        EXPECT_EQ(sprite->getActionOver(), index == 0);
    }
    // The 0.45 s left over are enough for another step without new time. Choosing the running
    // action again with false then keeps step 1.
    sprite->nextFrame(0);
    sprite->setCurAction(0, false);
    EXPECT_EQ(sprite->getCurFrameIndex(), 1);
    sprite->resetCurAction();
    EXPECT_EQ(sprite->getCurFrameIndex(), 0);
    // There is no action 2, so action 0 stays chosen.
    sprite->setCurAction(2, true);
    EXPECT_EQ(sprite->getCurAction(), 0);

    // Another animation that lacks the step and the action.
    sprite->nextFrame(0.1f);
    // One empty frame and one action without steps. The sprite still stands at a step of the
    // former animation, and that index must not reach into the new, empty list.
    sprite->setSpriteData(load(Bytes().text("part").w({1, 0}).b({0, 0}).w({1, 0, 0}).w({1, 0, 0, 0, 0}).i({1, 0})));
    sprite->nextFrame(1);
    sprite->resetCurAction();
    sprite->nextFrame(1);
    EXPECT_EQ(sprite->getFirstFPoint(), Vec2());
}

TEST_F(SpriteTest, LeavesAfterItsLastPass) {
    // The reference keeps the sprite alive for the checks after it has left its parent.
    RefPtr<XLSprite> sprite = figure();
    scene->addChild(sprite);
    sprite->startAnimationTimes(2);
    sprite->startAnimation();
    // A pass takes three steps of 0.1 s, so five ticks complete one pass, and the eight in all are
    // more than the six that two passes need.
    step(5, 0.1f);
    EXPECT_EQ(sprite->getCurAnimationTimes(), 1);
    EXPECT_TRUE(sprite->getParent());
    step(3, 0.1f);
    EXPECT_FALSE(sprite->isVisible());
    EXPECT_FALSE(sprite->getParent());
    EXPECT_EQ(sprite->getRunningActionCount(), 0);
}

TEST_F(SpriteTest, ColourAndOpacityStayWithEveryFrame) {
    XLSprite* sprite = figure();
    sprite->setOpacity(100);
    // The opacity is set once, before the first nextFrame. The second round shows another frame,
    // whose picture has to take it over.
    for (float seconds : {0.0f, 0.1f}) {
        sprite->nextFrame(seconds);
        sprite->setColor({1, 2, 3});
        for (auto& frame : sprite->getChildren()[0]->getChildren()) {
            EXPECT_EQ(frame->getChildren()[0]->getShownOpacity(), 100);
            EXPECT_EQ(frame->getChildren()[0]->getShownColor(), (Color3B{1, 2, 3}));
        }
    }
}

TEST_F(SpriteTest, SceneMovesItsVisibleFiguresAndLeadsTouchesToThem) {
    XLScene* map = make<XLScene>();
    RefPtr<XLController> controllers[2];
    for (auto& controller : controllers) {
        controller = make<XLController>();
        controller->setEnabled(true);
        controller->setNode(figure());
        controller->getNode()->setPosition(100, 50);
        map->addCtrlChild(controller);
    }
    controllers[1]->getNode()->setVisible(false);
    map->scheduleSprite(0.1f);
    EXPECT_EQ(controllers[0]->getNodeSprite()->getCurFrameIndex(), 1);
    EXPECT_EQ(controllers[1]->getNodeSprite()->getCurFrameIndex(), 0);

    // Relative to the position (100, 50) this is (0.5, 1.5), a set pixel of the mask, and the next
    // point is (1.5, 1.5), a clear one. Masks belong to actions, so the step taken above changes
    // nothing here.
    EXPECT_EQ(map->findCtrlForPoint({100.5f, 51.5f}), controllers[0]);
    EXPECT_EQ(map->findCtrlForPoint({101.5f, 51.5f}), nullptr);
    controllers[1]->getNode()->setVisible(true);
    controllers[1]->getNode()->setZOrder(1);
    EXPECT_EQ(map->findCtrlForPoint({100.5f, 51.5f}), controllers[0]) << "it was added first";
    // A figure that is not on the screen is passed over, and the touch goes to the next one that
    // fits.
    controllers[0]->getNodeSprite()->setIsInScreen(false);
    EXPECT_EQ(map->findCtrlForPoint({100.5f, 51.5f}), controllers[1]);
}

TEST_F(SpriteTest, ScenesKnowAnimationsByTheirNumber) {
    // The leading number is 3 while two names follow, and the count comes out as 2. Indexes
    // outside the list give an empty name.
    own.write("assets/world/a.kd7", Bytes().w({3}).text("one").text("two"));
    XLConfigKd7* config = make<XLConfigKd7>();
    EXPECT_EQ(config->getSpriteDataCount(), 2);
    EXPECT_EQ(config->getNameFromIndex(1), "two");
    EXPECT_EQ(config->getNameFromIndex(2), "");
    EXPECT_EQ(config->getNameFromIndex(-1), "");
}

// Every figure that a scene places can be touched where it is seen.
TEST_F(SpriteTest, FiguresOfTheGameHaveTheShapeThatIsDrawn) {
    RefPtr<XLConfigKd7> config = make<XLConfigKd7>();
    ASSERT_GT(config->getSpriteDataCount(), 0);
    for (int id = 0; id < config->getSpriteDataCount(); ++id) {
        if (config->getNameFromIndex(id).empty()) continue;
        SCOPED_TRACE(config->getNameFromIndex(id));
        RefPtr<XLSprite> sprite = XLSprite::createWithAnimName(config->getNameFromIndex(id));
        ASSERT_TRUE(sprite->getSpriteData());
        sprite->setPosition(400, 200);
        scene->addChild(sprite);
        for (int action = 0; action < static_cast<int>(sprite->getSpriteData()->getActions().size()); ++action) {
            sprite->setCurAction(action, true);
            sprite->nextFrame(0);
            step();
            const Rect bounds = sprite->getContentRect();
            const std::vector<uint8_t> pixels = stage.capturePixels();
            int drawn = 0, missed = 0;
            // Starts three pixels outside the bounds and ends three beyond them, at pixel centres,
            // so that a picture reaching past its bounds is noticed.
            for (float y = bounds.getMinY() - 2.5f; y < bounds.getMaxY() + 3; ++y) {
                for (float x = bounds.getMinX() - 2.5f; x < bounds.getMaxX() + 3; ++x) {
                    // The capture has rows of 800 pixels with 4 bytes each, top row first, while y
                    // grows upwards. With the sprite at (400, 200) the point (0.5, 0.5) lies in
                    // row 479 - 200 = 279 and column 400.
                    const int row = 479 - static_cast<int>(200 + y), column = static_cast<int>(400 + x);
                    const uint8_t* pixel = &pixels[static_cast<size_t>(row * 800 + column) * 4];
                    // Shadows and soft edges do not count.
                    if (std::max({pixel[0], pixel[1], pixel[2]}) < 128) continue;
                    ++drawn;
                    if (!bounds.containsPoint({x, y}) || sprite->isTrans({x, y})) ++missed;
                }
            }
            // If nothing were drawn, nothing could be missed, and the next check alone would pass.
            EXPECT_GT(drawn, 50) << action;
            EXPECT_EQ(missed, 0) << action;
        }
        // Left in the scene, this figure would show up in the pixels of the next one.
        sprite->removeFromParent();
    }
}

TEST_F(SpriteTest, AMissingAnimationShowsNothingOfTheFormerOne) {
    step();
    const std::vector<uint8_t> empty = stage.capturePixels();
    XLSprite* sprite = figure();
    sprite->setPosition(400, 240);
    scene->addChild(sprite);
    sprite->nextFrame(0);
    step();
    ASSERT_TRUE(stage.capturePixels() != empty);
    sprite->setSpriteDataWithName("nobody");
    sprite->nextFrame(0.1f);
    step();
    EXPECT_TRUE(stage.capturePixels() == empty);
}

}  // namespace
