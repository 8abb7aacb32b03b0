/*
 * Checks the limiting, random and rectangle helpers, mostly at their edges.
 */
#include "xlib/util/XLMath.h"

#include <gtest/gtest.h>

TEST(Math, Bounds) {
    // The bounds may come in either order.
    EXPECT_EQ(MINMAX(5, 10, 0), 5);
    EXPECT_EQ(MINMAX(-1, 0, 10), 0);
    EXPECT_EQ(MINMAX_SWAP(15, 10, 0), 10);
    EXPECT_EQ(MINMAX_SWAP(1.4f, 1.5f, 0.7f), 1.4f);
}

TEST(Math, RandomStaysInside) {
    EXPECT_EQ(xlRandomInt(3, 3), 3);
    // A float cannot hold this number exactly, so a detour through one would show.
    EXPECT_EQ(xlRandomInt(100000001, 100000001), 100000001);
    bool seen[3] = {};
    for (int i = 0; i < 500; ++i) {
        int value = xlRandomInt(-2, 1);
        // Both bounds are left out: between -2 and 1 lie only -1 and 0.
        ASSERT_TRUE(value >= -1 && value <= 0) << value;
        seen[value + 1] = true;
    }
    EXPECT_TRUE(seen[0] && seen[1]);
}

TEST(Math, Rectangles) {
    Rect left{0, 0, 10, 10}, right{10, 5, 10, 10}, far{30, 0, 1, 1};
    EXPECT_EQ(XLRectIntersection(left, right), Rect(10, 5, 0, 5));
    // Apart, not touching: the right end 10 less the left end 30 gives -20.
    EXPECT_EQ(XLRectIntersection(left, far).size.width, -20);
    // An empty rectangle still counts as a point at the origin.
    EXPECT_EQ(XLRectUnion(far, Rect()), Rect(0, 0, 31, 1));
    EXPECT_TRUE(XLRectContainsRect(left, Rect(5, 5, 5, 5)));
    EXPECT_FALSE(XLRectContainsRect(left, right));
}
