/*
 * Declares four calls around the friend list: fetching it, deleting somebody from it, searching by
 * name and getting recommendations. The three that return people use the same Friend record, so
 * Friend::IsFriend, and not the type, tells who already is a friend.
 */
#pragma once
#include "net/Api.h"

// The player's friends, and the way to find others.
namespace Orbwell::Net {

struct Badge;
struct Friend;
struct FriendCampaign;

struct FriendListRequest : Model<FriendListRequest> {};

struct FriendListResponse : Model<FriendListResponse> {
    List<Friend> Friends;
    List<FriendCampaign> FriendCampaigns;
    int MaxFollowableCount = 0;
    Shared<Net::Badge> Badge;
};

// The answer carries nothing, so a caller that keeps a list must drop this user from it or fetch
// the list again.
struct FriendDeleteRequest : Model<FriendDeleteRequest> {
    int ToUserId = 0;
};

struct FriendDeleteResponse : Model<FriendDeleteResponse> {};

struct FriendSearchRequest : Model<FriendSearchRequest> {
    // Optional, to keep no name apart from an empty one.
    std::optional<std::string> Name;
};

struct FriendSearchResponse : Model<FriendSearchResponse> {
    List<Friend> Friends;
};

struct FriendRecommendRequest : Model<FriendRecommendRequest> {};

struct FriendRecommendResponse : Model<FriendRecommendResponse> {
    List<Friend> Friends;
};

ENDPOINT(FriendListApi, FriendListRequest, FriendListResponse, Get, "/api/friend/list", authorize)
ENDPOINT(FriendDeleteApi, FriendDeleteRequest, FriendDeleteResponse, Post, "/api/friend/delete", authorize)
ENDPOINT(FriendSearchApi, FriendSearchRequest, FriendSearchResponse, Get, "/api/friend/search", authorize)
ENDPOINT(FriendRecommendApi, FriendRecommendRequest, FriendRecommendResponse, Get, "/api/friend/recommend", authorize)

}
