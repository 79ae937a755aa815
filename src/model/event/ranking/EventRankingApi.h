#pragma once
#include "net/Api.h"

// How others stand in an event.
namespace Orbwell::Net {

struct BattleEventUser;
struct FixedTermRankingEventUser;
struct UserFixedTermRankingEventChara;
struct UserProfile;

// ---- The best of all, and the player's friends

struct EventTopRankingRequest : Model<EventTopRankingRequest> {
    int EventId = 0;
};

struct EventTopRankingResponse : Model<EventTopRankingResponse> {
    List<FixedTermRankingEventUser> RankingUsers;
    List<FixedTermRankingEventUser> FriendRankingUsers;  // the player may be among them
    std::optional<DateTime> LastUpdatedAt;
};

struct FixedTermRankingEventUser : Model<FixedTermRankingEventUser> {
    int UserId = 0;
    std::string KoloId;
    std::string UserName;
    int Number = 0;
    int RankId = 0;
    int CharaId = 0;
    int CharaLevel = 0;
    int CharaStackCnt = 0;
    std::string FormattedTotalScore;
    bool IsFriend = false;
    bool IsBestFriend = false;
};

ENDPOINT(EventTopRankingApi, EventTopRankingRequest, EventTopRankingResponse, Get, "/api/event/top-ranking", authorize)

// ---- One of them

struct EventUserScoreDetailRequest : Model<EventUserScoreDetailRequest> {
    int EventId = 0;
    int UserId = 0;
};

struct EventUserScoreDetailResponse : Model<EventUserScoreDetailResponse> {
    Shared<UserProfile> Profile;
    std::string FormattedTotalScore;
    List<UserFixedTermRankingEventChara> TopScoreCharas;  // the best first
};

ENDPOINT(EventUserScoreDetailApi, EventUserScoreDetailRequest, EventUserScoreDetailResponse, Get,
         "/api/event/user-score-detail", authorize)

// ---- Friends in the leagues of a battle event; those of one league stand together

struct EventFriendProgressListRequest : Model<EventFriendProgressListRequest> {
    int EventId = 0;
};

struct EventFriendProgressListResponse : Model<EventFriendProgressListResponse> {
    List<BattleEventUser> FriendProgresses;
};

ENDPOINT(EventFriendProgressListApi, EventFriendProgressListRequest, EventFriendProgressListResponse, Get,
         "/api/event/friend-progress-list", authorize)

}
