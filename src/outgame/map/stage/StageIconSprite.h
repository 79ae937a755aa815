#pragma once
#include "core/Game.h"

namespace Engine {
class Sprite;
class Texture;
}

namespace Orbwell {

class AudioData;

// A look for the icons of stages. What it leaves out stays as it is.
struct StageIconSprite {
    Ref<Sprite> starSprite;
    Ref<Texture> starMaskTexture;  // the shape in which complete stars shine
    bool isHideMask = false;       // they don't shine at all
    bool isUseStarOffsets = false;
    std::array<Vec2, 3> starOffsets{};
    Ref<Sprite> starBaseSprite;
    Ref<Sprite> openStageBase;
    Template<Transform> openAddObj;  // stands on stages that are open and not cleared yet
    Ref<AudioData> openAudio;        // of a new star

    FIELDS(starSprite, starMaskTexture, isHideMask, isUseStarOffsets, starOffsets, starBaseSprite, openStageBase,
           Optional(openAddObj), openAudio)
};

}
