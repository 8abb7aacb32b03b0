#include "game/request/XActionDefault.h"
#include "game/world/XWorld.h"
#include "tests/game/walk/Walk.h"

#include <gtest/gtest-spi.h>

namespace {

struct WalkOfTour : Walk, testing::WithParamInterface<const Tour*> {};

// A walk that goes nowhere would find nothing.
TEST_P(WalkOfTour, Calm) {
    walk(*GetParam(), Weather::Calm);
    expectMet(GetParam()->screens);
}

// It has too few steps for a large area. Another seed spends them elsewhere.
TEST_P(WalkOfTour, InTrouble) { walk(*GetParam(), Weather::Trouble); }

INSTANTIATE_TEST_SUITE_P(Each, WalkOfTour, testing::ValuesIn(Tour::all()), [](const auto& info) { return info.param->name; });

TEST_F(Walk, Cover) {
    goToCover();
    walk(Weather::Calm);
    expectMet({"XUIServerCtrl", "XUILoginCtrl"});
}

// Nothing waits here for anything: each finger comes down and is lifted whenever it likes.
TEST_F(Walk, TwoFingersAtRandom) {
    static constexpr int rounds = 12, touches = 80;
    std::optional<Vec2> fingers[2];
    const auto liftFinger = [&](int finger) {
        if (const auto point = std::exchange(fingers[finger], {})) lift(*point, finger);
    };
    for (int round = 0; round < rounds && !HasFailure(); ++round) {
        if (round % 4 == 3) logIn();
        else goToCover();
        for (int touch = 0; touch < touches; ++touch) {
            const int finger = static_cast<int>(below(2));
            if (fingers[finger]) {
                note("finger " + std::to_string(finger) + " is lifted");
                liftFinger(finger);
                Keyboard::get().type("ab");
            } else {
                const Sight sight = Sight::look();
                fingers[finger] = somewhere(sight);
                note(sight.place + ": finger " + std::to_string(finger) + " on " +
                     screen::describe(screen::takerAt(*fingers[finger])));
                press(*fingers[finger], finger);
            }
            step(static_cast<int>(below(3)), below(4) ? Stage::frameSeconds : 0.2f);
        }
        for (const int finger : {0, 1}) liftFinger(finger);
        check();
    }
}

// A walk that is silent must mean something.
struct Trap {
    void (*spring)();
    const char* failure;
};

struct WalkIntoTrap : Walk, testing::WithParamInterface<Trap> {};

TEST_P(WalkIntoTrap, Fails) {
    logIn();
    XLMenuItem* button = XLMenuItem::createWithNormalSprite(XLLabelTTF::create("?"));
    button->setString("陷阱");
    button->setPosition(_screenHalfPos);
    button->setHandler([](MenuItem*) { GetParam().spring(); });
    XWorld::sharedWorld()->getCurToolbar()->addChild(Menu::createWith(button));
    firstTap = "陷阱";
    EXPECT_NONFATAL_FAILURE(walk(Weather::Calm), GetParam().failure);
}

INSTANTIATE_TEST_SUITE_P(Each, WalkIntoTrap,
                         testing::Values(Trap{[] { XLPostWaiting(); }, "An overlay or wheel stays"},
                                         Trap{[] { XLUIViewController::create()->showByDefaultAnim(); }, "There is no way out"},
                                         Trap{[] { XActionDefault::create("NobodyAnswersAction")->send(); },
                                              "NobodyAnswersAction"}));

}  // namespace
