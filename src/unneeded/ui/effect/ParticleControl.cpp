/*
 * Plays particles at a scale relative to their original speed and size.
 */
#include "unneeded/ui/effect/ParticleControl.h"
#include "engine/particles/ParticleSystem.h"

namespace Orbwell {

// Hidden from the start, unless somebody has begun to show it.
void ParticleControl::OnFirstFrame() {
    if (isRead) return;
    ReadBase();
    Hide();
}

void ParticleControl::ReadBase() {
    if (std::exchange(isRead, true)) return;
    baseSpeed = particle->speedScale;
    baseSize = particle->sizeScale;
}

void ParticleControl::Show(float scale) {
    ReadBase();
    // Starts from the saved values, so repeated calls don't multiply up. With baseScale 2, a scale
    // of 3 gives 1.5 times the speed.
    particle->speedScale = baseSpeed * scale / baseScale;
    particle->sizeScale = baseSize * scale / baseScale;
    particle->Play();
}

void ParticleControl::Hide() {
    particle->StopEmitting();
    particle->Clear();
}

}
