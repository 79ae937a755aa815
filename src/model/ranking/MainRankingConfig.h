/*
 * Defines the calls for the main ranking and the data that they carry. The config call gives the
 * rankings with their EventId, and that id is what the other three requests ask with: for the
 * standings, for the rewards and for collecting them. The responses are built from the records
 * further down.
 */
#pragma once
#include "net/Api.h"

namespace Orbwell::Net {

struct Item;
// Declared early because the responses name these types before their definitions below.
struct MainRankingConfig;
struct MainRankingUser;
struct MyRanking;
struct UserUpdateResource;

// "list" for those that run, "reward" for those whose rewards can be collected.
struct MainRankingConfigRequest : Model<MainRankingConfigRequest> {
    // Optional, so that a request without Op can be told from one with an empty string.
    std::optional<std::string> Op;
};

struct MainRankingListRequest : Model<MainRankingListRequest> {
    int EventId = 0;
};

struct MainRankingRewardRequest : Model<MainRankingRewardRequest> {
    int EventId = 0;
};

struct MainRankingReceiveRequest : Model<MainRankingReceiveRequest> {
    int EventId = 0;
};

struct MainRankingConfigResponse : Model<MainRankingConfigResponse> {
    List<MainRankingConfig> RankingConfig;
};

struct MainRankingListResponse : Model<MainRankingListResponse> {
    List<MainRankingUser> RankingUsers;
    List<MainRankingUser> FriendRankingUsers;
    // Net:: keeps the type within reach, since the member has the same name. Being a Shared, it
    // can be null and should be tested before use.
    Shared<Net::MyRanking> MyRanking;
    DateTime DrawStaredAt;
    DateTime DrawEndedAt;
    DateTime EndedAt;
    bool IsReceiveReward = false;
};

// Holds a list of configs and the player's own ranking, but not the standings of others, which
// only the list response has.
struct MainRankingRewardResponse : Model<MainRankingRewardResponse> {
    List<MainRankingConfig> RankingConfig;
    Shared<Net::MyRanking> MyRanking;
    DateTime DrawStaredAt;
    DateTime DrawEndedAt;
    bool IsReceiveReward = false;
};

struct MainRankingReceiveResponse : Model<MainRankingReceiveResponse> {
    bool IsReceived = false;
    // Net:: is needed here too, because the member is named like its type.
    Shared<Net::UserUpdateResource> UserUpdateResource;  // where the server tells at once what that was
};

struct MainRankingConfig : Model<MainRankingConfig> {
    int EventId = 0;
    std::string Name;
    DateTime StartedAt;
    DateTime EndedAt;
};

struct MainRankingUser : Model<MainRankingUser> {
    int UserId = 0;
    std::string UserName;
    int Number = 0;
    int CharaId = 0;
    int CharaLevel = 0;
    int CharaStackCnt = 0;
    // Text here and in MyRanking, but an int in UserRankingInfo, so the scores cannot be compared
    // without converting them.
    std::string Score;
    List<Item> Reward;
    bool IsFriend = false;
    bool IsBestFriend = false;
};

struct MyRanking : Model<MyRanking> {
    int Number = 0;
    std::string Score;
    List<Item> Reward;
};

struct UserRankingInfo : Model<UserRankingInfo> {
    int UserId = 0;
    std::string UserName;
    int Rank = 0;
    int EventId = 0;
    int Score = 0;
    int CharaId = 0;
};

// Three of the calls are Get and only the receive is Post: by the rules of HTTP a Get should
// change nothing and may be repeated, which does not suit the collecting of a reward.
ENDPOINT(MainRankingConfigApi, MainRankingConfigRequest, MainRankingConfigResponse, Get, "/api/main-ranking/config",
         authorize)
ENDPOINT(MainRankingListApi, MainRankingListRequest, MainRankingListResponse, Get, "/api/main-ranking/list", authorize)
ENDPOINT(MainRankingRewardApi, MainRankingRewardRequest, MainRankingRewardResponse, Get, "/api/main-ranking/reward",
         authorize)
ENDPOINT(MainRankingReceiveApi, MainRankingReceiveRequest, MainRankingReceiveResponse, Post,
         "/api/main-ranking/receive", authorize)

}
