/*
 * Checks which button a finger fires, which picture a button shows, and that handlers may destroy
 * what called them. Buttons add their names to one text when they fire, and tests compare it with
 * what they expect. The largest test goes through all pairs of a way to call a handler and a thing
 * for it to destroy, once in a plain list and once in a scrolling one.
 */
#include "engine/action/Actions.h"
#include "engine/menu/Menu.h"
#include "engine/menu/ScrollView.h"
#include "engine/scene/Layer.h"
#include "tests/engine/StageFixture.h"

using namespace eng;

namespace {

// The game creates and destroys one of every class while its library loads, to learn their names.
[[maybe_unused]] const bool madeBeforeMain = [] {
    for (Ref* object : {static_cast<Ref*>(new MenuItem), static_cast<Ref*>(new ImageItem), static_cast<Ref*>(new Menu),
                        static_cast<Ref*>(new ScrollView)}) {
        // The new object has one owner, and this gives it up, so each is destroyed at once.
        object->release();
    }
    return true;
}();

class MenuTest : public StageTest {
protected:
    // A button of 40 x 40 points around a place.
    ImageItem* button(const std::string& name, Vec2 middle, Node* parent) {
        // The item gets no target here. Its handler is set in the next line.
        auto* item = ImageItem::create(picture(), picture(), nullptr, nullptr, nullptr);
        item->setHandler([=, this](MenuItem*) { fired += name; });
        item->setPosition(middle);
        parent->addChild(item);
        return item;
    }
    static Node* picture() { return ColorLayer::create(Color4B(200, 100, 0), Size{40, 40}); }

    std::string fired;
};

TEST_F(MenuTest, FiresWhereTheFingerIsLifted) {
    Menu* menu = Menu::create();
    scene->addChild(menu);
    // Buttons reach 20 points to each side: a from 80 to 120, b from 180 to 220, and "over b" from
    // 190 to 230. Where the last two overlap, as at 200, the one added first fires.
    button("a", {100, 100}, menu);
    button("b", {200, 100}, menu);
    button("over b", {210, 100}, menu);
    button("hidden", {300, 100}, menu)->setVisible(false);
    button("disabled", {400, 100}, menu)->setEnabled(false);
    // A scale of 0 can't be undone to find the finger's place within the button. It must not fire
    // or disturb the others.
    button("flat", {0, 0}, menu)->setScale(0);

    // A finger that goes down on one button may slide to another and fires the one it is lifted
    // from. One that goes down beside the buttons fires nothing, even if it ends on one.
    const struct {
        std::vector<Vec2> way;
        std::string fires;
    } cases[] = {
        {{{100, 100}}, "a"},
        {{{81, 119}}, "a"},
        {{{79, 100}}, ""},
        {{{100, 100}, {150, 100}}, ""},
        {{{100, 100}, {150, 100}, {185, 100}}, "b"},
        {{{150, 100}, {100, 100}}, ""},
        {{{200, 100}}, "b"},
        {{{225, 100}}, "over b"},
        {{{300, 100}}, ""},
        {{{400, 100}}, ""},
        {{{500, 100}}, ""},
    };
    for (const auto& [way, fires] : cases) {
        press(way.front());
        for (Vec2 point : way) drag(point);
        lift(way.back());
        EXPECT_EQ(std::exchange(fired, ""), fires) << "from " << way.front().x << " to " << way.back().x;
    }
}

TEST_F(MenuTest, AButtonThatIsGoneUnderTheFingerDoesNotFire) {
    Menu* menu = Menu::create();
    scene->addChild(menu);
    RefPtr<ImageItem> item = button("a", {100, 100}, menu);
    // Removing the menu comes last, as the loop puts back the item and the visibility but not the
    // menu.
    const std::function<void()> changes[] = {[&] { item->removeFromParent(); }, [&] { menu->setVisible(false); },
                                             [&] { Touches::get().cancelAll(); }, [&] { menu->removeFromParent(); }};
    for (const auto& change : changes) {
        press({100, 100});
        EXPECT_TRUE(item->isSelected());
        change();
        lift({100, 100});
        // The item must not stay pressed when the lift no longer reaches it.
        EXPECT_FALSE(item->isSelected());
        EXPECT_EQ(fired, "");
        if (!item->getParent()) menu->addChild(item);
        menu->setVisible(true);
    }
}

TEST_F(MenuTest, ShowsThePictureOfItsState) {
    const RefPtr<Node> one = picture(), two = picture(), three = picture();
    // A missing picture is replaced by the normal one. A node given for several states is added as
    // a child just once, so {one, two, one} makes two children.
    const struct {
        Node *normal, *selected, *disabled, *shownNormal, *shownSelected, *shownDisabled;
        int children;
    } cases[] = {
        {one, two, three, one, two, three, 3},
        {one, one, one, one, one, one, 1},
        {one, two, one, one, two, one, 2},
        {one, nullptr, nullptr, one, one, one, 1},
    };
    for (const auto& c : cases) {
        auto* item = ImageItem::create(c.normal, c.selected, c.disabled, nullptr, nullptr);
        // Exactly one child may be visible, and it has to be the expected one.
        auto shown = [&](Node* expected) {
            int visible = 0;
            for (const auto& child : item->getChildren()) visible += child->isVisible();
            return visible == 1 && expected->isVisible();
        };
        EXPECT_EQ(item->getChildrenCount(), c.children);
        EXPECT_EQ(item->getContentSize(), (Size{40, 40}));
        EXPECT_TRUE(shown(c.shownNormal));
        item->selected();
        EXPECT_TRUE(shown(c.shownSelected));
        // The item is still selected at this point, and the disabled picture goes first.
        item->setEnabled(false);
        EXPECT_TRUE(shown(c.shownDisabled));
        item->setEnabled(true);
        item->unselected();
        EXPECT_TRUE(shown(c.shownNormal));
        // A node has one parent at a time, and the next case uses the same pictures in another
        // item.
        item->removeAllChildren();
    }
}

TEST_F(MenuTest, ANewPictureStaysBehindTheCaption) {
    auto* item = ImageItem::create(picture(), nullptr, nullptr, nullptr, nullptr);
    Node* caption = Node::create();
    item->addChild(caption);
    Node* larger = ColorLayer::create(Color4B(0, 0, 0), Size{60, 50});
    item->setNormalImage(larger);
    // The same node for a second state adds no child. One picture and the caption remain, with the
    // picture first so that it is drawn behind.
    item->setSelectedImage(larger);
    ASSERT_EQ(item->getChildrenCount(), 2);
    EXPECT_EQ(item->getChildren()[0], larger);
    EXPECT_EQ(item->getContentSize(), (Size{60, 50}));
}

TEST_F(MenuTest, TintsWhatItsItemsShow) {
    Menu* menu = Menu::create();
    Node* shown = button("a", {0, 0}, menu)->getNormalImage();
    // White leaves the menu's colour as it is when the two are multiplied. The picture's own (200,
    // 100, 0) would give (200, 0, 0).
    shown->setColor({255, 255, 255});
    menu->setOpacity(100);
    menu->setColor({255, 0, 0});
    EXPECT_EQ(shown->getShownOpacity(), 100);
    EXPECT_EQ(shown->getShownColor(), (Color3B{255, 0, 0}));
}

// A panel with a button whose handler takes away more than its own ground.
struct Panel : Node {
    void buttonClicked(Ref* sender) {
        ++calls;
        destroy(button);
        // Whoever called keeps sender and target alive until here.
        EXPECT_EQ(sender, button);
        EXPECT_EQ(button->getContentSize().width, 40);
    }
    void timeCame(float) { button->activate(); }

    std::function<void(Node* button)> destroy;
    // A plain pointer that keeps nothing alive, so the test can see whether the caller does.
    MenuItem* button = nullptr;
    // Static, because the panel may be gone by the time it is read.
    static inline int calls = 0;
};

TEST_F(MenuTest, HandlersDestroyWhatCalledThem) {
    using Destroy = std::function<void(Node*)>;
    const std::pair<const char*, Destroy> victims[] = {
        {"button", [](Node* item) { item->removeFromParent(); }},
        {"menu", [](Node* item) { item->getParent()->removeFromParent(); }},
        {"list", [](Node* item) { item->getParent()->getParent()->removeAllChildren(); }},
        {"panel", [](Node* item) { item->getScene()->removeAllChildren(); }},
        {"scene", [](Node*) { Stage::get().replaceScene(Scene::create()); }},
        {"scene in a transition", [](Node*) { Stage::get().replaceScene(Transition::crossFade(0.05f, Scene::create())); }},
        {"everything",
         [](Node* item) {
             // The button's scene is off the stage after this, yet the next line still has to
             // reach it through the button and empty it.
             Stage::get().replaceScene(Scene::create());
             item->getScene()->removeAllChildren();
         }},
    };
    const std::pair<const char*, std::function<void(Panel*)>> callers[] = {
        {"a touch",
         [this](Panel*) {
             tap({100, 100});
         }},
        {"a timer", [](Panel* panel) { panel->scheduleOnce(&Panel::timeCame, 0); }},
        {"the middle of an action",
         [](Panel* panel) {
             auto act = [button = panel->button] { button->activate(); };
             // The handler runs between two other steps, and Show still comes after it on a button
             // that may have been taken away.
             panel->button->runAction(Sequence::create(Hide::create(), Call::create(act), Show::create()));
         }},
    };
    // 2 lists, 7 victims and 3 callers make 42 rounds, each with a scene of its own.
    for (bool scrolls : {false, true}) {
        for (const auto& [victim, destroy] : victims) {
            for (const auto& [caller, call] : callers) {
                SCOPED_TRACE(std::string(victim) + " destroyed by " + caller);
                show(Scene::create());
                Panel* panel = new Panel;
                scene->addChild(panel);
                Node* list = scrolls ? ScrollView::create(Size{200, 200}) : Node::create();
                panel->addChild(list);
                Menu* menu = Menu::create();
                list->addChild(menu);
                panel->button = button("", {100, 100}, menu);
                panel->button->setHandler(panel, objectSelector(&Panel::buttonClicked));
                panel->destroy = destroy;
                // This, the reset and the draining give up all owners outside the tree. Only then
                // does taking a node out really destroy it. Without these lines the handlers would
                // work on objects that the test itself keeps alive.
                panel->release();
                scene.reset();
                drainPool();
                Panel::calls = 0;
                call(panel);
                // The touch has called the handler by now, while the timer and the action need
                // frames to do so. Further frames show that nothing calls it again.
                step(3);
                EXPECT_EQ(Panel::calls, 1);
            }
        }
    }
}

TEST_F(MenuTest, AHandlerMayReplaceItself) {
    auto* item = ImageItem::create(picture(), nullptr, nullptr, nullptr, nullptr);
    // 100 characters are too long to be stored within the string object in the usual libraries, so
    // they lie in memory that is freed with the handler.
    std::string first(100, '1');
    item->setHandler([this, first](MenuItem* sender) {
        sender->setHandler([this](MenuItem*) { fired += "2"; });
        // Uses what the first handler captured after it was replaced. It has to live until its
        // call returns.
        fired += first.substr(99);
    });
    item->activate();
    item->activate();
    EXPECT_EQ(fired, "12");
}

}  // namespace
