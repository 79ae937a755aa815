/*
 * Answers how the player stands in a ranking event and whether the event is over. The phase checks
 * in the header go through HasEnded, so they share one clock and one moment of the end. The
 * readers of his status accept a missing one and then give nothing or an empty list.
 */
#include "model/event/ranking/FixedTermRankingEventTop.h"
#include "data/GlobalDataManager.h"
#include "model/event/ranking/FixedTermRankingEntryInfo.h"
#include "model/event/team/EventDeckChara.h"
#include "model/player/Item.h"
#include "model/player/ShareParam.h"
#include "model/shop/UserSupportItem.h"

namespace Orbwell::Net {

SERIALIZER(FixedTermRankingEventTop, AggregationCount, StageId, IsAggregating, Ranks, UserFixedTermRankingEventStatus,
           LastUpdatedAt, EventDeckCharas, SupportItemCategories, IntParams, StringParams, KoloTimeLine)

bool FixedTermRankingEventTop::HasEnded(DateTime eventEndAt) { return GlobalDataManager::I()->IsOver(eventEndAt); }

// A score text or a rank is enough to count as played: an empty text beside a rank still gives
// false.
bool FixedTermRankingEventTop::IsEventNotPlayed() const {
    const auto& status = UserFixedTermRankingEventStatus;
    return !status || (status->FormattedTotalScore.empty() && !status->Rank);
}

Shared<FixedTermRankingEventRank> FixedTermRankingEventTop::Rank() const {
    return UserFixedTermRankingEventStatus ? UserFixedTermRankingEventStatus->Rank : nullptr;
}

List<UserFixedTermRankingEventChara> FixedTermRankingEventTop::TopScoreCharas() const {
    return UserFixedTermRankingEventStatus ? UserFixedTermRankingEventStatus->TopScoreCharas
                                           : List<UserFixedTermRankingEventChara>();
}

// The leader has the first place, so the pomms behind him are not searched.
bool FixedTermRankingEventTop::HasDeckOf(int leaderId) const {
    return !EventDeckCharas.empty() && EventDeckCharas[0].CharaId == leaderId;
}

}
