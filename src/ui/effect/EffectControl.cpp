#include "ui/effect/EffectControl.h"

namespace Orbwell {

void EffectControl::Play() {
    Object().SetActive(true);
    Object().SetActive(true);  // the first time wakes it, which hides it again
    StartRoutine(StopParticlesWhenAllFinished());
}

// Ends the routine, too: only a play that ran to its end is told.
void EffectControl::Stop() { Object().SetActive(false); }

Routine EffectControl::StopParticlesWhenAllFinished() {
    co_await Seconds(lifeTime);
    const Action<EffectControl&> onFinish = onFinishPlayParticle;
    Stop();
    onFinish(*this);
}

}
