/*
 * Drives a scroll view with fingers that press, drag and lift, and checks where its content comes
 * to rest and which buttons fire. open() puts a fresh view into the scene and button() fills it;
 * the handlers append to `fired`, so one string shows both which buttons fired and in what order.
 * At offset zero, content (100, 100) lies at (200, 200) on the stage. Offsets turn negative as the
 * content moves down or left.
 */
#include "engine/menu/ScrollView.h"
#include "engine/scene/Layer.h"
#include "tests/engine/StageFixture.h"

using namespace eng;

namespace {

using Direction = ScrollView::Direction;

// A view of 200 x 200 points at (100, 100).
class ScrollViewTest : public StageTest {
protected:
    // Takes the last view and its buttons out of the scene first, so a test may call this in a
    // loop. `fired` keeps its text across calls.
    ScrollView* open(const Size& content, Direction direction = Direction::Vertical) {
        scene->removeAllChildren();
        view = ScrollView::create(Size{200, 200});
        view->setPosition({100, 100});
        view->setDirection(direction);
        view->setContentSize(content);
        scene->addChild(view);
        return view;
    }

    // A button of 40 x 40 points, around a place of the content.
    MenuItem* button(const std::string& name, Vec2 middle, Node* parent) {
        auto* item = ImageItem::create(ColorLayer::create(Color4B(0, 200, 0), Size{40, 40}), nullptr, nullptr, nullptr, nullptr);
        // The name is copied into the handler, since the caller's string may be a temporary that
        // is gone when the button fires.
        item->setHandler([=, this](MenuItem*) { fired += name; });
        item->setPosition(middle);
        parent->addChild(item);
        return item;
    }

    // Leaves the finger down, so that the caller can look at the state before lifting it.
    void dragBy(Vec2 start, Vec2 way, int steps = 5) {
        press(start);
        for (int i = 1; i <= steps; ++i) drag(start + way * (static_cast<float>(i) / static_cast<float>(steps)));
    }

    ScrollView* view = nullptr;
    std::string fired;
};

TEST_F(ScrollViewTest, ContentThatFitsStaysAtTheTop) {
    const struct {
        Size content;
        Direction direction;
        // The lowest offset is the view's size less the content's: 200 - 500 = -300. Content of
        // 120 gets 200 - 120 = 80, and a drag leaves it there.
        Vec2 min, atFirst, afterDrag;
    } cases[] = {
        {{200, 500}, Direction::Vertical, {0, -300}, {0, 0}, {0, -50}},
        {{200, 120}, Direction::Vertical, {0, 80}, {0, 80}, {0, 80}},
        {{500, 200}, Direction::Horizontal, {-300, 0}, {0, 0}, {-50, 0}},
        {{500, 500}, Direction::Both, {-300, -300}, {0, 0}, {-50, -50}},
        {{500, 120}, Direction::Both, {-300, 80}, {0, 80}, {-50, 80}},
    };
    for (const auto& c : cases) {
        open(c.content, c.direction);
        EXPECT_EQ(view->getMinOffset(), c.min);
        EXPECT_EQ(view->getContentOffset(), c.atFirst);
        dragBy({200, 200}, {-50, -50});
        EXPECT_EQ(view->getContentOffset(), c.afterDrag);
        lift({150, 150});
    }
}

TEST_F(ScrollViewTest, ATapPressesAndADragScrolls) {
    for (bool inMenu : {false, true}) {
        open({200, 500});
        Node* parent = inMenu ? Menu::create() : Node::create();
        view->addChild(parent);
        MenuItem* item = button("a", {100, 100}, parent);
        EXPECT_EQ(parent->getParent(), view->getContainer());

        // Fourteen points still count as a tap and the sixteen below as a drag, so the limit lies
        // between them.
        dragBy({200, 200}, {0, 14});
        EXPECT_TRUE(item->isSelected());
        lift({200, 214});
        EXPECT_EQ(std::exchange(fired, ""), "a");

        view->setContentOffset({0, -10});
        dragBy({200, 200}, {0, -16}, 2);
        EXPECT_FALSE(item->isSelected());
        drag({200, 150});
        lift({200, 150});
        EXPECT_EQ(fired, "");
        EXPECT_LT(view->getContentOffset().y, -40);
    }
}

TEST_F(ScrollViewTest, ARowHidesTheButtonsInIt) {
    open({200, 500});
    MenuItem *row = button("row", {100, 100}, view), *over = button("over", {110, 100}, view);
    button("inside", {0, 0}, row);
    // The row and `over` both lie under this tap, and the row wins although `over` was added
    // later. Once the row is disabled, (185, 185) reaches `inside` and (205, 200) reaches `over`;
    // with that hidden, the last tap finds nothing.
    tap({200, 200});
    row->setEnabled(false);
    tap({185, 185});
    tap({205, 200});
    over->setVisible(false);
    tap({210, 200});
    EXPECT_EQ(fired, "rowinsideover");
}

TEST_F(ScrollViewTest, NothingOutsideTheViewIsPressed) {
    open({200, 500});
    Menu* menu = Menu::create();
    view->addChild(menu);
    button("at the edge", {100, 200}, menu);
    button("outside", {100, 260}, menu);
    button("bare", {50, 210}, view);
    // The view ends at y = 300. "at the edge" spans 280 to 320, so 290 hits it and 310 does not;
    // "bare" begins at 290 and answers at 299 but not at 301.
    tap({200, 290});
    tap({200, 310});
    tap({200, 360});
    tap({150, 301});
    tap({150, 299});
    EXPECT_EQ(fired, "at the edgebare");

    // A finger that slides out of the view over a button that is cut off there.
    fired.clear();
    view->setContentSize({200, 200});
    dragBy({200, 290}, {0, 20});
    lift({200, 310});
    EXPECT_EQ(fired, "");
}

TEST_F(ScrollViewTest, GlidesOnAndBouncesBack) {
    open({200, 1000});
    view->setContentOffset({0, -400});
    press({200, 200});
    // A frame for each drag gives the finger a speed of 10 points a frame, with which the content
    // glides on.
    for (int i = 1; i <= 5; ++i) {
        drag({200, 200 + 10.0f * static_cast<float>(i)});
        step();
    }
    lift({200, 250});
    EXPECT_EQ(view->getContentOffset(), (Vec2{0, -350}));
    step(90);
    const float rest = view->getContentOffset().y;
    EXPECT_GT(rest, -320);
    EXPECT_LT(rest, 0);
    step(10);
    EXPECT_EQ(view->getContentOffset().y, rest);

    // Pulls the content past its end at 200 - 1000 = -800; it must be back there within 30 frames.
    dragBy({200, 290}, {0, -900});
    lift({200, -610});
    EXPECT_LT(view->getContentOffset().y, -800);
    step(30);
    EXPECT_EQ(view->getContentOffset(), (Vec2{0, -800}));

    view->setContentOffset({0, -100}, true);
    step();
    EXPECT_LT(view->getContentOffset().y, -100);
    step(10);
    EXPECT_EQ(view->getContentOffset(), (Vec2{0, -100}));
}

TEST_F(ScrollViewTest, TwoFingersZoomAroundTheirMiddle) {
    open({400, 400}, Direction::Both);
    view->setZoomLimits(0.5f, 2);
    view->setContentOffset({-100, -100});
    const Vec2 middle = view->getContainer()->convertToNodeSpace({200, 200});
    press({180, 200}, 0);
    press({220, 200}, 1);
    drag({170, 200}, 0);
    drag({230, 200}, 1);
    // The fingers were 40 points apart and are now 60: 60 / 40 = 1.5. With finger 0 at x = 0 it
    // would be 230 / 40, which the limit cuts to 2.
    EXPECT_FLOAT_EQ(view->getZoom(), 1.5f);
    EXPECT_LT(view->getContainer()->convertToNodeSpace({200, 200}).distance(middle), 5);
    drag({0, 200}, 0);
    EXPECT_EQ(view->getZoom(), 2);
    lift({0, 200}, 0);
    const Vec2 before = view->getContentOffset();
    // The finger that is left scrolls by its own 10 points, without a jump from the zoom before.
    drag({240, 200}, 1);
    EXPECT_EQ(view->getContentOffset() - before, (Vec2{10, 0}));
    lift({240, 200}, 1);
}

TEST_F(ScrollViewTest, AnotherFingerTapsWhileOneRests) {
    open({200, 500});
    button("a", {50, 100}, view);
    button("b", {150, 100}, view);
    // This finger rests on "a", yet its lift fires nothing once another finger has tapped.
    press({150, 200}, 0);
    for (int i = 0; i < 2; ++i) {
        press({250, 200}, 1);
        drag({250, 203}, 1);
        lift({250, 203}, 1);
    }
    lift({150, 200}, 0);
    EXPECT_EQ(fired, "bb");
}

TEST_F(ScrollViewTest, WhatComesUnderARestingFingerIsNotPressed) {
    open({200, 500});
    button("old", {100, 100}, view);
    press({200, 200});
    view->removeAllChildren();
    view->setContentSize({200, 500});
    // Lies exactly where the old button was. The press began before it existed, so lifting the
    // finger must not fire it.
    button("new", {100, 100}, view);
    drag({200, 203});
    lift({200, 203});
    EXPECT_EQ(fired, "");
    tap({200, 200});
    EXPECT_EQ(fired, "new");
}

// A tap on a row fills the list anew.
TEST_F(ScrollViewTest, AHandlerFillsTheListAnew) {
    open({200, 500});
    std::function<void(MenuItem*)> refill = [&](MenuItem*) {
        // Removes the very button whose handler is running. The size must come before the offset,
        // because the lowest offset follows from it: 200 - 1000 = -800. The new button then lies
        // at 900 - 800 + 100 = 200 on the stage.
        view->removeAllChildren();
        view->setContentSize({200, 1000});
        view->setContentOffset(view->getMinOffset());
        fired += "x";
        button("new", {100, 900}, view);
    };
    button("", {100, 100}, view)->setHandler(refill);
    dragBy({200, 200}, {0, 5});
    step();
    lift({200, 205});
    EXPECT_EQ(fired, "x");
    step(20);
    EXPECT_EQ(view->getContentOffset(), (Vec2{0, -800}));
    tap({200, 200});
    EXPECT_EQ(fired, "xnew");
}

TEST_F(ScrollViewTest, CutsItsContentAtTheView) {
    open({200, 500});
    view->addChild(ColorLayer::create(Color4B(255, 0, 0), Size{200, 500}));
    step();
    EXPECT_EQ(pixel({101, 101}), Color4B(255, 0, 0));
    EXPECT_EQ(pixel({298, 298}), Color4B(255, 0, 0));
    EXPECT_NE(pixel({98, 200}), Color4B(255, 0, 0));
    EXPECT_NE(pixel({200, 302}), Color4B(255, 0, 0));
}

TEST_F(ScrollViewTest, ANewSizeOrOffsetEndsTheSpeed) {
    const struct {
        float height;
        std::optional<float> offset;
        float rest;
    } changes[] = {{120, {}, 80}, {120, 80, 80}, {5000, -2000, -2000}};
    for (const auto& change : changes) {
        for (bool isHeld : {true, false}) {
            open({200, 5000});
            press({200, 290});
            for (float y = 270; y > 190; y -= 20) {
                drag({200, y});
                step();
            }
            if (!isHeld) lift({200, 210});
            view->setContentSize({200, change.height});
            if (change.offset) view->setContentOffset({0, *change.offset});
            step();
            // For a coasting view the finger is already up, and this second lift must change
            // nothing.
            lift({200, 210});
            step(60);
            EXPECT_EQ(view->getContentOffset(), (Vec2{0, change.rest})) << change.height << (isHeld ? " held" : " coasting");
        }
    }
}

}  // namespace
