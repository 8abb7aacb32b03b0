/*
 * Checks rich text from its markup to its pixels. The first tests run the parser alone and compare
 * its flat list of runs, each a text with the style that was open around it. Those with the
 * fixture then lay text out with real fonts, and measure in widths and heights of one character so
 * that they do not depend on the font's exact size. The last ones draw into an off-screen target
 * and read the pixels back.
 */
#include "engine/platform/Files.h"
#include "tests/engine/StageFixture.h"
#include "xlib/richtext/XLCoreNodesSupport.h"
#include "xlib/richtext/XLCoreText.h"
#include "xlib/richtext/XLCoreTextParser.h"
#include "xlib/util/XLScreen.h"
#include "xlib/util/XLStringUtil.h"
#include "xlib/widget/XLLabelGradient.h"

namespace {

// Each run as its text and its colour, "|" for a line break.
std::string runsOf(const std::string& text) {
    XLCoreTextParser* parser = XLCoreTextParser::create();
    // Runs found before a fault stay in the list, so "broken" is followed by what could still be
    // read.
    std::string runs = parser->parse(text) ? "" : "broken ";
    for (Ref* each : *parser->getElements()) {
        auto* element = as<XLCElement>(each);
        Ref* style = element->getStyle();
        // A line break is told by identity: its style is the one shared object, not merely one of
        // the same class.
        if (style == XLCSBr::sharedBr()) runs += "| ";
        else if (auto* font = as<XLCSFont>(style)) runs += element->getText() + XLStringUtil::format(":%06X ", font->getColor());
        else runs += element->getText() + " ";
    }
    return runs;
}

TEST(RichTextParserTest, SplitsTextIntoRuns) {
    // The colour of a run is that of the innermost open font, and the outer colour returns when
    // that font closes. Names of colours are case-sensitive: 'Red' is unknown and gives the same
    // 00FFFF as a font without a colour. Text directly inside another tag, such as the a in <b>a
    // or the x in <br>x</br>, is dropped, while a font within it still counts.
    const std::pair<const char*, const char*> cases[] = {
        {"", ""},
        {"ab", "ab "},
        {"x<font color='red'>y</font>z", "x y:FF0000 z "},
        {"<font color='#00ff80'>a</font><font color='Red'>b</font><font>c</font>", "a:00FF80 b:00FFFF c:00FFFF "},
        {"<font color='red'>a<font color='blue'>b</font>c</font>", "a:FF0000 b:0000FF c:FF0000 "},
        {"a<br/>b<br>x</br>", "a | b | "},
        {"<b>a<font color='red'>b</font></b>c", "b:FF0000 c "},
        {"1 &lt; 2 &amp; 3", "1 < 2 & 3 "},
        {"a<font>b</fon>", "broken a "},
    };
    for (auto [text, runs] : cases) EXPECT_EQ(runsOf(text), runs) << text;
}

TEST(RichTextParserTest, AnyBytesAreSafeOnceEscaped) {
    // Control characters vanish, a character cut off in its middle becomes one "?", and U+FFFF,
    // which XML does not allow, is left out. The length 4 keeps the zero byte in the string, and
    // the b is added apart because it would otherwise be read as part of the hexadecimal escape.
    const std::pair<std::string, std::string> cases[] = {
        {"<A&B>", "<A&B>"},
        {"a]]>b", "a]]>b"},
        {"'甲\"", "'甲\""},
        {"a\nb", "a\nb"},
        {std::string("a\0\x01\x1B", 4) + "b", "ab"},
        {"a\xE5\x9B", "a?"},
        {"a\xEF\xBF\xBF", "a"},
    };
    for (const auto& [name, shown] : cases) {
        const std::string safe = XLCoreTextParser::escape(name);
        // The same escaped text has to hold in both kinds of quotes and between tags, so one
        // function serves all three places.
        EXPECT_EQ(runsOf("<font a='" + safe + "' b=\"" + safe + "\" color='red'>" + safe + "</font>"), shown + ":FF0000 ");
    }
}

// With a copy of all open styles for each run this takes minutes and gigabytes.
TEST(RichTextParserTest, DeepNestingCostsNoMoreThanItsLength) {
    // A copy of the open styles for each run would make about 30000 * 30000 / 2 = 450 million
    // entries.
    constexpr int depth = 30000;
    std::string text;
    for (int i = 0; i < depth; ++i) text += "<font>a";
    for (int i = 0; i < depth; ++i) text += "</font>";
    // This is processor time, so other programs on a busy machine hardly disturb the limit.
    const std::clock_t start = std::clock();
    XLCoreTextParser* parser = XLCoreTextParser::create();
    EXPECT_TRUE(parser->parse(text));
    EXPECT_EQ(parser->getElements()->count(), depth);
    EXPECT_LT(std::clock() - start, 3 * CLOCKS_PER_SEC);
}

struct RichTextTest : StageTest {
    void SetUp() override {
        StageTest::SetUp();
        Files::get().setSearchFolders({WQ3_ASSET_ROOT});
        xlScreenCalc();  // titles have the pixels of the screen
    }
    // How many characters stand on each line.
    static std::vector<int> linesOf(const std::string& text, float widthInCharacters) {
        const Size size{letter().width * widthInCharacters, 0};
        XLNode* block = XLCoreNodesSupport::sharedSupport()->createNodeWithCoreText(text, 20, size);
        const float height = block->getContentSize().height, lineStep = letter().height + 2;
        // n lines are n heights plus n - 1 gaps of 2, so adding one more gap makes the height an
        // exact multiple of the step.
        std::vector<int> lines(std::lround((height + 2) / lineStep));
        for (Node* each : block->getChildren()) ++lines.at(std::lround((height - each->getPositionY()) / lineStep));
        return lines;
    }
    static Size letter() { return XLLabelTTF::create("国", 20)->getContentSize(); }
};

TEST_F(RichTextTest, WrapsBetweenAnyTwoCharacters) {
    const struct {
        const char* text;
        float width;
        std::vector<int> lines;
    } cases[] = {
        {"国国国国国国国", 3.5f, {3, 3, 1}},
        {"国国国国。", 4, {4, 1}},
        {"国\n\n国", 9, {1, 1}},
        {"国国<br/>国", 2, {2, 1}},
        {"国国国<br/>国", 3, {3, 1}},
        {"国\t国\r", 9, {2}},
        {"<br/>国", 9, {0, 1}},
        {"国国", 0.5f, {1, 1}},
        {"", 9, {}},
        {"国<br/>国<br>国", 20, {12}},  // broken, and so shown as it is written
    };
    for (const auto& each : cases) EXPECT_EQ(linesOf(each.text, each.width), each.lines) << each.text;
}

TEST_F(RichTextTest, LinesStandBelowEachOtherFromACommonLeftEdge) {
    const Size one = letter();
    XLNode* block = XLCoreNodesSupport::sharedSupport()->createNodeWithCoreText("国国<br/>国", 20, {one.width * 4, 0});
    EXPECT_EQ(block->getContentSize(), (Size{one.width * 4, one.height * 2 + 2}));
    // The widest line, 2 of 4 characters, is centred and so starts at x = 1 character. The shorter
    // line starts there too and is not centred for itself.
    EXPECT_EQ(block->getChildren()[0]->getPosition(), (Vec2{one.width, one.height * 2 + 2}));
    EXPECT_EQ(block->getChildren()[2]->getPosition(), (Vec2{one.width, one.height}));
}

TEST_F(RichTextTest, RowTakesANewText) {
    XLCoreText* row = XLCoreText::create("国<br/>国", 20);
    // A row stays one line high: the break does not move the second character down.
    EXPECT_EQ(row->getContentSize(), (Size{letter().width * 2, letter().height}));
    row->setCoreText("国");
    EXPECT_EQ(row->getChildrenCount(), 1);
}

TEST_F(RichTextTest, GradientTitleIsOneUprightPicture) {
    XLLabelGradient* title = XLLabelGradient::create();
    // The casts are needed because these colours, with their top bit set, do not fit a signed int
    // as written.
    title->setColorGradient(0, 0, static_cast<int>(0xFFFF0000), static_cast<int>(0xFFFF0000));
    title->setCoreText("<font color='blue'>国</font>", 60);
    // The title is drawn at the origin, so this anchor puts the whole picture inside the target.
    title->setAnchorPoint(XL_LEFT_BOTTOM);
    RenderTarget* target = RenderTarget::create(60, 60);
    target->draw(title);
    // White at the top, red at the bottom.
    const Image image = target->readImage();
    long red[2] = {}, green[2] = {};
    // Four bytes make a pixel, red first and green second. White has as much green as red and red
    // has none, so the two sums tell the halves apart, and an upside-down picture would swap them.
    for (size_t i = 0; i < image.pixels.size(); i += 4) {
        const bool isLower = i >= image.pixels.size() / 2;
        red[isLower] += image.pixels[i];
        green[isLower] += image.pixels[i + 1];
    }
    EXPECT_GT(green[0], red[0] / 2);
    EXPECT_LT(green[1], red[1] / 2);
    EXPECT_GT(red[1], 0);

    // An empty text must also take away the picture of the text before it.
    title->setCoreText("", 60);
    EXPECT_EQ(title->getTexture(), nullptr);
}

TEST_F(RichTextTest, StrokeLeavesTheSpriteAsItWas) {
    Sprite* sprite = Sprite::create(Texture::create(Image{10, 10, std::vector<uint8_t>(400, 255)}));
    sprite->setPosition(30, 40);
    sprite->setVisible(false);
    RenderTarget* stroke = XLLabelGradient::createStroke(sprite, 2, {255, 0, 0}, 255, false);
    // 10 pixels and a stroke of 2 on either side make 14.
    EXPECT_EQ(stroke->getSize(), (Size{14, 14}));
    const Image image = stroke->readImage();
    // Pixel 0 of row 7 is the middle of the left edge, where only the stroke reaches. The corner
    // pixel, tested by its alpha below, stays clear.
    EXPECT_EQ(image.pixels[(7 * 14 + 0) * 4], 255);
    EXPECT_EQ(image.pixels[(7 * 14 + 0) * 4 + 1], 0);
    EXPECT_EQ(image.pixels[3], 0);
    // The stroke came out although the sprite was hidden, so its place, colour and visibility must
    // be put back after the drawing.
    EXPECT_EQ(sprite->getPosition(), (Vec2{30, 40}));
    EXPECT_EQ(sprite->getColor(), Color3B());
    EXPECT_FALSE(sprite->isVisible());
}

}  // namespace
