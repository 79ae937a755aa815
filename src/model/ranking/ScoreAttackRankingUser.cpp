#include "model/ranking/ScoreAttackRankingUser.h"

namespace Orbwell::Net {

SERIALIZER(ScoreAttackRankingUser, User, Rank, Score, CharaId)
SERIALIZER(ScoreAttackResult, Score, PrevHighScore, PrevTitle, Title, PrevScoreAttackTitle, ScoreAttackTitle, Ranking,
           IsFriendCharaTraining, FriendCharaTrainingResult)
SERIALIZER(ScoreAttackResultRanking, PrevUserRanking, FriendRanking, FriendCharaId, FriendHighScore, FriendName,
           FriendKoloId)

}
