/*
 * Checks that xlibInit derives the screen's fixed points from the stage size, with y growing
 * upwards.
 */
#include "xlib/util/XLScreen.h"

#include "engine/scene/Stage.h"

#include <gtest/gtest.h>

TEST(Screen, FollowsTheWindow) {
    xlibInit();
    auto [w, h] = Stage::get().getSize();
    EXPECT_EQ(_screenRect, Rect(0, 0, w, h));
    EXPECT_EQ(_screenHalfPos, (Vec2{w / 2, h / 2}));
    EXPECT_EQ(_screenRightBottomPos, (Vec2{w, 0}));
    EXPECT_EQ(_screenLeftTopPos, (Vec2{0, h}));
    // The outer points lie half a screen beyond the edge: a width of 800 gives -400 and 1200.
    EXPECT_EQ(_screenOutLeftHalfPos, (Vec2{-w / 2, h / 2}));
    EXPECT_EQ(_screenOutRightHalfPos, (Vec2{w * 1.5f, h / 2}));
    EXPECT_EQ(_screenOutTopHalfPos, (Vec2{w / 2, h * 1.5f}));
    EXPECT_EQ(_screenOutBottomHalfPos, (Vec2{w / 2, -h / 2}));
}
