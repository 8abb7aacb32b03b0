#pragma once

#include "game/login/LoginMemory.h"
#include "tests/game/login/LoginFixture.h"

// The real game on the cover of a freshly installed client, played as a person would: what he reads he can tap.
struct CoverTest : LoginTest {
    void start() {
        game = RefPtr<XWorld>::adopt(new XWorld);
        game->init();
        show(game->frontScene());
        stepUntil([&] { return game->getCurType() == XSceneType::Cover; });
    }

    // The foremost text of these words that the player sees; null when there is none.
    static Node* find(Node* root, const std::string& text) {
        if (!root->isVisible()) return nullptr;
        const auto& children = root->getChildren();
        for (auto child = children.rbegin(); child != children.rend(); ++child) {
            if (Node* found = find(child->get(), text)) return found;
        }
        const auto* field = as<TextField>(root);
        const auto* writing = as<TextOwner>(root);
        const bool isEmptyField = field && field->getString().empty();
        return writing && (isEmptyField ? field->getPlaceholder() : writing->getString()) == text ? root : nullptr;
    }
    Node* find(const std::string& text) const { return find(stage.getScene(), text); }
    void waitFor(const std::string& text) {
        SCOPED_TRACE(text);
        if (HasFailure()) return;  // what follows a missed step would only take long
        stepUntil([&] { return find(text); });
        step(10);  // panels slide in
    }
    void tapOn(Node* node) {
        ASSERT_TRUE(node);
        tap(node->convertToWorldSpace(Vec2(node->getContentSize()) / 2));
        step(10);
    }
    void tapText(const std::string& text) {
        SCOPED_TRACE(text);
        waitFor(text);
        tapOn(find(text));
    }
    // What the game tells him, in a notice or a dialog; waits for one that begins so.
    void waitForMessage(const std::string& beginning) {
        SCOPED_TRACE(beginning);
        std::string read;
        if (HasFailure()) return;
        stepUntil([&] { return (read = message(game->getCurNotify())).starts_with(beginning); });
        if (!read.starts_with(beginning)) ADD_FAILURE() << "he reads: " << read;
    }
    static std::string message(Node* root) {
        if (const auto* writing = as<TextOwner>(root); writing && !writing->getString().empty()) return writing->getString();
        for (const auto& child : root->getChildren()) {
            if (std::string text = message(child.get()); !text.empty()) return text;
        }
        return {};
    }
    void fill(const std::string& placeholder, const std::string& text) {
        SCOPED_TRACE(placeholder);
        tapText(placeholder);
        Keyboard::get().type(text);
    }

    RefPtr<XWorld> game;
};
