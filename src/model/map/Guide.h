/*
 * Describes the guides, each a group of attractions with its stars, and declares the calls that
 * fetch them and their rewards. The list comes without parameters; rewards are asked for one guide
 * at a time.
 */
#pragma once
#include "model/map/Attraction.h"
#include "net/Api.h"

namespace Orbwell::Net {

struct GuideReward;

struct Guide : Model<Guide> {
    int Id = 0;
    // Ids only: the attractions themselves have to be looked up elsewhere.
    List<int> AttractionIds;
    StageCondition Condition{};
    std::string UnlockDescription;
    int CurrentClearStarAmount = 0;
    int TotalClearStarAmount = 0;
    int PrevRewardAmount = 0;
    int NextRewardAmount = 0;
    std::string AssetSuffix;

    bool isChallenge() const;
    int Volume() const;  // that it calls itself; a challenge is in that of its map
    // Reaching the total is enough, so 30 of 30 is true and 29 of 30 isn't. A guide with 0 of 0
    // also counts as full.
    bool starMax() const { return CurrentClearStarAmount >= TotalClearStarAmount; }
};

struct AttractionGuideRequest : Model<AttractionGuideRequest> {};

struct AttractionGuideResponse : Model<AttractionGuideResponse> {
    List<Guide> Guides;
    std::string LockGuideAssetSuffix;
};

struct AttractionGuideRewardsRequest : Model<AttractionGuideRewardsRequest> {
    int GuideId = 0;
};

struct AttractionGuideRewardsResponse : Model<AttractionGuideRewardsResponse> {
    List<GuideReward> GuideRewards;
    int CurrentClearStarAmount = 0;
    int TotalClearStarAmount = 0;
};

ENDPOINT(AttractionGuideApi, AttractionGuideRequest, AttractionGuideResponse, Get, "/api/attraction/guide", authorize)
ENDPOINT(AttractionGuideRewardsApi, AttractionGuideRewardsRequest, AttractionGuideRewardsResponse, Get,
         "/api/attraction/guide-rewards", authorize)

}
