/*
 * Serializes the guides and their calls, and sorts challenge guides from the others by Id.
 */
#include "model/map/Guide.h"
#include "data/GlobalDataManager.h"

namespace Orbwell::Net {

SERIALIZER(Guide, Id, AttractionIds, Condition, UnlockDescription, CurrentClearStarAmount, TotalClearStarAmount,
           PrevRewardAmount, NextRewardAmount, AssetSuffix)
SERIALIZER(AttractionGuideRequest)
SERIALIZER(AttractionGuideResponse, Guides, LockGuideAssetSuffix)
SERIALIZER(AttractionGuideRewardsRequest, GuideId)
SERIALIZER(AttractionGuideRewardsResponse, GuideRewards, CurrentClearStarAmount, TotalClearStarAmount)

bool Guide::isChallenge() const { return GlobalDataManager::GuideMapIsChallengMap(Id); }
// An ordinary guide with Id 5 is volume 5; a challenge has ChallengeMapSub taken off first, so the
// two kinds can share a number.
int Guide::Volume() const { return isChallenge() ? Id - GlobalDataManager::ChallengeMapSub : Id; }

}
