/*
 * Serves the list of guides with their star rewards, and gives the player what a won stage brings.
 * Star totals come from StandInMap::GuideOf, which in turn calls TellRewardAmounts here.
 * GiveRewards must run after the new stars are stored in the map and after
 * response.AttractionDirection is set, for it reads both. A visit to the town sends the houses he
 * has the stars for but doesn't have.
 */
#include "standin/map/Guides.h"
#include "engine/base/Text.h"
#include "model/event/GuideReward.h"
#include "model/map/AttractionDirection.h"
#include "model/map/Guide.h"
#include "model/map/Map.h"
#include "model/player/Item.h"
#include "model/player/RewardData.h"
#include "model/stage/AttractionFinish.h"
#include "model/stage/Stage.h"
#include "model/town/StreetTop.h"
#include "standin/StandIn.h"
#include "standin/inbox/Presents.h"
#include "standin/map/Map.h"
#include "standin/world/Player.h"

namespace Orbwell::StandInGuides {

static const Net::List<Net::GuideReward>& RewardsOf(int guideId) {
    return StandIn::I()
        .Kept<Net::AttractionGuideRewardsResponse>(fmt::format("guide_rewards_{}", guideId))
        .GuideRewards;
}

// ---- Lists

// The answer's file names them all. Those that have a map tell how far the player is there.
static void ListGuides(const Net::AttractionGuideRequest&, Net::AttractionGuideResponse& response) {
    for (Net::Guide& guide : response.Guides) {
        Net::Guide played = StandInMap::GuideOf(guide.Id);
        played.UnlockDescription = guide.UnlockDescription;
        // Without a current guide on its map GuideOf returns a default guide, whose id doesn't
        // match, and the file's entry stays.
        if (played.Id == guide.Id) guide = played;
    }
}

static void ListRewards(const Net::AttractionGuideRewardsRequest& request,
                        Net::AttractionGuideRewardsResponse& response) {
    const Net::Guide guide = StandInMap::GuideOf(request.GuideId);
    response.GuideRewards = RewardsOf(request.GuideId);
    response.CurrentClearStarAmount = guide.CurrentClearStarAmount;
    response.TotalClearStarAmount = guide.TotalClearStarAmount;
}

// Counts on the rewards standing in ascending order of stars. With rewards at 10, 20 and 30 and 20
// stars, the previous is 20 and the next 30. Past the last one the next amount keeps its value.
void TellRewardAmounts(Net::Guide& guide) {
    for (const Net::GuideReward& reward : RewardsOf(guide.Id)) {
        if (reward.ClearStarAmount > guide.CurrentClearStarAmount) {
            guide.NextRewardAmount = reward.ClearStarAmount;
            return;
        }
        guide.PrevRewardAmount = reward.ClearStarAmount;
    }
}

// ---- Giving

static void Give(const Net::Item& item, Net::List<Net::ResultRewardChara>& pomms) {
    if (const auto pomm = ThePlayer().Give(item)) pomms.Add(pomm);
}

void GiveRewards(int guideId, const Net::Stage& stage, int starsBefore, Net::AttractionFinishResponse& response) {
    // Only the first win brings the stage's own reward; later improvements count for the guide's
    // rewards alone.
    if (starsBefore == 0 && stage.StageReward) {
        response.GotStageReward = stage.StageReward;
        Give(*stage.StageReward, response.ResultRewardCharas);
    }
    const int now = StandInMap::GuideOf(guideId).CurrentClearStarAmount;
    // The total already holds the new stars, so the gain is taken off again. A stage that went
    // from 1 star to 3 with 21 now gives 19 before, and the reward at 20 falls between.
    const int before = now - (stage.ClearStarAmount() - starsBefore);
    Net::AttractionDirection& direction = *response.AttractionDirection;
    for (const Net::GuideReward& reward : RewardsOf(guideId))
        if (reward.ClearStarAmount > before && reward.ClearStarAmount <= now) {
            direction.GuideClearStarRewards.Add(reward);
            Give(*reward.Item, direction.ResultCharas);
        }
}

// ---- Houses that stand on the list since he has got past their stars

static bool HasHouse(int id) {
    // A house still waiting in the present box counts as his, or each visit to the town would send
    // it again.
    return ThePlayer().AmountOf(Net::ItemType::Building, id) > 0 ||
           std::ranges::any_of(Presents::I().Waiting, [=](const Net::UserPresent& present) {
               return present.Type == Net::ItemType::Building && LeadingNumber(present.Attribute) == id;
           });
}

static void SendMissedHouses() {
    // Guides are numbered without a gap from 1; the first map without attractions ends the walk.
    for (int guideId = 1; !StandInMap::MapOf(guideId).Attractions.empty(); ++guideId)
        for (const Net::GuideReward& reward : RewardsOf(guideId))
            if (reward.Item->Type == Net::ItemType::Building && !HasHouse(LeadingNumber(reward.Item->Attribute)) &&
                reward.ClearStarAmount <= StandInMap::GuideOf(guideId).CurrentClearStarAmount)
                Presents::I().Send(*reward.Item, "小镇的新房子");
}

static const StandIn::Scripts GUIDES_SCRIPTS([](StandIn& standIn) {
    standIn.Also<Net::StreetTopApi>([](const auto&, const auto&) { SendMissedHouses(); });
    standIn.On<Net::AttractionGuideApi>(&ListGuides);
    standIn.On<Net::AttractionGuideRewardsApi>(&ListRewards);
});

}
