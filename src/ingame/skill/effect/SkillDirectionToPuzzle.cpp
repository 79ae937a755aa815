/*
 * Shows a skill's effect at a place in two steps, first the sticking and then the dripping. Play
 * places the object, resets it and starts the routine that waits between the steps.
 */
#include "ingame/skill/effect/SkillDirectionToPuzzle.h"
#include "engine/particles/ParticleSystem.h"

namespace Orbwell {

static void Show(ParticleSystem& particles) {
    particles.Object().SetActive(true);
    particles.Play();
}

void SkillDirectionToPuzzleBase::PlayHere() {
    Play(Object().Parent()->Transform().WorldPosition(), Object().Transform().scale, delayTime);
}

// The object is put 1 lower in z than the position given. With a delay of 0.5 and a delayDrop of
// 1, it sticks after 0.5 seconds and drips after 1.5.
void SkillDirectionToPuzzleWubb::Play(Vec3 position, Vec3 scale, float delay) {
    Object().Transform().SetWorldPosition(position - Vec3(0, 0, 1));
    Object().Transform().scale = scale;
    Reset();
    StartRoutine(StickAndDrop(delay));
}

Routine SkillDirectionToPuzzleWubb::StickAndDrop(float delay) {
    co_await Seconds(delay);
    Show(*stickParticles);
    co_await Seconds(delayDrop);
    Show(*dropParticles);
}

void SkillDirectionToPuzzleWubb::Flash() { Show(*flash); }

void SkillDirectionToPuzzleWubb::Reset() {
    for (const auto& particles : {stickParticles, dropParticles, flash}) {
        particles->StopEmitting();
        particles->Clear();
        particles->Object().SetActive(false);
    }
}

}
