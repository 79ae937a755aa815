/*
 * Measures ten thousand tweens that run without end, and then the starting and ending of short
 * ones. The first benchmark times frames alone; the second has the starting inside its loop as
 * well.
 */
#include <benchmark/benchmark.h>
#include "engine/Engine.h"
#include "engine/tween/Tween.h"

using namespace Engine;

namespace {

constexpr float STEP = 1 / 60.f;

void TenThousandTweens(benchmark::State& state) {
    World world;
    GameObject& scene = world.AddScene("Bench");
    for (int i = 0; i < 10'000; ++i) {
        Transform& transform = scene.AddChild("moving").Transform();
        // Half of them move in a straight line, half scale with an easing. With -1 loops they
        // don't end, so each frame has the same number to work on.
        if (i % 2) LocalMoveTo(transform, {1, 1, 0}, 1).SetLoops(-1, Loop::Yoyo);
        else ScaleTo(transform, Vec3(2), 1).SetLoops(-1, Loop::Yoyo).SetEase(Ease::InOutSine);
    }
    for (auto _ : state) world.Frame(STEP);
}
BENCHMARK(TenThousandTweens)->Unit(benchmark::kMicrosecond);

void StartingAndEndingTweens(benchmark::State& state) {
    World world;
    Transform& transform = world.AddScene("Bench").Transform();
    for (auto _ : state) {
        // A duration of 0 leaves nothing to play, so the frame after the thousand can end them
        // all.
        for (int i = 0; i < 1'000; ++i) ScaleTo(transform, Vec3(2), 0).SetId("short");
        world.Frame(STEP);
    }
}
BENCHMARK(StartingAndEndingTweens)->Unit(benchmark::kMicrosecond);

}
