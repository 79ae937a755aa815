#include "data/Untold.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/save/SaveData.h"
#include "engine/device/Crypto.h"
#include "model/event/EventTop.h"
#include "model/event/GuideReward.h"
#include "model/event/ranking/DailyRankingEventTop.h"
#include "model/event/ranking/DailyRankingReceivedReward.h"
#include "model/event/teammatch/TeamMatchEventReceivedDailyReward.h"
#include "model/event/teammatch/TeamMatchEventTop.h"
#include "model/map/AttractionDirection.h"
#include "model/map/AttractionTop.h"
#include "model/player/Item.h"
#include "model/player/RewardData.h"
#include "model/ranking/ScoreAttackWeeklyReward.h"

namespace Orbwell {

constexpr auto SLOT = SaveData::Key::Attraction;
constexpr const char* PLACE = "untold";

struct StageNews {
    Shared<Net::AttractionDirection> direction;
};

// ---- What comes in

template<class T>
static void Append(Net::List<T>& untold, const Net::List<T>& told) {
    for (const Shared<T>& each : SharesOf(told)) untold.Add(each);
}

void Untold::Add(const Net::AttractionTopResponse& top) {
    ServerDataManager& data = Data();
    if (top.ScoreAttackWeeklyReward) data.ScoreAttackWeeklyReward = top.ScoreAttackWeeklyReward;
    Append(data.DailyRankingReceivedRewards, top.DailyRankingReceivedRewards);
    Append(data.TeamMatchEventReceivedDailyRewards, top.TeamMatchEventReceivedDailyRewards);
    Append(data.TeamMatchEventReceivedTotalRewards, top.TeamMatchEventReceivedTotalRewards);
    Keep();
}

void Untold::Add(const Net::EventTopResponse& top) {
    ServerDataManager& data = Data();
    if (const auto& ranking = top.DailyRankingEvent)
        Append(data.DailyRankingReceivedRewards, ranking->DailyRankingReceivedRewards);
    if (const auto& match = top.TeamMatchEvent) {
        Append(data.TeamMatchEventReceivedDailyRewards, match->ReceivedDailyRewards);
        Append(data.TeamMatchEventReceivedTotalRewards, match->ReceivedTotalRewards);
    }
    Keep();
}

const Shared<Net::AttractionDirection>& Untold::Direction() { return Data<StageNews>().direction; }

void Untold::Add(Shared<Net::AttractionDirection> direction) {
    auto& untold = Data<StageNews>().direction;
    if (untold) direction->TakeOver(*untold);
    untold = std::move(direction);
    Keep();
}

void Untold::ForgetDirection() {
    Data<StageNews>().direction = nullptr;
    Keep();
}

// ---- On the device

struct KeptNews : Net::Model<KeptNews> {
    Shared<Net::ScoreAttackWeeklyReward> Week;
    Net::List<Net::DailyRankingReceivedReward> Days;
    Net::List<Net::TeamMatchEventReceivedDailyReward> MatchDays;
    Net::List<Net::TeamMatchEventReceivedTotalReward> Matches;
    Shared<Net::AttractionDirection> Direction;
    Shared<Net::Item> StageReward;
    Net::List<Net::ResultRewardChara> StageRewardCharas;
};
SERIALIZER(KeptNews, Week, Days, MatchDays, Matches, Direction, StageReward, StageRewardCharas)

void Untold::Keep() {
    const GlobalDataManager& all = *GlobalDataManager::I();
    const KeptNews news{.Week = all.Data.ScoreAttackWeeklyReward,
                        .Days = all.Data.DailyRankingReceivedRewards,
                        .MatchDays = all.Data.TeamMatchEventReceivedDailyRewards,
                        .Matches = all.Data.TeamMatchEventReceivedTotalRewards,
                        .Direction = Direction(),
                        .StageReward = all.GotStageReward,
                        .StageRewardCharas = all.GotStageRewardCharas};
    const std::string text = Base64(news.Pack());
    if (text == SaveData::GetString(SLOT, PLACE)) return;
    SaveData::SetString(SLOT, PLACE, text);
    SaveData::Save();
}

void Untold::Recall() {
    KeptNews news;
    Protect("the news that were kept", [&] {
        const auto bytes = FromBase64(SaveData::GetString(SLOT, PLACE));
        if (bytes && !bytes->empty()) news.Unpack(*bytes);
    });
    GlobalDataManager& all = *GlobalDataManager::I();
    all.Data.ScoreAttackWeeklyReward = news.Week;
    all.Data.DailyRankingReceivedRewards = news.Days;
    all.Data.TeamMatchEventReceivedDailyRewards = news.MatchDays;
    all.Data.TeamMatchEventReceivedTotalRewards = news.Matches;
    all.GotStageReward = news.StageReward;
    all.GotStageRewardCharas = news.StageRewardCharas;
    Data<StageNews>().direction = news.Direction;
}

}
