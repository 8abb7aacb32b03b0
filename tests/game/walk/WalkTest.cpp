/*
 * Sends the walk through each tour in three ways, and over the cover with the accounts of several
 * channels; the parameter of a test picks the tour or the channel. The other tests turn on the
 * walk itself: two fingers at random, figures that cannot be read, and traps that it has to
 * report. The order is the same throughout: first the settings, then the scene, then the walk,
 * which judges what it meets on the way.
 */
#include "game/model/user/XUserProfileManager.h"
#include "game/model/user/XUserProfileNotifCenter.h"
#include "game/request/XActionDefault.h"
#include "game/world/XWorld.h"
#include "tests/game/walk/Figures.h"
#include "tests/game/walk/Walk.h"

#include <gtest/gtest-spi.h>

namespace {

// The parameter is only a pointer, so the tours have to live until the last test has run. The
// stage takes its size from the tour's device.
struct WalkOfTour : Walk, testing::WithParamInterface<const Tour*> {
    Size stageSize() const override { return screen::deviceSize(GetParam()->device); }
};

// A walk that goes nowhere would find nothing.
TEST_P(WalkOfTour, Calm) {
    walk(*GetParam(), Weather::Calm);
    expectMet(GetParam()->screens);
}

// It has too few steps for a large area. Another seed spends them elsewhere.
TEST_P(WalkOfTour, InTrouble) { walk(*GetParam(), Weather::Trouble); }

TEST_P(WalkOfTour, WithTheLargestFigures) {
    // Comes before the walk, so that the large amounts hold from its first screen on.
    showLargestFigures();
    walk(*GetParam(), Weather::Calm);
}

// The tour's name ends the name of the test, so googletest wants it unique and made of letters,
// digits and underscores.
INSTANTIATE_TEST_SUITE_P(Each, WalkOfTour, testing::ValuesIn(Tour::all()), [](const auto& info) { return info.param->name; });

struct WalkOverCover : Walk, testing::WithParamInterface<const char*> {};

TEST_P(WalkOverCover, OfChannel) {
    // The channel has to be set before the cover opens, or the walk would meet the cover of
    // another one.
    configure("channel", GetParam());
    goToCover();
    walk(Weather::Calm);
    expectMet({"XUIServerCtrl"});
}

// The game's own accounts, those of an SDK, and one whose SDK has buttons on the cover.
INSTANTIATE_TEST_SUITE_P(Each, WalkOverCover, testing::Values("practice", "HiApk", "Android91", "YiDong", "uc"),
                         [](const auto& info) { return std::string(info.param); });

// Rounds 3, 7 and 11 start from a login, the other nine from the cover. A failure ends the loop,
// since later rounds would only add noise to it.
TEST_F(Walk, TwoFingersAtRandom) {
    static constexpr int rounds = 12, touches = 40;
    for (int round = 0; round < rounds && !HasFailure(); ++round) {
        if (round % 4 == 3) logIn();
        else goToCover();
        touchAtRandom(touches);
        check();
    }
}

TEST_F(Walk, KnowsWhichFiguresCannotBeRead) {
    logIn();
    XLNode* root = XLNode::create();
    XLRefrence::sharedRefrence()->getCurToolbar()->addChild(root);
    const auto write = [root](const char* text, Vec2 place, float size = 20) {
        XLLabelTTF* label = XLLabelTTF::create(text);
        label->setExactFontSize(size);
        label->setPosition(place);
        root->addChild(label);
    };
    write("1000", {200, 200});
    // The first label alone must raise no report, so that the three below come from the labels
    // added after it.
    EXPECT_THAT(unreadableFigures(root), IsEmpty());
    write("2000", {210, 205});
    write("3000", {300, 200}, 5);
    write("4000", {0, 200});
    // ElementsAre fixes number and order: first what is wrong with a single label, too small at
    // size 5 or cut by the left edge at x = 0, then the pair that overlaps.
    EXPECT_THAT(unreadableFigures(root), ElementsAre(HasSubstr("\"3000\" has letters"), HasSubstr("\"4000\" is hidden"),
                                                     HasSubstr("\"2000\" lies over \"1000\"")));
}

// A walk that is silent must mean something.
struct Trap {
    // A plain function pointer: it takes a function or a lambda that captures nothing.
    void (*spring)();
    // A part of the message that the walk has to fail with.
    const char* failure;
};

// As a screen would that reckons the purse by itself.
void takeGoldUnasked() {
    // Changes the client's gold to 7 without an answer of the server, so that the labels and the
    // server disagree.
    XUserProfileNotifCenter::sharedCenter()->parseAndPostWithUserProfile(XUserProfileManager::sharedManager()->getUserProfile(),
                                                                         XCAsObject::createWithJsonStr(R"({"gold": 7})"));
}

struct WalkIntoTrap : Walk, testing::WithParamInterface<Trap> {};

TEST_P(WalkIntoTrap, Fails) {
    logIn();
    XLMenuItem* button = XLMenuItem::createWithNormalSprite(XLLabelTTF::create("?"));
    button->setString("陷阱");
    button->setPosition(_screenHalfPos);
    button->setHandler([](MenuItem*) { GetParam().spring(); });
    XWorld::sharedWorld()->getCurToolbar()->addChild(Menu::createWith(button));
    // Keeps the walk to what lies behind the button, which it knows by its caption.
    firstTap = "陷阱";
    // Wants exactly one non-fatal failure with this text in it. A walk that reports nothing, or a
    // second thing as well, fails the test.
    EXPECT_NONFATAL_FAILURE(walk(Weather::Calm), GetParam().failure);
}

// No function names these cases, so googletest numbers them from 0 to 3 in the order given here.
INSTANTIATE_TEST_SUITE_P(Each, WalkIntoTrap,
                         testing::Values(Trap{[] { XLPostWaiting(); }, "An overlay or wheel stays"},
                                         Trap{takeGoldUnasked, "of which the server holds"},
                                         Trap{[] { XLUIViewController::create()->showByDefaultAnim(); }, "There is no way out"},
                                         Trap{[] { XActionDefault::create("NobodyAnswersAction")->send(); },
                                              "NobodyAnswersAction"}));

}  // namespace
