/*
 * Holds an entry of the ranking and the result of a play, and works out from the result what there
 * is to celebrate. The new title depends on the new high score, while the overtaken friend is
 * judged from Ranking alone.
 */
#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct Friend;
struct FriendCharaTrainingResult;
struct ScoreAttackResultRanking;
struct ScoreAttackTitle;

struct ScoreAttackRankingUser : Model<ScoreAttackRankingUser> {
    Shared<Friend> User;
    int Rank = 0;
    int Score = 0;
    int CharaId = 0;
};

struct ScoreAttackResult : Model<ScoreAttackResult> {
    int Score = 0;
    int PrevHighScore = 0;
    std::string PrevTitle;
    std::string Title;
    Shared<Net::ScoreAttackTitle> PrevScoreAttackTitle;
    Shared<Net::ScoreAttackTitle> ScoreAttackTitle;
    Shared<ScoreAttackResultRanking> Ranking;
    bool IsFriendCharaTraining = false;
    Shared<Net::FriendCharaTrainingResult> FriendCharaTrainingResult;

    // A play that trains a friend's pomm counts for none of these.
    bool IsHighScore() const { return Score > PrevHighScore && !IsFriendCharaTraining; }
    // The score must be strictly higher: 1000 after a best of 1000 brings no title, even if the
    // two title names differ.
    bool IsUpdateTitle() const { return IsHighScore() && PrevTitle != Title; }
    bool IsUpdateRanking() const;  // a friend was overtaken

    // Negative when the best was not reached: 900 after 1000 gives -100. It takes no account of
    // training, so ask IsHighScore first.
    int UpScore() const { return Score - PrevHighScore; }
};

struct ScoreAttackResultRanking : Model<ScoreAttackResultRanking> {
    int PrevUserRanking = 0;
    int FriendRanking = 0;
    int FriendCharaId = 0;
    int FriendHighScore = 0;
    std::string FriendName;
    std::string FriendKoloId;
};

}
