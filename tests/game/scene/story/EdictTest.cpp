/*
 * Checks the edict overlay that command 14 lays over the story: its characters appear one after
 * another in columns, a tap shows the rest, and the next tap closes it and lets the story go on.
 * The helpers gather the visible labels below the toolbar, so that the tests can count characters
 * and compare their places.
 */
#include "game/scene/story/XNodeEdicts.h"
#include "tests/game/scene/story/StoryFixture.h"

namespace {

struct EdictTest : StoryTest {
    static constexpr int showEdict = 14;
    // The places of the characters that can be seen, on the paper.
    std::vector<Vec2> places() const {
        std::vector<Vec2> found;
        collect(toolbar(), found);
        return found;
    }
    static void collect(const Node* node, std::vector<Vec2>& found) {
        for (const Node* child : node->getChildren()) {
            if (dynamic_cast<const XLLabelTTF*>(child) && child->isVisible())
                found.push_back(child->getPosition() + child->getParent()->getPosition());
            collect(child, found);
        }
    }
};

TEST_F(EdictTest, HoldsTheStoryUntilItIsRead) {
    play("{'name': '<1>'}");
    // With the name <1> the first column is <1> and five more characters, 8 in all; then come 1
    // and 4, which makes the 13 expected below. The first column runs from y = 283 to 38, 35 for
    // each of its 7 steps, and the columns stand 45 apart.
    auto trigger = command(showEdict, {"${我}四五六七八\n九\n\n十${我}"});
    step(8, 0.1f);
    tap({400, 240});  // too early
    EXPECT_TRUE(places().empty());
    step(5, 0.1f);
    EXPECT_GE(places().size(), 1u);
    EXPECT_LE(places().size(), 3u);

    tap({400, 240});
    const std::vector<Vec2> all = places();
    ASSERT_EQ(all.size(), 13u);
    EXPECT_EQ(all[0], (Vec2{460, 283}));
    EXPECT_EQ(all[7], (Vec2{460, 38}));
    EXPECT_EQ(all[8], (Vec2{415, 283}));  // a full column needs no line break
    EXPECT_EQ(all[9], (Vec2{370, 283}));  // and two of them leave no empty one
    EXPECT_TRUE(trigger->getIsPause());

    tap({400, 240});
    EXPECT_FALSE(trigger->getIsPause());
    EXPECT_EQ(find<XNodeEdicts>(toolbar()), nullptr);
}

TEST_F(EdictTest, EmptyOneClosesWithTheFirstTap) {
    auto trigger = command(showEdict, {""});
    // After 1.2 seconds the overlay takes taps, unlike after the 0.8 of the test above. With no
    // characters left to show, the first tap already closes it.
    step(12, 0.1f);
    tap({400, 240});
    EXPECT_FALSE(trigger->getIsPause());
}

}  // namespace
