#include <benchmark/benchmark.h>
#include "engine/Engine.h"
#include "engine/ui/Controls.h"

using namespace Engine;

namespace {

constexpr float STEP = 1 / 60.f;

void IdleComponents(benchmark::State& state) {
    World world;
    GameObject& scene = world.AddScene("Bench");
    for (int i = 0; i < 10'000; ++i) scene.AddChild("idle").AddComponent<Image>();
    for (auto _ : state) world.Frame(STEP);
}
BENCHMARK(IdleComponents)->Unit(benchmark::kMicrosecond);

Routine EveryFrame() {
    for (;;) co_await NextFrame();
}

Routine Waiting() { co_await Seconds(1e9); }

void Routines(benchmark::State& state, Routine (*routine)()) {
    World world;
    auto& owner = world.AddScene("Bench").AddComponent<Image>();
    for (int i = 0; i < 1'000; ++i) owner.StartRoutine(routine());
    for (auto _ : state) world.Frame(STEP);
}
BENCHMARK_CAPTURE(Routines, PlayingEachFrame, EveryFrame)->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(Routines, Waiting, Waiting)->Unit(benchmark::kMicrosecond);

class FiftyObjects : public Behaviour {
    std::array<Ref<Button>, 20> buttons;
    std::array<Ref<Label>, 29> labels;
    REFLECT(FiftyObjects, Behaviour, buttons, labels)
};

void InstantiateFiftyObjects(benchmark::State& state) {
    World world;
    GameObject& scene = world.AddScene("Bench");
    Instantiate<FiftyObjects>(scene);
    for (auto _ : state) Instantiate<FiftyObjects>(scene).Object().DestroyNow(), world.Frame(STEP);
}
BENCHMARK(InstantiateFiftyObjects)->Unit(benchmark::kMicrosecond);

}
