/*
 * Checks the overlays that hold the story while something is told: the dialog at the bottom, the
 * single text, the rolling columns and the opening pictures. Each command returns a trigger that
 * stays paused until the overlay has run its time or been tapped away. The tests read the visible
 * labels, count characters by column, or measure the seconds until the pause ends.
 */
#include "game/scene/story/XNodeOpenCG.h"
#include "game/scene/story/XNodePushStrings.h"
#include "game/scene/story/XNodeShowText.h"
#include "game/scene/story/XUIDialogBottomController.h"
#include "tests/game/scene/story/StoryFixture.h"

namespace {

enum Command { ShowDialog = 7, ShowText = 15, ShowRollingText = 18, ShowOpenCG = 19 };

// Joins the visible labels in tree order without separators, so two lines "一" and "二" read as
// "一二". A hidden label adds nothing itself, but its children are still visited.
std::string textOf(const Node* node) {
    const auto* label = dynamic_cast<const XLLabelTTF*>(node);
    std::string text = label && label->isVisible() ? label->getString() : "";
    for (const Node* child : node->getChildren()) text += textOf(child);
    return text;
}

struct DialogTest : StoryTest {
    void SetUp() override {
        StoryTest::SetUp();
        // The name contains markup characters on purpose: it has to appear literally even inside a
        // speech that uses font tags.
        play("{'name': 'A<b>&c', 'icon': 3}");
    }
    std::string shownText() const {
        auto* dialog = toolbar()->getCtrlChildren()->at<XUIDialogBottomController>(0);
        return dialog ? textOf(dialog->getXuiNode()) : "gone";
    }
};

// Each tap shows the next two lines.
TEST_F(DialogTest, SpeechIsShownTwoLinesAtATime) {
    // An empty line still takes up one of the two lines of a page, so "一\n\n三" needs two pages,
    // whereas a line break at the end adds no page. An empty speech still shows one empty page
    // that has to be tapped.
    const std::pair<std::string, std::vector<std::string>> cases[] = {
        {"", {""}},
        {"一\n二", {"一二"}},
        {"一\n\n三", {"一", "三"}},
        {"一\n二\n三\n", {"一二", "三"}},
        {"<font color='#FF0000'>${我}</font>", {"A<b>&c"}},
        {"${初始武将}", {"\"找不到武将名字\""}},
    };
    for (const auto& [speech, pages] : cases) {
        auto trigger = command(ShowDialog, {"", "nobody", speech.c_str()});
        for (const std::string& page : pages) {
            step(3);
            EXPECT_EQ(shownText(), page);
            EXPECT_TRUE(trigger->getIsPause());
            tap({400, 300});
        }
        // One tap more than there are pages is given before the dialog has to be gone.
        tap({400, 300});
        step(5);
        EXPECT_EQ(shownText(), "gone");
        EXPECT_FALSE(trigger->getIsPause());
    }
}

TEST_F(DialogTest, SpeakerHasHeadAndName) {
    command(ShowDialog, {"${我的头像}", "${我}", "走"});
    auto* dialog = toolbar()->getCtrlChildren()->at<XUIDialogBottomController>(0);
    // The head file is chosen by the player's icon, here 3.
    EXPECT_EQ(dialog->getHead(), "rtou_03.png");
    EXPECT_EQ(shownText(), "A<b>&c走");
}

// The places of the characters that a text has, from the right to the left.
TEST_F(StoryTest, RollingTextStandsInColumns) {
    play("{'name': '12<'}");
    // A column holds 8 characters, so 20 of them make 8, 8 and 4. A line break starts a new
    // column, but an empty line leaves no gap: "一" and the name "12<" give 1 and 3.
    const std::pair<const char*, std::vector<int>> cases[] = {
        {"一二三四五六七八九十一二三四五六七八九十", {8, 8, 4}},
        {"一二三四五六七八\n九", {8, 1}},
        {"一\n\n${我}", {1, 3}},
        {"", {}},
    };
    for (const auto& [text, columns] : cases) {
        const XNodePushStrings* overlay = XNodePushStrings::create(text);
        std::map<float, int> found;
        // The map sorts by ascending key. Negating x puts the rightmost column first: for x = 300
        // and 255 the keys are -300 and -255.
        for (const Node* character : overlay->getChildren()[0]->getChildren()) ++found[-character->getPositionX()];
        std::vector<int> sizes;
        for (auto [x, size] : found) sizes.push_back(size);
        EXPECT_EQ(sizes, columns) << text;
    }
}

// Seconds until the story goes on by itself, and after taps.
TEST_F(StoryTest, OverlaysHoldTheStoryForTheirTime) {
    const Vec2 skip{760, 20}, anywhere{100, 300};
    // Three characters take 3 * 0.35 seconds to appear and stay for 3 more, 4.05 in all. After one
    // tap the columns wait for another, which 99 stands for, as it lies beyond the limit of the
    // loop below.
    const struct {
        const char* what;
        Command id;
        std::vector<Operand> operands;
        std::vector<Vec2> taps;
        float seconds;
    } cases[] = {
        {"text", ShowText, {"一年以后", 20}, {}, 3.5f},
        {"tapped text", ShowText, {"一年以后", 20}, {anywhere}, 0.1f},
        {"empty text", ShowText, {"", 20}, {}, 0},
        {"columns", ShowRollingText, {"一二三"}, {}, 3 * 0.35f + 3},
        {"shown columns", ShowRollingText, {"一二三"}, {anywhere}, 99},
        {"closed columns", ShowRollingText, {"一二三"}, {anywhere, anywhere}, 0.1f},
        {"pictures", ShowOpenCG, {}, {}, 19.9f},
        {"skipped pictures", ShowOpenCG, {}, {skip, skip}, 0.6f},
    };
    for (const auto& each : cases) {
        auto trigger = command(each.id, each.operands);
        if (!each.taps.empty()) step();
        for (Vec2 place : each.taps) tap(place);
        float passed = 0;
        for (; trigger->getIsPause() && passed < 25; passed += 0.1f) step(1, 0.1f);
        // Both sides are cut at 25 seconds, where the loop gives up, so an overlay that never ends
        // by itself compares as 25 with 25.
        EXPECT_NEAR(std::min(passed, 25.0f), std::min(each.seconds, 25.0f), 0.5f) << each.what;
        while (toolbar()->getChildrenCount() > 1) toolbar()->getChildren().back()->removeFromParent();
    }
}

}  // namespace
