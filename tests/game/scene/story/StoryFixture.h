/*
 * Provides a world with a story scene, a script runner attached to that scene, and a way to carry
 * out single script commands without a script file. A command is encoded as the words and texts a
 * script would hold and given to the runner; the trigger that comes back tells whether the story
 * is paused. SetUp enters the scene before it creates the runner, because the runner needs the
 * map.
 */
#pragma once

#include "game/scene/story/XSceneScript.h"
#include "game/scene/story/XScriptRunner.h"
#include "tests/game/model/user/ServedPlayerFixture.h"
#include "xlib/util/XLScreen.h"

// A player on a map without a story of its own. Each test gives the commands that it is about.
struct StoryTest : ServedPlayerTest {
    struct StoryWorld : XWorld {
        void setCurClass(int type) override {
            const bool isStory = type == XSceneType::First;
            setCurSceneClassName(isStory ? sceneClass : "XLScene");
            setCurToolbarClassName(isStory ? "XToolbarFirst" : "XLToolbar");
        }
        // Read whenever a story scene is entered, so a test that wants another scene sets this
        // first and then calls enterStory().
        std::string sceneClass = "XSceneScript";
    };

    // The tests name points of this screen.
    Size stageSize() const override { return StageTest::stageSize(); }
    void SetUp() override {
        ServedPlayerTest::SetUp();
        storyWorld->init();
        enterStory();
        runner = XScriptRunner::create();
        runner->setSceneScript(map());
        map()->addChild(runner);
    }
    void enterStory() {
        storyWorld->replaceScene(XSceneType::First);
        step(6, 0.25f);
    }
    XSceneScript* map() const { return as<XSceneScript>(storyWorld->getCurScene()); }
    XLToolbar* toolbar() const { return storyWorld->getCurToolbar(); }

    // Carries out a command. A text is given as such, a variable as var(number).
    struct Operand {
        // The constructors convert implicitly, so that numbers and texts can be mixed in one list.
        // A literal 0 becomes a number, since int is the exact match.
        Operand(int value) : value(value) {}
        Operand(const char* text) : text(text) {}
        int kind = 0, value = 0;
        std::optional<std::string> text;
    };
    static Operand var(int number) {
        Operand operand(number);
        operand.kind = 2;
        return operand;
    }
    // Each operand takes two words, its kind and its value; for a text the value is its index
    // among the texts. The operands "去不去？" and var(9) become 0, 0, 2, 9 after the seven leading
    // words.
    RefPtr<XLKd7Trigger> command(int id, const std::vector<Operand>& operands) {
        // 0 == 0, and one action.
        words = {0, 0, 0, 0, 0, 0, 1};
        std::vector<std::string> texts;
        for (Operand operand : operands) {
            words.push_back(static_cast<int16_t>(operand.kind));
            words.push_back(static_cast<int16_t>(operand.text ? static_cast<int>(texts.size()) : operand.value));
            if (operand.text) texts.push_back(*operand.text);
        }
        map()->getScript()->setTexts(texts);
        // The trigger gets the address of the words, which is why they are a member and not a
        // local variable. The next command overwrites them.
        RefPtr<XLKd7Trigger> trigger = XLKd7Trigger::create(map()->getScript(), &words);
        runner->executeAction(id, trigger);
        return trigger;
    }
    template <class T>
    static T* find(const Node* parent) {
        // The search goes depth first and returns the first match; the parent itself is not
        // considered.
        for (Node* child : parent->getChildren()) {
            if (T* found = as<T>(child)) return found;
            if (T* found = find<T>(child)) return found;
        }
        return nullptr;
    }
    RefPtr<StoryWorld> storyWorld = RefPtr<StoryWorld>::adopt(new StoryWorld);
    RefPtr<XScriptRunner> runner;
    XLKd7Trigger::Words words;
};
