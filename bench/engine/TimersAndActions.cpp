// What a frame of running timers and actions costs. The time per item has to stay the same however many there are.
#include "engine/action/Actions.h"
#include "engine/scene/Node.h"

#include <benchmark/benchmark.h>

using namespace eng;

namespace {

constexpr float frame = 1.0f / 30;

struct Clock : Ref {
    void tick(float) { ++ticks; }
    int ticks = 0;
};

void reportPerItem(benchmark::State& state) {
    state.SetComplexityN(state.range(0));
    state.counters["per item"] = benchmark::Counter(static_cast<double>(state.range(0)),
                                                    benchmark::Counter::kIsIterationInvariantRate | benchmark::Counter::kInvert);
}

// An interval of 0 calls every timer in every frame; one of 1 s nearly never.
void timers(benchmark::State& state, float interval) {
    std::vector<RefPtr<Clock>> clocks;
    for (int64_t i = 0; i < state.range(0); ++i) {
        clocks.push_back(RefPtr<Clock>::adopt(new Clock));
        Scheduler::get().schedule(clocks.back().get(), &Clock::tick, interval);
    }
    for (auto _ : state) Scheduler::get().tick(frame);
    clocks.clear();
    Scheduler::get().tick(frame);
    reportPerItem(state);
}
BENCHMARK_CAPTURE(timers, every_frame, 0.0f)->RangeMultiplier(10)->Range(100, 10000)->Complexity(benchmark::oN);
BENCHMARK_CAPTURE(timers, every_second, 1.0f)->RangeMultiplier(10)->Range(100, 10000)->Complexity(benchmark::oN);

void actions(benchmark::State& state) {
    RefPtr<Node> root = Node::create();
    for (int64_t i = 0; i < state.range(0); ++i) {
        auto* node = Node::create();
        root->addChild(node);
        node->runAction(RepeatForever::create(Sequence::create(MoveBy::create(1, {10, 0}), MoveBy::create(1, {-10, 0}))));
    }
    root->onEnter();
    drainPool();
    for (auto _ : state) ActionRunner::get().tick(frame);
    root->onExit();
    root->cleanup();
    ActionRunner::get().tick(frame);
    reportPerItem(state);
}
BENCHMARK(actions)->RangeMultiplier(10)->Range(10, 10000)->Complexity(benchmark::oN);

}  // namespace
