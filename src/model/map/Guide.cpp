#include "model/map/Guide.h"

namespace Orbwell::Net {

SERIALIZER(Guide, Id, AttractionIds, Condition, UnlockDescription, CurrentClearStarAmount, TotalClearStarAmount,
           PrevRewardAmount, NextRewardAmount, AssetSuffix)
SERIALIZER(AttractionGuideResponse, Guides, LockGuideAssetSuffix)
SERIALIZER(AttractionGuideRewardsRequest, GuideId)
SERIALIZER(AttractionGuideRewardsResponse, GuideRewards, CurrentClearStarAmount, TotalClearStarAmount)

}
