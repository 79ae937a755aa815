#include "model/map/AttractionDirection.h"

namespace Orbwell::Net {

SERIALIZER(AttractionDirection, GuideClearStarRewards, GuideSubClearStarRewards, OpenStageIds, OpenLocationIds,
           OpenGuideIds, OpenGuideSuffixes, ClearLocationId, CompleteLocationId, CompletePosition, IsOpenScoreAttack,
           ResultCharas)

Shared<AttractionDirection> AttractionDirection::CopyForAttractions() const {
    const auto copy = std::make_shared<AttractionDirection>();
    if (IsOpenLocation()) copy->OpenLocationIds = std::vector(OpenLocationIds.begin(), OpenLocationIds.end());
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

}
