/*
 * Lists the guides and their star rewards, and gives the player what a finished attraction has
 * earned him. The rewards of each guide are a kept record of their own, while the star counts come
 * from StandInMap. Whether a reward is due follows only from the guide's stars before and after
 * the run, so there is no list of those already given. What is given goes into the player's
 * record, and into the response where the game is to show it.
 */
#include "standin/answers/Guides.h"
#include "model/event/GuideReward.h"
#include "model/map/AttractionDirection.h"
#include "model/map/Guide.h"
#include "model/player/Item.h"
#include "model/player/User.h"
#include "model/player/UserBuilding.h"
#include "model/stage/AttractionFinish.h"
#include "model/stage/Stage.h"
#include "model/town/BuildingLevel.h"
#include "standin/StandIn.h"
#include "standin/answers/Map.h"
#include "standin/answers/Player.h"

namespace Orbwell::StandInGuides {

// Guide 3 has its rewards in the record "guide_rewards_3". The reference leads into that record,
// so nothing is copied here.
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
        // The guide from the map replaces the whole entry below, so the file's text has to be
        // carried over first.
        played.UnlockDescription = guide.UnlockDescription;
        // The ids differ where there is no map for this guide, and then the file's entry stays.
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

// Finds the rewards on either side of the present stars, for which they must be in rising order.
// With rewards at 5, 10 and 20 and 12 stars, Prev becomes 5, then 10, and Next 20. Exactly 10
// stars count as reached. Past the last reward, NextRewardAmount is left as it came.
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

// A building that he has already is his to improve, in the town.
static void GiveBuilding(Player& player, const Net::Item& item, Net::AttractionFinishResponse& response) {
    // For a building, the item's Attribute is its id written as text.
    const int id = std::atoi(item.Attribute.c_str());
    // The answer doesn't list it either, so UserBuildings there holds only what is new.
    if (std::ranges::find(player.UserBuildings, id, &Net::UserBuilding::BuildingId) != player.UserBuildings.end())
        return;
    Net::UserBuilding building;
    // Counted on from the length of the list: the fifth building gets 5.
    building.Id = player.UserBuildings.size() + 1;
    building.BuildingId = std::int16_t(id);
    building.Name = building.ItemName = item.Name;
    building.Location = -1;
    building.StockCnt = 1;
    building.IsNew = true;
    building.Now = std::make_shared<Net::BuildingLevel>();
    building.Now->Level = building.Now->EvolveId = 1;
    player.UserBuildings.Add(building);
    // Added twice on purpose: once to what the player owns, once to what this answer tells the
    // game.
    response.UserBuildings.Add(building);
}

static void Give(const Net::Item& item, Net::AttractionFinishResponse& response) {
    Player& player = ThePlayer();
    switch (item.Type) {
        case Net::ItemType::Coin: player.User->Coin += item.Amount; break;
        case Net::ItemType::Gold: player.User->Gold += item.Amount; break;
        case Net::ItemType::Ticket: player.User->TicketRemaining += item.Amount; break;
        case Net::ItemType::Building: GiveBuilding(player, item, response); break;
        // Items of other types leave the player's record unchanged.
        default: break;
    }
}

// To be called when the run's stars are already recorded, for the guide's total is read as the one
// after it. The response must have its AttractionDirection by then, and each reward that falls due
// an Item.
void GiveRewards(int guideId, const Net::Stage& stage, int starsBefore, Net::AttractionFinishResponse& response) {
    // No stars before means that the stage is cleared for the first time, and only then is its own
    // reward due.
    if (starsBefore == 0 && stage.StageReward) {
        response.GotStageReward = stage.StageReward;
        Give(*stage.StageReward, response);
    }
    const int now = StandInMap::GuideOf(guideId).CurrentClearStarAmount;
    // Takes the run's gain off the total. If a stage rose from 1 star to 3 and the guide now has
    // 12, it had 10 before, so rewards at 11 and 12 are given and one at 10 isn't. Without a gain
    // both numbers are equal and nothing is due, which keeps a repeated run from paying again.
    const int before = now - (stage.ClearStarAmount() - starsBefore);
    for (const Net::GuideReward& reward : RewardsOf(guideId))
        if (reward.ClearStarAmount > before && reward.ClearStarAmount <= now) {
            response.AttractionDirection->GuideClearStarRewards.Add(reward);
            Give(*reward.Item, response);
        }
}

static const StandIn::Scripts GUIDES_SCRIPTS([](StandIn& standIn) {
    standIn.On<Net::AttractionGuideApi>(&ListGuides);
    standIn.On<Net::AttractionGuideRewardsApi>(&ListRewards);
});

}
