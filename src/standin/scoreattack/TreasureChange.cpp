/*
 * Offers a treasure change in the last two days before the castle closes. The campaign itself is
 * not stored: ThisWeeks builds it anew from the end of the week, and only the time of the next use
 * is kept.
 */
#include "standin/scoreattack/TreasureChange.h"
#include "model/map/AttractionTop.h"
#include "model/ranking/ScoreAttack.h"
#include "model/treasure/LotteryTreasureTransform.h"
#include "standin/StandIn.h"
#include "standin/map/Map.h"
#include "standin/scoreattack/Castle.h"
#include "standin/world/Kept.h"

namespace Orbwell {

constexpr int DAYS_OF_CHANGE = 2;

struct TreasureChange : Net::Model<TreasureChange> {
    static TreasureChange& I() { return StandIn::I().Kept<TreasureChange>("castle_treasures"); }

    DateTime NextTime;
};
SERIALIZER(TreasureChange, NextTime)

static DateTime Begin() { return StandInCastle::EndOfWeek().AddDays(-DAYS_OF_CHANGE); }

// NextActiveAt is the later of the campaign's beginning and the next use. A NextTime left from an
// earlier week lies before Begin() and so has no effect, which is why nothing needs to be reset
// when a week passes.
static Net::LotteryTreasureTransform ThisWeeks() {
    return {.Id = 1,
            .Scene = Net::LotteryTreasureTransformScene::ScoreAttack,
            .AttractionTopAssetName = "castle_treasures",
            .RewardAssetName = "castle_treasures_hall",
            .DialogMessage = "宝物正在闪闪发光！\n这次挑战一定会带回稀有的宝物泡泡",
            .ExpiredAt = StandInCastle::EndOfWeek(),
            .NextActiveAt = std::max(Begin(), TreasureChange::I().NextTime)};
}

bool StandInCastle::UseTreasureChange(int campaignId) {
    const DateTime now = DateTime::UtcNow();
    const Net::LotteryTreasureTransform campaign = ThisWeeks();
    if (campaignId != campaign.Id || campaign.NextActiveAt > now || campaign.ExpiredAt <= now) return false;
    // Written only once all conditions hold, so a refused call doesn't cost the player his use of
    // the day.
    TreasureChange::I().NextTime = NextMidnight();
    return true;
}

static const StandIn::Scripts TREASURE_CHANGE_SCRIPTS([](StandIn& standIn) {
    standIn.Also<Net::AttractionTopApi>([](const auto&, Net::AttractionTopResponse& response) {
        // After today's use the campaign is still sent, with its next time, as long as that comes
        // before the end.
        const Net::LotteryTreasureTransform campaign = ThisWeeks();
        const bool comesAgain = campaign.NextActiveAt < campaign.ExpiredAt;  // or its sign would count down in vain
        if (StandInMap::Castle().CanPlay && Begin() <= DateTime::UtcNow() && comesAgain)
            response.LotteryTreasureTransforms = {campaign};
    });
});

}
