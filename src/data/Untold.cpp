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
#include "model/player/UserChara.h"
#include "model/ranking/ScoreAttackWeeklyReward.h"

namespace Orbwell {

constexpr auto SLOT = SaveData::Key::Attraction;
constexpr const char* PLACE = "untold";

struct StageNews {
    Shared<Net::AttractionDirection> direction;
    bool isOfEvent = false;
};

// Of the castle. The first one is in the player's data.
struct LaterWeeks {
    Net::List<Net::ScoreAttackWeeklyReward> all;
};

// ---- What comes in

template<class T>
static void Append(Net::List<T>& untold, const Net::List<T>& told) {
    for (const Shared<T>& each : SharesOf(told)) untold.Add(each);
}

void Untold::Add(const Net::AttractionTopResponse& top) {
    ServerDataManager& data = Data();
    if (data.ScoreAttackWeeklyReward && top.ScoreAttackWeeklyReward)
        Data<LaterWeeks>().all.Add(top.ScoreAttackWeeklyReward);
    else if (top.ScoreAttackWeeklyReward) data.ScoreAttackWeeklyReward = top.ScoreAttackWeeklyReward;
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

void Untold::ForgetWeek() {
    auto& later = Data<LaterWeeks>().all;
    const auto next = later.empty() ? nullptr : later.Share(0);
    Data().ScoreAttackWeeklyReward = next;
    later.RemoveIf([&](const auto& week) { return &week == next.get(); });
    Keep();
}

const Shared<Net::AttractionDirection>& Untold::Direction() { return Data<StageNews>().direction; }

void Untold::Add(Shared<Net::AttractionDirection> direction, bool isOfEvent) {
    StageNews& untold = Data<StageNews>();
    if (untold.direction && isOfEvent && !untold.isOfEvent) return;
    if (untold.direction) direction->TakeOver(*untold.direction);
    untold = {std::move(direction), isOfEvent};
    Keep();
}

void Untold::Forget(const Shared<Net::AttractionDirection>& told) {
    if (Direction() == told) Data<StageNews>() = {};
    Keep();
}

// ---- On the device

struct KeptNews : Net::Model<KeptNews> {
    Shared<Net::ScoreAttackWeeklyReward> Week;
    Net::List<Net::ScoreAttackWeeklyReward> LaterWeeks;
    Net::List<Net::DailyRankingReceivedReward> Days;
    Net::List<Net::TeamMatchEventReceivedDailyReward> MatchDays;
    Net::List<Net::TeamMatchEventReceivedTotalReward> Matches;
    Shared<Net::AttractionDirection> Direction;
    bool IsOfEvent = false;
    Shared<Net::Item> StageReward;
    Net::List<Net::ResultRewardChara> StageRewardCharas;
    Net::List<Net::Item> ParadeRewards;
    Shared<Net::UserChara> ParadeBefore, ParadeAfter;
    Net::List<Net::Item> GreatParadeRewards;
};
SERIALIZER(KeptNews, Week, LaterWeeks, Days, MatchDays, Matches, Direction, IsOfEvent, StageReward, StageRewardCharas,
           ParadeRewards, ParadeBefore, ParadeAfter, GreatParadeRewards)

void Untold::Keep() {
    const GlobalDataManager& all = *GlobalDataManager::I();
    const ParadeNews& parade = Data<ParadeNews>();
    const KeptNews news{.Week = all.Data.ScoreAttackWeeklyReward,
                        .LaterWeeks = Data<LaterWeeks>().all,
                        .Days = all.Data.DailyRankingReceivedRewards,
                        .MatchDays = all.Data.TeamMatchEventReceivedDailyRewards,
                        .Matches = all.Data.TeamMatchEventReceivedTotalRewards,
                        .Direction = Direction(),
                        .IsOfEvent = Data<StageNews>().isOfEvent,
                        .StageReward = all.GotStageReward,
                        .StageRewardCharas = all.GotStageRewardCharas,
                        .ParadeRewards = parade.rewards,
                        .ParadeBefore = parade.before,
                        .ParadeAfter = parade.after,
                        .GreatParadeRewards = Data<GreatParadeNews>().rewards};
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
    Data<LaterWeeks>().all = news.LaterWeeks;
    all.Data.DailyRankingReceivedRewards = news.Days;
    all.Data.TeamMatchEventReceivedDailyRewards = news.MatchDays;
    all.Data.TeamMatchEventReceivedTotalRewards = news.Matches;
    all.GotStageReward = news.StageReward;
    all.GotStageRewardCharas = news.StageRewardCharas;
    Data<StageNews>() = {news.Direction, news.IsOfEvent};
    Data<ParadeNews>() = {news.ParadeRewards, news.ParadeBefore, news.ParadeAfter};
    Data<GreatParadeNews>() = {news.GreatParadeRewards};
}

}
