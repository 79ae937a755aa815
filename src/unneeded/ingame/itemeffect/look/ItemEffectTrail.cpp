/*
 * Plays particles at one place and, in the longer Show, sends trails from there to a target. Both
 * ways begin with Appear, which sets isMoving, and end in a routine that calls onComplete and
 * clears it. OnWake has to come first, as it records where the trails start.
 */
#include "unneeded/ingame/itemeffect/look/ItemEffectTrail.h"
#include "engine/particles/ParticleSystem.h"
#include "engine/tween/Tween.h"

namespace Orbwell {

constexpr float AFTERGLOW = 0.2f;

static void Restart(ParticleSystem& particles) {
    particles.Clear();
    particles.Play();
}

void ItemEffectTrail::OnWake() {
    // One entry for each trail in the same order, so one index serves both lists.
    for (const auto& trail : trailParticles)
        trailOriginalLocalPositions.push_back(trail->Object().Transform().LocalPosition());
    Hide();
}

void ItemEffectTrail::Show(Vec3 appearPosition, Action<> onComplete) {
    Appear(appearPosition);
    StartRoutine(WaitForAppearance(std::move(onComplete)));
}

void ItemEffectTrail::Show(Vec3 appearPosition, Vec3 trailMoveToPosition, float duration, float delay,
                           Action<> onComplete) {
    Appear(appearPosition);
    for (std::size_t i = 0; i < trailParticles.size(); ++i) {
        // An earlier flight has left the trail at its target. The local position brings it back
        // beside this object, which Appear has just moved.
        trailParticles[i]->Object().Transform().SetLocalPosition(trailOriginalLocalPositions[i]);
        trailParticles[i]->Object().SetActive(true);
        Restart(*trailParticles[i]);
    }
    StartRoutine(MoveTrails(trailMoveToPosition, duration, delay, std::move(onComplete)));
}

void ItemEffectTrail::Appear(Vec3 position) {
    isMoving = true;
    Transform& own = Object().Transform();
    // Only x and y come from the caller; the object keeps its own depth.
    own.SetWorldPosition({Vec2(position), own.WorldPosition().z});
    for (const auto& particles : appearParticles) Restart(*particles);
}

Routine ItemEffectTrail::WaitForAppearance(Action<> onComplete) {
    // Without such particles this holds at once.
    co_await Until(
        [this] { return std::ranges::none_of(appearParticles, [](const auto& one) { return one->IsPlaying(); }); });
    onComplete();
    isMoving = false;
}

Routine ItemEffectTrail::MoveTrails(Vec3 target, float duration, float delay, Action<> onComplete) {
    // Keeps the flight at this object's depth.
    target.z = Object().Transform().WorldPosition().z;
    co_await Seconds(delay);
    for (const auto& trail : trailParticles) MoveTo(trail->Object().Transform(), target, duration);
    co_await Seconds(duration);
    for (const auto& trail : trailParticles) trail->StopEmitting();
    // Reported on arrival, before the trails are gone: with a delay of 0.1 and a duration of 0.5,
    // this comes after 0.6 seconds and Hide after 0.8. IsMoving is still true here.
    onComplete();
    co_await Seconds(AFTERGLOW);
    Hide();
}

void ItemEffectTrail::Hide() {
    for (const auto& particles : appearParticles) particles->StopEmitting();
    for (const auto& trail : trailParticles) {
        trail->StopEmitting();
        trail->Object().SetActive(false);
    }
    isMoving = false;
}

}
