#pragma once
#include "core/Game.h"

namespace Orbwell {

class ParticleControl;

// What is seen around a bubble just before it breaks, as large as that is.
class PreBreakEffectControl : public Behaviour {
public:
    void Play(float scale);
    void Stop();

protected:
    void OnWake() override { Stop(); }

private:
    std::vector<Ref<ParticleControl>> particleControlList;

    REFLECT(PreBreakEffectControl, Behaviour, particleControlList)
};

}
