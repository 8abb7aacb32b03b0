/*
 * Checks the stage: how scenes replace, cover and uncover each other, with and without
 * transitions, and what pausing, the background, input and a lost or missing window do to them.
 * Scene changes are only asked for by the calls and carried out in a later step, so nearly every
 * test makes a request, steps, and then compares a log or pixels. Tests that expect a scene to die
 * first let go of the fixture's own reference to it. The stage is one object shared by all tests,
 * so those that need a stage with a different start run in a process of their own.
 */
#include "engine/input/Touch.h"
#include "engine/render/RenderTarget.h"
#include "engine/render/Sprite.h"
#include "engine/scene/Layer.h"
#include "engine/text/Label.h"
#include "engine/time/MainQueue.h"
#include "tests/engine/StageFixture.h"

#include <SDL.h>

using namespace eng;

namespace {

// While the library loads, every class is made and destroyed once.
template <class... Classes>
bool makeAndDestroy() {
    (delete new Classes, ...);
    // Asked with 0, SDL returns the set of all subsystems that are running, so this is true only
    // if no constructor or destructor left one started.
    return SDL_WasInit(0) == 0;
}
// Its initialiser runs before main, when no test can report anything, so the result is kept for
// the test below.
const bool leftNothing =
    makeAndDestroy<Scene, Transition, Layer, ColorLayer, Sprite, BatchNode, ProgressTimer, RenderTarget, Texture>();

TEST(BeforeMain, ConstructorsNeedNothing) { EXPECT_TRUE(leftNothing); }

// Writes down what happens to it, and to a child that stands for all below it.
class LoggingScene : public Scene {
public:
    static LoggingScene* create(std::string name, std::string& log) {
        auto* scene = make<LoggingScene>();
        scene->_name = std::move(name);
        scene->_log = &log;
        return scene;
    }
    ~LoggingScene() override { write("dead"); }
    // Each of these writes before it calls the base class, so the log has the moment at which the
    // stage calls, ahead of anything the base class sets off.
    void onEnter() override { write("enter"), Scene::onEnter(); }
    void onEnterFinished() override { write("entered"), Scene::onEnterFinished(); }
    void onExitStarted() override { write("leave"), Scene::onExitStarted(); }
    void onExit() override { write("exit"), Scene::onExit(); }
    void cleanup() override { write("cleanup"), Scene::cleanup(); }

    // Has the signature of a timer. The line written after the request shows that the scene is
    // still whole while its own method runs.
    void replaceMyself(float) {
        Stage::get().replaceScene(LoggingScene::create("next", *_log));
        write("still here");
    }

private:
    void write(const char* event) { *_log += _name + " " + event + "\n"; }
    std::string _name;
    std::string* _log = nullptr;
};

class SceneTest : public StageTest {
protected:
    LoggingScene* make(const char* name) { return LoggingScene::create(name, log); }
    std::string take() { return std::exchange(log, {}); }

    std::string log;
};

TEST_F(SceneTest, ReplacingEndsTheOldSceneOnce) {
    show(make("a"));
    // Leaves the stage as the only holder, so that the scene can die within the step.
    scene.reset();
    EXPECT_EQ(take(), "a enter\na entered\n");
    stage.replaceScene(make("never shown"));
    stage.replaceScene(make("b"));
    step();
    // The scene that was itself replaced before the step never enters, but still gets its
    // clean-up. Both die only after the new scene is there.
    EXPECT_EQ(take(), "never shown cleanup\na leave\na exit\na cleanup\nb enter\nb entered\nnever shown dead\na dead\n");
}

TEST_F(SceneTest, PushedOverSceneComesBackAsItWas) {
    show(make("a"));
    take();
    stage.pushScene(make("b"));
    step();
    EXPECT_EQ(take(), "a leave\na exit\nb enter\nb entered\n");
    EXPECT_EQ(stage.getSceneCount(), 2);
    stage.popScene();
    // Only one scene is left by now, and the stage keeps the last one: the log shows no trace of
    // this call.
    stage.popScene();
    step();
    EXPECT_EQ(take(), "b leave\nb exit\nb cleanup\na enter\na entered\nb dead\n");
    EXPECT_EQ(stage.getScene(), scene);
}

TEST_F(SceneTest, BothScenesLiveThroughATransition) {
    show(make("a"));
    scene.reset();
    take();
    stage.pushScene(Transition::crossFade(0.1f, make("b")));
    step(3);
    // During the transition the old scene has been told to leave but has not exited, and the new
    // one has entered but not finished entering.
    EXPECT_EQ(take(), "a leave\nb enter\n");
    EXPECT_TRUE(stage.isInTransition());
    step();
    // No clean-up for a: it was covered, not replaced, and comes back at the end.
    EXPECT_EQ(take(), "a exit\nb entered\n");
    EXPECT_FALSE(stage.isInTransition());

    // A further change ends the transition first.
    stage.replaceScene(Transition::fadeThrough(10, make("c")));
    step(2);
    EXPECT_EQ(take(), "b leave\nc enter\n");
    // The fade would take ten seconds, so it is this change that ends it. First b and c get the
    // calls still owed to them, then c leaves like any other scene.
    stage.popScene();
    step();
    EXPECT_EQ(take(), "b exit\nb cleanup\nc entered\nc leave\nc exit\nc cleanup\na enter\na entered\nb dead\nc dead\n");
}

TEST_F(SceneTest, SceneMayBeReplacedByItsOwnTimer) {
    auto* dying = make("a");
    show(dying);
    scene.reset();
    dying->schedule(&LoggingScene::replaceMyself);
    take();
    step();
    EXPECT_EQ(take(), "a still here\na leave\na exit\na cleanup\nnext enter\nnext entered\na dead\n");
}

TEST_F(SceneTest, NoTouchReachesASceneThatLeavesOrComes) {
    int touches = 0;
    auto listen = [&](Scene* to) {
        auto* listener = TouchListener::create();
        // The count is never 0 after the increment, so it also serves as the true that claims the
        // touch.
        listener->began = [&](Touch*) { return ++touches; };
        Touches::get().addListener(listener, to);
        return to;
    };
    show(listen(Scene::create()));
    tap({10, 10});
    EXPECT_EQ(touches, 1);
    stage.replaceScene(Transition::fadeThrough(0.1f, listen(Scene::create())));
    // The change is only asked for at this point, yet the old scene already hears nothing.
    tap({10, 10});  // a second tap on the button that changes the scene
    step(2);
    tap({10, 10});
    EXPECT_EQ(touches, 1);
    step(5);
    tap({10, 10});
    EXPECT_EQ(touches, 2);
}

TEST_F(SceneTest, TransitionsShowBothPictures) {
    struct {
        Transition* (*make)(Scene*);
        Color4B start, middle, end;
    } cases[] = {
        {[](Scene* next) { return Transition::crossFade(1, next); }, {200, 0, 0}, {100, 0, 100}, {0, 0, 200}},
        {[](Scene* next) {
             return Transition::fadeThrough(1, next, {0, 100, 0});
         },
         {200, 0, 0},
         {0, 100, 0},
         {0, 0, 200}},
    };
    auto plain = [](Color4B color) {
        auto* made = Scene::create();
        made->addChild(ColorLayer::create(color));
        return made;
    };
    // Blending rounds, so each channel may be off by 2.
    auto expectNear = [&](Color4B expected) {
        const Color4B seen = pixel({400, 300});
        EXPECT_NEAR(seen.r, expected.r, 2);
        EXPECT_NEAR(seen.g, expected.g, 2);
        EXPECT_NEAR(seen.b, expected.b, 2);
    };
    for (const auto& [transition, start, middle, end] : cases) {
        show(plain(start));
        stage.replaceScene(transition(plain(end)));
        // A step of no time puts the transition on the stage at its very start; two halves of a
        // second then bring it to the middle and the end.
        step(1, 0);
        expectNear(start);
        step(1, 0.5f);
        expectNear(middle);
        step(1, 0.5f);
        expectNear(end);
    }
}

struct Clock : Node {
    static Clock* create() { return make<Clock>(); }
    void update(float seconds) override { time += seconds; }
    float time = 0;
};

TEST_F(SceneTest, EveryHolderPausesForItself) {
    auto* clock = Clock::create();
    clock->scheduleUpdate();
    scene->addChild(clock);
    step(1, 1);
    int first = 0, second = 0, answers = 0;
    stage.pause(&first);
    stage.pause(&second);
    // A holder counts once however often it pauses: one resume for it is enough below.
    stage.pause(&second);
    stage.resume(&first);
    runOnMainThread([&] { ++answers; });
    step(1, 1);
    EXPECT_EQ(clock->time, 1);
    EXPECT_EQ(answers, 1) << "answers arrive during a pause";
    stage.resume(&second);

    stage.enterBackground();
    step(1, 1);
    EXPECT_EQ(clock->time, 1);
    stage.enterForeground();
    step(1, 1);
    // One second before and one after: the time in the background is not made up for.
    EXPECT_EQ(clock->time, 2);
}

TEST_F(SceneTest, LifeListenersEndWithTheirOwner) {
    std::string heard;
    auto owner = RefPtr<Ref>::adopt(new Ref);
    // The stage does not keep the owner alive, or the reset below could not end the listening.
    stage.addLifeListener(owner, [&](bool foreground) { heard += foreground ? "back " : "gone "; });
    stage.enterBackground();
    // Going to the background twice is told once.
    stage.enterBackground();
    stage.enterForeground();
    owner.reset();
    stage.enterBackground();
    stage.enterForeground();
    EXPECT_EQ(heard, "gone back ");
}

TEST_F(SceneTest, MouseAndFingersPress) {
    std::string heard;
    auto* listener = TouchListener::create();
    listener->began = [&](Touch* touch) {
        heard += std::to_string(touch->getId()) + " at " + testing::PrintToString(touch->getLocation());
        return true;
    };
    listener->ended = [&](Touch*) { heard += " ended\n"; };
    Touches::get().addListener(listener, scene);

    SDL_Event event{};
    event.button = {SDL_MOUSEBUTTONDOWN, 0, 0, 0, SDL_BUTTON_LEFT, SDL_PRESSED, 1, 0, 100, 80};
    SDL_PushEvent(&event);
    // Only the type changes and the state still says pressed, so the type alone decides that this
    // is a release.
    event.type = SDL_MOUSEBUTTONUP;
    SDL_PushEvent(&event);
    event = {};
    event.tfinger.type = SDL_FINGERDOWN;
    event.tfinger.fingerId = 77;
    event.tfinger.x = event.tfinger.y = 0.5f;
    SDL_PushEvent(&event);
    event.type = SDL_FINGERUP;
    SDL_PushEvent(&event);
    step();
    // SDL counts y from the top, the engine from the bottom: 480 - 80 is 400. Fingers come as
    // fractions of the window, so 0.5 becomes 400 and 240. Touches have numbers of their own:
    // finger 77 gets 0, which is free again after the mouse.
    EXPECT_EQ(heard, "0 at (100, 400) ended\n0 at (400, 240) ended\n");
}

TEST_F(SceneTest, PicturesOutlastAnotherSizeOfTheWindow) {
    RefPtr<Texture> texture = Texture::create({1, 1, {255, 0, 0, 255}});
    ASSERT_TRUE(stage.open({.size = {320, 480}, .headless = true}));
    auto* next = Scene::create();
    auto* sprite = Sprite::create(texture);
    // One red pixel becomes a square of ten that covers (318, 478), close to the top right corner
    // of the smaller window.
    sprite->setScale(10);
    sprite->setPosition(315, 475);
    next->addChild(sprite);
    show(next);
    EXPECT_EQ(scene->getContentSize(), (Size{320, 480}));
    EXPECT_EQ(pixel({318, 478}), Color4B(255, 0, 0));
    // Later tests expect the usual size again.
    ASSERT_TRUE(stage.open({.headless = true}));
}

// A text, a part of a picture that was painted, and a plain colour.
Scene* paintedScene() {
    auto* scene = Scene::create();
    scene->addChild(ColorLayer::create({0, 0, 255, 255}, {100, 100}));
    auto* target = RenderTarget::create(40, 40);
    // Fills half of the target's height, so the picture has a painted and an empty part.
    target->draw(ColorLayer::create({255, 0, 0, 255}, {40, 20}));
    Label* label = Label::create("字", Label::systemFont, 30);
    for (Node* node : {static_cast<Node*>(Sprite::create(target->getTexture())), static_cast<Node*>(label->createTextSprite()),
                       static_cast<Node*>(label)}) {
        // The layer is already a child, so the three stand at x = 30, 60 and 90.
        node->setPosition(30 * static_cast<float>(scene->getChildren().size()), 50);
        scene->addChild(node);
    }
    return scene;
}

TEST_F(SceneTest, LooksTheSameWithAnotherGraphicsContext) {
    show(paintedScene());
    step();
    const std::vector<uint8_t> before = stage.capturePixels();
    loseGraphics();
    EXPECT_TRUE(stage.capturePixels() == before);
}

TEST(StageDeathTest, GoesOnWithoutAWindow) {
    GTEST_FLAG_SET(death_test_style, "threadsafe");  // a process of its own
    auto play = [] {
        // Set in the child process only, before the stage is first used, so SDL finds no video
        // driver to open.
        setenv("SDL_VIDEODRIVER", "none-such", 1);
        Stage& stage = Stage::get();
        bool opened = stage.open({});
        auto* scene = Scene::create();
        const RefPtr<RenderTarget> target = RenderTarget::create(5, 5);
        auto* sprite = Sprite::create(target->getTexture());
        scene->addChild(sprite);
        stage.runScene(Transition::crossFade(0.1f, scene));
        for (int i = 0; i < 10; ++i) stage.step();
        target->draw(sprite);
        bool works = !opened && sprite->isOnStage() && sprite->getContentSize() == Size{5, 5} && stage.capturePixels().empty() &&
                     !stage.savePicture("/dev/null");
        // Ends the process at once, without destroying static objects; the exit code carries the
        // result to the parent.
        _exit(works ? 0 : 1);
    };
    EXPECT_EXIT(play(), testing::ExitedWithCode(0), "There is no window");
}

TEST(StageDeathTest, LooksTheSameWhenOpenedAgain) {
    GTEST_FLAG_SET(death_test_style, "threadsafe");  // the graphics driver leaks when it is unloaded
    auto play = [] {
        Stage& stage = Stage::get();
        RefPtr<Scene> scene;
        std::vector<uint8_t> pictures[2];
        for (auto& picture : pictures) {
            stage.open({.headless = true});
            // The same scene goes through both openings, so its letters and painted picture have
            // to appear again after the close.
            if (!scene) scene = paintedScene();
            stage.runScene(scene);
            stage.step();
            picture = stage.capturePixels();
            stage.close();
        }
        // Two empty captures would be equal as well, so the first must hold something.
        _exit(!pictures[0].empty() && pictures[0] == pictures[1] ? 0 : 1);
    };
    EXPECT_EXIT(play(), testing::ExitedWithCode(0), "");
}

}  // namespace
