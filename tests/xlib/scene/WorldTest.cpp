/*
 * Checks how a world changes scenes, shows pop-ups and hands touches to controllers and to the
 * map. The test scene and toolbar write a letter for each stage of their life into one shared
 * text, so a single comparison shows both what was called and in which order. The touch tests
 * place small buttons in the current scene and play fingers on them, partly in a plain scene and
 * partly in type 2, whose map can be dragged and zoomed.
 */
#include "tests/engine/StageFixture.h"
#include "xlib/widget/XLGraph.h"
#include "xlib/world/XLRefrence.h"
#include "xlib/world/XLWorld.h"

namespace {

// The digit is the type announced by sceneWillChange. Then r, s, d and l stand for read, setup,
// ready and willLeave of a scene, and R, S and D for those of a toolbar. SetUp() empties it,
// because it outlives a single test.
std::string log;

class TestScene : public XLScene {
    XL_CLASS(TestScene, XLScene)
    void read() override { log += "r"; }
    void setup() override {
        log += "s";
        // Only type 2 gets a layer that can be dragged and zoomed, which lets the tests pick
        // either kind by its number.
        setUseLayerPanZoom(getType() == 2);
        setMapViewRect({0, 0, 2000, 1000});
    }
    void ready() override {
        log += "d";
        XLScene::ready();
    }
    void willLeave() override { log += "l"; }
};
class TestToolbar : public XLToolbar {
    XL_CLASS(TestToolbar, XLToolbar)
    void read() override { log += "R"; }
    void setup() override { log += "S"; }
    void ready() override { log += "D"; }
};
XL_REGISTER(TestScene)
XL_REGISTER(TestToolbar)

class TestWorld : public XLWorld {
public:
    void setCurClass(int type) override {
        // From 9 on the name belongs to no registered class, so making the scene has to fail.
        setCurSceneClassName(type < 9 ? "TestScene" : "SceneThatIsNotBuilt");
        setCurToolbarClassName("TestToolbar");
    }
    void sceneWillChange(int type) override { log += std::to_string(type); }
    Node* createNodeMessage(const std::string&, bool, const XLDialogHandler& handler, const std::string&) override {
        heard = handler;
        return Node::create();
    }
    Node* createNodeWaiting(const std::string&) override { return Node::create(); }
    Node* createNodeConfirm(const std::string&, const XLDialogHandler& handler, int, const std::string&) override {
        heard = handler;
        return Node::create();
    }
    XLDialogHandler heard;
};

struct Button : XLController {
    int clicks = 0;
    bool removesItself = false;
    void clicked() override {
        ++clicks;
        // The controller leaves its scene while its own click is still being handled.
        if (removesItself) removeFromParent();
    }
};

struct WorldTest : StageTest {
    void SetUp() override {
        StageTest::SetUp();
        xlibInit();
        world = RefPtr<TestWorld>::adopt(new TestWorld);
        world->init();
        log.clear();
    }
    void change(int type, Dictionary* data = nullptr, bool push = false) {
        // The change goes on over several frames, and after 20 steps it is complete.
        push ? world->pushScene(type, data) : world->replaceScene(type, data);
        step(20);
    }
    Button* addButton(Vec2 position) {
        // 20 * 20 pixels of 4 bytes are 1600, all white and opaque.
        Image image{20, 20, std::vector<uint8_t>(1600, 255)};
        auto* button = autorelease(new Button);
        button->init();
        button->setNode(XLGraph::createWithTexture(Texture::create(image)));
        button->getNode()->setPosition(position);
        button->setEnabled(true);
        world->getCurScene()->addCtrlChild(button);
        return button;
    }
    RefPtr<TestWorld> world;
};

TEST_F(WorldTest, BuildsSceneAndToolbarInTurns) {
    Dictionary* first = Dictionary::create();
    Dictionary* second = Dictionary::create();
    // These keep both dictionaries alive over the frames, so the pointers compared at the end
    // still mean the same objects.
    RefPtr<Dictionary> keepFirst = first, keepSecond = second;
    change(1, first);
    // Scene and toolbar take turns: both have read before either is set up, and both are set up
    // before either is ready.
    EXPECT_EQ(log, "1rRsSdD");
    EXPECT_EQ(XLRefrence::sharedRefrence()->getCurScene(), world->getCurScene());
    change(2, second);
    // The old scene leaves after the announcement of type 2 and before the new one reads anything.
    EXPECT_EQ(log, "1rRsSdD2lrRsSdD");
    EXPECT_EQ(world->getCurScene()->getPreSceneData(), second);
    // A scene gets the data it was opened with and also that of the scene before it.
    EXPECT_EQ(world->getCurScene()->getPrePreSceneData(), first);
}

TEST_F(WorldTest, SceneThatCannotBeMadeChangesNothing) {
    change(1);
    XLScene* before = world->getCurScene();
    log.clear();
    change(9);
    // Not even sceneWillChange was called, so the failure must be noticed before anything is
    // announced or taken down.
    EXPECT_EQ(log, "");
    EXPECT_EQ(world->getCurScene(), before);
    EXPECT_EQ(world->getCurType(), 1);
}

TEST_F(WorldTest, PopsLeadBackStepByStep) {
    // There is nothing to go back to yet, and this must not disturb the changes that follow.
    world->popScene();
    change(1);
    RefPtr<XLScene> scene = world->getCurScene();
    change(2, nullptr, true);
    change(3, nullptr, true);
    world->popScene();
    // The type is right at once, without a step in between, so that a second pop can follow
    // directly.
    EXPECT_EQ(world->getCurType(), 2);
    world->popScene();
    step(2);
    EXPECT_EQ(world->getCurType(), 1);
    // The first scene comes back as the same object and is not built anew.
    EXPECT_EQ(XLRefrence::sharedRefrence()->getCurScene(), scene);
    EXPECT_TRUE(scene->isOnStage());
}

TEST_F(WorldTest, PopUpsReplaceEachOther) {
    // There is no scene yet to show this, and it must not turn up later either.
    XLPostMessage("before the first scene");
    change(1);
    Node* notify = world->getCurNotify();
    XLPostMessage("a");
    XLPostMessage("b");
    XLPostWaiting();
    XLPostWaiting();
    // Message b has replaced a, and two requests to wait share one node, which leaves 2.
    EXPECT_EQ(notify->getChildrenCount(), 2);
    step(62);
    // The message goes by itself after a while, but the waiting sign stays until it is hidden.
    EXPECT_EQ(notify->getChildrenCount(), 1);
    XLHideWaiting();
    XLHideWaiting();
    EXPECT_EQ(notify->getChildrenCount(), 0);
}

TEST_F(WorldTest, FingerPressesOneControllerAtATime) {
    change(1);
    Button* left = addButton({100, 100});
    Button* right = addButton({200, 100});
    press({100, 100});
    EXPECT_EQ(left->getState(), XLController::pressed);
    press({200, 100}, 1);
    // A second finger on another button lets go of the first one. Neither finger may click after
    // that.
    EXPECT_EQ(left->getNode()->getColor(), Color3B());
    drag({300, 300}, 1);
    lift({300, 300}, 1);
    lift({100, 100});
    EXPECT_EQ(left->clicks + right->clicks, 0);

    press({100, 100});
    drag({200, 100});
    lift({200, 100});
    // A press follows the finger: it began on the left button, but the click goes to the one under
    // the finger when it is lifted.
    EXPECT_EQ(right->clicks, 1);
    left->removesItself = true;
    tap({100, 100});
    step(2);
    // Only the right button is left, so removal during a click neither breaks the handling nor
    // takes away a neighbour.
    EXPECT_EQ(world->getCurScene()->getCtrlChildren()->count(), 1);
}

TEST_F(WorldTest, MapIsDraggedWithinItsBounds) {
    change(2);
    auto* layer = as<XLLayerPanZoom>(world->getCurScene()->getParent());
    ASSERT_NE(layer, nullptr);
    // The map opens centred on a screen of 800 x 480: (2000 - 800) / 2 = 600 and (1000 - 480) / 2
    // = 260.
    EXPECT_EQ(layer->getPosition(), (Vec2{-600, -260}));
    Button* button = addButton({1000, 500});
    // The button at (1000, 500) on the map is seen at (1000 - 600, 500 - 260) on the screen.
    tap({400, 240});
    EXPECT_EQ(button->clicks, 1);

    press({400, 240});
    drag({410, 240});
    // 10 points are still taken for an unsteady finger. At 20 the map takes over, and the button
    // is let go without a click.
    EXPECT_EQ(button->getState(), XLController::pressed);
    drag({420, 240});
    EXPECT_EQ(button->getState(), XLController::idle);
    drag({2000, 3000});
    lift({2000, 3000});
    // The finger went much further, but the map stops where its lower left corner meets that of
    // the screen.
    EXPECT_EQ(layer->getPosition(), (Vec2{0, 0}));
    EXPECT_EQ(button->clicks, 1);

    press({300, 240});
    press({500, 240}, 1);
    drag({200, 240});
    drag({600, 240}, 1);
    // The fingers go from 200 to 400 points apart, which would double the scale, but 1.5 is the
    // limit for them.
    EXPECT_FLOAT_EQ(layer->getScale(), 1.5f);
    lift({200, 240});
    lift({600, 240}, 1);

    layer->setPanBoundsRect({0, 0, 400, 240});
    // A map of 400 x 240 needs a scale of 2 to cover 800 x 480, so covering the screen comes
    // before the limit of 1.5.
    EXPECT_FLOAT_EQ(layer->getScale(), 2) << "the smallest map fills the screen too";
}

TEST_F(WorldTest, FigureIsLetGoHoweverItsTouchEnds) {
    change(2);
    Button* button = addButton({1000, 500});
    press({400, 240});
    Touches::get().cancelAll();
    // The tint of a pressed figure has to go when the touch is cancelled, although no finger was
    // lifted.
    EXPECT_EQ(button->getNode()->getColor(), Color3B());

    // Too far for a tap, and not far enough for a drag.
    press({400, 240});
    drag({415, 240});
    lift({415, 240});
    EXPECT_EQ(button->getNode()->getColor(), Color3B());

    press({415, 240});
    EXPECT_NE(button->getNode()->getColor(), Color3B());
    // The scene changes under the resting finger. Neither the end of that touch nor a new tap may
    // still click in the old scene.
    world->pushScene(1);
    lift({415, 240});
    tap({415, 240});
    EXPECT_EQ(button->getNode()->getColor(), Color3B());
    EXPECT_EQ(button->clicks, 0);
}

}  // namespace
