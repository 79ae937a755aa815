/*
 * Names the fields of an event's result and its items, and tells whether the event is over by
 * holding EndAt against GlobalDataManager's clock.
 */
#include "model/event/EventItemResult.h"
#include "data/GlobalDataManager.h"

namespace Orbwell::Net {

SERIALIZER(EventItemResult, FrameAssetSuffix, CaptionAssetSuffix, Items)
SERIALIZER(EventResult, IsEnd, EndAt, CanAcquire, TotalPointEventResult, AdventureEventResult, DailyRankingEventResult,
           BattleEventResult, BingoEventResult, FixedTermRankingEventResult, PartyEventResult, JigsawEventResult,
           TeamMatchEventResult)

bool EventResult::IsExpire() const { return GlobalDataManager::I()->IsOver(EndAt); }

}
