/*
 * Plays an effect's sounds each time its object becomes active, and restarts one routine that
 * waits for the end. By mode that routine leaves the object alone, hides it or destroys it. The
 * particle systems are looked up anew for each question, inactive ones too, so the answers fit
 * what hangs below the object now.
 */
#include "events/framework/kit/EventEffectController.h"
#include "core/sound/PlaySE.h"
#include "engine/particles/ParticleSystem.h"

namespace Orbwell {

void EventEffectController::OnEnable() {
    for (const std::uint32_t id : effectSE) PlaySE(id);
    // Restarted, so that a wait from an earlier activation can't end this one too soon.
    RestartRoutine(effectPlayRoutine, Watch());
}

// The particles below start after this object.
Routine EventEffectController::Watch() {
    if (effectMode == EffectMode::NormalMode) co_return;
    co_await NextFrame();
    if (effectMode == EffectMode::TimerMode) co_await Seconds(effectPlayTime);
    else
        while (IsPlayingEffect()) co_await Seconds(checkStopPerTime);
    if (effectMode == EffectMode::AutoDestroyMode) Object().Destroy();
    else Object().SetActive(false);
}

std::vector<Ref<ParticleSystem>> EventEffectController::ParticleSystems() const {
    return Object().FindComponents<ParticleSystem>(Inactive::Include);
}

bool EventEffectController::IsPlayingEffect() const {
    return std::ranges::any_of(ParticleSystems(), [](const auto& particles) { return particles->IsPlaying(false); });
}

void EventEffectController::SetEffectColor(Color color) {
    for (const auto& particles : ParticleSystems()) {
        particles->startColor = color;
        particles->otherStartColors.clear();
    }
}

// A particle born at the last moment may still live its longest: a duration of 2 with lifetimes up
// to 1.5 gives 3.5.
static float DurationOf(const ParticleSystem& particles) { return particles.duration + particles.lifetime.max; }

float EventEffectController::MainEffectDuration() const {
    const auto all = ParticleSystems();
    return all.empty() ? 0 : DurationOf(*all.front());
}

float EventEffectController::EffectDuration() const {
    float longest = -1;
    for (const auto& particles : ParticleSystems()) longest = std::max(longest, DurationOf(*particles));
    return longest;
}

}
