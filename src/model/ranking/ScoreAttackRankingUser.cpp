/*
 * Gives the serializer the ranking entries and results, and decides whether a result shows a
 * friend overtaken.
 */
#include "model/ranking/ScoreAttackRankingUser.h"

namespace Orbwell::Net {

SERIALIZER(ScoreAttackRankingUser, User, Rank, Score, CharaId)
SERIALIZER(ScoreAttackResult, Score, PrevHighScore, PrevTitle, Title, PrevScoreAttackTitle, ScoreAttackTitle, Ranking,
           IsFriendCharaTraining, FriendCharaTrainingResult)
SERIALIZER(ScoreAttackResultRanking, PrevUserRanking, FriendRanking, FriendCharaId, FriendHighScore, FriendName,
           FriendKoloId)

bool ScoreAttackResult::IsUpdateRanking() const {
    // Ranking is tested first because it can be null. An id or score of 0 and an empty name are
    // the defaults, so they mean that no friend was given.
    return Ranking && Ranking->FriendCharaId >= 1 && Ranking->FriendHighScore >= 1 && !Ranking->FriendName.empty() &&
           !IsFriendCharaTraining;
}

}
