#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct Friend;
struct FriendCharaTrainingResult;
struct ScoreAttackResultRanking;
struct ScoreAttackTitle;

struct ScoreAttackRankingUser : Model<ScoreAttackRankingUser> {
    std::shared_ptr<Friend> User;
    int Rank = 0;
    int Score = 0;
    int CharaId = 0;
};

struct ScoreAttackResult : Model<ScoreAttackResult> {
    int Score = 0;
    int PrevHighScore = 0;
    std::string PrevTitle;
    std::string Title;
    std::shared_ptr<Net::ScoreAttackTitle> PrevScoreAttackTitle;
    std::shared_ptr<Net::ScoreAttackTitle> ScoreAttackTitle;
    std::shared_ptr<ScoreAttackResultRanking> Ranking;
    bool IsFriendCharaTraining = false;
    std::shared_ptr<Net::FriendCharaTrainingResult> FriendCharaTrainingResult;

    // A play that trains a friend's pomm counts for none of these.
    bool IsHighScore() const { return Score > PrevHighScore && !IsFriendCharaTraining; }
    bool IsUpdateTitle() const { return IsHighScore() && PrevTitle != Title; }
    bool IsUpdateRanking() const;  // a friend was overtaken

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
