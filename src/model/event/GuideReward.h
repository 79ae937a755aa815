/*
 * Describes what a guide event gives for collected stars, and the call that fetches it. Main
 * rewards come as one flat list, each with the stars it needs; sub rewards come in groups by
 * difficulty, and each also names the track of stars it counts. The response carries the current
 * and total star amounts along with them.
 */
#pragma once
#include "net/Api.h"

namespace Orbwell::Net {

struct Item;

struct GuideReward : Model<GuideReward> {
    int Id = 0;
    int ClearStarAmount = 0;
    Shared<Net::Item> Item;

    int GetKey() const { return Id; }
};

struct GuideSubReward : Model<GuideSubReward> {
    int Id = 0;
    int SubClearStarId = 0;
    int SubClearStarAmount = 0;
    // Net:: keeps the type apart from the member of the same name.
    Shared<Net::Item> Item;
};

// Those of one difficulty.
struct GuideSubRewardGroup : Model<GuideSubRewardGroup> {
    int Difficulty = 0;
    List<GuideSubReward> GuideSubRewards;
};

struct EventGuideRewardsRequest : Model<EventGuideRewardsRequest> {
    int EventId = 0;
    int GuideId = 0;
};

struct EventGuideRewardsResponse : Model<EventGuideRewardsResponse> {
    List<GuideReward> GuideRewards;
    List<GuideSubRewardGroup> GuideSubRewardGroups;
    int CurrentClearStarAmount = 0;
    int TotalClearStarAmount = 0;

    // Of the group at that place; below 0, of all.
    int GetSubRewardCount(int groupIndex) const;
    // False too for a place past the last group, as nothing is counted there.
    bool HasSubReward(int groupIndex) const { return GetSubRewardCount(groupIndex) > 0; }
};

ENDPOINT(EventGuideRewardsApi, EventGuideRewardsRequest, EventGuideRewardsResponse, Get, "/api/event/guide-rewards",
         authorize)

}
