#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct EventDeckChara;
struct FixedTermRankingEventRank;
struct KoloTimeLine;
struct SupportItemCategory;
struct UserFixedTermRankingEventChara;
struct UserFixedTermRankingEventStatus;

struct FixedTermRankingEventTop : Model<FixedTermRankingEventTop> {
    int AggregationCount = 0;  // of the player's best pomms, whose scores count
    int StageId = 0;
    bool IsAggregating = false;             // the server is still counting: places aren't final
    List<FixedTermRankingEventRank> Ranks;  // the best first; their ids count from 1
    Shared<Net::UserFixedTermRankingEventStatus> UserFixedTermRankingEventStatus;
    DateTime LastUpdatedAt;
    List<EventDeckChara> EventDeckCharas;  // the player's leader, and four whom the server has drawn for him
    List<Net::SupportItemCategory> SupportItemCategories;
    List<int> IntParams;
    List<std::string> StringParams;  // the first one says how often the ranking changes
    Shared<Net::KoloTimeLine> KoloTimeLine;

    // ---- One of these holds, up to a whole second after the end of the event and from then on

    bool IsEventInStartPrepare(DateTime eventEndAt) const { return !HasEnded(eventEndAt) && IsAggregating; }
    bool IsEventInEndAggregate(DateTime eventEndAt) const { return HasEnded(eventEndAt) && IsAggregating; }
    bool IsEventInEndRewardPublish(DateTime eventEndAt) const { return HasEnded(eventEndAt) && !IsAggregating; }

    // ---- How the player stands

    bool IsEventNotPlayed() const;
    Shared<FixedTermRankingEventRank> Rank() const;  // none where he holds none
    List<UserFixedTermRankingEventChara> TopScoreCharas() const;
    bool HasDeckOf(int leaderId) const;

    // ---- Only other editions call these

    bool IsEventNomalOpended(DateTime eventEndAt) const { return !HasEnded(eventEndAt) && !IsAggregating; }

private:
    static bool HasEnded(DateTime eventEndAt);
};

}
