#include "model/map/AttractionDirection.h"

namespace Orbwell::Net {

SERIALIZER(AttractionDirection, GuideClearStarRewards, GuideSubClearStarRewards, OpenStageIds, OpenLocationIds,
           OpenGuideIds, OpenGuideSuffixes, ClearLocationId, CompleteLocationId, CompletePosition, IsOpenScoreAttack,
           ResultCharas)

}
