/*
 * Plays and stops the particle systems found at waking together. A play with an end keeps its
 * callback and starts a routine that leads to Stop, and the callback runs there.
 */
#include "core/resource/ParticleEffect.h"
#include "engine/particles/ParticleSystem.h"

namespace Orbwell {

void ParticleEffect::OnWake() {
    particles = Object().FindComponents<ParticleSystem>(Inactive::Include);  // those below it wake after it
    Stop();
}

bool ParticleEffect::IsPlaying() const {
    return std::ranges::any_of(particles, [](const auto& system) { return system && system->IsPlaying(); });
}

void ParticleEffect::Play() {
    ending.Stop();
    for (const auto& system : particles)
        if (system) system->Play();
}

void ParticleEffect::Play(Action<> onStoped) {
    onStopedAction = std::move(onStoped);
    Play();
    // Only after Play, which ends the routine of the play before and would end this one as well.
    ending = StartRoutine(StopWhenOver());
}

void ParticleEffect::Play(float lifeTime, Action<> onStoped) {
    if (lifeTime <= 0) return Play(std::move(onStoped));
    onStopedAction = std::move(onStoped);
    Play();
    ending = StartRoutine(StopAfter(lifeTime));
}

Routine ParticleEffect::StopWhenOver() {
    co_await Until([this] { return !IsPlaying(); });
    Stop();
}

Routine ParticleEffect::StopAfter(float seconds) {
    co_await Seconds(seconds);
    Stop();
}

void ParticleEffect::Stop() {
    ending.Stop();
    for (const auto& system : particles)
        if (system) system->StopEmitting();
    // Taken out before it runs: a second Stop finds nothing to call, and a callback that plays the
    // effect again can leave a new one here.
    std::exchange(onStopedAction, {})();
}

void ParticleEffect::Clean() {
    for (const auto& system : particles)
        if (system) system->StopEmitting(), system->Clear();
}

void ParticleEffect::CleanLocalEffects() {
    for (const auto& system : particles)
        if (system && system->space != ParticleSystem::Space::World) system->StopEmitting(false), system->Clear(false);
}

}
