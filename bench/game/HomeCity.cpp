// The home city with its people and the whole status menu, against a loop that only repeats the OpenGL calls of one of its
// frames: it may take twice as much of the processor. And how much memory the client takes there, 300 MB at most, and whether
// that grows while the player looks on or with every change of scene: by 1 MB at most.
#include "bench/game/Client.h"

namespace {

void homeCity(benchmark::State& state) {
    PracticeServer server;
    if (!enterCity(server)) return state.SkipWithError("the city was not reached");

    play(60);
    const double afterOneMinute = heapMegabytes();
    play(9 * 60);
    state.counters["MB"] = megabytes();
    state.counters["MB more in 9 minutes"] = heapMegabytes() - afterOneMinute;

    double afterTwo = 0;
    for (int change = 1; change <= 20; ++change) {
        XWorld::sharedWorld()->replaceScene(XSceneType::Home);
        play(3);
        if (change == 2) afterTwo = heapMegabytes();
    }
    state.counters["MB more in 18 scenes"] = heapMegabytes() - afterTwo;

    compareWithBareLoop(state);
}
BENCHMARK(homeCity)->Iterations(10)->Unit(benchmark::kMillisecond);

}  // namespace
