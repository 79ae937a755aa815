/*
 * Draws the player's standing from the records of the event's days. Ranking points are added up
 * over all records, and the distance to the next reward is measured from that sum. Today's record
 * is found through DailyEventId, and the number of the day comes from it. A record's text follows
 * its status.
 */
#include "model/event/ranking/DailyRankingEventTop.h"
#include "core/text/MessageManager.h"
#include "core/util/Collections.h"
#include "model/event/ranking/DailyRankingReceivedReward.h"

namespace Orbwell::Net {

SERIALIZER(DailyRankingRecord, DailyEventId, Day, EntryStatus, Rank, Score, GroupTotalCombo, EnemyClearCount,
           RankingPoint, AdditionalRankingPoint)
SERIALIZER(DailyRankingEventRankingPoint, Rank, RankingPoint)
SERIALIZER(DailyRankingEventTop, DailyEventId, HighScore, EndAt, DailyEndAt, FixDeckCharaId, Records, RankingRewards,
           HighscoreRewards, RankingPointRewards, NpcBorderRewards, GroupTotalComboRewards, EnemyClearRewards,
           RankingPoints, DailyRankingReceivedRewards, RankingPointListUrl, DailyRankingEventEnemy, EventDays,
           IntParams, StringParams)

constexpr int MEDALS = 3;

bool DailyRankingRecord::IsFinal() const {
    using enum DailyRankingEventEntryStatus;
    // NoEntry, NoScore and Result are final. So is a value outside the enum, such as the 0 of a
    // record that was never filled.
    return EntryStatus != Playing && EntryStatus != Aggregate && EntryStatus != Unopened;
}

std::string DailyRankingRecord::GetRecordText() const {
    switch (EntryStatus) {
        using enum DailyRankingEventEntryStatus;
        case NoEntry: return TextOf(Message::DAILY_RANKING_EVENT_ENTRYSTATUS_NOENTRY);
        case NoScore: return TextOf(Message::DAILY_RANKING_EVENT_ENTRYSTYLE_NOSCORE);
        case Playing: return TextOf(Message::DAILY_RANKING_EVENT_ENTRYSTYLE_PLAYING);
        case Aggregate: return TextOf(Message::DAILY_RANKING_EVENT_ENTRYSTYLE_AGGREGATE);
        // Rank 4 is the first to be written out; 1 to 3 give an empty text, and so does 0.
        case Result: return Rank > MEDALS ? TextOf(Message::DAILY_RANKING_EVENT_ENTRYSTYLE_RANK, Rank) : "";
        case Unopened: return TextOf(Message::DAILY_RANKING_EVENT_ENTRYSTYLE_UNOPENED);
    }
    // Reached only with a value that the enum doesn't name, such as the default 0.
    return "";
}

int DailyRankingEventTop::GetWinPoint() const {
    int points = 0;
    // Includes days that aren't final yet, with whatever points they already carry.
    for (const DailyRankingRecord& record : Records) points += record.GetTotalRankingPoint();
    return points;
}

Shared<DailyRankingRecord> DailyRankingEventTop::FindTodaysRecord() const {
    // Without this, a record whose id is still 0 would pass for today's when no day runs.
    if (DailyEventId < 1) return nullptr;
    return Find(Records, [this](const DailyRankingRecord& record) { return record.DailyEventId == DailyEventId; });
}

int DailyRankingEventTop::GetToday() const {
    const auto today = FindTodaysRecord();
    return today ? today->Day : -1;
}

int DailyRankingEventTop::GetNextRewardRequirePoint() const {
    const int points = GetWinPoint();
    // Goes from the end, where the lowest border stands, so the first border above the points is
    // the next one. With borders 300, 200 and 100 and 150 points, 100 is passed over and 200 gives
    // 50. A border equal to the points counts as reached.
    for (std::size_t i = RankingPointRewards.size(); i-- > 0;)
        if (RankingPointRewards[i].RequireBorder > points)
            return std::max(RankingPointRewards[i].RequireBorder, 0) - points;
    return 0;
}

}
