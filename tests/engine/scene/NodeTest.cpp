/*
 * Checks the tree of nodes: where points land, the order of drawing, the calls on entering and
 * leaving the stage, when timers and actions run, and how colour is passed down. Many tests build
 * trees of nodes that write into one string of the fixture and compare it with the expected order
 * of events. Taking the string also empties it, so a comparison covers only what happened since
 * the last one. Nodes that are only in the pool die when it is drained, so tests that go on using
 * a node after a step hold it or leave it in the tree.
 */
#include "engine/action/Actions.h"
#include "tests/engine/StageFixture.h"

#include <climits>

using namespace eng;

namespace {

// Writes down what happens to it.
struct Probe : Node {
    // The log is set only here, and note() follows it without a check, so a Probe has to be made
    // through this.
    static Probe* create(std::string name, std::string* log) {
        auto* probe = make<Probe>();
        probe->name = std::move(name);
        probe->log = log;
        return probe;
    }
    void note(const char* what) { *log += name + what + " "; }
    // The base class goes first and brings in the children, so a child's note stands before its
    // parent's. The handler comes last, when the node's own enter is already written down.
    void onEnter() override {
        Node::onEnter();
        note(":enter");
        if (entered) entered();
    }
    void onEnterFinished() override {
        Node::onEnterFinished();
        note(":entered");
    }
    void onExitStarted() override {
        Node::onExitStarted();
        note(":leave");
    }
    // Unlike entered, this handler runs before the base class has done its part, so it can disturb
    // the removal halfway.
    void onExit() override {
        if (left) left();
        Node::onExit();
        note(":left");
    }
    void draw(Renderer&, const Transform&) override { note(""); }
    void updateColor() override { ++colorChanges; }
    void tick(float) {
        ++ticks;
        if (ticked) ticked();
    }

    std::string name;
    std::string* log = nullptr;
    std::function<void()> entered, left, ticked;
    int ticks = 0, colorChanges = 0;
};

struct NodeTest : StageTest {
    std::string takeLog() { return std::exchange(log, {}); }
    Probe* probe(const char* name) { return Probe::create(name, &log); }
    // Visits the node directly, so it need not be on the stage. The log is cleared first, to hold
    // nothing but the drawing.
    std::string drawn(Node* node) {
        log.clear();
        Renderer renderer;
        node->visit(renderer, {});
        return takeLog();
    }

    std::string log;
};

TEST_F(NodeTest, PlacesItsPoints) {
    struct Case {
        const char* what;
        float rotation, scaleX, scaleY;
        Vec2 anchor;
        bool anchorIgnored;
        Vec2 corner, topRight;  // where (0, 0) and (40, 20) go
    };
    // The anchor of the centred case is (20, 10) within the node and lies on (100, 50), so the
    // corner goes to (80, 40). Turned by 90 degrees, (x, y) becomes (y, -x): (40, 20) goes to (20,
    // -40) and, with the position, to (120, 10). Scaled first, (80, 20) goes to (20, -80) and so
    // to (120, -30). With the anchor ignored the position is that of the corner, yet scaling keeps
    // the anchor still at (120, 60): 120 - 2 * 20 is 80.
    const Case cases[] = {
        {"plain", 0, 1, 1, {0, 0}, false, {100, 50}, {140, 70}},
        {"centred", 0, 1, 1, {0.5f, 0.5f}, false, {80, 40}, {120, 60}},
        {"scaled about the anchor", 0, 2, 2, {0.5f, 0.5f}, false, {60, 30}, {140, 70}},
        {"mirrored at the anchor", 0, -1, 1, {0.5f, 0}, false, {120, 50}, {80, 70}},
        {"turned clockwise", 90, 1, 1, {0, 0}, false, {100, 50}, {120, 10}},
        {"scaled, then turned", 90, 2, 1, {0, 0}, false, {100, 50}, {120, -30}},
        {"anchor ignored", 0, 1, 1, {0.5f, 0.5f}, true, {100, 50}, {140, 70}},
        {"anchor ignored but scaled about it", 0, 2, 2, {0.5f, 0.5f}, true, {80, 40}, {160, 80}},
    };
    auto* outer = Node::create();
    outer->setPosition(1000, 0);
    for (const Case& c : cases) {
        SCOPED_TRACE(c.what);
        auto* node = Node::create();
        node->setContentSize({40, 20});
        node->setPosition(100, 50);
        node->setRotation(c.rotation);
        node->setScale(c.scaleX, c.scaleY);
        node->setAnchorPoint(c.anchor);
        node->setAnchorIgnored(c.anchorIgnored);
        outer->addChild(node);
        EXPECT_LT(node->nodeToParent().apply(Vec2{0, 0}).distance(c.corner), 0.001f);
        EXPECT_LT(node->convertToWorldSpace({40, 20}).distance(c.topRight + Vec2{1000, 0}), 0.001f);
        EXPECT_LT(node->convertToNodeSpace(c.topRight + Vec2{1000, 0}).distance({40, 20}), 0.001f);
        // Mirroring and turning must not give the box a negative size.
        EXPECT_GT(node->getBoundingBox().size.width, 0);
        EXPECT_GT(node->getBoundingBox().size.height, 0);
        EXPECT_EQ(node->getPosition(), (Vec2{100, 50}));
    }
}

TEST_F(NodeTest, DrawsByZThenByAdding) {
    Node* root = probe("root");
    // The outermost values of int also show that z orders are not compared by subtraction, which
    // would overflow.
    root->addChild(probe("top"), INT_MAX);
    root->addChild(probe("a"), 0, 7);
    root->addChild(probe("bottom"), INT_MIN);
    root->addChild(probe("b"), 0, 7);
    root->addChild(probe("c"));
    EXPECT_EQ(drawn(root), "bottom root a b c top ");

    auto* first = root->childByTag<Probe>(7);
    EXPECT_EQ(first->name, "a");
    // Even an unchanged z order moves the node behind its equals, so the search by tag now meets b
    // first.
    first->setZOrder(0);  // last among its equals
    EXPECT_EQ(drawn(root), "bottom root b c a top ");
    EXPECT_EQ(root->childByTag<Probe>(7)->name, "b");
    // Children added without a tag are not found under 0.
    EXPECT_EQ(root->getChildByTag(0), nullptr);

    first->setVisible(false);
    EXPECT_EQ(drawn(root), "bottom root b c top ");
    // The hidden a has the same tag, so the log can only tell that b is gone.
    root->removeChildByTag(7);
    EXPECT_EQ(drawn(root), "bottom root c top ");
}

TEST_F(NodeTest, TellsEveryNodeOfItsLifeOnStage) {
    auto* parent = probe("p");
    parent->setVisible(false);  // keeps the drawing out of the log
    parent->addChild(probe("c"));
    EXPECT_EQ(takeLog(), "");
    scene->addChild(parent);
    // The whole tree enters before the first node is told that entering has finished; within each
    // round children come before their parent.
    EXPECT_EQ(takeLog(), "c:enter p:enter c:entered p:entered ");
    parent->addChild(probe("d"));
    // The parent is on the stage already, so both calls come at once, without a step.
    EXPECT_EQ(takeLog(), "d:enter d:entered ");

    stage.pushScene(Scene::create());
    step(1);
    EXPECT_EQ(takeLog(), "c:leave d:leave p:leave c:left d:left p:left ");
    stage.popScene();
    step(1);
    EXPECT_EQ(takeLog(), "c:enter d:enter p:enter c:entered d:entered p:entered ");
    parent->removeFromParent();
    EXPECT_EQ(takeLog(), "c:leave d:leave p:leave c:left d:left p:left ");
}

TEST_F(NodeTest, TimersRunOnStageOnly) {
    RefPtr<Probe> node = probe("n");
    node->schedule(&Probe::tick);
    step(2);
    Scheduler::get().schedule(node.get(), &Probe::tick, 0);  // as others may do for it
    step(2);
    EXPECT_EQ(node->ticks, 0);
    scene->addChild(node);
    step(2);
    // Two steps give two ticks: scheduling the same method twice has not made it run twice a
    // frame.
    EXPECT_EQ(node->ticks, 2);
    node->pause();
    step(2);
    EXPECT_EQ(node->ticks, 2);
    node->resume();

    // Taken out without clean-up, timers and actions go on elsewhere.
    node->runAction(MoveBy::create(0.2f, {60, 0}));
    step(4);
    EXPECT_EQ(node->ticks, 6);
    // Half of the way is done when the node is taken out. The five steps off the stage add
    // nothing, and the three after its return bring the rest.
    EXPECT_NEAR(node->getPositionX(), 30, 0.01f);
    node->removeFromParent(false);
    step(5);
    RefPtr<Node> other = Node::create();
    scene->addChild(other);
    other->addChild(node);
    step(3);
    EXPECT_EQ(node->ticks, 9);
    EXPECT_NEAR(node->getPositionX(), 60, 0.01f);

    node->runAction(Delay::create(1));
    scene->removeAllChildren();
    scene->addChild(node);
    EXPECT_EQ(node->getParent(), other);  // it has one already
    node->removeFromParent();
    scene->addChild(node);
    step(2);
    // Removal with clean-up ended the timer and the delay, so being on the stage again does not
    // wake them.
    EXPECT_EQ(node->ticks, 9);
    EXPECT_EQ(node->getRunningActionCount(), 0);
}

TEST_F(NodeTest, HandlersDestroyTheirOwnNodes) {
    // A timer removes the node's parent.
    auto* panel = probe("panel");
    auto* button = probe("button");
    WeakPtr<Node> gone = panel;
    panel->addChild(button);
    scene->addChild(panel);
    button->ticked = [&] { scene->removeChild(panel); };
    button->schedule(&Probe::tick);
    step(2);
    EXPECT_FALSE(gone);

    // Leaving asks for the removal again, and empties the list in which it stands.
    auto* first = probe("first");
    auto* second = probe("second");
    first->left = [&] {
        first->removeFromParent();
        scene->removeAllChildren();
    };
    scene->addChild(first);
    scene->addChild(second);
    takeLog();
    scene->removeChild(first);
    // The removal of second runs to its end inside that of first, so its notes stand between the
    // two of first.
    EXPECT_EQ(takeLog(), "first:leave second:leave second:left first:left ");
    EXPECT_EQ(scene->getChildrenCount(), 0);
    EXPECT_EQ(first->getParent(), nullptr);
    EXPECT_EQ(second->getParent(), nullptr);

    // Entering takes the node away at once, and its parent with it.
    auto* group = probe("group");
    auto* shy = probe("shy");
    gone = group;
    shy->entered = [&] { group->removeFromParent(); };
    group->addChild(shy);
    group->addChild(probe("late"));
    takeLog();
    scene->addChild(group);
    EXPECT_EQ(scene->getChildrenCount(), 0);
    // The group's own enter comes last because its base class returns only after shy has already
    // taken it away. The node "late" never entered, so it is not told to leave either.
    EXPECT_EQ(takeLog(), "shy:enter shy:leave group:leave shy:left group:left group:enter ");
    step(1);
    EXPECT_FALSE(gone);
}

TEST_F(NodeTest, ColourAndOpacityPassOnOnlyWhenAsked) {
    auto* parent = probe("p");
    auto* child = probe("c");
    auto* grandchild = probe("g");
    parent->addChild(child);
    child->addChild(grandchild);
    child->setOpacity(128);
    parent->setOpacity(128);
    parent->setColor({255, 0, 100});
    EXPECT_EQ(child->getShownOpacity(), 128);
    parent->setOpacityPassedOn(true);
    parent->setColorPassedOn(true);
    // 128 * 128 / 255 is 64. The grandchild stays at 255, since its own parent passes nothing on.
    EXPECT_EQ(child->getShownOpacity(), 64);
    EXPECT_EQ(child->getShownColor(), (Color3B{255, 0, 100}));
    EXPECT_EQ(child->getOpacity(), 128);
    EXPECT_EQ(grandchild->getShownOpacity(), 255);

    int before = child->colorChanges;
    // Setting the value it already has must not send the change down again.
    parent->setOpacity(128);
    EXPECT_EQ(child->colorChanges, before);
    RefPtr<Node> kept = child;
    parent->removeChild(child);
    EXPECT_EQ(child->getShownColor(), Color3B{});
    EXPECT_EQ(child->getShownOpacity(), 128);
}

TEST_F(NodeTest, DestroyedParentIsForgotten) {
    RefPtr<Node> child = Node::create();
    Node::create()->addChild(child);
    EXPECT_NE(child->getParent(), nullptr);
    // The pool held the only reference to the parent. If the child kept its pointer, the scene
    // would refuse it below as a node that already has a parent.
    drainPool();
    EXPECT_EQ(child->getParent(), nullptr);
    scene->addChild(child);
    EXPECT_EQ(child->getScene(), scene);
}

}  // namespace
