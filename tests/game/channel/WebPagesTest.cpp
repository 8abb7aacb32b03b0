/*
 * Drives the gift window of a new player through its page button and checks what reaches the
 * browser. A script named xdg-open is written into the test's own folder, and that folder comes
 * first in PATH, so the script is found before an installed program of that name. What the script
 * records, or the status it exits with, then shows how the page was opened. Both tests end by
 * claiming the gift.
 */
#include "game/model/prize/XNewHandUtil.h"
#include "shell/PracticePayment.h"
#include "shell/WebPages.h"
#include "tests/game/CityFixture.h"

#include <cstdlib>
#include <filesystem>

namespace {

// What the desktop does for the gift of a new player, who has to visit a page first.
struct WebPagesTest : CityTest {
    void SetUp() override {
        CityTest::SetUp();
        usePracticePayment(openWebPage);
        setenv("PATH", (folder.path + "bin:" + path).c_str(), true);
    }
    void TearDown() override {
        setenv("PATH", path.c_str(), true);
        CityTest::TearDown();
    }
    // In the place of the program that opens the player's browser.
    void installBrowser(const std::string& script) {
        const std::string program = "bin/xdg-open";
        folder.write(program, "#!/bin/sh\n" + script);
        // The written script needs the execute permission, or it could not be run in the browser's
        // place.
        std::filesystem::permissions(folder.path + program, std::filesystem::perms::owner_all);
    }
    void visit(const std::string& address) {
        set("definitions.publicDefinition.newHandAddress", "practice@true@" + address);
        openByName("XUINewHand");
        tap("btnNewHandClick");
    }
    void claim() {
        tap("btnNewHandClick2");
        EXPECT_EQ(risen(), "领取成功");
    }
    // Read while the fixture is constructed, before SetUp changes PATH, so TearDown can put the
    // old value back.
    std::string path = std::getenv("PATH");
};

TEST_F(WebPagesTest, OnlyPagesReachTheBrowserAndAsTheyStand) {
    const std::string opened = folder.path + "opened";
    // A shell "for each" without a list walks the arguments, so an address split into two would
    // show up as two lines.
    installBrowser("for each; do echo \"$each\" >>'" + opened + "'; done");
    for (const char* address : {"file:///etc/passwd", "--help", "javascript:alert(1)"}) {
        visit(address);
        EXPECT_EQ(told(), "这个地址无法打开") << address;
        tap("btnNewHandCloseClick");
        XNewHandUtil::sharedXNewHandUtil()->updateNewHandNum(XNewHandUtil::Nothing);
    }
    const std::string hostile = "https://example.com/?a=1&b='$(touch " + folder.path + "pwned)'; ls \"`ls`\"";
    visit(hostile);
    waitUntil([&] { return std::filesystem::exists(opened); });
    pass(2);
    // One exact line also proves that the three refused addresses never got here, since the script
    // only appends.
    EXPECT_EQ(Files::get().readText(opened), hostile + "\n");
    EXPECT_FALSE(std::filesystem::exists(folder.path + "pwned"));
    EXPECT_EQ(question(), "");
    claim();
}

TEST_F(WebPagesTest, WhoHasNoBrowserReadsTheAddressAndGetsHisGift) {
    for (const bool isInstalled : {true, false}) {
        // First a browser that is found but fails with status 3, then a PATH with no program in
        // it. Both must end in the same message.
        if (isInstalled) installBrowser("exit 3");
        else setenv("PATH", (folder.path + "nothing").c_str(), true);
        XNewHandUtil::sharedXNewHandUtil()->updateNewHandNum(XNewHandUtil::Nothing);
        visit("https://example.com/gift");
        waitFor("请自行访问");
        picture("no browser");
        EXPECT_THAT(answer(true), HasSubstr("https://example.com/gift"));
        EXPECT_TRUE(canTap("btnNewHandClick2"));
        // The window of the second round stays open because claim() below taps a button in it.
        if (isInstalled) closeWindow();
    }
    claim();
}

}  // namespace
