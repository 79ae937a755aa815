/*
 * Checks how long routines live: free ones until they are stopped, bound ones until their object
 * is destroyed. It also checks the waits built on them, one for a condition with a time limit and
 * one for an animation.
 */
#include "TestWorld.h"
#include "core/time/RoutineManager.h"
#include "core/time/Waits.h"
#include "engine/animation/AnimationClip.h"

using namespace Orbwell;

namespace {

using RoutineManagerTest = TestWorld;

Routine PlayForever() {
    while (true) co_await NextFrame();
}

TEST_F(RoutineManagerTest, RoutinesOutliveScenesButNotWhatTheyAreBoundTo) {
    GameObject& object = scene.AddChild("Object");
    const RoutineHandle free = RoutineManager::Start(PlayForever());
    const RoutineHandle bound = RoutineManager::Start(PlayForever(), object);
    // Switching the object off does not end the routine bound to it; only destroying it does.
    object.SetActive(false);
    Frames(2);
    EXPECT_TRUE(bound.IsRunning());
    object.Destroy();
    Frames(2);
    EXPECT_FALSE(bound.IsRunning());

    world.templates.Describe("Next", "{}");
    world.LoadSceneAlone("Next");
    Frames(2);
    EXPECT_TRUE(free.IsRunning());
    RoutineManager::Stop(free);
    EXPECT_FALSE(free.IsRunning());
}

TEST_F(RoutineManagerTest, NobodyWaitsForEver) {
    bool isSo = false;
    const auto wait = [&] { return RoutineManager::Start(UntilAtMost(0.5, [&] { return isSo; })); };
    const RoutineHandle vain = wait();
    Frames(10);
    EXPECT_TRUE(vain.IsRunning());
    // Now 70 frames have passed, more than the 30 that make half a second.
    Frames(60);
    EXPECT_FALSE(vain.IsRunning());
    const RoutineHandle early = wait();
    isSo = true;
    Frames(2);
    EXPECT_FALSE(early.IsRunning());
    // Start runs a routine at once up to its first wait, so this one has ended before any frame.
    EXPECT_FALSE(wait().IsRunning()) << "it is so already";
}

Routine Await(Ref<Animator> animator, float subTime) { co_await WaitForAnimation(animator, subTime); }

TEST_F(RoutineManagerTest, AnAnimationIsWaitedForUntilItHasPlayedOnce) {
    AnimationClip clip;
    clip.length = 0.5f;
    AnimatorController controller;
    controller.layers.emplace_back().states.emplace_back().clip = clip;
    auto& animator = scene.AddChild("Animated").AddComponent<Animator>();
    animator.SetController(controller);
    // The second argument is taken off the clip's 0.5 seconds: 0 leaves about 30 frames, 0.3 about
    // 12, and 1 leaves nothing to wait for. The checks after 2, 16 and 33 frames lie between these
    // ends.
    const RoutineHandle whole = RoutineManager::Start(Await(animator, 0));
    const RoutineHandle shorter = RoutineManager::Start(Await(animator, 0.3f));
    const RoutineHandle none = RoutineManager::Start(Await(animator, 1));
    Frames(2);
    EXPECT_FALSE(none.IsRunning());
    Frames(14);
    EXPECT_FALSE(shorter.IsRunning());
    EXPECT_TRUE(whole.IsRunning());
    Frames(17);
    EXPECT_FALSE(whole.IsRunning());
}

}
