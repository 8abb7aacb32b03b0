/*
 * Types through the shared Keyboard into fields on the stage and checks the text kept, the part
 * shown, the cursor and the scrolling. A field must be attached, by a tap or by attach(), before
 * typed text reaches it. getString() gives the whole text, while the qualified Label::getString()
 * gives the part on display, so the two differ once the text outgrows the field.
 */
#include "tests/engine/StageFixture.h"
#include "xlib/widget/XLLabelTTF.h"
#include "xlib/widget/XLTextFieldTTF.h"

namespace {

struct TextFieldTest : StageTest {
    XLTextFieldTTF* add(AlignX alignment = AlignX::Left, float height = 40) {
        XLTextFieldTTF* field = XLTextFieldTTF::create("请输入名字", {200, height}, alignment);
        field->setPosition(200, 200);
        scene->addChild(field);
        return field;
    }
    // Takes the first child for the cursor; a field without children has none, hence the null.
    static Node* cursorOf(XLTextFieldTTF* field) {
        return field->getChildrenCount() ? field->getChildren().front().get() : nullptr;
    }
    static float widthOf(const std::string& text) {
        // Measuring with the field's own font and size keeps the expected places independent of
        // the font's metrics.
        return Label::create(text, XLLabelTTF::fontFile, XLTextFieldTTF::defaultFontSize)->getContentSize().width;
    }
};

TEST_F(TextFieldTest, TapOpensTheKeyboard) {
    XLTextFieldTTF* field = add();
    press({200, 200});
    // The field is centred on (200, 200) and 40 high, so it ends at y 220 and this lift falls
    // outside: no tap.
    lift({200, 300});
    EXPECT_FALSE(field->isAttached());
    tap({200, 200});
    EXPECT_TRUE(field->isAttached());
    EXPECT_TRUE(cursorOf(field)->isVisible());
    tap({500, 300});
    EXPECT_TRUE(field->isAttached());

    Keyboard::get().type("刘备a");
    Keyboard::get().backspace();
    EXPECT_EQ(field->getString(), "刘备");
    Keyboard::get().type("\n");
    EXPECT_FALSE(field->isAttached() || cursorOf(field)->isVisible());
}

TEST_F(TextFieldTest, CursorStandsBehindTheText) {
    const float text = widthOf("刘备");
    struct {
        AlignX alignment;
        // Cursor x in the field's own space, before and after typing; at the right it may stand 2
        // past the edge at 200.
        float empty, typed;
    } cases[] = {{AlignX::Left, 1, text + 2}, {AlignX::Center, 100, 100 + text / 2 + 2}, {AlignX::Right, 199, 202}};
    for (const auto& [alignment, empty, typed] : cases) {
        XLTextFieldTTF* field = add(alignment);
        field->attach();
        EXPECT_EQ(cursorOf(field)->getPositionX(), empty);
        Keyboard::get().type("刘备");
        EXPECT_EQ(cursorOf(field)->getPositionX(), typed);
        field->setString("");
        EXPECT_EQ(cursorOf(field)->getPositionX(), empty);
    }
}

TEST_F(TextFieldTest, CursorFollowsTheTextIntoTheSecondLine) {
    XLTextFieldTTF* field = XLTextFieldTTF::create("", {200, 50}, AlignX::Left, 20);
    scene->addChild(field);
    field->attach();
    const float height = cursorOf(field)->getContentSize().height;
    Keyboard::get().type("一二三四五六七八九十一二三");  // ten letters to a line
    EXPECT_EQ(field->getLineCount(), 2);
    const Rect cursor = cursorOf(field)->getBoundingBox();
    // Thirteen letters leave three on the second line, so the cursor stands 2 behind 3 * 20; its
    // top must stay below the first line, at 50 - 20 = 30.
    EXPECT_EQ(cursor.getMidX(), 3 * 20 + 2);
    EXPECT_LE(cursor.getMaxY(), 30);
    field->setString("一");
    EXPECT_EQ(cursorOf(field)->getContentSize().height, height);
}

TEST_F(TextFieldTest, FieldForSeveralLinesHasNoCursor) {
    XLTextFieldTTF* field = add(AlignX::Left, 60);
    EXPECT_EQ(cursorOf(field), nullptr);
    tap({200, 200});
    Keyboard::get().type("a");
    EXPECT_EQ(field->getString(), "a");
    field->removeFromParent();
    // Leaving the scene must also clear the Keyboard's field, or later typing would go to a field
    // that is gone.
    EXPECT_EQ(Keyboard::get().getField(), nullptr);
}

TEST_F(TextFieldTest, SeveralLinesShrinkToStayInTheField) {
    XLTextFieldTTF* field = add(AlignX::Left, 60);
    field->attach();
    for (int i = 0; i < 30; ++i) Keyboard::get().type("饷");
    EXPECT_LE(static_cast<float>(field->getLineCount()) * field->getLineHeight(), 60);
    // Short text must bring the font back to full size, so the shrinking may not build on an
    // already reduced size.
    field->setString("饷");
    EXPECT_EQ(field->getFontPixels(), XLTextFieldTTF::defaultFontSize);
}

TEST_F(TextFieldTest, LongTextShowsTheEndThatTheFieldHolds) {
    XLTextFieldTTF* field = add();
    field->attach();
    std::string typed;
    for (int i = 0; i < 30; ++i) {
        const std::string letter = i % 2 ? "长" : "很";
        Keyboard::get().type(letter);
        typed += letter;
    }
    EXPECT_EQ(field->getString(), typed);
    EXPECT_EQ(field->getLineCount(), 1);
    // While attached, the end is shown so that the cursor stays in view near the right edge; after
    // detach() the beginning is shown.
    EXPECT_TRUE(field->Label::getString().ends_with("很长很长"));
    EXPECT_LE(cursorOf(field)->getPositionX(), 202);
    EXPECT_GT(cursorOf(field)->getPositionX(), 170);
    field->setString("起" + typed);
    field->detach();
    EXPECT_TRUE(field->Label::getString().starts_with("起很长"));
    // Eight letters at three UTF-8 bytes each.
    EXPECT_LE(field->Label::getString().size(), 3 * 8u) << "it is no wider than the field";
}

TEST_F(TextFieldTest, WhatIsReadBeginsAtItsFirstLineAndScrolls) {
    XLTextFieldTTF* field = add(AlignX::Left, 60);
    field->setString("一\n二\n三\n四\n五\n六");
    EXPECT_TRUE(field->Label::getString().starts_with("一\n"));
    // The finger moves up 56 but stays within 170 to 230, so it is the movement that keeps this
    // from counting as a tap.
    press({200, 172});
    drag({200, 228});
    lift({200, 228});
    EXPECT_TRUE(field->Label::getString().ends_with("\n六"));
    EXPECT_FALSE(field->isAttached());
    press({200, 220});
    drag({200, 20});
    lift({200, 20});
    EXPECT_TRUE(field->Label::getString().starts_with("一\n"));
    // Opening the field for typing jumps from the first line to the last.
    tap({200, 200});
    EXPECT_TRUE(field->Label::getString().ends_with("\n六"));
}

}  // namespace
