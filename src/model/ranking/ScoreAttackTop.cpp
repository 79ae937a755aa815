/*
 * Gives the serializer the messages for the top page, the titles and the rankings among friends.
 * The top and title requests have no members, yet are listed like the others.
 */
#include "model/ranking/ScoreAttackTop.h"

namespace Orbwell::Net {

SERIALIZER(ScoreAttackTopRequest)
SERIALIZER(ScoreAttackTitleRequest)
SERIALIZER(ScoreAttackWeekRequest, WeeklyId)
SERIALIZER(ScoreAttackTopResponse, Condition, EventId, IsReleaseKoloRanking, HighScore, StandbyCharaIds, TitleName,
           ScoreAttackTitle, EndAt, NewsUrl, FriendCharaTrainingInfo)
SERIALIZER(ScoreAttackTitleResponse, Titles)
SERIALIZER(ScoreAttackFriendRankingResponse, RankingUsers)
SERIALIZER(ScoreAttackExternalFriendRankingResponse, RankingUsers, DisplayType, CreatedAt)

}
