/*
 * Lists the serialized fields of the guide reward models and counts the sub rewards of one group
 * or of all.
 */
#include "model/event/GuideReward.h"

namespace Orbwell::Net {

SERIALIZER(GuideReward, Id, ClearStarAmount, Item)
SERIALIZER(GuideSubReward, Id, SubClearStarId, SubClearStarAmount, Item)
SERIALIZER(GuideSubRewardGroup, Difficulty, GuideSubRewards)
SERIALIZER(EventGuideRewardsRequest, EventId, GuideId)
SERIALIZER(EventGuideRewardsResponse, GuideRewards, GuideSubRewardGroups, CurrentClearStarAmount, TotalClearStarAmount)

int EventGuideRewardsResponse::GetSubRewardCount(int groupIndex) const {
    std::size_t count = 0;
    // With groups of 2 and 3 rewards, -1 gives 5, 1 gives 3, and 2 gives 0, since a place past the
    // end matches no group.
    for (std::size_t i = 0; i < GuideSubRewardGroups.size(); ++i)
        if (groupIndex < 0 || std::size_t(groupIndex) == i) count += GuideSubRewardGroups[i].GuideSubRewards.size();
    return int(count);
}

}
