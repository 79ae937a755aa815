#pragma once
#include "core/Game.h"

namespace Orbwell {

class SoundManager : public Singleton<SoundManager> {
public:
    void PlaySE(std::uint32_t id, float volume = 1, float pitch = 1);

    // What the player has set, 0 for mute.
    float systemBGMVolume = 1;
    float systemSEVolume = 1;

    REFLECT(SoundManager, Behaviour)
};

}
