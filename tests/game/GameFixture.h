#pragma once

#include "engine/platform/Files.h"
#include "game/world/XWorld.h"
#include "game/world/popup/XNodeNotify.h"
#include "tests/engine/StageFixture.h"
#include "tests/game/Screen.h"
#include "xlib/reflect/XLReflection.h"
#include "xlib/widget/XLLabelTTF.h"

// The game's world with its assets, in which every scene is empty unless a test names its class.
struct GameTest : StageTest {
    struct TestWorld : XWorld {
        void setCurClass(int) override {
            setCurSceneClassName(sceneClass);
            setCurToolbarClassName("XLToolbar");
        }
        const char* sceneClass = "XLScene";
    };

    Size stageSize() const override { return screen::deviceSize(); }
    void SetUp() override {
        StageTest::SetUp();
        Files::get().setSearchFolders({WQ3_ASSET_ROOT});
        world->init();
        change(XSceneType::Home);
    }
    void change(int type) {
        world->replaceScene(type);
        step(40);
    }
    // What floats above the scene, of one class.
    template <class T>
    std::vector<T*> shown() const {
        std::vector<T*> found;
        for (Node* node : world->getCurNotify()->getChildren()) {
            if (T* each = as<T>(node)) found.push_back(each);
        }
        return found;
    }
    // The last short message; all of them are gone then.
    std::string told() {
        std::string text;
        for (XNodeNotify* message : shown<XNodeNotify>()) {
            text = message->childByTag<XLLabelTTF>(1)->getString();
            message->removeFromParent();
        }
        return text;
    }
    RefPtr<TestWorld> world = RefPtr<TestWorld>::adopt(new TestWorld);
};
