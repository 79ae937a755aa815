#include "model/event/EventItemResult.h"

namespace Orbwell::Net {

SERIALIZER(EventItemResult, FrameAssetSuffix, CaptionAssetSuffix, Items)
SERIALIZER(EventResult, IsEnd, EndAt, CanAcquire, TotalPointEventResult, AdventureEventResult, DailyRankingEventResult,
           BattleEventResult, BingoEventResult, FixedTermRankingEventResult, PartyEventResult, JigsawEventResult,
           TeamMatchEventResult)

}
