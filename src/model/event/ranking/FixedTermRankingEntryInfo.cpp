#include "model/event/ranking/FixedTermRankingEntryInfo.h"

namespace Orbwell::Net {

SERIALIZER(FixedTermRankingEntryInfo, IsOpened, Message, EndAt, AccessEndAt)
SERIALIZER(FixedTermRankingEventResult, IsAggregating, Ranks, UserFixedTermRankingEventStatus,
           BeforeUserFixedTermRankingEventStatus)
SERIALIZER(FixedTermRankingEventRank, RankId, Name, BorderScore, IconAsset, MiniIconAsset, IconBackgroundAsset, Items)
SERIALIZER(UserFixedTermRankingEventStatus, FormattedTotalScore, RankRate, FixedNumber, Rank, TopScoreCharas)
SERIALIZER(UserFixedTermRankingEventChara, CharaId, CharaLevel, CharaStackCnt, HighScore)

}
