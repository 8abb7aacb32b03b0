/*
 * Checks how menus turn touches into button clicks, and how a button builds its pictures. Each
 * test adds buttons that report to one hearer, plays presses, drags and lifts, and compares the
 * letters that fired. Toggle buttons, groups and radio menus differ in when they fire and what
 * stays selected. Further tests take buttons or menus away in the middle of a touch.
 */
#include "tests/engine/StageFixture.h"
#include "xlib/node/XLNode.h"
#include "xlib/widget/XLGraph.h"
#include "xlib/widget/XLMenu.h"
#include "xlib/widget/XLMenuItem.h"

namespace {

Sprite* picture(int width = 40, int height = 40) {
    // Four bytes per pixel, all 255, make an opaque white picture.
    const size_t bytes = static_cast<size_t>(width) * height * 4;
    return Sprite::create(Texture::create(Image{width, height, std::vector<uint8_t>(bytes, 255)}));
}

// Three buttons of 40 x 40 in a row, 100 points apart, that write their letters when they fire.
struct MenuTest : StageTest {
    struct Hearer : Ref {
        std::string fired;
        // Runs after the letter is noted, so a test can change the scene from inside a click.
        std::function<void()> then;
        void clicked(Ref* sender) {
            fired += as<XLMenuItem>(sender)->getCustomName();
            if (then) then();
        }
    };

    void SetUp() override {
        StageTest::SetUp();
        menu = XLMenu::create();
        scene->addChild(menu);
    }
    XLMenuItem* add(const std::string& letter, const std::string& group = {}) {
        XLMenuItem* item = XLMenuItem::createWithNormalSprite(picture());
        item->setTarget(hearer.get(), &Hearer::clicked);
        item->setCustomName(letter);
        item->setButtonGroupName(group);
        // The place follows from the number of children, so it must be set before the button is
        // added.
        item->setPosition(centreOf(menu->getChildrenCount()));
        menu->addChild(item);
        return item;
    }
    static Vec2 centreOf(int button) { return {100.0f + 100 * button, 100}; }
    // Takes the letters and empties them, so each check sees only what fired since the last one.
    std::string fired() { return std::exchange(hearer->fired, {}); }

    RefPtr<Hearer> hearer = RefPtr<Hearer>::adopt(new Hearer);
    XLMenu* menu = nullptr;
};

TEST_F(MenuTest, AFingerThatRestsWhileAnotherButtonIsTappedFiresNothing) {
    add("a");
    menu = XLMenu::create();  // each follows one finger
    scene->addChild(menu);
    // The new menu has no children yet, so the button would land on top of "a" without this.
    add("b")->setPosition(centreOf(2));
    // Finger 1 rests on "a" while the default finger taps "b". Lifting it afterwards fires
    // nothing.
    press(centreOf(0), 1);
    tap(centreOf(2));
    lift(centreOf(0), 1);
    EXPECT_EQ(fired(), "b");
}

TEST_F(MenuTest, ButtonFiresWhenTheFingerIsLiftedOverIt) {
    XLMenuItem* a = add("a");
    XLMenuItem* b = add("b");
    press(centreOf(0));
    EXPECT_TRUE(a->isSelected());
    // The selection follows the finger, and the button under it at the end is the one that fires.
    drag(centreOf(1));
    EXPECT_FALSE(a->isSelected());
    EXPECT_TRUE(b->isSelected());
    lift(centreOf(1));
    EXPECT_FALSE(b->isSelected());
    EXPECT_EQ(fired(), "b");

    press(centreOf(0));
    drag({300, 300});
    lift({300, 300});
    EXPECT_EQ(fired(), "");
}

TEST_F(MenuTest, FirstOfTwoButtonsAndTheTouchRectCount) {
    add("a");
    XLMenuItem* b = add("b");
    b->setPosition(centreOf(0));
    // Where two buttons overlap, the one added first gets the touch.
    tap(centreOf(0));
    EXPECT_EQ(fired(), "a");

    b->setPosition(centreOf(1));
    b->setTouchRect({0, 0, 0, 90});
    // The picture ends 20 points above the centre, so only the touch rect can catch this tap.
    // Without a width it does not.
    tap(centreOf(1) + Vec2{0, 50});
    EXPECT_EQ(fired(), "");
    b->setTouchRect({0, 0, 40, 90});
    tap(centreOf(1) + Vec2{0, 50});
    EXPECT_EQ(fired(), "b");
}

TEST_F(MenuTest, ToggleButtonFiresOncePerPress) {
    XLMenuItem* a = add("a");
    add("b");
    a->setToggleButton(true);
    // A toggle button fires on the press already. Dragging on to "b" fires nothing more and leaves
    // the state alone.
    press(centreOf(0));
    EXPECT_EQ(fired(), "a");
    EXPECT_TRUE(a->isSelected());
    drag(centreOf(1));
    lift(centreOf(1));
    EXPECT_EQ(fired(), "");
    tap(centreOf(0));
    EXPECT_EQ(fired(), "a");
    EXPECT_FALSE(a->isSelected());
}

// A group reaches over several menus; a radio menu is a group of its own.
TEST_F(MenuTest, OneOfSeveralButtonsStaysSelected) {
    XLMenuItem* a = add("a", "tabs");
    XLMenuItem* b = add("b", "tabs");
    XLMenuItem* c = add("c");
    // Adding a button with a group name has changed the menu's type.
    EXPECT_EQ(menu->getType(), XLMenuType::Group);
    press(centreOf(0));
    EXPECT_EQ(fired(), "a");
    lift(centreOf(0));
    // A tap on the button that is already selected does not fire again.
    tap(centreOf(0));
    EXPECT_EQ(fired(), "");
    tap(centreOf(2));
    tap(centreOf(1));
    EXPECT_EQ(fired(), "cb");
    // Selecting "b" releases "a" from the same group. "c" has no group and keeps its own state.
    EXPECT_FALSE(a->isSelected());
    EXPECT_TRUE(b->isSelected() && c->isSelected());

    // Now the names no longer matter: one button of the whole menu is selected, so "c" is released
    // too.
    menu->setType(XLMenuType::Radio);
    tap(centreOf(0));
    EXPECT_EQ(fired(), "a");
    EXPECT_TRUE(a->isSelected());
    EXPECT_FALSE(b->isSelected() || c->isSelected());
}

TEST_F(MenuTest, ButtonThatGoesUnderTheFingerDoesNotFire) {
    RefPtr<XLMenuItem> a = add("a");
    add("b");
    press(centreOf(0));
    a->removeFromParent();
    // Drops the test's own hold, so the menu has to cope with a pressed button that may no longer
    // exist.
    a.reset();
    step();
    lift(centreOf(0));
    EXPECT_EQ(fired(), "");

    press(centreOf(1));
    // Hiding the menu ends the touch for good, but the next tap after showing it works again.
    menu->setVisible(false);
    lift(centreOf(1));
    EXPECT_EQ(fired(), "");
    menu->setVisible(true);
    tap(centreOf(1));
    EXPECT_EQ(fired(), "b");
}

TEST_F(MenuTest, HandlerMayTakeDownTheMenu) {
    for (XLMenuType type : {XLMenuType::Ordinary, XLMenuType::Radio}) {
        menu->setType(type);
        add("a");
        // Empty once the menu is gone, which shows that nothing holds on to it after the click.
        const WeakPtr<XLMenu> gone = menu;
        // The menu leaves the scene while it is still handling the touch, so it must outlive its
        // own handler.
        hearer->then = [this] { menu->removeFromParent(); };
        tap(centreOf(0));
        step();
        EXPECT_EQ(fired(), "a");
        EXPECT_FALSE(gone);
        // The old pointer is dead by now; the next round needs a menu of its own.
        scene->addChild(menu = XLMenu::create());
    }
}

TEST_F(MenuTest, MissingPicturesAreCopiesOfTheNormalOne) {
    Sprite* normal = picture();
    // The flip shows that the copies take over more than the texture.
    normal->setFlippedX(true);
    XLMenuItem* item = XLMenuItem::createWithNormalSprite(normal);
    auto* pressed = as<Sprite>(item->getSelectedImage());
    auto* disabled = as<XLGrayGraph>(item->getDisabledImage());
    ASSERT_TRUE(pressed && disabled);
    EXPECT_EQ(pressed->getColor(), (Color3B{166, 166, 166}));
    EXPECT_TRUE(pressed->isFlippedX() && disabled->isFlippedX());

    EXPECT_EQ(item->getString(), "");
    // Only the three pictures: an empty text makes no label.
    EXPECT_EQ(item->getChildrenCount(), 3);
    item->setString("确定");
    item->setNormalTexture(picture(60, 20));
    // The derived picture follows the normal one to its new texture.
    EXPECT_EQ(pressed->getTexture(), normal->getTexture());
    EXPECT_EQ(item->getContentSize(), (Size{60, 20}));
    // The label moves to the middle of the new size, half of 60 x 20.
    EXPECT_EQ(item->getLabelTTF()->getPosition(), (Vec2{30, 10}));

    // A picture of its own stays.
    Sprite* other = picture();
    // From here on the pressed picture is no copy, so a new normal texture must not reach it.
    item->setSelectedImage(other);
    item->setNormalTexture(picture());
    EXPECT_NE(other->getTexture(), normal->getTexture());
}

TEST_F(MenuTest, OnePictureForAllStatesStaysVisible) {
    XLNode* row = XLNode::create();
    // The same node serves all three states and is added once. Hiding the picture of the state
    // just left must not hide the one now shown.
    XLMenuItem* item = XLMenuItem::createWithNormalSprite(row, row, row);
    item->selected();
    EXPECT_TRUE(row->isVisible());
    item->setEnabled(false);
    EXPECT_TRUE(row->isVisible());
    EXPECT_EQ(item->getChildrenCount(), 1);
}

TEST_F(MenuTest, GreyPicturesAreGreyFromEveryFactory) {
    const std::string path = WQ3_ASSET_ROOT "/assets/anim/dayan.png";
    Texture* texture = picture()->getTexture();
    const Rect part{0, 0, 10, 10};
    // Gives the program to compare with, since an XLGraph turns grey only when told to.
    XLGraph* grey = XLGraph::createWithTexture(texture);
    grey->setGrayProgram();
    // Covers creation from a file and from a texture, each whole and with a part.
    const XLGraph* made[] = {XLGrayGraph::create(path), XLGrayGraph::create(path, part), XLGrayGraph::createWithTexture(texture),
                             XLGrayGraph::createWithTexture(texture, part)};
    for (const XLGraph* graph : made) {
        ASSERT_NE(graph, nullptr);
        EXPECT_EQ(graph->getProgram(), grey->getProgram());
    }
}

}  // namespace
