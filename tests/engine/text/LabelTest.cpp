/*
 * Checks labels: their size, wrapping and alignment, which font a letter comes from, how sharp it
 * is drawn, and how letters are kept and uploaded. The first tests ask only for sizes and sprites
 * and need no stage. The others put labels into the fixture's scene, step, and look at the
 * captured pixels, mostly through the rectangle around all that is lit. Fonts and their letter
 * sheets outlive a single label, so tests that count letters or uploads depend on the font size
 * they use.
 */
#include "engine/text/Label.h"

#include "engine/platform/Files.h"
#include "engine/text/Font.h"
#include "tests/engine/StageFixture.h"

#include <fontconfig/fontconfig.h>
#include <utf8.h>

using namespace eng;

static constexpr const char* font = Label::systemFont;
static const std::string block = "\u2588";  // a letter that fills its place with colour

// Labels have their size without a window, too.
TEST(Label, HasItsSizeAtOnceAfterEveryChange) {
    RefPtr<Label> label = Label::create("中", font, 20);
    const Size one = label->getContentSize();
    EXPECT_EQ(one.height, label->getLineHeight());
    // The blank at the end counts towards the width.
    label->setString("中中 ");
    const float blank = label->getContentSize().width - 2 * one.width;
    EXPECT_GT(blank, 0);
    label->setString("中\n中中\n");
    // The last line break opens an empty third line, and the widest line has two letters.
    EXPECT_EQ(label->getContentSize(), (Size{2 * one.width, 3 * one.height}));
    // A height of 0 sets no limit. The second line is broken in two, which makes 1 + 2 + 1 lines,
    // while the unwrapped width stays that of two letters.
    label->setDimensions({one.width, 0});
    EXPECT_EQ(label->getContentSize(), (Size{one.width, 4 * one.height}));
    EXPECT_EQ(label->getUnwrappedWidth(), 2 * one.width);
    label->setDimensions({100, 80});
    EXPECT_EQ(label->getContentSize(), (Size{100, 80}));
    label->setDimensions({});
    label->setFont(font, 40);
    // Two letters at twice the size are as wide as four of the first.
    EXPECT_EQ(label->getContentSize().width, 4 * one.width);
    label->setString("");
    EXPECT_EQ(label->getContentSize(), Size{});
}

// An installed font without Chinese letters.
static std::string latinFont() {
    FcConfig* config = FcInitLoadConfigAndFonts();
    FcPattern* wanted = FcNameParse(reinterpret_cast<const FcChar8*>("DejaVu Sans"));
    FcConfigSubstitute(config, wanted, FcMatchPattern);
    FcDefaultSubstitute(wanted);
    FcResult result;
    FcPattern* found = FcFontMatch(config, wanted, &result);
    FcChar8* path = nullptr;
    FcPatternGetString(found, FC_FILE, 0, &path);
    // The path belongs to the pattern found, so it is copied before the pattern is destroyed.
    std::string name = path ? reinterpret_cast<const char*>(path) : "";
    FcPatternDestroy(found);
    FcPatternDestroy(wanted);
    FcConfigDestroy(config);
    return name;
}

TEST(Label, TakesLettersFromTheSystemFontThatItsFileLacks) {
    const std::string broken = testing::TempDir() + "broken.ttf";
    Files::get().write(broken, "no font");
    const float width = Label::create("中文", font, 20)->getContentSize().width;
    // A font without the letters, a file that is no font and a file that does not exist must all
    // end at the system font's letters, and so at the same width.
    for (const std::string& file : {latinFont(), broken, std::string("missing.ttf")}) {
        RefPtr<Label> label = Label::create("中文", file, 20);
        EXPECT_EQ(label->getContentSize().width, width) << file;
        EXPECT_TRUE(label->createLetterSprite()) << file;
    }
}

// There is Chinese text on every screen, and players put what they like into their names.
TEST(Label, AsksEveryInstalledFontAndLeavesOutWhatNoneHas) {
    const float plain = Label::create("张飞", font, 20)->getContentSize().width;
    // The system font need not have this sign: any installed font that does will provide it, and
    // the text gets wider.
    EXPECT_GT(Label::create("张\u2618飞", font, 20)->getContentSize().width, plain);  // of DejaVu
    // This code point is for private use and no font is expected to have it, so it takes no room
    // at all.
    EXPECT_EQ(Label::create("张\U0010fffd飞", font, 20)->getContentSize().width, plain);
}

class LabelTest : public StageTest {
protected:
    Label* add(const std::string& text, Vec2 position, float size = 20) {
        Label* label = Label::create(text, font, size);
        label->setAnchorPoint({0, 0});
        label->setPosition(position);
        scene->addChild(label);
        return label;
    }

    // Around everything that is not black.
    Rect inked() {
        step();
        const std::vector<uint8_t> pixels = stage.capturePixels();
        const int width = 800, height = 480;
        // The edges start the wrong way round, so the first lit pixel sets all four. If nothing is
        // lit, the width comes out negative.
        int left = width, right = 0, bottom = height, top = 0;
        for (int i = 0; i < width * height; ++i) {
            // Only the red byte is looked at, so the text that is measured needs some red in its
            // colour.
            if (!pixels[static_cast<size_t>(i) * 4]) continue;
            left = std::min(left, i % width);
            right = std::max(right, i % width + 1);
            // The capture begins with the top row while y grows upwards: the last row, 479, gives
            // bottom 0 and top 1.
            bottom = std::min(bottom, height - 1 - i / width);
            top = std::max(top, height - i / width);
        }
        return Rect(left, bottom, right - left, top - bottom);
    }
};

TEST_F(LabelTest, AlignsTheTextInItsBox) {
    Label* label = add("口", {0, 0});
    const Rect plain = inked();
    // The room left over in the box is how far the text moves when it goes to the opposite corner;
    // centred, it moves half as far.
    const Size room{200 - label->getContentSize().width, 100 - label->getContentSize().height};
    label->setDimensions({200, 100});
    const std::tuple<AlignX, AlignY, Vec2> cases[] = {
        {AlignX::Left, AlignY::Bottom, {0, 0}},
        {AlignX::Right, AlignY::Top, room},
        {AlignX::Center, AlignY::Center, room * 0.5f},
    };
    for (auto& [alignX, alignY, moved] : cases) {
        label->setAlignment(alignX, alignY);
        Rect found = inked();
        // Half of the room may fall between two pixels, and letters stand on whole ones, hence the
        // tolerance.
        EXPECT_NEAR(found.getMinX(), plain.getMinX() + moved.x, 0.5f);
        EXPECT_NEAR(found.getMinY(), plain.getMinY() + moved.y, 0.5f);
    }
}

TEST_F(LabelTest, DrawsLettersOnWholePixels) {
    Label* label = add("军团 troops", {50, 50}, 13);
    step();
    const auto sharp = stage.capturePixels();
    // Both coordinates round to 50, so the picture must be the same to the last byte.
    label->setPosition(49.6f, 50.3f);
    step();
    EXPECT_EQ(stage.capturePixels(), sharp);
}

TEST_F(LabelTest, DrawsEachLetterAtTheSizeAtWhichItIsSeen) {
    auto letters = [this] {
        const Rect ink = inked();
        const std::vector<uint8_t> pixels = stage.capturePixels();
        std::vector<uint8_t> found;
        for (float y = ink.getMinY(); y < ink.getMaxY(); ++y) {
            // Rows are copied from the bottom up: y = 10 is row 479 - 10 of the capture, and each
            // pixel has four bytes.
            const auto row = pixels.begin() + static_cast<ptrdiff_t>(((479 - y) * 800 + ink.getMinX()) * 4);
            found.insert(found.end(), row, row + static_cast<ptrdiff_t>(ink.size.width * 4));
        }
        return found;
    };
    Label* large = add("鹰", {10, 10}, 50);
    const std::vector<uint8_t> sharp = letters();
    large->removeFromParent();

    Label* label = add("鹰", {10, 10}, 20);
    const Size size = label->getContentSize();
    // 20 * 2.5 is 50, so the letters must equal those of the label made at 50, not be enlarged
    // ones of 20.
    label->setScale(2.5f);
    step();
    EXPECT_TRUE(letters() == sharp);
    EXPECT_EQ(label->getContentSize(), size);
}

TEST_F(LabelTest, MakesNoLettersForEachFrameOfAnAnimation) {
    Label* label = add("动画", {100, 100}, 23);
    step();
    const size_t before = LetterSheet::countPixels();
    for (int i = 0; i < 10; ++i) {
        // The scale goes from 1 to 1.9, another one in each frame, and none of them may add to the
        // sheets.
        label->setScale(1 + 0.1f * static_cast<float>(i));
        step();
    }
    EXPECT_EQ(LetterSheet::countPixels(), before);
}

TEST_F(LabelTest, LettersThatAreNoLongerSeenMakeRoomForOthers) {
    Label* label = add("旧的字", {100, 100}, 111);
    step();
    const std::vector<uint8_t> before = stage.capturePixels();
    label->setVisible(false);
    for (float size = 150; size < 165; ++size) {
        // Fifteen sizes with forty letters each make 600 large letters, while the hidden label no
        // longer uses its own.
        for (char32_t code = U'一'; code < U'一' + 40; ++code) Font::find(font, size).getSheet(1).getGlyph(code);
    }
    constexpr size_t page = 1024 * 1024;
    // Room is taken by the page, so the total may pass the limit by one page.
    EXPECT_LE(LetterSheet::countPixels(), LetterSheet::mostPixels + page);
    // The label's letters may have been thrown out meanwhile, so it has to get them again rather
    // than draw from their old places.
    label->setVisible(true);
    step();
    EXPECT_TRUE(stage.capturePixels() == before);
}

TEST_F(LabelTest, LooksTheSameWhenItsFontHasGotManyMoreLetters) {
    static constexpr float size = 37;  // of no other test
    add("军团", {50, 50}, size);
    step();
    const auto before = stage.capturePixels();
    std::string many;
    for (char32_t code = U'一'; code < U'一' + 300; ++code) utf8::append(code, std::back_inserter(many));
    // This label is never added to the scene. It only brings 300 letters into the font that the
    // visible one uses.
    Label::create(many, font, size);
    step();
    EXPECT_EQ(stage.capturePixels(), before);
}

TEST_F(LabelTest, ShowsItsColours) {
    Label* label = add(block, {100, 100}, 40);
    const Rect ink = inked();
    // A few pixels inside the edges, where the block has its full colour.
    const Vec2 low = ink.origin + Vec2{3, 3}, high = ink.origin + ink.size - Vec2{4, 4};
    label->setColor({200, 100, 0});
    label->setOpacity(128);
    step();
    // Over black, 200 * 128 / 255 gives 100 and 100 * 128 / 255 gives 50.
    EXPECT_EQ(pixel(low).r, 100);
    EXPECT_EQ(pixel(low).g, 50);

    label->setOpacity(255);
    // The first two colours belong to the upper corners and the last two to the lower ones, so low
    // is nearly blue and high nearly red.
    label->setCornerColors({{255, 0, 0}, {255, 0, 0}, {0, 0, 255}, {0, 0, 255}});
    step();
    EXPECT_GT(pixel(low).b, 200);
    EXPECT_LT(pixel(low).r, 55);
    EXPECT_GT(pixel(high).r, 200);
    label->clearCornerColors();
    step();
    EXPECT_EQ(pixel(low), (Color4B{200, 100, 0}));
}

TEST_F(LabelTest, UploadsOnlyNewLettersAndDrawsAllTogether) {
    // The counts are those of the last frame, so a step comes before each look at them.
    auto uploads = [this] {
        step();
        return stage.getRenderer().getCounts().textureUploads;
    };
    Label* label = add("甲乙", {0, 0}, 21);
    for (int i = 1; i < 5; ++i) add("乙甲", {0, 30.0f * i}, 21);
    EXPECT_GT(uploads(), 0);
    // Five labels share the same letters and go out in a single draw call.
    EXPECT_EQ(stage.getRenderer().getCounts().drawCalls, 1);
    EXPECT_EQ(uploads(), 0);
    label->setString("乙乙甲");
    EXPECT_EQ(uploads(), 0);
    label->setString("甲丙丁");
    // Two new letters, but one upload for both.
    EXPECT_EQ(uploads(), 1);
}

TEST_F(LabelTest, BecomesAPicture) {
    RefPtr<Label> label = Label::create(" 中 ", font, 20);
    Sprite* text = label->createTextSprite();
    EXPECT_EQ(text->getContentSize(), label->getContentSize());
    text->setAnchorPoint({0, 0});
    scene->addChild(text);
    const Rect drawn = inked();
    // Otherwise the label added next would be measured together with it.
    text->removeFromParent();
    add(label->getString(), {0, 0});
    EXPECT_EQ(drawn, inked());

    label->setDimensions({120, 50});
    EXPECT_EQ(label->createTextSprite()->getContentSize(), (Size{120, 50}));
    label->setString(" ");
    // A blank has a size and so makes a picture, but there is no letter in it to make a sprite of.
    // The empty text has no size and makes neither.
    EXPECT_TRUE(label->createTextSprite());
    EXPECT_FALSE(label->createLetterSprite());
    label->setString("");
    EXPECT_FALSE(label->createTextSprite());
}

TEST_F(LabelTest, ShowsCharactersOfAPicture) {
    // '0' red, '1' green and below them '2' blue; the fourth cell is empty.
    Image image{4, 4, std::vector<uint8_t>(64)};
    auto fill = [&image](int x, int y, int channel) {
        for (int i = 0; i < 4; ++i) {
            // Goes through the four pixels of a cell. For the cell at (2, 0), i = 3 is column 3 of
            // row 1, so its bytes start at (1 * 4 + 3) * 4 = 28.
            uint8_t* at = &image.pixels[static_cast<size_t>(((y + i / 2) * 4 + x + i % 2) * 4)];
            at[channel] = at[3] = 255;
        }
    };
    fill(0, 0, 0);
    fill(2, 0, 1);
    fill(0, 2, 2);
    // A character's cell is its distance from '0'. The 'x' lies 72 further on, beyond the four
    // cells, so nothing is drawn for it, but it takes its two pixels: 4 * 2 is 8.
    CharMapLabel* label = CharMapLabel::create("2x10", Texture::create(image), 2, 2, '0');
    ASSERT_TRUE(label);
    EXPECT_EQ(label->getContentSize(), (Size{8, 2}));
    // Puts the middle of the 8 by 2 label here, so that its corner is at (0, 0) and each character
    // covers two columns from there.
    label->setPosition(4, 1);
    scene->addChild(label);
    step();
    const Color4B expected[] = {{0, 0, 255}, {0, 0, 0}, {0, 255, 0}, {255, 0, 0}};
    for (int i = 0; i < 4; ++i) EXPECT_EQ(pixel({i * 2 + 0.5f, 0.5f}), expected[i]) << i;
    EXPECT_FALSE(CharMapLabel::create("1", nullptr, 2, 2, '0'));
}
