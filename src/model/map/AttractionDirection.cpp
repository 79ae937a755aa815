/*
 * Carries what a play has changed on the map over to where it is shown. One method copies the part
 * for the attraction top, the other merges an earlier play into this one.
 */
#include "model/map/AttractionDirection.h"
#include "model/event/GuideReward.h"
#include "model/player/RewardData.h"

namespace Orbwell::Net {

SERIALIZER(AttractionDirection, GuideClearStarRewards, GuideSubClearStarRewards, OpenStageIds, OpenLocationIds,
           OpenGuideIds, OpenGuideSuffixes, ClearLocationId, CompleteLocationId, CompletePosition, IsOpenScoreAttack,
           ResultCharas)

Shared<AttractionDirection> AttractionDirection::CopyForAttractions() const {
    // Stars, stage openings, rewards and charas stay at their defaults in the copy, so its
    // IsShowMapStage() is false.
    const auto copy = std::make_shared<AttractionDirection>();
    if (IsOpenLocation()) copy->OpenLocationIds = std::vector(OpenLocationIds.begin(), OpenLocationIds.end());
    // Ids and suffixes go together: if either list is empty, neither is copied.
    if (IsOpenGuide()) {
        copy->OpenGuideIds = std::vector(OpenGuideIds.begin(), OpenGuideIds.end());
        copy->OpenGuideSuffixes = std::vector(OpenGuideSuffixes.begin(), OpenGuideSuffixes.end());
    }
    copy->ClearLocationId = ClearLocationId;
    copy->CompleteLocationId = CompleteLocationId;
    copy->CompletePosition = CompletePosition;
    copy->IsOpenScoreAttack = IsOpenScoreAttack;
    return copy;
}

template<class T>
static void PutBefore(List<T>& own, const List<T>& earlier) {
    List<T> all;
    // The braces copy both lists, and own is replaced only after the loop. Nothing is dropped as a
    // duplicate: 3, 5 before 5 gives 3, 5, 5.
    for (const List<T>& part : {earlier, own})
        for (const T& each : part) all.Add(each);
    own = all;
}

void AttractionDirection::TakeOver(const AttractionDirection& earlier) {
    // Stars of different stages can't be merged. For the same one, an earlier 0 to 2 and a present
    // 2 to 3 become 0 to 3, so it still counts as a first clear.
    if (earlier.StageId == StageId) {
        PrevClearStartAmount = std::min(PrevClearStartAmount, earlier.PrevClearStartAmount);
        ClearStartAmount = std::max(ClearStartAmount, earlier.ClearStartAmount);
    }
    PutBefore(GuideClearStarRewards, earlier.GuideClearStarRewards);
    PutBefore(GuideSubClearStarRewards, earlier.GuideSubClearStarRewards);
    PutBefore(ResultCharas, earlier.ResultCharas);
    PutBefore(OpenStageIds, earlier.OpenStageIds);
    PutBefore(OpenLocationIds, earlier.OpenLocationIds);
    PutBefore(OpenGuideIds, earlier.OpenGuideIds);
    PutBefore(OpenGuideSuffixes, earlier.OpenGuideSuffixes);
    if (!IsClearLocation()) ClearLocationId = earlier.ClearLocationId;
    // The position belongs to its location id, so both are taken or neither.
    if (!IsComepleteLocation()) {
        CompleteLocationId = earlier.CompleteLocationId;
        CompletePosition = earlier.CompletePosition;
    }
    IsOpenScoreAttack |= earlier.IsOpenScoreAttack;
}

}
