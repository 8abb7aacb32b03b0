/*
 * Checks the script that drives a scene: reading its bytes, choosing triggers by event and
 * condition, running their actions and holding the player's touches meanwhile. The fixture is the
 * script's delegate, so variables, game values and commands all end up in its members, where the
 * tests look. Most tests write a script as text and turn it into bytes with the Python tool, so
 * that tool and the reading code are checked against each other. Those at the end build a trigger
 * directly from words, to reach values that the tool would hardly write.
 */
#include "tests/engine/StageFixture.h"
#include "tests/engine/platform/TemporaryFolder.h"
#include "xlib/script/XLKd7Script.h"
#include "xlib/script/XLTriggerHold.h"
#include "xlib/util/XLDataInputStream.h"
#include "xlib/util/XLScreen.h"
#include "xlib/world/XLWorld.h"

#include <map>

namespace {

using Words = XLKd7Trigger::Words;
constexpr int level = 1;      // a game value
constexpr int showText = 15;  // a command

struct TestWorld : XLWorld {
    void setCurClass(int) override {}
    Node* createNodeMessage(const std::string&, bool, const XLDialogHandler&, const std::string&) override { return nullptr; }
    Node* createNodeWaiting(const std::string&) override { return nullptr; }
    Node* createNodeConfirm(const std::string&, const XLDialogHandler&, int, const std::string&) override { return nullptr; }
    void postMessage(const std::string& text, bool modal, const XLDialogHandler&, const std::string&) override {
        // Errors of a script arrive as modal messages, and others are ignored.
        if (modal) errors.push_back(text);
    }
    std::vector<std::string> errors;
};

struct ScriptTest : StageTest, XLKd7ScriptDelegate {
    void SetUp() override {
        StageTest::SetUp();
        xlibInit();
        // The script reports its errors through the shared reference, so the world must be set
        // there before anything runs.
        XLRefrence::sharedRefrence()->setWorld(world);
        script = XLKd7Script::create();
        script->setDelegate(this);
    }

    // A script as it is written for a scene. The variables a to d have the numbers 1 to 4.
    void load(const std::string& text) {
        own.write("script.txt", "variable 1 a\nvariable 2 b\nvariable 3 c\nvariable 4 d\n" + text);
        // python3 must be installed, and the tests must be started in the folder that contains
        // tools. The first part of the result, the texts, is not needed here.
        const std::string command = "PYTHONPATH=tools python3 -c 'import pathlib, sys, triggers\n"
                                    "texts, script = triggers.read(pathlib.Path(sys.argv[1]))\n"
                                    "sys.stdout.buffer.write(script)' " +
                                    own.path + "/script.txt >" + own.path + "/script";
        ASSERT_EQ(std::system(command.c_str()), 0);
        read();
    }
    void read() { script->read(XLDataInputStream::createWithFile(own.path + "/script")); }
    // As a scene does.
    void play() {
        scene->addChild(script);
        script->ready();
        step(2);
    }
    // A tap counts as taken by the script if it does not get through to a listener added for the
    // script's parent. That listener refers to a local variable, so it is removed before the
    // function returns.
    bool takesTouch() {
        bool reachedMap = false;
        TouchListener* map = TouchListener::create();
        map->began = [&](Touch*) { return reachedMap = true; };
        Touches::get().addListener(map, script->getParent());
        tap({100, 100});
        Touches::get().removeListener(map);
        return !reachedMap;
    }

    int getVarValue(int index) override { return variables[index]; }
    // The map makes a missing variable when it is read, with the value 0. An unset variable is
    // therefore 0, and an empty map proves that none was even looked at.
    void setVarValue(int index, int value) override { variables[index] = value; }
    int getFunctionValue(int id) override { return id == level ? 7 : 0; }
    void executeAction(int id, XLKd7Trigger* trigger) override {
        if (id == showText) {
            shown += std::to_string(trigger->nextParameter());
            // The second parameter is read only to move past it, as both belong to this command.
            trigger->nextParameter();
        } else if (command) {
            // Any other command goes to the test's own function. The scripts below use closeAllUI
            // for that.
            command(trigger);
        }
    }

    RefPtr<TestWorld> world = RefPtr<TestWorld>::adopt(new TestWorld);
    RefPtr<XLKd7Script> script;
    std::map<int, int> variables;
    std::string shown;
    std::function<void(XLKd7Trigger*)> command;
    TemporaryFolder own;
};

TEST_F(ScriptTest, TriggersAreFoundBehindTheNotes) {
    // Words are two bytes, high byte first, and signed: 0xff 0xfe is -2. The word after a
    // trigger's events is the length in bytes of its condition and actions: 12 + 14 = 26 for the
    // first and 4 + 18 = 22 for the second.
    const std::vector<int> bytes{
        0, 1,                                                          // one of each kind of note
        2, 0, 2, 9,  9,  0, 0,                                         // two parts: one word, and none
        0, 5, 9, 9,  9,  9,                                            // half a word does not count
        0, 2,                                                          // two triggers
        2, 3, 0, 0,  26,                                               // answers the events 3 and 0
        0, 0, 0, 2,  0,  1, 0, 0, 0, 0, 0, 0,                          // when variable 1 is 0
        0, 1, 0, 10, 0,  1, 0, 2, 0, 1, 0, 0, 0xff, 0xfe,              // it becomes -2
        1, 0, 0, 22, 0,  1, 0, 0,                                      // always
        0, 1, 0, 14, 0,  2, 0, 2, 0, 4, 0, 0, 0,    6,    0, 0, 0, 6,  // variable 4 is drawn from 6 to 6
    };
    const std::string file(bytes.begin(), bytes.end());
    own.write("script", file);
    read();
    // Only the first trigger answers event 3. At the second firing variable 1 is -2, so its
    // condition fails and nothing runs.
    script->fireEvent(3);
    EXPECT_EQ(variables[1], -2);
    script->fireEvent(3);
    // The second trigger answers event 0 alone and has not been touched so far.
    EXPECT_EQ(variables.count(4), 0u);
    script->fireEvent(0);
    EXPECT_EQ(variables[4], 6);

    variables.clear();
    script = XLKd7Script::create();
    script->setDelegate(this);
    // One byte is missing from the last trigger. The first is complete, but it must not run
    // either.
    own.write("script", file.substr(0, file.size() - 1));
    read();
    script->fireEvent(0);
    EXPECT_TRUE(variables.empty()) << "of a file that ends early nothing is run";
}

TEST_F(ScriptTest, BlocksLeadToWhatFollowsThem) {
    load(R"(
when d == 0
    d = 1
    if a == 1 or b == 1 and c == 1
        showText 1 0
        if b == 1
            showText 2 0
            if c == 1
                showText 3 0
        else
            showText 4 0
            wait 0
            showText 5 0
    else
        if b == 1
        else
            showText 6 0
            if c == 1
                showText 7 0
    showText 8 0
    if c == 1
        showText 9 0
)");
    // The bits stand for a, b and c. With 011 the outer condition holds through b and c, which
    // gives 1, 2, 3 and then 8 and 9. With 010 it fails, as "and" binds tighter than "or", and the
    // empty block under b leads straight to 8.
    const std::pair<int, const char*> cases[]{{0b000, "68"},   {0b001, "6789"},  {0b010, "8"},   {0b011, "12389"},
                                              {0b100, "1458"}, {0b101, "14589"}, {0b110, "128"}, {0b111, "12389"}};
    for (auto [abc, expected] : cases) {
        // Setting the whole map also drops d, which the script set to 1, so its condition holds
        // again.
        variables = {{1, abc >> 2}, {2, abc >> 1 & 1}, {3, abc & 1}};
        shown.clear();
        // No frame passes between the firing and the comparison, so "wait 0" must not pause at
        // all. Otherwise the 5 would be missing.
        script->fireEvent(0);
        EXPECT_EQ(shown, expected) << abc;
    }
}

TEST_F(ScriptTest, WaitHoldsTheScriptAndTheMap) {
    load(R"(
when a == 0
    a = level * 3
    wait 2
    b = a
when c == 0
    c = 1
)");
    scene->addChild(script);
    script->ready();
    // Touches are held from the start, so that the player cannot act before the script has had its
    // first turn.
    EXPECT_TRUE(takesTouch()) << "before the first firing";
    step(2);
    // The level is 7, times 3.
    EXPECT_EQ(variables[1], 21);
    EXPECT_TRUE(takesTouch());
    step(54);
    // The wait holds back the rest of its own trigger and also the second one, whose condition is
    // already true.
    EXPECT_EQ(variables[2] + variables[3], 0);
    step(14);
    EXPECT_EQ(variables[2], 21);
    EXPECT_EQ(variables[3], 1);
    // The map is not freed at once after the last action, but within a few more frames.
    step(6);
    EXPECT_FALSE(takesTouch());
}

TEST_F(ScriptTest, SceneIsLeftInTheMiddle) {
    load("when a == 0\n  closeAllUI\n  a = 1\n");
    command = [&](XLKd7Trigger* trigger) {
        // The command behaves like one that opens another scene: it stops the script, pauses the
        // trigger in its middle and leaves.
        script->setRun(false);
        trigger->setIsPause(true);
        stage.pushScene(Scene::create());
    };
    play();
    EXPECT_FALSE(script->isOnStage());
    stage.popScene();
    step(6);
    EXPECT_FALSE(takesTouch()) << "a script that does not run leaves the map to the player";
    script->setRun(true);
    script->setDefaultPriority();
    EXPECT_TRUE(takesTouch());
    // The script runs and holds the map again, but its trigger is still paused, so the action
    // after the command has not been run.
    EXPECT_EQ(variables[1], 0);
}

TEST_F(ScriptTest, ActionMayEndTheScript) {
    load("when a == 0\n  closeAllUI\n  a = 1\n");
    scene->addChild(script);
    RefPtr<XLKd7Trigger> held;
    command = [&](XLKd7Trigger* trigger) {
        held = trigger;
        // After these two lines nothing in the test owns the script any more, although its
        // fireEvent() is still on the stack.
        script.reset();
        scene->removeAllChildren();
    };
    WeakPtr<XLKd7Script> left = script.get();
    // Lets go of what create() left in the pool, so that the scene and the fixture are the last
    // owners.
    drainPool();
    left->fireEvent(0);
    // The script lived until fireEvent() was done with it and not longer.
    EXPECT_EQ(left, nullptr);
    // A trigger may outlive its script. It then has nothing left to read and answers -1.
    EXPECT_EQ(held->nextParameter(), -1);
}

TEST_F(ScriptTest, ErrorStopsTheScriptAndFreesTheMap) {
    bool again = false;
    const std::pair<std::function<void(XLKd7Trigger*)>, const char*> cases[]{
        {[&](XLKd7Trigger*) { script->fireEvent(5); }, "不支持递归或同时触发事件, eventID = 5"},
        {[](XLKd7Trigger* trigger) { trigger->postError("a"); }, "a"},
        {[&](XLKd7Trigger* trigger) {
             // Back to the same place for ever.
             if (again) trigger->restore();
             // The first command marks the place of the second. The second goes back to its mark
             // and sets it again, so it runs over and over until the count of actions ends it.
             trigger->save();
             again = true;
         },
         "XLKd7Script::runTrigger 死循环啦!! count = 99999"},
    };
    load("when a == 0\n  closeAllUI\n  closeAllUI\n");
    for (const auto& [fault, error] : cases) {
        // An error leaves a script stopped, so each case starts with a fresh one, read from the
        // file that load() has written.
        script = XLKd7Script::create();
        script->setDelegate(this);
        read();
        command = fault;
        play();
        EXPECT_EQ(world->errors.front(), std::string("[Kd7Script Error] ") + error);
        EXPECT_FALSE(script->isRun());
        // Otherwise the player would be locked out for good by a script that can no longer finish.
        EXPECT_FALSE(takesTouch());
        world->errors.clear();
    }
}

// ---------------------------------------------------------------- words

TEST_F(ScriptTest, ConditionsAreReadToTheirEnd) {
    variables[3] = 5;
    // A leading 0 is a comparison: kind and value of the left side, the operator, kind and value
    // of the right. Kind 0 is a number, 1 a game value and 2 a variable. A leading 1 means all and
    // 9 any, followed by the number of parts, and parts may be groups themselves. A negative
    // number of parts counts as none.
    const std::pair<Words, bool> cases[]{
        {{0, 2, 3, 0, 0, 5}, true},                           // variable 3 is 5
        {{0, 2, 3, 1, 0, 5}, false},                          // is not
        {{0, 1, level, 2, 0, 7}, false},                      // the level, 7, is below 7
        {{0, 1, level, 4, 0, 7}, true},                       // or at most 7
        {{0, 0, -5, 3, 0, -6}, true},                         // above
        {{0, 0, -5, 5, 0, -4}, false},                        // at least
        {{0, 0, 1, 7, 0, 1}, false},                          // there is no such comparison
        {{1, 2, 0, 0, 1, 0, 0, 2, 0, 0, 1, 0, 0, 1}, false},  // all of two
        {{9, 2, 0, 0, 1, 0, 0, 1, 0, 0, 1, 0, 0, 2}, true},   // one of two
        {{1, 2, 1, 0, 9, 0}, false},                          // all of none hold, one of none does not
        {{9, 2, 1, 0, 9, -3}, true},
    };
    for (auto [words, expected] : cases) {
        // This word stands where the number of actions is read. It is only found if each part of
        // the condition was read, even after the first had settled the result. The loop works on
        // copies, so the table itself stays as it is.
        words.push_back(77);
        XLKd7Trigger* trigger = XLKd7Trigger::create(script, &words);
        EXPECT_EQ(trigger->getFirstCondition(), expected) << testing::PrintToString(words);
        EXPECT_EQ(trigger->getActionCount(), 77) << testing::PrintToString(words);
        // Behind the last word reading gives -1 and goes no further.
        EXPECT_EQ(trigger->nextShort(), -1);
    }
}

TEST_F(ScriptTest, ResultsWrapAround) {
    constexpr int most = std::numeric_limits<int>::max(), least = std::numeric_limits<int>::min();
    // 0 adds, 1 subtracts, 2 multiplies and 3 divides, cutting towards zero: -7 / 2 is -3.
    // Division by 0 gives 0, and the least value divided by -1 stays as it is, since its positive
    // counterpart does not fit. An unknown operation adds: 4 and 5 give 9.
    const struct {
        int a, operation, b, result;
    } cases[]{{most, 0, 1, least}, {least, 1, 1, most},   {most, 2, 2, -2}, {-7, 3, 2, -3},
              {7, 3, 0, 0},        {least, 3, -1, least}, {4, 9, 5, 9}};
    for (const auto& each : cases) EXPECT_EQ(XLKd7Trigger::computeVariable(each.a, each.operation, each.b), each.result);
}

TEST_F(ScriptTest, OddWordsMoveOnlyForward) {
    // A block of three actions, of which one has no sensible length.
    const Words words{1, 0, 0, 12, 3, 6, 5, 0, 0, -8, 4, 7, 0, 2, 9, -5, 2, 9};
    XLKd7Trigger* trigger = XLKd7Trigger::create(script, &words);
    trigger->skipAction();
    EXPECT_EQ(trigger->nextVarIndex(), 9);
    // A step back stops at the first word, which is the 1 read next.
    trigger->skip(-99);
    EXPECT_EQ(trigger->nextShort(), 1);
    // The position must not overflow here. It stops at the end, where no action is left.
    trigger->skip(std::numeric_limits<int>::max());
    EXPECT_EQ(trigger->nextAction(), -1);
    // Taking an action from an empty count leaves it at 0 and not at -1.
    trigger->popAction();
    EXPECT_EQ(trigger->getActionCount(), 0);
}

TEST_F(ScriptTest, HoldThatGivesUpItsTriggerLetsItGoOn) {
    load("when a == 0\n  closeAllUI\n  a = 1\n");
    XLTriggerHold hold;
    command = [&](XLKd7Trigger* trigger) {
        // From here on the hold decides when the trigger goes on, as the command itself returns at
        // once.
        hold.setTrigger(trigger);
        hold.pause();
    };
    play();
    EXPECT_EQ(variables[1], 0);
    // Giving up a paused trigger resumes it, or the script would wait for ever. The resume() after
    // it has no trigger left and must do no harm.
    hold.setTrigger(nullptr);
    hold.resume();
    step(6);
    EXPECT_EQ(variables[1], 1);
}

}  // namespace
