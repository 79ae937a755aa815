/*
 * Changes the object tree at random from inside its own notices and routines, and checks that the
 * notices still come in order. Meddle draws two components from a shared list and alters the tree
 * around them; the notices this causes check their own state and call Meddle again, so changes
 * nest. The generator keeps its default seed, so each run draws the same sequence of numbers.
 */
#include <random>
#include "TestWorld.h"
#include "engine/flow/Guard.h"
#include "engine/template/Templates.h"

using namespace Engine;

namespace {

class Churn;
std::mt19937 dice;
std::vector<Ref<Churn>> all;
// Counts the routine bodies that have begun and are not yet torn down.
int guards;

int Draw(int count) { return int(dice() % unsigned(count)); }
void Meddle();

// Checks the order of its notices, and in each of them does something at random to the others.
class Churn : public Behaviour {
public:
    bool isOn = false;

    Routine Play(Ref<Churn> other, int steps) {
        const Guard guard([] { --guards, Meddle(); });
        ++guards;
        // A nested Play gets the count already lowered, so the chain ends: 3 steps hand on at most
        // 2, those at most 1, and then 0.
        while (steps-- > 0) {
            const int step = Draw(5);
            if (step == 0) co_await NextFrame();
            else if (step == 1) co_await EndOfFrame();
            else if (step == 2 && other) co_await other->Play(this, steps);
            else if (step == 3 && other) co_await other->routine;
            else Meddle();
        }
    }

    RoutineHandle routine;

private:
    enum class Life { Asleep, Awake, Running, Over } life = Life::Asleep;

    // The state was already exchanged when the argument was evaluated, so notices that Meddle
    // causes here find it up to date.
    void Expect(bool holds, const char* notice) {
        EXPECT_TRUE(holds) << notice;
        Meddle();
    }
    void OnWake() override { Expect(std::exchange(life, Life::Awake) == Life::Asleep, "wake"); }
    void OnEnable() override { Expect(!std::exchange(isOn, true) && life != Life::Asleep, "enable"); }
    void OnDisable() override { Expect(std::exchange(isOn, false), "disable"); }
    void OnFirstFrame() override { Expect(isOn && std::exchange(life, Life::Running) == Life::Awake, "first frame"); }
    void OnFrame() override { Expect(isOn && life == Life::Running, "frame"); }
    // Destruction may follow any state but Over, even Asleep, since an object that was never
    // active doesn't wake first. It must be off by then.
    void OnDestroy() override { Expect(!isOn && std::exchange(life, Life::Over) != Life::Over, "destroy"); }

    REFLECT(Churn, Behaviour)
};

Ref<Churn> Any() { return all.empty() ? nullptr : all[std::size_t(Draw(int(all.size())))]; }

void Meddle() {
    static int depth = 0;
    const Ref<Churn> one = Any(), other = Any();
    // The list may hold refs to destroyed components, hence the checks. The depth lets five calls
    // nest and turns the sixth away.
    if (depth > 4 || !one || !other) return;
    ++depth;
    GameObject& object = one->Object();
    switch (Draw(12)) {
        case 0: object.Destroy(); break;
        case 1: object.DestroyNow(); break;
        case 2: one->RemoveFromObject(); break;
        case 3: object.SetActive(Draw(2)); break;
        case 4: one->SetEnabled(Draw(2)); break;
        case 5: object.SetParent(other->Object(), Keep::LocalValues); break;
        case 6: object.SetParent(*World::I().Scene("Test"), Keep::WorldPlacement); break;
        case 7: one->StartRoutine(other->Play(one, 3)); break;
        case 8: one->RestartRoutine(one->routine, one->Play(other, 3)); break;
        case 9: one->StopRoutines(); break;
        // Draws of 10 and 11 both end here, so adding is twice as likely as any other single
        // change.
        default: all.push_back(object.AddChild("new").AddComponent<Churn>()); break;
    }
    --depth;
}

class ChurnTest : public TestWorld {};

TEST_F(ChurnTest, WhateverNoticesAndRoutinesDoToTheTreeItStaysInOrder) {
    for (int frame = 0; frame < 2000; ++frame) {
        while (all.size() < 20) all.push_back(scene.AddChild("new").AddComponent<Churn>());
        for (int i = 0; i < 10; ++i) Meddle();
        for (const auto& one : all)
            if (one) EXPECT_EQ(one->isOn, one->IsEnabled() && one->Object().IsActiveInHierarchy());
        Frames(1);
        std::erase_if(all, [](const auto& one) { return !one; });
        // Removes the oldest when there are many, which keeps the tree from growing without bound.
        if (all.size() > 200) all.front()->Object().Destroy();
    }
    // With an empty list Meddle does nothing, so the destruction below can't add new objects.
    // After it, every routine must have run its guard.
    all.clear();
    scene.DestroyNow();
    EXPECT_EQ(guards, 0);
    errors.clear();  // of moves into itself, and of routines on inactive objects
}

}
