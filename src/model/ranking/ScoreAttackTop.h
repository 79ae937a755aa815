/*
 * Defines the calls behind the score attack's top page, the list of titles and two rankings among
 * friends. The top response comes first, since its EventId serves as the WeeklyId for both
 * rankings. The two rankings share their request and their entry type, but the external one also
 * says how it is to be displayed.
 */
#pragma once
#include "model/map/Attraction.h"
#include "net/Api.h"

namespace Orbwell::Net {

struct FriendCharaTrainingInfo;
struct ScoreAttackRankingUser;
struct ScoreAttackTitle;

ENUM(ExternalRankingDisplayType, int, Ranking = 1, Login = 2, Invite = 3)

struct ScoreAttackTopRequest : Model<ScoreAttackTopRequest> {};
// Empty because the call takes no parameters, but ENDPOINT still needs a request type.
struct ScoreAttackTitleRequest : Model<ScoreAttackTitleRequest> {};

// For whatever belongs to one week, which the top's EventId names.
struct ScoreAttackWeekRequest : Model<ScoreAttackWeekRequest> {
    int WeeklyId = 0;
};

struct ScoreAttackTopResponse : Model<ScoreAttackTopResponse> {
    // Held by value, so the full type has to be known here and a forward declaration like those
    // above would not do.
    StageCondition Condition{};
    int EventId = 0;
    bool IsReleaseKoloRanking = false;
    int HighScore = 0;
    List<int> StandbyCharaIds;
    std::string TitleName;
    // Can be null, so test it before use; TitleName holds text of its own beside it.
    Shared<Net::ScoreAttackTitle> ScoreAttackTitle;
    DateTime EndAt;
    std::string NewsUrl;
    Shared<Net::FriendCharaTrainingInfo> FriendCharaTrainingInfo;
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
    // Text, not a DateTime like EndAt, so it must be parsed before any reckoning with it.
    std::string CreatedAt;
};

ENDPOINT(ScoreAttackTopApi, ScoreAttackTopRequest, ScoreAttackTopResponse, Get, "/api/score-attack/top", authorize)
ENDPOINT(ScoreAttackTitleApi, ScoreAttackTitleRequest, ScoreAttackTitleResponse, Get, "/api/score-attack/title",
         authorize)
ENDPOINT(ScoreAttackFriendRankingApi, ScoreAttackWeekRequest, ScoreAttackFriendRankingResponse, Get,
         "/api/score-attack/friend-ranking", authorize)
ENDPOINT(ScoreAttackExternalFriendRankingApi, ScoreAttackWeekRequest, ScoreAttackExternalFriendRankingResponse, Get,
         "/api/score-attack/external-friend-ranking", authorize)

}
