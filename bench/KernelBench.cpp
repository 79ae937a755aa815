/*
 * Measures the basic costs of the engine: idle components, routines, making, copying and
 * destroying objects, and look-ups. Each benchmark has a world of its own, filled before the loop,
 * and times what stands inside the loop. AddBusyObject builds the nested objects that the look-ups
 * and the copying work on.
 */
#include <benchmark/benchmark.h>
#include "engine/Engine.h"
#include "engine/ui/Pointer.h"
#include "engine/ui/control/Controls.h"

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

// Comes back in every frame and has no end, so the number of running routines stays the same.
Routine EveryFrame() {
    for (;;) co_await NextFrame();
}

// 1e9 seconds are more than 30 years: none of them wakes up during the measurement.
Routine Waiting() { co_await Seconds(1e9); }

// Takes the function, not a routine, as each of the thousand must be a new one.
void Routines(benchmark::State& state, Routine (*routine)()) {
    World world;
    auto& owner = world.AddScene("Bench").AddComponent<Image>();
    for (int i = 0; i < 1'000; ++i) owner.StartRoutine(routine());
    for (auto _ : state) world.Frame(STEP);
}
BENCHMARK_CAPTURE(Routines, PlayingEachFrame, EveryFrame)->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(Routines, Waiting, Waiting)->Unit(benchmark::kMicrosecond);

// 20 buttons and 29 labels, and the object that holds this component, make up the fifty.
class FiftyObjects : public Behaviour {
    std::array<Ref<Button>, 20> buttons;
    std::array<Ref<Label>, 29> labels;
    REFLECT(FiftyObjects, Behaviour, buttons, labels)
};

void InstantiateFiftyObjects(benchmark::State& state) {
    World world;
    GameObject& scene = world.AddScene("Bench");
    // This first one stays in the scene. Work that is done for the first one alone is thus not
    // measured.
    Instantiate<FiftyObjects>(scene);
    // The comma keeps both in the loop, so the time includes a frame of the world after the object
    // is gone.
    for (auto _ : state) Instantiate<FiftyObjects>(scene).Object().DestroyNow(), world.Frame(STEP);
}
BENCHMARK(InstantiateFiftyObjects)->Unit(benchmark::kMicrosecond);

// ---- Look-ups, as they are in handlers of contacts and in searches by skills

class Marked : public Behaviour {
    REFLECT(Marked, Behaviour)
};

// Builds a chain in which each object is the child of the one before, and returns the deepest. A
// depth of 3 gives three objects, and the third comes back. Marked is added last, behind four
// other components.
GameObject& AddBusyObject(GameObject& parent, int depth) {
    GameObject& object = parent.AddChild("busy");
    for (int i = 0; i < 3; ++i) object.AddComponent<Image>();
    object.AddComponent<Button>();
    object.AddComponent<Marked>();
    return depth > 1 ? AddBusyObject(object, depth - 1) : object;
}

void GetComponent(benchmark::State& state) {
    World world;
    GameObject& object = AddBusyObject(world.AddScene("Bench"), 1);
    // Without DoNotOptimize the compiler could drop a look-up whose result nobody uses.
    for (auto _ : state) benchmark::DoNotOptimize(object.GetComponent<Marked>());
}
BENCHMARK(GetComponent);

void GetInterface(benchmark::State& state) {
    World world;
    GameObject& object = AddBusyObject(world.AddScene("Bench"), 1);
    for (auto _ : state) benchmark::DoNotOptimize(object.GetComponent<IPointerClick>());
}
BENCHMARK(GetInterface);

void FindComponentsOfThousandObjects(benchmark::State& state) {
    World world;
    GameObject& scene = world.AddScene("Bench");
    // 100 chains of 10 objects, each object with one Marked: a thousand are to be found.
    for (int i = 0; i < 100; ++i) AddBusyObject(scene, 10);
    for (auto _ : state) benchmark::DoNotOptimize(scene.FindComponents<Marked>());
}
BENCHMARK(FindComponentsOfThousandObjects)->Unit(benchmark::kMicrosecond);

void WorldPlacementBelowTwenty(benchmark::State& state) {
    World world;
    // The last of twenty nested objects. Nothing moves between the calls.
    const Transform& transform = AddBusyObject(world.AddScene("Bench"), 20).Transform();
    for (auto _ : state) benchmark::DoNotOptimize(transform.WorldPlacement());
}
BENCHMARK(WorldPlacementBelowTwenty);

void CopyHundredObjects(benchmark::State& state) {
    World world;
    GameObject& scene = world.AddScene("Bench");
    // Stands outside the scene, which receives just the copies. Ten chains of ten make the hundred
    // objects below it.
    GameObject pattern("pattern");
    for (int i = 0; i < 10; ++i) AddBusyObject(pattern, 10);
    for (auto _ : state) Copy(pattern, scene).DestroyNow(), world.Frame(STEP);
}
BENCHMARK(CopyHundredObjects)->Unit(benchmark::kMicrosecond);

}
