#pragma once
#include "model/map/Attraction.h"
#include "net/Model.h"

namespace Orbwell::Net {

struct FriendCharaTrainingInfo;
struct ScoreAttackRankingUser;
struct ScoreAttackTitle;

ENUM(ExternalRankingDisplayType, int, Ranking = 1, Login = 2, Invite = 3)

struct ScoreAttackTopRequest : Model<ScoreAttackTopRequest> {
    int WeeklyId = 0;
};

struct ScoreAttackTopResponse : Model<ScoreAttackTopResponse> {
    StageCondition Condition{};
    int EventId = 0;
    bool IsReleaseKoloRanking = false;
    int HighScore = 0;
    List<int> StandbyCharaIds;
    std::string TitleName;
    std::shared_ptr<Net::ScoreAttackTitle> ScoreAttackTitle;
    DateTime EndAt;
    std::string NewsUrl;
    std::shared_ptr<Net::FriendCharaTrainingInfo> FriendCharaTrainingInfo;
};

struct ScoreAttackTitleResponse : Model<ScoreAttackTitleResponse> {
    List<ScoreAttackTitle> Titles;
};

struct ScoreAttackFriendRankingResponse : Model<ScoreAttackFriendRankingResponse> {
    List<ScoreAttackRankingUser> RankingUsers;
};

struct ScoreAttackExternalFriendRankingResponse : Model<ScoreAttackExternalFriendRankingResponse> {
    List<ScoreAttackRankingUser> RankingUsers;
    ExternalRankingDisplayType DisplayType{};
    std::string CreatedAt;
};

}
