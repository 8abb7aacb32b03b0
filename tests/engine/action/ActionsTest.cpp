/*
 * Runs actions on a node frame by frame and checks values, timing and lifetimes. The first step of
 * an action starts it at time 0, and each later one adds a thirtieth of a second, so an action of
 * one second needs 1 + 30 steps. Many step counts below are written as such sums. Actions move
 * only while their node is on stage, and several tests look at what happens when it leaves or was
 * never there.
 */
#include "engine/action/Actions.h"
#include "engine/render/Sprite.h"
#include "tests/engine/StageFixture.h"

using namespace eng;

namespace {

// Writes down what actions call on it: how often, and with which object.
struct Actor : Node {
    static Actor* create() { return make<Actor>(); }
    void say() { ++said; }
    void hear(Ref* object) { heard = object; }
    void setOpacity(uint8_t opacity) override {
        ++opacityCalls;
        Node::setOpacity(opacity);
    }
    int said = 0, opacityCalls = 0;
    Ref* heard = nullptr;
};

struct ActionsTest : StageTest {
    void SetUp() override {
        // The base class makes the scene, so it has to come before the actor is added.
        StageTest::SetUp();
        scene->addChild(actor);
    }

    RefPtr<Actor> actor = Actor::create();
};

TEST_F(ActionsTest, ReachTheirValues) {
    struct Case {
        const char* what;
        RefPtr<FiniteAction> action;  // of one second, from the position (10, 20), scale 1, rotation 350, opacity 200
        std::function<float()> value;
        float half, end;
    };
    auto x = [&] { return actor->getPositionX(); };
    auto y = [&] { return actor->getPositionY(); };
    auto rotation = [&] { return actor->getRotation(); };
    auto opacity = [&] { return static_cast<float>(actor->getOpacity()); };
    // Two control points and the end. Halfway, each control point weighs 3/8 and the start and end
    // 1/8 each, so y rises by 75: from 20 to 95 for the relative curve. The absolute one gets 20 /
    // 8 + 75 = 77.5.
    const BezierCurve curve{{0, 100}, {100, 100}, {100, 0}};
    // All start from the same state, so the numbers can be worked out by hand. Three jumps to y 40
    // are at half time in the middle of the second: 30 on the way plus 50 of height is 80. The
    // short way from 350 to 10 degrees leads through 360, not back through 180. Fading in goes
    // from the present opacity: (200 + 255) / 2 is 227.5, rounded to 228.
    const Case cases[] = {
        {"move by", MoveBy::create(1, {100, 0}), x, 60, 110},
        {"move to", MoveTo::create(1, {100, 0}), x, 55, 100},
        {"jump by", JumpBy::create(1, {100, 0}, 50, 1), y, 70, 20},
        {"jump to", JumpTo::create(1, {100, 40}, 50, 3), y, 80, 40},
        {"curve by", BezierBy::create(1, curve), y, 95, 20},
        {"curve to", BezierTo::create(1, curve), y, 77.5f, 0},
        {"scale to", ScaleTo::create(1, 3, 1), [&] { return actor->getScaleX(); }, 2, 3},
        {"rotate by", RotateBy::create(1, -100), rotation, 300, 250},
        {"rotate to, the short way", RotateTo::create(1, 10), rotation, 360, 10},
        {"fade to", FadeTo::create(1, 100), opacity, 150, 100},
        {"fade out", FadeOut::create(1), opacity, 100, 0},
        {"fade in", FadeIn::create(1), opacity, 228, 255},
        {"place", Place::create({5, 5}), x, 5, 5},
        {"hide", Hide::create(), [&] { return actor->isVisible() ? 1.0f : 0.0f; }, 0, 0},
        {"eased", EaseInOut::create(MoveBy::create(1, {100, 0}), 3), x, 60, 110},
        {"a sequence", Sequence::create(Delay::create(0.25f), MoveBy::create(0.5f, {100, 0}), Delay::create(0.25f)), x, 60, 110},
        {"together", Parallel::create(MoveBy::create(1, {100, 0}), MoveBy::create(0.25f, {8, 0})), x, 68, 118},
        {"eased together",
         EaseInOut::create(
             Parallel::create(MoveBy::create(1, {100, 0}), Sequence::create(Delay::create(0.5f), MoveBy::create(0.5f, {20, 0}))),
             2),
         x, 60, 130},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.what);
        actor->setPosition(10, 20);
        actor->setScale(1);
        actor->setRotation(350);
        actor->setOpacity(200);
        actor->runAction(c.action);
        // One step to start, then 15 thirtieths of a second.
        step(1 + 15);
        EXPECT_NEAR(c.value(), c.half, 0.01f);
        step(15);
        EXPECT_NEAR(c.value(), c.end, 0.01f);
        EXPECT_EQ(actor->getRunningActionCount(), 0);
    }
    EXPECT_GT(actor->opacityCalls, 0);
}

TEST_F(ActionsTest, WaitOffStageAndStartFromTheFirstStep) {
    auto* waiting = Actor::create();
    // Where a move begins is settled at its first step on stage, not here. That is why the
    // position set later, (100, 100), counts and the end is (130, 130).
    waiting->runAction(MoveBy::create(0.1f, {30, 0}));
    waiting->runAction(MoveBy::create(0.1f, {0, 30}));  // two moves add up
    // The node has no parent yet. Without this it would go with the pool during the frames below.
    RefPtr<Node> kept = waiting;
    step(10);
    EXPECT_EQ(waiting->getPosition(), Vec2{});
    waiting->setPosition(100, 100);
    scene->addChild(waiting);
    step(4);
    EXPECT_LT(waiting->getPosition().distance({130, 130}), 0.01f);
}

TEST_F(ActionsTest, OneThatNeverComesOnStageKeepsNothingAlive) {
    WeakPtr<Node> panel, part;
    {
        auto owner = RefPtr<Actor>::adopt(new Actor);
        auto* child = Actor::create();
        owner->addChild(child);
        // Each of these calls names the owner as its target, and the owner holds the actions
        // through itself or its child. If waiting actions kept their targets, this would be a ring
        // that nothing breaks.
        owner->runAction(Call::create(owner.get(), &Actor::say));
        child->runAction(Sequence::create(Delay::create(1), Call::create(owner.get(), &Actor::hear, child)));
        child->runAction(RepeatForever::create(Sequence::create(Call::create(owner.get(), &Actor::hear, owner.get()))));
        panel = owner.get();
        part = child;
    }
    step(2);
    EXPECT_FALSE(panel);
    EXPECT_FALSE(part);

    // On stage, target and object live until they are called.
    auto* helper = Actor::create();
    WeakPtr<Node> helping = helper;
    // Nothing but this action holds the helper once the pool is drained. The second call has no
    // object of its own and gets the node that runs the action. The delay ends at the fourth step,
    // so the helper is there after three and gone after five.
    actor->runAction(Sequence::create(Delay::create(0.1f), Call::create(helper, &Actor::hear, String::create("text")),
                                      Call::create(actor.get(), &Actor::hear)));
    step(3);
    EXPECT_TRUE(helping);
    step(2);
    EXPECT_FALSE(helping);
    EXPECT_EQ(actor->heard, actor);
}

// Steps due in the frame of the removal are still carried out, though the node has left. Those
// after a further delay are not, as the node is dead by then.
TEST_F(ActionsTest, LaterStepsRunThoughTheTargetIsGone) {
    // Removes its target when it starts.
    struct Leave : InstantAction {
        void startWithTarget(Node* target) override {
            InstantAction::startWithTarget(target);
            target->removeFromParent();
        }
    };
    const RefPtr<FiniteAction> removals[] = {RemoveSelf::create(), autorelease(new Leave)};
    for (FiniteAction* removal : removals) {
        auto* node = Actor::create();
        WeakPtr<Node> gone = node;
        scene->addChild(node);
        node->runAction(Sequence::create(Delay::create(0), removal, Call::create(actor.get(), &Actor::say), Place::create({1, 1}),
                                         Delay::create(1), Call::create(actor.get(), &Actor::say)));
        // A second action on the same node, so that the removal also happens while there is
        // another one to go through.
        node->runAction(MoveBy::create(1, {1, 1}));
        actor->said = 0;
        step(1);
        EXPECT_EQ(actor->said, 1);
        EXPECT_FALSE(gone);
        step(40);
        EXPECT_EQ(actor->said, 1);
    }
}

TEST_F(ActionsTest, StartedFromAnotherBeginWithTheNextFrame) {
    // The inner action is added in the middle of a frame and must not run in that same frame.
    actor->runAction(Call::create([&] { actor->runAction(Call::create(actor.get(), &Actor::say)); }));
    step(1);
    EXPECT_EQ(actor->said, 0);
    step(1);
    EXPECT_EQ(actor->said, 1);

    // One action that starts itself again from its last step.
    RefPtr<Action> again;
    // The lambda refers to the local handle and does not count as an owner, so the action does not
    // keep itself alive. Each run takes 1 + 3 steps, so four runs fit into 20. The action starts
    // anew while its last step is still under way, and the end of the old run must not stop the
    // new one.
    again = Sequence::create(Delay::create(0.1f), Call::create([&] {
                                 if (++actor->said < 4) actor->runAction(again);
                             }));
    actor->runAction(again);
    step(20);
    EXPECT_EQ(actor->said, 4);
    EXPECT_EQ(again->getTarget(), nullptr);
}

TEST_F(ActionsTest, RepeatKeepsItsPace) {
    // A turn that takes no time would go round forever within one frame. It is held to one turn a
    // frame.
    actor->runAction(RepeatForever::create(Sequence::create(Call::create(actor.get(), &Actor::say), Delay::create(0))));
    step(10);
    EXPECT_EQ(actor->said, 10);  // once a frame
    actor->stopAllActions();

    actor->said = 0;
    // 330 frames are 11 seconds, or 100 turns of 0.11. A turn is 3.3 frames long. Were each
    // rounded up to 4, only 82 would fit, so the time left over has to pass into the next turn.
    actor->runAction(RepeatForever::create(Sequence::create(Delay::create(0.11f), Call::create(actor.get(), &Actor::say))));
    step(1 + 330);
    EXPECT_EQ(actor->said, 100);
}

TEST_F(ActionsTest, StopByTag) {
    auto* stopped = MoveBy::create(1, {100, 0});
    // 0 is a tag like others and does not mean "none".
    stopped->setTag(0);
    actor->runAction(stopped);
    actor->runAction(MoveBy::create(1, {0, 100}));
    EXPECT_EQ(actor->getActionByTag(0), stopped);
    EXPECT_EQ(actor->getRunningActionCount(), 2);
    // Must not stop the move that was given no tag.
    actor->stopActionByTag(Action::invalidTag);
    actor->stopActionByTag(0);
    step(31);
    EXPECT_LT(actor->getPosition().distance({0, 100}), 0.01f);
}

// Nothing to do gives null, and null may be handed on to the next action or to a node without a
// check.
TEST_F(ActionsTest, EmptyOnesAreNone) {
    EXPECT_EQ(Sequence::create(), nullptr);
    EXPECT_EQ(Parallel::create(std::vector<FiniteAction*>{nullptr}), nullptr);
    EXPECT_EQ(RepeatForever::create(Sequence::create()), nullptr);
    EXPECT_EQ(actor->runAction(nullptr), nullptr);
}

}  // namespace
