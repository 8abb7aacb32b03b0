#pragma once

#include "engine/platform/Files.h"
#include "engine/platform/Settings.h"
#include "service/item/XCItemSpecManager.h"
#include "tests/engine/platform/TemporaryFolder.h"

// The client's files and settings as after its installation: a folder of its own for each test.
struct OwnFolder : TemporaryFolder {
    OwnFolder() { use(path); }
    ~OwnFolder() { use(before); }

    // As if the game had ended and begun again.
    void restart() const { use(path); }

private:
    static void use(const std::string& path) {
        Files::get().setWritablePath(path);
        Settings::get().reload();
        Settings::secrets().reload();
        XCItemSpecManager::purgeSharedTextureCache();
    }
    std::string before = Files::get().writablePath();
};
