/*
 * Measures one frame of a world in which a hundred characters play an animation of 40 turning
 * joints. The controller and its clips are built once and shared by all the animators, and
 * everything is set up before the loop, so that the timing covers world.Frame alone.
 */
#include <benchmark/benchmark.h>
#include "engine/Engine.h"
#include "engine/animation/Animator.h"
#include "engine/content/Assets.h"

using namespace Engine;

namespace {

constexpr int STATES = 20;
constexpr int JOINTS = 40;

// A street full of characters, each with a skeleton.
void HundredAnimators(benchmark::State& state) {
    World world;
    GameObject& scene = world.AddScene("Bench");
    auto& controller = Assets::I().Keep(std::make_unique<AnimatorController>());
    controller.layers.emplace_back();
    for (int i = 0; i < STATES; ++i) {
        auto& clip = Assets::I().Keep(std::make_unique<AnimationClip>());
        clip.length = 2;
        clip.loops = true;
        for (int joint = 0; joint < JOINTS; ++joint) {
            JointTrack& track = clip.joints.emplace_back();
            // Tracks are named "0" to "39", as are the children given to each character below; a
            // track and its joint have nothing but this name in common.
            track.path = std::to_string(joint);
            // 61 keys, a thirtieth of a second apart: the last, 60 / 30, falls on the clip's
            // length of 2.
            for (int key = 0; key <= 60; ++key) {
                track.rotation.times.push_back(float(key) / 30);
                track.rotation.values.push_back(Turned(float(key)));
            }
        }
        controller.layers[0].states.push_back({std::to_string(i), "", clip, 1, false, {}});
    }
    for (int i = 0; i < 100; ++i) {
        GameObject& character = scene.AddChild("character");
        for (int joint = 0; joint < JOINTS; ++joint) character.AddChild(std::to_string(joint));
        auto& animator = character.AddComponent<Animator>();
        animator.SetController(controller);
        // States are named by their index, so this is the last of the 20.
        animator.Play("19");
    }
    for (auto _ : state) world.Frame(1 / 60.f);
}
BENCHMARK(HundredAnimators)->Unit(benchmark::kMicrosecond);

}
