#pragma once
#include "core/Game.h"
#include "engine/content/Assets.h"

namespace Engine {
class AudioClip;
}

namespace Orbwell {

// A sound effect or jingle, with how often it may be heard at once.
class AudioData : public Engine::Asset {
public:
    // Only REJECT limits anything.
    MEMBER_ENUM(CullingTypes, int, NONE, REJECT, OVERWRITE, PRIORITY, TYPE_MAX)

    std::uint32_t id = 0;
    std::uint32_t priority = 0;  // 255 is the highest
    float intervalLimit = 0;     // seconds from one play to the next
    float volumeScale = 1;
    float pitchScale = 1;
    std::int32_t limitNum = 0;
    CullingTypes cullingType = CullingTypes::NONE;
    Ref<AudioClip> clip;
    bool jingle = false;

    REFLECT(AudioData, Asset, id, priority, intervalLimit, volumeScale, pitchScale, limitNum, cullingType, clip, jingle)
};

}
