/*
 * Describes the stars of an event's stages as sprites, effects and optional changes of layout, and
 * builds the paths under which such assets lie.
 */
#pragma once
#include "core/Game.h"
#include "engine/base/Math.h"
#include "engine/content/Assets.h"

namespace Engine {
class Sprite;
}

namespace Orbwell {

class AudioData;

// How the three stars of an event's stages look outside of the puzzle. IngameStarAssetData is for inside.
class OutgameStarAssetData : public Asset {
public:
    // Each value has a flag of its own, so that zero can be a real override and not just mean
    // "unset".
    struct ClearStarOption {
        bool isOverrideSize = false;
        Vec2 size{0};
        bool isOverrideOffset = false;
        Vec3 offset{0};
        bool isOverrideRotation = false;
        Vec3 rotation{0};
        bool isHideStarFlashEffect = false;

        FIELDS(isOverrideSize, size, isOverrideOffset, offset, isOverrideRotation, rotation, isHideStarFlashEffect)
    };

    // Event 50003 with sub star 2 gives "outgame/star_asset_50003_2"; with 0 or less the ending is
    // dropped, "outgame/star_asset_50003".
    static std::string AssetPath(int eventId, int subStarId) {
        return fmt::format("outgame/star_asset_{}{}", eventId, subStarId > 0 ? fmt::format("_{}", subStarId) : "");
    }
    static std::string AssetPathEx(int eventId, int subStarId, const std::string& extra) {
        return AssetPath(eventId, subStarId) + "_" + extra;
    }

    // One entry for each of the three stars; an entry may be null.
    std::array<Ref<Sprite>, 3> starDisable, starEnable, starEnableEffect;
    std::array<Ref<Sprite>, 3> conditionStarOn, conditionStarOff;  // beside the conditions
    std::array<Template<Transform>, 3> resultStarAdditionalEffect;
    Ref<AudioData> overrideStarEnableSE;
    Ref<Sprite> teamProgressStarOn, teamProgressStarOff;
    bool isRightStarFlip = true;
    bool isUseResultClearStarOption = false;
    // Unlike the arrays above, it has no fixed length, so check the size before taking a star's
    // entry.
    std::vector<ClearStarOption> resultClearStarOption;

    REFLECT(OutgameStarAssetData, Asset, starDisable, starEnable, starEnableEffect, conditionStarOn, conditionStarOff,
            resultStarAdditionalEffect, overrideStarEnableSE, teamProgressStarOn, teamProgressStarOff, isRightStarFlip,
            isUseResultClearStarOption, resultClearStarOption)
};

}
