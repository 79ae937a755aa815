/*
 * Measures a frame of a world with one busy particle system, together with the making of its
 * quads, but without any drawing. Sink takes the place of a real draw list: the system does all
 * its work for it, and the empty functions drop the result.
 */
#include <benchmark/benchmark.h>
#include "engine/Engine.h"
#include "engine/draw/Camera.h"
#include "engine/particles/ParticleSystem.h"

using namespace Engine;

namespace {

// Takes the quads and forgets them.
class Sink : public DrawList {
public:
    explicit Sink(const Engine::Camera& camera) : camera(camera) {}
    const Engine::Camera& Camera() const override { return camera; }
    void Triangles(const DrawOrder&, const Surface&, std::span<const Vertex>, std::span<const std::uint32_t>) override {
    }
    void Quads(const DrawOrder&, const Surface&, std::span<const Vertex>) override {}
    void Model(const DrawOrder&, const Mesh&, Ref<Material>, const Mat4&, std::span<const Mat4>) override {}
    void BeginMask(const DrawOrder&, const Surface&, std::span<const Vertex>) override {}
    void EndMask() override {}

private:
    // Only a reference, so the camera must outlive the sink; here a sink lasts for one round.
    const Engine::Camera& camera;
};

void TwoThousandParticles(benchmark::State& state) {
    World world;
    GameObject& scene = world.AddScene("Bench");
    auto& system = scene.AddComponent<ParticleSystem>();
    system.loops = true;
    system.rate = 2000;
    system.maxParticles = 2000;
    // Colour and size both change over a particle's life, so neither can be worked out once for
    // all.
    system.colorOverLife = {WHITE, {1, 1, 1, 0}};
    system.sizeOverLife = {{{0, 0}, {1, 1}}};
    Camera& camera = scene.AddChild("Eye").AddComponent<Camera>();
    // Switched off for the world's own frames, it still serves as the view for the sink.
    camera.SetEnabled(false);
    // One second at a rate of 2,000 emits as many as maxParticles allows, before the timing
    // starts.
    for (int i = 0; i < 60; ++i) world.Frame(1 / 60.f);
    for (auto _ : state) {
        world.Frame(1 / 60.f);
        Sink sink(camera);
        system.Draw(sink);
    }
}
BENCHMARK(TwoThousandParticles)->Unit(benchmark::kMicrosecond);

}
