/*
 * Shows all its particle controls at one common scale, and hides them together again.
 */
#include "unneeded/ingame/itemeffect/look/PreBreakEffectControl.h"
#include "unneeded/ui/effect/ParticleControl.h"

namespace Orbwell {

void PreBreakEffectControl::Play(float scale) {
    for (const auto& control : particleControlList) control->Show(scale);
}

void PreBreakEffectControl::Stop() {
    for (const auto& control : particleControlList) control->Hide();
}

}
