#pragma once

#include "engine/base/Ref.h"

#include <benchmark/benchmark.h>

#include <chrono>
#include <ctime>

// Seconds of the processor, and of the clock on the wall.
struct Cost {
    double processor = 0, wall = 0;

    void add(auto&& work) {
        auto wallStart = std::chrono::steady_clock::now();
        std::clock_t processorStart = std::clock();
        work();
        eng::drainPool();
        processor += static_cast<double>(std::clock() - processorStart) / CLOCKS_PER_SEC;
        wall += std::chrono::duration<double>(std::chrono::steady_clock::now() - wallStart).count();
    }
};

// Our way and the bare one take turns, so that what else the machine does hits both.
void sideBySide(benchmark::State& state, auto ourWay, auto bareWay) {
    Cost warmUp, ours, bare;
    warmUp.add(ourWay);
    warmUp.add(bareWay);
    for (auto _ : state) {
        ours.add(ourWay);
        bare.add(bareWay);
    }
    auto rounds = static_cast<double>(state.iterations());
    state.counters["ms"] = ours.wall / rounds * 1000;
    state.counters["bare_ms"] = bare.wall / rounds * 1000;
    state.counters["processor_ratio"] = ours.processor / bare.processor;
    state.counters["wall_ratio"] = ours.wall / bare.wall;
}
