/*
 * Writes small trees into a temporary folder and checks how Files looks up names, replaces files
 * and sets its writable folder. Each test has its own Files, so no search folder or path carries
 * over.
 */
#include "engine/platform/Files.h"
#include "tests/engine/platform/TemporaryFolder.h"

#include <gtest/gtest.h>

using namespace eng;

namespace {

TEST(Files, FindsNamesInTheOrderOfTheFolders) {
    TemporaryFolder folder;
    folder.write("first/same", "first");
    folder.write("second/same", "second");
    folder.write("second/sub/only", std::string_view("a\0b", 3));
    Files files;
    // Search folders may lack the last slash and may hold "..", but names with ".." are not found,
    // as the list below shows.
    files.setSearchFolders({folder.path + "first", folder.path + "first/../second/"});

    EXPECT_EQ(files.readText("same"), "first");
    EXPECT_EQ(files.readText("sub/only"), std::string("a\0b", 3));
    EXPECT_EQ(files.readData("same"), (std::vector<uint8_t>{'f', 'i', 'r', 's', 't'}));
    EXPECT_EQ(files.readText(files.fullPath("sub/only")), files.readText("sub/only"));
    for (auto& name : {std::string(), std::string("sub"), std::string("missing"), std::string("../first/same"),
                       std::string("sub/../same"), folder.path, folder.path + "first/../second/same"}) {
        EXPECT_FALSE(files.exists(name)) << name;
        EXPECT_FALSE(files.readText(name)) << name;
    }
}

TEST(Files, WritesWholeFilesOrNone) {
    TemporaryFolder folder;
    folder.write("taken/file", "");
    Files files;
    EXPECT_TRUE(files.write(folder.path + "new", "long content"));
    EXPECT_TRUE(files.write(folder.path + "new", "short"));
    EXPECT_EQ(folder.read("new"), "short");
    // A folder already has this name, and the next file has no folder to go into. Both writes fail
    // without a trace: only "taken" and "new" are there afterwards.
    EXPECT_FALSE(files.write(folder.path + "taken", "x"));
    EXPECT_FALSE(files.write(folder.path + "missing/file", "x"));
    EXPECT_EQ(folder.entries(), 2u);
}

TEST(Files, MakesTheWritableFolder) {
    TemporaryFolder folder;
    folder.write("file", "");
    Files files;
    files.setWritablePath(folder.path + "a/b");
    EXPECT_EQ(files.writablePath(), folder.path + "a/b/");
    EXPECT_TRUE(std::filesystem::is_directory(files.writablePath()));
    // "file" is not a folder, so nothing can be made beneath it and the former path stays.
    files.setWritablePath(folder.path + "file/b");
    EXPECT_EQ(files.writablePath(), folder.path + "a/b/");
}

}  // namespace
