/*
 * Moves the registered particle systems on by the clock's step in each late frame, and keeps one
 * soft dot for particles without a sprite. The dot is drawn at the first request and handed out
 * again after that.
 */
#include "engine/particles/ParticleSystems.h"
#include "engine/particles/ParticleSystem.h"
#include "engine/tween/Ease.h"

namespace Engine {

ParticleSystems::ParticleSystems() : random(std::int32_t(GameRandom().GetState()[0])) {
    World::I().onLateFrame.Add([this] { Update(); });
}

void ParticleSystems::Add(ParticleSystem& system) {
    if (std::ranges::find(all, Ref(system)) == all.end()) all.push_back(system);
}

void ParticleSystems::Update() {
    const float step = World::I().clock.Step();
    // The count is fixed before the loop: a system added during an update waits for the next
    // frame, and the index stays good if the list grows.
    for (std::size_t i = 0, count = all.size(); i < count; ++i)
        if (const Ref<ParticleSystem> system = all[i]) system->Update(step);
    std::erase_if(all, [](const Ref<ParticleSystem>& system) { return !system; });
}

Sprite& ParticleSystems::SoftDot() {
    if (dot) return *dot;
    constexpr int SIZE = 32;
    Picture picture{SIZE, SIZE, {}};
    for (int y = 0; y < SIZE; ++y)
        for (int x = 0; x < SIZE; ++x) {
            const float distance = glm::distance(Vec2(x, y) + 0.5f, Vec2(SIZE / 2.f)) / (SIZE / 2.f);
            const float light = Eased(Ease::InOutSine, std::clamp(1 - distance, 0.f, 1.f));
            picture.pixels.insert(picture.pixels.end(), {255, 255, 255, std::uint8_t(light * 255)});
        }
    dotTexture.Set(std::move(picture));
    dot = Sprite::Of(dotTexture);
    return *dot;
}

}
