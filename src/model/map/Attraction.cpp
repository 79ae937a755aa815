/*
 * Serializes the places on the map and answers questions about their stages. Stars are summed
 * afresh on each call, while the count of extra stages and the anchor for effects are kept after
 * the first.
 */
#include "model/map/Attraction.h"
#include "data/GlobalDataManager.h"
#include "model/map/Position.h"
#include "model/stage/Stage.h"

namespace Orbwell::Net {

SERIALIZER(Attraction, Id, Name, Position, Condition, UnlockDescription, OutGameBgmId, OutGameSubBgmId, Stages,
           LocationId, AttractionAssetSuffix, LocationAssetSuffix, FriendProgressBarAssetSuffix, PlayableVersion,
           SplitStageIds, SubClearStarId, RefAttractionId, StartAt)
SERIALIZER(AttractionPosition, IconPosition, ButtonPosition, CharaPosition)
SERIALIZER(UserLastPlayedAttraction, GuideId, AttractionId, LocationId)

bool Attraction::isChallenge() const {
    return LocationId >= GlobalDataManager::ChallengeLocationIDMin &&
           LocationId <= GlobalDataManager::ChallengeLocationIDMax;
}

int Attraction::GetClearStarAmount() const {
    int stars = 0;
    for (const Stage& stage : Stages) stars += stage.ClearStarAmount();
    return stars;
}

// The test for empty comes first, since size() - 1 has no valid element without stages.
bool Attraction::IsLastStageClear() const { return !Stages.empty() && Stages[Stages.size() - 1].ClearStarAmount() > 0; }

bool Attraction::HasExtraStage() const {
    // Minus one means not counted yet. Stages must be filled in before the first call, as even a
    // count of 0 is kept.
    if (extraStageCount < 0)
        extraStageCount = int(std::count_if(Stages.begin(), Stages.end(), std::mem_fn(&Stage::IsExtra)));
    return extraStageCount > 0;
}

Shared<Position> AttractionPosition::EffectPos() const {
    constexpr Vec3 EffectRootPos[] = {{195, -120, 0}, {150, 190, 0}, {-150, 190, 0}, {-195, -120, 0}};
    if (effectPos) return effectPos;

    // A missing icon position gives the origin, which neither branch below moves.
    Vec3 point = PointOf(IconPosition);
    // An icon at (40, -10) takes entry 0, (195, -120). One on an axis keeps its own point.
    if (point.x > 0 && point.y != 0) point = EffectRootPos[point.y < 0 ? 0 : 1];
    else if (point.x < 0 && point.y != 0) point = EffectRootPos[point.y > 0 ? 2 : 3];
    effectPos = std::make_shared<Position>(Position{.X = point.x, .Y = point.y, .Z = point.z});
    return effectPos;
}

}
