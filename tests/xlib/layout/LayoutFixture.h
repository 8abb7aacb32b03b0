#pragma once

#include "engine/platform/Files.h"
#include "tests/engine/StageFixture.h"
#include "tests/engine/platform/TemporaryFolder.h"
#include "xlib/asset/XLJsonValueCache.h"
#include "xlib/util/XLScreen.h"

// A window, the game's assets, and layouts of the test's own in place of the game's.
struct LayoutTest : StageTest {
    void SetUp() override {
        StageTest::SetUp();
        xlibInit();
    }
    void TearDown() override {
        StageTest::TearDown();
        useLayouts(WQ3_ASSET_ROOT, WQ3_ASSET_ROOT);
    }
    // The text of the layout file, with ' for ".
    void setLayouts(std::string text) {
        std::ranges::replace(text, '\'', '"');
        own.write("assets/xui.json", text);
        useLayouts(own.path, WQ3_ASSET_ROOT);
    }
    static void useLayouts(const std::string& first, const std::string& second) {
        Files::get().setSearchFolders({first, second});
        XLJsonValueCache::sharedCache()->init();
    }
    TemporaryFolder own;
};
