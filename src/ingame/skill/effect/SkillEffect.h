#pragma once
#include "core/resource/ParticleEffect.h"

namespace Orbwell {

// An effect that a skill hangs on bubbles. It goes back to the pool of its path.
class SkillEffect : public ParticleEffect {
public:
    std::string Path;

    REFLECT(SkillEffect, ParticleEffect)
};

}
