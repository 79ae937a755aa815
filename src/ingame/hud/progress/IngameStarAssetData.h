#pragma once
#include "core/Game.h"
#include "engine/content/Assets.h"

namespace Engine {
class Sprite;
}

namespace Orbwell {

class AudioData;

// How the three stars of a stage look and sound. Challenges and events have their own.
class IngameStarAssetData : public Asset {
public:
    static std::string AssetPath(int eventId, int subStarId, bool isExtra) {
        const std::string sub = subStarId > 0 ? fmt::format("_{}", subStarId) : "";
        return fmt::format("ingame/star_asset_{}{}{}", eventId, sub, isExtra ? "_ex" : "");
    }

    Ref<Sprite> starSpriteOff, starSpriteOn;
    Ref<Sprite> pauseStarSpriteOff, pauseStarSpriteOn;
    std::vector<Template<GameObject>> starEffects;  // each star on its way to its place
    Template<GameObject> starGetEffect;             // behind it meanwhile
    Template<GameObject> starGetEffectCommon;       // when it lands
    Ref<AudioData> starAnimEffectOverrideSE, starGetEffectOverrideSE;

    REFLECT(IngameStarAssetData, Asset, starSpriteOff, starSpriteOn, pauseStarSpriteOff, pauseStarSpriteOn, starEffects,
            Optional(starGetEffect), Optional(starGetEffectCommon), Optional(starAnimEffectOverrideSE),
            Optional(starGetEffectOverrideSE))
};

}
