/*
 * Checks how labels fit their text into a box: letters shrink, lines break, and at last the text
 * is cut with an ellipsis. The labels are made directly, from layouts, inside buttons and as rich
 * text. Some tests read sizes back, others step the stage and look at pixels. Layouts must be set
 * before the reader is asked for them.
 */
#include "tests/xlib/layout/LayoutFixture.h"
#include "xlib/layout/XLXUIReader.h"
#include "xlib/node/XLLayerColor.h"
#include "xlib/richtext/XLRichLabel.h"
#include "xlib/text/XLTextFit.h"
#include "xlib/widget/XLMenuItem.h"

namespace {

using FittedTextTest = LayoutTest;

// These letters are as wide as the font size, so widths can be reckoned by hand.
std::string letters(int count) {
    std::string text;
    while (count--) text += "国";
    return text;
}

TEST_F(FittedTextTest, ShrinksAndAtLastIsCutOff) {
    // Sizes run from 25 down to 14 for plain text. Four letters of 25 fill a width of 100, and
    // five need 20. At 14 a line holds seven, so eight letters become six and an ellipsis. In the
    // long mixed text the cut falls in front of the figure, never inside it.
    const struct {
        std::string text;
        Size box;
        float size;
        int lines;
        // Unless a case says otherwise, the whole text is shown.
        std::string shown = text;
    } cases[] = {
        {letters(4), {100, 30}, 25, 1},
        {letters(5), {100, 30}, 20, 1},
        {letters(1), {100, 22}, 18, 1},
        {letters(1), {100, 5}, 14, 1},
        {letters(6), {100, 44}, 16, 1},  // although two lines could be larger
        {letters(10), {100, 44}, 18, 2},
        {letters(6), {100, 56}, 23, 2},
        {letters(8), {100, 30}, 14, 1, letters(6) + "…"},
        {letters(99), {100, 40}, 14, 2, letters(13) + "…"},
        {"国\n国\n国", {100, 40}, 14, 2, "国\n国…"},
        // A figure goes on shrinking, and is never cut.
        {"100000000", {46, 30}, 9, 1},
        {"100000000银币", {46, 40}, 9, 2},
        {"+100", {12, 30}, 6, 1},
        {letters(5) + "100", {100, 22}, 15, 1},
        {letters(9) + "100", {100, 22}, 9, 1},
        {"100" + letters(9), {100, 22}, 9, 1},
        {letters(5) + "100" + letters(30), {100, 22}, 14, 1, letters(5) + "…"},
        {"", {100, 30}, 25, 0},
    };
    // One label for all: each text begins again with the largest letters.
    XLLabelTTF* label = XLLabelTTF::create("");
    for (const auto& each : cases) {
        SCOPED_TRACE(each.text);
        label->fitInto(each.box);
        label->setString(each.text);
        EXPECT_EQ(label->getFontSize(), each.size);
        EXPECT_EQ(label->getLineCount(), each.lines);
        EXPECT_EQ(label->getShownString(), each.shown);
        // The label keeps the full text even when it shows less.
        EXPECT_EQ(label->getString(), each.text);
        EXPECT_EQ(label->getContentSize(), each.box);
    }
}

TEST_F(FittedTextTest, LongTextIsScrolled) {
    setLayouts(R"({'a.xui': {'nodes': [
        {'@type': 'CCLabel', 'customClass': 'XLLongLabel', 'fontSize': 20, 'exact': true, 'fit': true, 'color': 'FF0000',
         'useDimensions': true, 'width': 100, 'height': 60}
    ]}})");
    XLNode* root = XLXUIReader::sharedReader()->createNodeFromName("a", nullptr);
    root->setAnchorPoint({0, 0});
    scene->addChild(root);
    auto* label = as<XLLabelTTF>(root->getChildren()[0]);
    // The comma runs a frame first, then looks for red near the lower left corner of the box.
    const auto lastLineIsSeen = [&] { return step(), pixel({10, 10}).r > 100; };

    label->setString(letters(6) + "\n国\n国\n\n■■■■■");
    EXPECT_FALSE(lastLineIsSeen());
    // The finger moves up by 38 points, which brings the lower lines into view.
    press({50, 20});
    drag({50, 58});
    lift({50, 58});
    // Gives the movement time to come to rest.
    for (int i = 0; i < 60; ++i) step();
    EXPECT_TRUE(lastLineIsSeen());
    // A text that fits needs no scrolling, so the children made for it must go.
    label->setString(letters(4));
    EXPECT_EQ(label->getChildrenCount(), 0);
}

TEST_F(FittedTextTest, LayoutAsksForItWithAWord) {
    setLayouts(R"({'a.xui': {'resName': 'res_common.xrs', 'nodes': [
        {'@type': 'CCLabel', 'tag': 1, 'text': '国', 'fontSize': 18, 'exact': true},
        {'@type': 'CCLabel', 'tag': 2, 'customClass': 'XLLabelTime', 'fontSize': 20, 'exact': true, 'fit': true, 'width': 80, 'height': 30},
        {'@type': 'CCSprite', 'tag': 3, 'moduleID': 524, 'buttonFuncName': 'f', 'fontSize': 18, 'fit': true}
    ]}})");
    XLNode* root = XLXUIReader::sharedReader()->createNodeFromName("a", nullptr);
    // Without 'fit' the label is as wide as its single letter of size 18.
    EXPECT_EQ(root->tgetXLLabelTTF(1)->getContentSize().width, 18);

    XLLabelTime* clock = root->tgetXLLabelTime(2);
    clock->setTime(59);
    EXPECT_EQ(clock->getFontSize(), 20);
    // 90000 seconds are 25 hours: the hours go on past a day, and the longer text must shrink to
    // the width of 80.
    clock->setTime(90000);
    EXPECT_LE(clock->getUnwrappedWidth(), 80);
    EXPECT_EQ(clock->getShownString(), "25:00:00");

    XLMenuItem* button = root->tgetXLMenuItem(3, true);
    button->setString(letters(6));
    EXPECT_EQ(button->getLabelTTF()->getShownString(), letters(6));
    EXPECT_LE(button->getLabelTTF()->getContentSize().width, 0.75f * button->getContentSize().width);  // clear of the rim
    EXPECT_LT(button->getLabelTTF()->getFontSize(), 25);
}

TEST_F(FittedTextTest, NumbersOfALayoutDoNotOverflow) {
    // The largest int serves as opacity and as box size. Opacity is held between 0 and 255, and
    // the huge box must not upset the line breaking.
    setLayouts(R"({'a.xui': {'nodes': [
        {'@type': 'CCLayer', 'tag': 1, 'opacity': 2147483647},
        {'@type': 'CCLayer', 'tag': 2, 'opacity': -5},
        {'@type': 'CCLabel', 'tag': 3, 'text': 'a', 'fontSize': 18, 'useDimensions': true, 'width': 2147483647, 'height': 2147483647}
    ]}})");
    XLNode* root = XLXUIReader::sharedReader()->createNodeFromName("a", nullptr);
    EXPECT_EQ(root->tgetXLLayerColor(1)->getOpacity(), 255);
    EXPECT_EQ(root->tgetXLLayerColor(2)->getOpacity(), 0);
    EXPECT_EQ(root->tgetXLLabelTTF(3)->getLineCount(), 1);
}

TEST_F(FittedTextTest, RichTextKeepsItsColoursWhenItShrinks) {
    Node* container = Node::create();
    container->setContentSize({100, 24});
    scene->addChild(container);
    // A "<" that opens no tag is ordinary text.
    EXPECT_EQ(XLRichLabel::showIn(container, "1 < 2")->getString(), "1 < 2");
    // The second call replaces the first label, so the container still has one child. The
    // zero-width space E2 80 8B must take up no room.
    XLRichLabel* label = XLRichLabel::showIn(container, "■■\xE2\x80\x8B<font color='red'>■</font>■■");
    label->setColor(0x0000FF);
    EXPECT_EQ(container->getChildrenCount(), 1);
    step();
    // Five squares share the width, so the middle of the second lies at 1.5 letters and that of
    // the third at 2.5.
    const float letter = label->getUnwrappedWidth() / 5;
    EXPECT_LE(letter, 20);
    // setColor reaches only the squares without a colour of their own; the third stays red.
    EXPECT_EQ(pixel({1.5f * letter, 12}), (Color4B{0, 0, 255, 255}));
    EXPECT_EQ(pixel({2.5f * letter, 12}), (Color4B{255, 0, 0, 255}));
    EXPECT_EQ(pixel({3.5f * letter, 12}), (Color4B{0, 0, 255, 255}));
}

}  // namespace
