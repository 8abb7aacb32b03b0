/*
 * Types into a text field through the shared keyboard and checks what the field holds, shows and
 * gives back. The fixture puts one field on a scene with a delegate whose flags decide what it
 * refuses, so a test sets flags, drives the field or the keyboard, and then reads both. Only an
 * attached field receives typing, which is why the typing tests call attach first.
 */
#include "engine/text/TextField.h"

#include "tests/engine/StageFixture.h"

using namespace eng;

namespace {

// Returning true refuses the request, in all four calls. Inserting "x" and deleting "k" are
// refused whatever the flags say, so a test can meet a refusal just by typing.
struct Delegate : TextFieldDelegate {
    bool onTextFieldAttach(TextField*) override { return refuseAttach; }
    bool onTextFieldDetach(TextField* field) override {
        // Counts refused requests as well, since it comes before the answer is given.
        ++detached;
        if (removeOnDetach) field->removeFromParent();
        return refuseDetach;
    }
    bool onTextFieldInsert(TextField* field, const std::string& text) override {
        if (removeOnInsert) field->removeFromParent();
        return text == "x";
    }
    bool onTextFieldDelete(TextField*, const std::string& text) override { return text == "k"; }

    bool refuseAttach = false, refuseDetach = false, removeOnDetach = false, removeOnInsert = false;
    int detached = 0;
};

}  // namespace

class TextFieldTest : public StageTest {
protected:
    void SetUp() override {
        StageTest::SetUp();
        field = TextField::create("name", Label::systemFont, 20);
        field->setDelegate(&delegate);
        scene->addChild(field);
    }

    Delegate delegate;
    TextField* field = nullptr;
    Keyboard& keyboard = Keyboard::get();
};

TEST_F(TextFieldTest, TypesAndDeletesWholeCharacters) {
    field->attach();
    keyboard.type("中a");
    keyboard.type("文");
    keyboard.type("x");  // refused
    EXPECT_EQ(field->getString(), "中a文");
    // Characters are counted, not bytes: 中 and 文 take three bytes each and a takes one, so seven
    // bytes make 3.
    EXPECT_EQ(field->getCharacterCount(), 3);
    keyboard.backspace();
    keyboard.backspace();
    EXPECT_EQ(field->getString(), "中");
    keyboard.type("k");
    keyboard.backspace();  // refused
    EXPECT_EQ(field->getString(), "中k");
    keyboard.type("\xe4");  // a broken character is one, too
    keyboard.backspace();
    EXPECT_EQ(field->getString(), "中k");
}

TEST_F(TextFieldTest, ShowsPlaceholderTextOrBullets) {
    // The width of a plain label in the same font and size tells which string the field is
    // showing, as getString gives the real text even when it is masked.
    auto widthOf = [](const char* text) { return Label::create(text, Label::systemFont, 20)->getContentSize().width; };
    field->setTextColor({255, 0, 0});
    EXPECT_EQ(field->getContentSize().width, widthOf("name"));
    EXPECT_EQ(field->getColor(), (Color3B{127, 127, 127}));
    field->setString("secret");
    EXPECT_EQ(field->getContentSize().width, widthOf("secret"));
    EXPECT_EQ(field->getColor(), (Color3B{255, 0, 0}));
    field->setMasked(true);
    EXPECT_EQ(field->getContentSize().width, widthOf("••••••"));
    EXPECT_EQ(field->getString(), "secret");
    field->setString("");
    EXPECT_EQ(field->getContentSize().width, widthOf("name"));
}

TEST_F(TextFieldTest, HoldsTheKeyboardUntilItIsGivenBack) {
    TextField* other = TextField::create("", Label::systemFont, 20);
    scene->addChild(other);
    delegate.refuseAttach = true;
    EXPECT_FALSE(field->attach());
    delegate.refuseAttach = false;
    EXPECT_TRUE(field->attach());
    EXPECT_EQ(keyboard.getField(), field);

    delegate.refuseDetach = true;
    EXPECT_FALSE(field->detach());
    // A field that wants the keyboard has to get it from its holder first, so the refusal of one
    // makes the attach of the other fail.
    EXPECT_FALSE(other->attach());
    delegate.refuseDetach = false;
    EXPECT_TRUE(other->attach());
    EXPECT_FALSE(field->isAttached());

    EXPECT_TRUE(field->attach());
    // The line break ends the input and gives the keyboard back, so b reaches no field.
    keyboard.type("a\nb");
    EXPECT_EQ(field->getString(), "a");
    EXPECT_EQ(keyboard.getField(), nullptr);
}

TEST_F(TextFieldTest, LosesTheKeyboardOffStage) {
    field->attach();
    // Leaving the stage can't be refused: the delegate is still told, once, but its answer doesn't
    // count.
    delegate.refuseDetach = true;
    scene->removeChild(field);
    EXPECT_EQ(keyboard.getField(), nullptr);
    EXPECT_EQ(delegate.detached, 1);
    keyboard.type("a");
}

TEST_F(TextFieldTest, MayBeDestroyedByItsDelegate) {
    field->attach();
    drainPool();  // the scene alone holds the field now
    // The first letter already removes the field from inside the insert call, and the detach that
    // follows removes it again. Afterwards the member may point to a destroyed field, so only the
    // keyboard and the delegate are asked.
    delegate.removeOnInsert = delegate.removeOnDetach = true;
    keyboard.type("a\nb");
    drainPool();
    EXPECT_EQ(keyboard.getField(), nullptr);
    EXPECT_EQ(delegate.detached, 1);
}
