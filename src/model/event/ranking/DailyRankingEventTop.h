#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct DailyRankingEventEnemy;
struct DailyRankingReceivedReward;
struct DailyRankingReward;

ENUM(DailyRankingEventEntryStatus, int, NoEntry = 1, NoScore, Playing, Aggregate, Result, Unopened)

// One of the event's days, as the player has done. It gives ranking points for his rank and for missions.
struct DailyRankingRecord : Model<DailyRankingRecord> {
    int DailyEventId = 0;
    int Day = 0;
    DailyRankingEventEntryStatus EntryStatus{};
    int Rank = 0;
    int Score = 0;
    int GroupTotalCombo = 0;
    int EnemyClearCount = 0;
    int RankingPoint = 0;
    int AdditionalRankingPoint = 0;

    int GetTotalRankingPoint() const { return RankingPoint + AdditionalRankingPoint; }
    bool IsFinal() const;               // else its rank can still change
    std::string GetRecordText() const;  // empty for the first three, who have medals
};

struct DailyRankingEventRankingPoint : Model<DailyRankingEventRankingPoint> {
    int Rank = 0;
    int RankingPoint = 0;
};

// How the player stands in the whole event. Rewards come from the best down.
struct DailyRankingEventTop : Model<DailyRankingEventTop> {
    int DailyEventId = 0;  // of today; 0 when no day runs
    int HighScore = 0;
    DateTime EndAt;
    DateTime DailyEndAt;
    int FixDeckCharaId = 0;  // is in each deck that the server draws
    List<DailyRankingRecord> Records;
    List<DailyRankingReward> RankingRewards;
    List<DailyRankingReward> HighscoreRewards;
    List<DailyRankingReward> RankingPointRewards;
    List<DailyRankingReward> NpcBorderRewards;
    List<DailyRankingReward> GroupTotalComboRewards;
    List<DailyRankingReward> EnemyClearRewards;
    List<DailyRankingEventRankingPoint> RankingPoints;
    List<DailyRankingReceivedReward> DailyRankingReceivedRewards;
    std::string RankingPointListUrl;
    Shared<Net::DailyRankingEventEnemy> DailyRankingEventEnemy;
    int EventDays = 0;
    List<int> IntParams;
    List<std::string> StringParams;

    int GetWinPoint() const;
    Shared<DailyRankingRecord> FindTodaysRecord() const;
    int GetNextRewardRequirePoint() const;  // still missing; 0 after the last reward

    // ---- Only other editions call these

    int GetToday() const;  // the number of the day, or -1
};

}
