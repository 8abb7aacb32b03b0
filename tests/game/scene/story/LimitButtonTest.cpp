/*
 * Checks the overlay of command 8, which points an arrow at a button or map figure found by its
 * name and lets nothing else be pressed. The story stays paused until the target has been pressed
 * and what it asked for is done; if no target can be found, the story goes on at once. The fixture
 * adds named buttons to one menu on the toolbar, and their handlers write into a shared string
 * that shows what was pressed and how often. One test needs just a player and checks how
 * placeholders become hero names.
 */
#include "game/model/definition/XGlobalDefinition.h"
#include "game/scene/story/XNodeLimitButton.h"
#include "game/world/popup/XWq3Waiting.h"
#include "tests/game/model/OwnSpecifications.h"
#include "tests/game/scene/story/StoryFixture.h"
#include "xlib/widget/XLMenu.h"
#include "xlib/widget/XLMenuItem.h"

namespace {

struct LimitButtonTest : StoryTest {
    static constexpr int limitButton = 8, above = 1;

    XLMenuItem* addButton(const std::string& name, Vec2 place) {
        Node* look = Node::create();
        look->setContentSize({60, 40});
        XLMenuItem* button = XLMenuItem::createWithNormalSprite(look, look, look);
        button->setCustomName(name);
        button->setPosition(place);
        // The name is appended and not assigned, so a second press of the same button would show
        // as "aa".
        button->setHandler([this, name](MenuItem*) { pressed += name; });
        menu()->addChild(button);
        return button;
    }
    XLMenu* menu() {
        if (!_menu) {
            _menu = XLMenu::create();
            _menu->clearLayerProperties();
            toolbar()->addChild(_menu);
        }
        return _menu;
    }
    RefPtr<XLKd7Trigger> pointAt(const char* name) {
        auto trigger = command(limitButton, {name, "点这里", above});
        step();
        return trigger;
    }
    Node* overlay() const { return find<XNodeLimitButton>(toolbar()); }

    std::string pressed;
    // The toolbar owns the menu. Once that is gone the pointer is empty, and menu() builds a new
    // one.
    WeakPtr<XLMenu> _menu;
};

TEST_F(LimitButtonTest, OnlyThisButtonCanBePressed) {
    addButton("a", {100, 100});
    addButton("b", {300, 100});
    auto trigger = pointAt("a");
    EXPECT_EQ(overlay()->getPosition(), (Vec2{100, 100}));
    tap({300, 100});
    EXPECT_EQ(pressed, "");

    // What the button has asked for is awaited.
    RefPtr<Node> waiting = XWq3Waiting::create();
    storyWorld->getCurNotify()->addChild(waiting);
    // The finger goes down on "a" and up over "b". It still counts as a press of "a", because the
    // overlay lets no other button take part.
    press({100, 100});
    lift({300, 100});
    EXPECT_EQ(pressed, "a");
    step(3);
    // While the waiting node is on the notify layer, a second tap must not press the button again,
    // and the story stays paused.
    tap({100, 100});
    EXPECT_EQ(pressed, "a");
    EXPECT_TRUE(trigger->getIsPause());
    waiting->removeFromParent();
    step(2);
    EXPECT_FALSE(trigger->getIsPause());
    // The trigger is already released, but the overlay stays for a moment and still blocks "b", so
    // nothing can be pressed before the next command arrives. A quarter of a second later it has
    // gone.
    tap({300, 100});
    EXPECT_EQ(pressed, "a") << "before the story has gone on";
    step(1, 0.25f);
    EXPECT_EQ(overlay(), nullptr);
}

TEST_F(LimitButtonTest, TheArrowPointsAtTheButtonFromEachSide) {
    // Directions 0 to 3 put the arrow below, above, to the right and to the left of the target,
    // since y grows upwards.
    const Vec2 target{400, 240}, sides[] = {{0, -1}, {0, 1}, {1, 0}, {-1, 0}};
    addButton("a", target);
    for (int direction = 0; direction < 4; ++direction) {
        auto trigger = command(limitButton, {"a", "点这里", direction});
        step();
        const Node* arrow = overlay()->getChildren().front();
        const Size size = arrow->getContentSize();
        const Vec2 tip = arrow->convertToWorldSpace({0, size.height / 2}) - target;
        const Vec2 tail = arrow->convertToWorldSpace({size.width, size.height / 2}) - target, side = sides[direction];
        // A cross product of 0 puts the tip on the line through the target, and a positive dot
        // product puts it on the right side. For direction 0 a tip at (0, -30) gives 0 and 30; the
        // tail must lie farther out, so that the arrow points inwards.
        EXPECT_NEAR(tip.x * side.y - tip.y * side.x, 0, 0.1) << direction;
        EXPECT_GT(tip.x * side.x + tip.y * side.y, 0) << direction;
        EXPECT_GT(tail.x * side.x + tail.y * side.y, tip.x * side.x + tip.y * side.y) << direction;
        tap(target);
        step(2);
        step(1, 0.25f);
    }
}

TEST_F(LimitButtonTest, FingerThatAnOverlayTakesAwayPressesNothing) {
    const XLMenuItem* button = addButton("a", {100, 100});
    pointAt("a");
    press({100, 100});
    // The waiting overlay comes up while the finger is down. The button must lose its selection,
    // and lifting the finger must not count as a press, yet the guide stays and a later tap works.
    XLPostWaiting();
    EXPECT_FALSE(button->isSelected());
    lift({100, 100});
    XLHideWaiting();
    step(2);
    EXPECT_EQ(pressed, "");
    tap({100, 100});
    EXPECT_EQ(pressed, "a");
}

TEST_F(LimitButtonTest, ButtonIsLookedForAgainWhenItsListIsBuiltAnew) {
    addButton("a", {100, 100});
    auto trigger = pointAt("a");
    press({100, 100});
    // The pressed button is destroyed under the finger and another of the same name is added
    // elsewhere. The overlay has to drop the old one, forget the press and move to the new place.
    menu()->removeAllChildren();
    addButton("a", {200, 100});
    step();
    lift({100, 100});
    EXPECT_EQ(pressed, "");
    EXPECT_EQ(overlay()->getPosition(), (Vec2{200, 100}));

    // Now no button has the name any more. The overlay removes itself and releases the trigger, as
    // the story would otherwise wait for a press that cannot come.
    menu()->removeAllChildren();
    step(2);
    EXPECT_EQ(overlay(), nullptr);
    EXPECT_FALSE(trigger->getIsPause());
}

TEST_F(LimitButtonTest, FindsOnlyWhatCanBeSeen) {
    addButton("a", {100, 100})->setVisible(false);
    for (const char* name : {"a", "nobody", ""}) {
        EXPECT_FALSE(pointAt(name)->getIsPause()) << name;
        EXPECT_EQ(overlay(), nullptr);
    }
    // The one in front; but the first of a list of goods.
    for (auto [name, found] : {std::pair("b", 1), std::pair("按钮_卖出", 0)}) {
        const XLMenuItem* buttons[] = {addButton(name, {100, 100}), addButton(name, {200, 100})};
        EXPECT_EQ(XNodeLimitButton::findButton(name), buttons[found]) << name;
    }
}

TEST_F(PlayerTest, GuideMeansAHeroByWhatCanBeDoneWithHim) {
    OwnSpecifications own;
    own.store(R"(<ItemSpec id="Hero-1" class="game.IHero" name="赵云"/><ItemSpec id="Hero-2" class="game.IHero" name="黄忠"/>
                 <ItemSpec id="Hero-3" class="game.IHero" name="张辽"/>)");
    XGlobalDefinition::readText(R"({"heroDefinition": {"heroTransferLevels": [30, 60]}})", true);
    // Without a hero who fits, the placeholder comes back unchanged.
    EXPECT_EQ(XNodeLimitButton::convertButtonID("${可升阶武将}"), "${可升阶武将}");
    answer("{'items': {'added': ["
           "{'className': 'PHero', 'uid': '1', 'itemId': 'Hero-1', 'level': 5, 'nextUpgradeLevel': 10, 'nextTransferLevel': 30},"
           "{'className': 'PHero', 'uid': '2', 'itemId': 'Hero-2', 'level': 60, 'nextUpgradeLevel': 70, 'nextTransferLevel': 30},"
           "{'className': 'PHero', 'uid': '3', 'itemId': 'Hero-3', 'level': 60, 'nextUpgradeLevel': 60, 'nextTransferLevel': 60}"
           "]}}");
    // Hero 3 has reached his nextUpgradeLevel of 60, while hero 1 (5 of 10) and hero 2 (60 of 70)
    // have not. For the transfers, hero 2 is due for the one at 30 and hero 3 for the one at 60;
    // hero 1 is below both.
    EXPECT_EQ(XNodeLimitButton::convertButtonID("${可升阶武将}"), "武将_张辽");
    EXPECT_EQ(XNodeLimitButton::convertButtonID("${可一转武将}"), "武将_黄忠");
    EXPECT_EQ(XNodeLimitButton::convertButtonID("${可二转武将}"), "武将_张辽");
}

TEST_F(LimitButtonTest, FigureOnTheMapIsClicked) {
    struct Figure : XLController {
        int clicks = 0;
        void clicked() override { ++clicks; }
    };
    auto figure = RefPtr<Figure>::adopt(new Figure);
    XLSpritePro* sprite = XLSpritePro::createWithAnimName("palace", figure);
    sprite->setCurAction(0, true);
    sprite->setCustomName("建筑物_官府");
    sprite->setPosition(300, 200);
    figure->setNode(sprite);
    map()->addCtrlChild(figure);
    auto trigger = pointAt("建筑物_官府");
    ASSERT_NE(overlay(), nullptr);
    // The sprite is tapped at its own centre point, converted to the screen, because its position
    // need not lie on the picture.
    tap(sprite->convertToWorldSpace(sprite->getPointCenter()));
    step(2);
    EXPECT_EQ(figure->clicks, 1);
    EXPECT_FALSE(trigger->getIsPause());
}

}  // namespace
