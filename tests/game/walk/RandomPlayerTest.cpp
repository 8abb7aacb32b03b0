/*
 * Plays several games with random taps and random network faults, then compares the client with
 * the server. Each turn may change the network before one control is tapped. After the last tap
 * the network is restored, and two heartbeats must suffice to bring the client level with the
 * server.
 */
#include "game/world/XWorld.h"
#include "tests/game/walk/Walk.h"

namespace {

// Taps whatever he likes while the network is bad. WQ3_WALK_SEED=7 plays another game.
struct RandomPlayer : Walk {
    // What becomes of the next calls.
    void changeNetwork() {
        using Fault = PracticeServer::Fault;
        using Kind = Fault::Kind;
        const int few = 1 + static_cast<int>(below(4));  // with the fourth the client gives up
        // Between 0.5 and 9.5 seconds, in whole steps.
        const double late = 0.5 + static_cast<double>(below(10));
        const std::pair<const char*, Fault> states[] = {
            {"good", {.times = 0}},
            {"lost before", {.kind = Kind::Drop, .times = few}},
            {"lost afterwards", {.kind = Kind::CutOff, .times = few}},
            {"late before", {.kind = Kind::Delay, .times = few, .seconds = late}},
            {"late afterwards", {.kind = Kind::Delay, .times = few, .seconds = late, .afterwards = true}},
            {"502 before", {.kind = Kind::HttpStatus, .code = 502}},
            {"502 afterwards", {.kind = Kind::HttpStatus, .code = 502, .afterwards = true}},
            {"a web page afterwards", {.kind = Kind::Garble, .text = "<html>", .afterwards = true}},
        };
        // All states are equally likely, and the good one, with no faulty calls, ends whatever
        // fault was set before.
        const auto& [name, fault] = states[below(std::size(states))];
        note(std::string("network: ") + name);
        server.setFault(PracticeServer::anyAction, fault);
    }

    void tapSomething() {
        std::vector<Control> controls = Sight::look().controls;
        std::erase_if(controls, [this](const Control& each) {
            // An exit is kept only one time in four, so that he does not keep leaving the windows
            // he has just opened.
            return each.isSpot || (each.kind == Control::Kind::Exit && below(4) > 0) || !each.reach();
        });
        if (!controls.empty()) {
            const Control& control = controls[below(controls.size())];
            note(control.id);
            if (const auto point = control.reach()) handle(control, *point);
        }
        // Waits 0 to 1.5 in steps of a half, so some taps come before the last one has been
        // answered.
        pass(static_cast<float>(below(4)) / 2);
    }
};

TEST_F(RandomPlayer, HasWhatTheServerSaysAfterTwoHeartbeats) {
    static constexpr int games = 5, taps = 40;
    int compared = 0;
    for (int game = 0; game < games; ++game) {
        logIn();
        for (int tap = 0; tap < taps && sceneType() != XSceneType::Cover; ++tap) {
            if (below(3) == 0) changeNetwork();
            tapSomething();
        }
        // Comes before settling, so that calls still under way can succeed.
        server.setFault(PracticeServer::anyAction, {.times = 0});
        settle();
        // On the cover there is no running game to compare.
        if (sceneType() == XSceneType::Cover) continue;
        for (int heartbeat = 0; heartbeat < 2; ++heartbeat) catchUp();
        if (const std::string found = differences(); !found.empty()) fail(found);
        check();
        ++compared;
    }
    // Otherwise the test would pass without a single comparison.
    EXPECT_GT(compared, 0) << "every game has ended on the cover";
}

}  // namespace
