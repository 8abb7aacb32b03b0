/*
 * Checks who hears a touch, in which order, and what happens when nodes, listeners or scenes
 * change in between. Listeners add their names to one text, and each test compares that text with
 * the expected order and then empties it. A listener claims a touch by returning true from began,
 * and only then hears of its moves and its end.
 */
#include "tests/engine/StageFixture.h"

#include <climits>

using namespace eng;

namespace {

class TouchesTest : public StageTest {
protected:
    // A node that draws nothing and writes down what its listener hears.
    Node* area(const std::string& name, Node* parent, int zOrder = 0, bool claims = false) {
        Node* node = Node::create();
        parent->addChild(node, zOrder);
        Touches::get().addListener(listener(name, claims), node);
        return node;
    }

    // Without a claim the touch goes on to the next listener, so one tap lists all nodes that can
    // hear it.
    TouchListener* listener(const std::string& name, bool claims = false) {
        TouchListener* made = TouchListener::create(true);
        made->began = [=, this](Touch*) { return note(name), claims; };
        made->moved = [=, this](Touch*) { note(name + " moved"); };
        made->ended = [=, this](Touch*) { note(name + " ended"); };
        made->cancelled = [=, this](Touch*) { note(name + " cancelled"); };
        return made;
    }

    void note(const std::string& what) { heard += (heard.empty() ? "" : ", ") + what; }
    // Empties the text as it hands it over, so each check sees only what came since the last.
    std::string take() { return std::exchange(heard, ""); }
    std::string heardFromTap() {
        tap({400, 240});
        return take();
    }

    std::string heard;
};

TEST_F(TouchesTest, ServesTheNodeDrawnLastFirst) {
    Node* root = area("root", scene);
    // The least z-order puts this one behind its own parent, so it hears last. INT_MIN and INT_MAX
    // would overflow an order that is found by subtracting.
    Node* below = area("below", root, INT_MIN);
    Node* first = area("first", root);
    Node* inner = area("inner", first);
    area("second", root);
    Node* top = area("top", root, INT_MAX);

    // Each change is made on top of those before it. Setting the same z-order again moves a node
    // in front of its siblings, which puts first before second. A global order goes before the
    // place in the tree.
    const struct {
        const char* what;
        std::function<void()> change;
        std::string order;
    } cases[] = {
        {"z-order and order of adding", [] {}, "top, second, inner, first, root, below"},
        {"invisible by opacity only", [&] { top->setOpacity(0); }, "top, second, inner, first, root, below"},
        {"re-ordered", [&] { first->setZOrder(0); }, "top, inner, first, second, root, below"},
        {"drawn above all others", [&] { below->setGlobalOrder(1); }, "below, top, inner, first, second, root"},
        {"hidden with what is in it", [&] { first->setVisible(false); }, "below, top, second, root"},
        {"listeners removed, not those of children",
         [&] {
             first->setVisible(true);
             Touches::get().removeListenersOf(first);
         },
         "below, top, inner, second, root"},
        {"moved elsewhere",
         [&] {
             // Holds the node while it has no parent. Its listener goes along and is served at the
             // new place.
             RefPtr<Node> kept = inner;
             inner->removeFromParent();
             top->addChild(inner);
         },
         "below, inner, top, second, root"},
    };
    for (const auto& [what, change, order] : cases) {
        change();
        EXPECT_EQ(heardFromTap(), order) << what;
    }
}

TEST_F(TouchesTest, PrioritiesOrderOnlyListenersWithoutNode) {
    // Listeners without a node are served before all nodes if their priority is negative, and
    // after them if it is positive. The -100 of the one with a node has no effect: it still hears
    // after the node drawn above it.
    const RefPtr<TouchListener> early = listener("early"), late = listener("late"), ofNode = listener("ofNode");
    early->priority = -1;
    late->priority = 1;
    ofNode->priority = -100;
    Node* node = Node::create();
    scene->addChild(node);
    Touches::get().addListener(late);
    Touches::get().addListener(ofNode, node);
    Touches::get().addListener(early);
    area("above", scene);
    EXPECT_EQ(heardFromTap(), "early, above, ofNode, late");
    Touches::get().removeListener(early);
    Touches::get().removeListener(late);
    EXPECT_EQ(heardFromTap(), "above, ofNode");
}

TEST_F(TouchesTest, OnlyTheClaimerHearsTheRest) {
    RefPtr<MultiTouchListener> all = MultiTouchListener::create();
    all->began = all->moved = all->ended = [this](const std::vector<Touch*>& touches) {
        for (Touch* touch : touches) note("all " + std::to_string(touch->getId()));
    };
    // The claim of cover, which is drawn above, keeps the touch from both listeners of this node.
    Node* node = area("below", scene, 0, true);
    Touches::get().addListener(all, node);
    Node* cover = area("cover", scene, 1, true);

    press({10, 10});
    drag({20, 10});
    // The finger has not moved since the last event, so no second "moved" is heard.
    drag({20, 10});
    lift({20, 10});
    EXPECT_EQ(take(), "cover, cover moved, cover ended");

    cover->removeFromParent();
    // This takes away the claiming listener and the other one, which the handle keeps for the next
    // line. From here on it is alone and hears each finger by its number.
    Touches::get().removeListenersOf(node);
    Touches::get().addListener(all, node);
    press({10, 10}, 0);
    press({30, 10}, 1);
    drag({12, 10}, 0);
    lift({30, 10}, 1);
    EXPECT_EQ(take(), "all 0, all 1, all 0, all 1");
}

// Who drags and pinches adds up the ways of all fingers at every event.
TEST_F(TouchesTest, HeldFingersDoNotMove) {
    // Touches are used after the call that brought them, so they have to be held.
    std::vector<RefPtr<Touch>> fingers;
    float way = 0;
    MultiTouchListener* all = MultiTouchListener::create();
    all->began = [&](const std::vector<Touch*>& touches) { fingers.push_back(touches.front()); };
    all->moved = [&](const std::vector<Touch*>&) {
        for (Touch* touch : fingers) way += touch->getDelta().x;
    };
    Touches::get().addListener(all, scene);
    press({0, 0}, 0);
    press({100, 0}, 1);
    // The fingers go 10 and 20 points, 30 together. If a resting finger kept its last delta, it
    // would be added again at each event of the other one, and the sum would be 58.
    for (int x = 1; x <= 10; ++x) {
        drag({static_cast<float>(x), 0}, 0);
        drag({static_cast<float>(100 + 2 * x), 0}, 1);
    }
    EXPECT_EQ(way, 30);
    EXPECT_EQ(fingers[1]->getTravel(), 20);
}

TEST_F(TouchesTest, NodesThatLeaveTheStageHearOfItOnce) {
    Node* panel = area("panel", scene, 0, true);
    RefPtr<Node> button = area("button", panel, 0, true);
    press({10, 10});
    // The button leaves along with its parent and hears of it at once. The lift that follows finds
    // no claimer, so nothing is heard twice.
    panel->removeFromParent();
    lift({10, 10});
    EXPECT_EQ(take(), "button, button cancelled");

    // From inside the call that claims it.
    Node* eager = Node::create();
    scene->addChild(eager);
    area("below", scene, -1, true);
    // The variable hides the method of the same name, hence this->.
    TouchListener* listener = this->listener("eager", true);
    // The node is off stage before the claim is returned. The claim still holds, so below hears
    // nothing, and the cancellation follows.
    listener->began = [=, this](Touch*) { return note("eager"), eager->removeFromParent(), true; };
    Touches::get().addListener(listener, eager);
    EXPECT_EQ(heardFromTap(), "eager, eager cancelled");
}

// Changes made during delivery count at once for those removed and from the next touch on for
// those added. So doomed hears nothing, and new hears only the second tap.
TEST_F(TouchesTest, ListenersComeAndGoDuringDelivery) {
    Node* below = area("below", scene);
    Node* doomed = area("doomed", scene);
    // Added last, so it hears the touch before the two that it changes.
    Node* changer = Node::create();
    scene->addChild(changer);
    TouchListener* listener = TouchListener::create();
    listener->began = [&, this](Touch*) {
        Touches::get().removeListenersOf(changer);  // this very one
        Touches::get().removeListenersOf(doomed);
        area("new", below);
        return true;
    };
    // A listener that is gone hears no end, even though it returned true for this touch.
    listener->ended = [this](Touch*) { note("removed, but called"); };
    Touches::get().addListener(listener, changer);
    EXPECT_EQ(heardFromTap(), "below");
    EXPECT_EQ(heardFromTap(), "new, below");
}

TEST_F(TouchesTest, NoTouchReachesASceneInTransition) {
    area("old", scene, 0, true);
    press({10, 10});
    Scene* next = Scene::create();
    area("new", next, 0, true);
    // The held touch is cancelled here, before the lift. The fade takes 6 frames: after 2 neither
    // scene hears a tap, and after 10 the new one does.
    stage.replaceScene(Transition::crossFade(0.2f, next));
    lift({10, 10});
    EXPECT_EQ(take(), "old, old cancelled");
    step(2);
    ASSERT_TRUE(stage.isInTransition());
    EXPECT_EQ(heardFromTap(), "");
    step(8);
    EXPECT_EQ(heardFromTap(), "new, new ended");
    scene = next;
}

TEST_F(TouchesTest, AccelerometerIsOffUntilAskedFor) {
    Accelerometer& accelerometer = Accelerometer::get();
    auto owner = RefPtr<Node>::adopt(new Node);
    // The listener removes itself from within its own call. The first report comes before the
    // sensor is on and the third after the removal, so only the second is heard.
    accelerometer.addListener(owner, [&](float x, float, float) {
        note(std::to_string(static_cast<int>(x)));
        accelerometer.removeListeners(owner);
    });
    accelerometer.report(1, 0, 0);
    accelerometer.setEnabled(true);
    accelerometer.report(2, 0, 0);
    accelerometer.report(3, 0, 0);
    // The accelerometer is shared, so it is switched off again for the tests that follow.
    accelerometer.setEnabled(false);
    EXPECT_EQ(take(), "2");
}

}  // namespace
