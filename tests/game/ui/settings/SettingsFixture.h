/*
 * Base for tests of windows that ask the server for something: it opens panels, finds them in the
 * toolbar, answers questions and sets global definitions. Those definitions and the request queue
 * are shared, so TearDown resets both.
 */
#pragma once

#include "game/model/definition/XGlobalDefinition.h"
#include "game/world/popup/XNodeConfirm.h"
#include "game/world/popup/XNodeNotify.h"
#include "tests/game/model/user/ServedPlayerFixture.h"
#include "xlib/http/XLHttpRequestQueue.h"
#include "xlib/widget/XLTextFieldTTF.h"

// A player in his city uses windows that ask the server for something.
struct SettingsTest : ServedPlayerTest {
    // Requests are stopped first, so that no late answer reaches a world that the base class is
    // taking down.
    void TearDown() override {
        XLHttpRequestQueue::sharedQueue()->stopAll();
        XGlobalDefinition::readText("{}", true);
        ServedPlayerTest::TearDown();
    }
    // Single quotes become double ones to keep the literals readable, so a text must not contain
    // an apostrophe.
    static void settings(std::string json) {
        std::ranges::replace(json, '\'', '"');
        XGlobalDefinition::readText(json, true);
    }

    template <class Panel>
    Panel* open(Panel* panel) {
        panel->showByDefaultAnim();
        step(10);
        return panel;
    }
    // The open panel of a class; null when there is none.
    template <class Panel>
    Panel* opened() const {
        for (Ref* each : *world->getCurToolbar()->getCtrlChildren()) {
            if (auto* panel = as<Panel>(each)) return panel;
        }
        return nullptr;
    }
    void answerQuestion(bool yes) {
        ASSERT_EQ(shown<XNodeConfirm>().size(), 1u);
        // Keeps the question alive while its own handler closes it.
        const RefPtr<XNodeConfirm> question = shown<XNodeConfirm>()[0];
        yes ? question->buttonYesClicked(nullptr) : question->buttonNoClicked(nullptr);
        step(10);
    }
    // Looks at direct children and gives the first field, or null.
    static XLTextFieldTTF* fieldIn(Node* container) {
        for (Node* each : container->getChildren()) {
            if (auto* field = as<XLTextFieldTTF>(each)) return field;
        }
        return nullptr;
    }
};
