/*
 * Carries the calls around a pomm's order. Two of them finish a purchase, with the pomm, the
 * building and the count; the friend's variant adds whose pomm it is. The other two send a pomm to
 * a friend and take it back, both by the friend's id. The answers bring the changed records, so
 * that the caller can replace its own.
 */
#pragma once
#include "net/Api.h"

namespace Orbwell::Net {

// Only pointed to or listed here, so a declaration is enough; code that reads their fields must
// include their own headers.
struct CharaQuestAddExp;
struct CharaQuestIntervalFriend;
struct Friend;
struct FriendCampaign;
struct MiniBanner;
struct RequestCharaQuest;
struct User;
struct UserChara;
struct UserFriendMessage;
struct UserFriendMessageSubmit;
struct UserParadePoint;
struct YbUserCharaReward;

struct CharaQuestFinishOrderRequest : Model<CharaQuestFinishOrderRequest> {
    // The owned record's id, 64 bits wide, unlike the character's id in CharaQuestAddExp.
    std::uint64_t UserCharaId = 0;
    int BuildingId = 0;
    int BuyCount = 0;
};

struct CharaQuestFinishOrderResponse : Model<CharaQuestFinishOrderResponse> {
    Shared<Net::User> User;
    Shared<Net::UserChara> UserChara;
    int TutorialStep = 0;
    // Holds the bonuses apart from the plain experience, and names the character by its own id.
    Shared<CharaQuestAddExp> AddExp;
    int AddParadePoint = 0;
    Shared<Net::UserParadePoint> UserParadePoint;
    Shared<Net::YbUserCharaReward> YbUserCharaReward;
};

struct CharaQuestFinishFriendOrderRequest : Model<CharaQuestFinishFriendOrderRequest> {
    std::uint64_t UserCharaId = 0;
    int BuildingId = 0;
    int BuyCount = 0;
    int FriendUserId = 0;
};

struct CharaQuestFinishFriendOrderResponse : Model<CharaQuestFinishFriendOrderResponse> {
    Shared<Net::User> User;
    Shared<Net::UserChara> UserChara;
    // Comes only with this variant, beside the pomm's own record.
    Shared<Friend> OrderedFriend;
    Shared<CharaQuestAddExp> AddExp;
    int AddParadePoint = 0;
    Shared<Net::UserParadePoint> UserParadePoint;
};

struct CharaQuestOrderToFriendRequest : Model<CharaQuestOrderToFriendRequest> {
    int FriendUserId = 0;
    std::uint64_t UserCharaId = 0;
    // A pointer, so an order can also go out with no message.
    Shared<Net::UserFriendMessageSubmit> UserFriendMessageSubmit;
};

struct CharaQuestOrderToFriendResponse : Model<CharaQuestOrderToFriendResponse> {
    Shared<Net::RequestCharaQuest> RequestCharaQuest;
    Shared<Net::UserChara> UserChara;
    // Its rest counts from IntervalStartTime, which the answer doesn't carry: set it on arrival,
    // or RemainInterval gives 0.
    Shared<CharaQuestIntervalFriend> IntervalFriend;
};

struct CharaQuestFinishOrderedToFriendRequest : Model<CharaQuestFinishOrderedToFriendRequest> {
    // No pomm is named; the answer's UserChara tells which one it was.
    int FriendUserId = 0;
};

struct CharaQuestFinishOrderedToFriendResponse : Model<CharaQuestFinishOrderedToFriendResponse> {
    Shared<Net::UserChara> UserChara;
    Shared<CharaQuestAddExp> AddExp;
    Shared<Friend> FulfilledByFriend;
    int BuyBuildingId = 0;
    // A list, because one building may belong to several categories.
    List<int> BuyBuildingCategoryIds;
    int AddParadePoint = 0;
    Shared<Net::UserParadePoint> UserParadePoint;
    int CampaignRemainingCount = 0;
    List<FriendCampaign> FriendCampaigns;
    int PresentCount = 0;
    Shared<Net::UserFriendMessage> UserFriendMessage;
    Shared<MiniBanner> FriendMessageMiniBanner;
};

// A pomm of the player's has shopped on his street, or the partner with a friend's pomm; a pomm goes to a friend, and
// comes back.
ENDPOINT(CharaQuestFinishOrderApi, CharaQuestFinishOrderRequest, CharaQuestFinishOrderResponse, Post,
         "/api/chara-quest/finish-order", authorize)
ENDPOINT(CharaQuestFinishFriendOrderApi, CharaQuestFinishFriendOrderRequest, CharaQuestFinishFriendOrderResponse, Post,
         "/api/chara-quest/finish-friend-order", authorize)
ENDPOINT(CharaQuestOrderToFriendApi, CharaQuestOrderToFriendRequest, CharaQuestOrderToFriendResponse, Post,
         "/api/chara-quest/order-to-friend", authorize)
ENDPOINT(CharaQuestFinishOrderedToFriendApi, CharaQuestFinishOrderedToFriendRequest,
         CharaQuestFinishOrderedToFriendResponse, Post, "/api/chara-quest/finish-ordered-to-friend", authorize)

}
