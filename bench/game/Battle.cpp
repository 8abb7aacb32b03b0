// A fight of nine troops a side, against a loop that only repeats the OpenGL calls of one of its frames: it may take twice as
// much of the processor. And whether fights leave memory behind: 1 MB at most, once the first ones have shown every skill.
#include "bench/game/Client.h"
#include "game/scene/battle/XSceneBattle.h"
#include "practice/battle/Fight.h"

namespace {

// In one that lasts, the blows are too weak for a troop to fall early.
void enterFight(PracticeServer& server, int seed, bool lasts) {
    practice::Side side;
    std::string process;
    server.edit([&](practice::Player&) {
        for (int i = 0; i < 9; ++i) {
            practice::Troop troop = practice::plainTroop(i + 1, "关羽", "Army-" + std::to_string(1 + 4 * i),
                                                         "Skill-" + std::to_string(1 + (i + 9 * seed) % 14), 30);
            if (lasts) troop.decrease = 75;
            side.troops.push_back(troop);
        }
        process = computeFight(side, side, seed).text();
    });
    XBattleEntry::enterBattleFromJT(process);
}

void battle(benchmark::State& state) {
    PracticeServer server;
    if (!enterCity(server)) return state.SkipWithError("the city was not reached");
    XWorld* world = XWorld::sharedWorld();

    static constexpr int firstFights = 5, fights = 20;
    double afterFirst = 0;
    for (int fight = 1; fight <= fights; ++fight) {
        enterFight(server, fight, false);
        // Until the result has opened.
        while (world->getCurToolbar()->getCtrlChildren()->empty()) {
            Stage::get().step(0.1f);
            glFinish();
        }
        as<XSceneBattle>(world->getCurScene())->exitBattle(false);
        play(1);
        if (fight == firstFights) afterFirst = heapMegabytes();
    }
    state.counters["MB more in 15 fights"] = heapMegabytes() - afterFirst;

    // By then the anger is full, and the skills begin.
    enterFight(server, 0, true);
    play(25);
    compareWithBareLoop(state);
}
BENCHMARK(battle)->Iterations(10)->Unit(benchmark::kMillisecond);

}  // namespace
