#include <benchmark/benchmark.h>
#include "../tests/ingame/StageWorld.h"

using namespace Orbwell;

namespace {

// The real scene of a stage, with its display, whose bubbles are shaken up twice a second.
class StirredStage : public StageWorld {
public:
    explicit StirredStage(int count) {
        Play();
        // Neighbours differ, and no kind makes a chain, so that all stay.
        for (int kind = 0; kind < 5; ++kind) GameManager::I()->SetBubbleCharaChainCount(kind, count);
        for (int i = 0; i < count; ++i) Put(i % 5, {-2.8f + 0.8f * float(i % 8), 9.5f - 0.8f * float(i / 8)});
        Frames(120);
    }

    void Frame() {
        if (++frames % 30 == 0)
            for (const auto& bubble : FieldManager::I()->BubbleObjectList())
                bubble->Object().GetComponent<Body2D>()->SetVelocity(
                    {random.Range(-2.f, 2.f), random.Range(-1.f, 1.f)});
        world.Frame(STEP);
    }

private:
    void TestBody() override {}

    Random random{1};
    int frames = 0;
};

void StageFrame(benchmark::State& state) {
    StirredStage stage(int(state.range(0)));
    double inBox2D = 0;
    for (auto _ : state) {
        stage.Frame();
        inBox2D += Physics2D::I().SecondsInBox2D();
    }
    state.counters["Box2D"] = benchmark::Counter(inBox2D, benchmark::Counter::kAvgIterations);
    state.counters["bubbles"] = FieldManager::I()->GetObjectCount();
}
BENCHMARK(StageFrame)->Arg(60)->Unit(benchmark::kMicrosecond);

}
