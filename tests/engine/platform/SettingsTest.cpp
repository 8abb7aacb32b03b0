/*
 * Checks that settings survive a reload, a damaged file, a write cut short and a failed flush.
 * Settings::get() and Settings::secrets() are shared by the whole process, so the fixture points
 * both at a temporary folder and back again afterwards. flush() puts the values on disk and
 * reload() reads them anew, which stands for a start of the program.
 */
#include "engine/platform/Files.h"
#include "engine/platform/Settings.h"
#include "tests/engine/platform/TemporaryFolder.h"

#include <gtest/gtest.h>
#include <sys/stat.h>

using namespace eng;

namespace {

class SettingsTest : public testing::Test {
protected:
    SettingsTest() { use(folder.path); }
    ~SettingsTest() override { use(before); }

    static void use(const std::string& path) {
        // The path is set first, because reload() reads from the writable folder.
        Files::get().setWritablePath(path);
        Settings::get().reload();
        Settings::secrets().reload();
    }

    // Read before the constructor's body changes the path. The destructor's body puts it back
    // before the temporary folder is removed.
    std::string before = Files::get().writablePath();
    TemporaryFolder folder;
    Settings& settings = Settings::get();
};

TEST_F(SettingsTest, ValuesAreReadAtOnceAndAfterAStart) {
    const std::string text = "\"营\"\n\\=😀";
    settings.setText("text", text);
    settings.setInt("int", -2147483647);
    settings.setBool("bool", false);
    settings.setFloat("float", 0.1f);
    settings.setText("removed", "x");
    settings.remove("removed");
    // The first turn reads the values just set, the second what went through the file. The default
    // of true would give away a lost false.
    for (int start : {1, 2}) {
        SCOPED_TRACE(start);
        EXPECT_EQ(settings.getText("text"), text);
        EXPECT_EQ(settings.getInt("int"), -2147483647);
        EXPECT_FALSE(settings.getBool("bool", true));
        EXPECT_EQ(settings.getFloat("float"), 0.1f);
        EXPECT_EQ(settings.getInt("removed", 7), 7);
        EXPECT_TRUE(settings.getBool("removed", true));
        EXPECT_TRUE(settings.flush());
        settings.reload();
    }
}

TEST_F(SettingsTest, DamagedFilesAreKeptAndReadAsFarAsTheyGo) {
    const std::string damaged[] = {R"({"good": "1", "half": "tr)",
                                   R"({"good": "1"} {"good": "2"})",
                                   R"({"good": "1", "deep": )" + std::string(5000, '['),
                                   "",
                                   std::string(100, '\0'),
                                   "[]"};
    for (const auto& content : damaged) {
        SCOPED_TRACE(content.substr(0, 40));
        folder.write("settings.json", content);
        settings.reload();
        // Pairs read before the damage count: the first text keeps "good" and drops the cut
        // "half", the second keeps "1" and not the "2" of its second object.
        EXPECT_EQ(settings.getText("good", "none"), content.find("good") == std::string::npos ? "none" : "1");
        EXPECT_FALSE(settings.has("half"));
        EXPECT_EQ(folder.read("settings.json.broken"), content);

        settings.setText("new", "2");
        EXPECT_TRUE(settings.flush());
        settings.reload();
        EXPECT_EQ(settings.getText("new"), "2");
    }
}

TEST_F(SettingsTest, SecretsHaveAFileThatOnlyTheOwnerReads) {
    Settings::secrets().setText("zorv_p", "secret");
    // With an empty mask the process takes no permissions away, so 0600 must come from the flush
    // itself.
    mode_t mask = umask(0);
    EXPECT_TRUE(Settings::secrets().flush());
    umask(mask);
    EXPECT_TRUE(settings.flush());
    EXPECT_FALSE(settings.has("zorv_p"));

    struct stat status {};
    ASSERT_EQ(stat((folder.path + "secrets.json").c_str(), &status), 0);
    EXPECT_EQ(status.st_mode & 0777, 0600u);
    // Flushing the untouched settings made no file of their own.
    EXPECT_EQ(folder.entries(), 1u);
}

TEST_F(SettingsTest, WhatAKillLeftUnfinishedGoesAtTheNextStart) {
    folder.write("secrets.json", R"({"key": "1"})");
    folder.write("secrets.json.aB3x9Z", R"({"key": "2)");
    folder.write("secrets.json.broken", "{");
    Settings::secrets().reload();
    EXPECT_EQ(Settings::secrets().getText("key"), "1");
    EXPECT_EQ(folder.entries(), 2u);
    EXPECT_EQ(folder.read("secrets.json.broken"), "{");
}

TEST_F(SettingsTest, FailedFlushIsToldAndTriedAgain) {
    settings.setText("key", "value");
    std::filesystem::remove_all(folder.path);
    EXPECT_FALSE(settings.flush());
    std::filesystem::create_directory(folder.path);
    // No value was set since the failure, so the settings must remember that they are still
    // unsaved.
    EXPECT_TRUE(settings.flush());
    settings.reload();
    EXPECT_EQ(settings.getText("key"), "value");
}

}  // namespace
