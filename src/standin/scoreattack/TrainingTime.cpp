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
    if (!StandInMap::Castle().CanPlay) return;
    const DateTime now = DateTime::UtcNow();
    TrainingTimes() = {{.Id = 1,
                        .Type = Net::LimitedTermItemType::ScoreAttack,
                        .AttractionTopAssetName = TRAINING_SIGN,
                        .RewardAssetName = TRAINING_SIGN,
                        .DialogMessage = "现在是特训时间！\n这次挑战能得到双倍金币",
                        .ExpiredAt = now.AddDays(DAYS_OF_TRAINING),
                        .NextActiveAt = now}};
}

int StandInCastle::UseTrainingTime(int itemId) {
    const DateTime now = DateTime::UtcNow();
    for (Net::LimitedTermItem& item : TrainingTimes()) {
        if (item.Id != itemId || item.NextActiveAt.ToUtc() > now || item.ExpiredAt.ToUtc() <= now) continue;
        item.NextActiveAt = NextMidnight();
        return TWICE_THE_COINS;
    }
    return 0;
}

static const StandIn::Scripts TRAINING_TIME_SCRIPTS([](StandIn& standIn) {
    const auto tell = [](const auto&, auto& response) { response.LimitedTermItems = TrainingTimes(); };
    standIn.On<Net::LimitedTermItemListApi>(tell);
    standIn.Also<Net::AttractionTopApi>(tell);
});

}
