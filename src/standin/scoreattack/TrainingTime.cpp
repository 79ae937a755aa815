/*
 * Keeps a single offer of training time in the castle and tells the client of it while it can be
 * used. GiveTrainingTime writes it, UseTrainingTime spends it for the day, and TellTrainingTimes
 * adds it both to its own list and to the answer for the attractions.
 */
#include "standin/scoreattack/TrainingTime.h"
#include "model/map/AttractionTop.h"
#include "model/ranking/ScoreAttack.h"
#include "model/shop/LimitedTermItem.h"
#include "standin/StandIn.h"
#include "standin/map/Map.h"
#include "standin/world/Kept.h"

namespace Orbwell {

constexpr int DAYS_OF_TRAINING = 3;
constexpr int TWICE_THE_COINS = 100;  // percent on top
constexpr const char* TRAINING_SIGN = "castle_training";

static Net::List<Net::LimitedTermItem>& TrainingTimes() {
    return StandIn::I().Kept<Net::LimitedTermItemListResponse>("castle_training").LimitedTermItems;
}

void StandInCastle::GiveTrainingTime() {
    // Who can't play in the castle yet gets nothing, and nothing is kept for later.
    if (!StandInMap::Castle().CanPlay) return;
    const DateTime now = DateTime::UtcNow();
    // Replaces the whole list. Being given it again therefore starts the three days anew and makes
    // it usable at once, even if today's game was already played.
    TrainingTimes() = {{.Id = 1,
                        .Type = Net::LimitedTermItemType::ScoreAttack,
                        .AttractionTopAssetName = TRAINING_SIGN,
                        .RewardAssetName = TRAINING_SIGN,
                        .DialogMessage = "现在是特训时间！\n这次挑战能得到双倍金币",
                        .ExpiredAt = now.AddDays(DAYS_OF_TRAINING),
                        .NextActiveAt = now}};
}

// The beginning counts as usable, the end doesn't.
static bool IsUsableNow(const Net::LimitedTermItem& item) {
    const DateTime now = DateTime::UtcNow();
    return item.NextActiveAt.ToUtc() <= now && now < item.ExpiredAt.ToUtc();
}

int StandInCastle::UseTrainingTime(int itemId) {
    for (Net::LimitedTermItem& item : TrainingTimes()) {
        if (item.Id != itemId || !IsUsableNow(item)) continue;
        // Only the next time moves, never the end. If midnight comes after ExpiredAt, this was the
        // last use.
        item.NextActiveAt = NextMidnight();
        return TWICE_THE_COINS;
    }
    return 0;
}

// The castle has one sign on the map. One that can't be used would keep out that of the treasures.
static constexpr auto TellTrainingTimes = [](const auto&, auto& response) {
    for (const auto& item : SharesOf(TrainingTimes()))
        if (IsUsableNow(*item)) response.LimitedTermItems.Add(item);
};

static const StandIn::Scripts TRAINING_TIME_SCRIPTS([](StandIn& standIn) {
    standIn.On<Net::LimitedTermItemListApi>(TellTrainingTimes);
    standIn.Also<Net::AttractionTopApi>(TellTrainingTimes);
});

}
