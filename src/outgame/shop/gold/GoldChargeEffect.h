#pragma once
#include "core/Game.h"

namespace Orbwell {

class EffectControl;

// What is seen and heard when something has been bought. It comes with the picture of what is sold.
class GoldChargeEffect : public Behaviour {
public:
    // There, until a moment before it has faded.
    Routine PlayEffect(Ref<GameObject> parent);
    void DestroyEffect();

private:
    Template<EffectControl> effect;
    std::uint32_t effectAudio = 0;  // the id of its sound
    float offsetSEPlayTime = 0;     // from the start
    float offsetCompleteTime = 0;   // from the end
    Ref<EffectControl> effectControl;

    REFLECT(GoldChargeEffect, Behaviour, effect, effectAudio, offsetSEPlayTime, offsetCompleteTime)
};

}
