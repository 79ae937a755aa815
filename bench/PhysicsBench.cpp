/*
 * Measures a frame of a world with 60 or 300 bubbles, and how much of it is spent in Box2D. Ten
 * seconds of play pass first, so that the start isn't measured.
 */
#include <benchmark/benchmark.h>
#include "../tests/engine/physics/BubbleField.h"
#include "engine/object/World.h"

using namespace Engine;

namespace {

void BubbleStep(benchmark::State& state) {
    World world;
    MakeBubbleField(world.AddScene("Bench"), int(state.range(0)));
    for (int i = 0; i < 600; ++i) world.Frame(1 / 60.f);
    double inBox2D = 0;
    for (auto _ : state) {
        world.Frame(1 / 60.f);
        inBox2D += Physics2D::I().SecondsInBox2D();
    }
    // The sum is divided by the number of rounds, which gives seconds per frame.
    state.counters["Box2D"] = benchmark::Counter(inBox2D, benchmark::Counter::kAvgIterations);
}
BENCHMARK(BubbleStep)->Arg(60)->Arg(300)->Unit(benchmark::kMicrosecond);

}
