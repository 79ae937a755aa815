#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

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
    std::uint64_t UserCharaId = 0;
    int BuildingId = 0;
    int BuyCount = 0;
};

struct CharaQuestFinishOrderResponse : Model<CharaQuestFinishOrderResponse> {
    std::shared_ptr<Net::User> User;
    std::shared_ptr<Net::UserChara> UserChara;
    int TutorialStep = 0;
    std::shared_ptr<CharaQuestAddExp> AddExp;
    int AddParadePoint = 0;
    std::shared_ptr<Net::UserParadePoint> UserParadePoint;
    std::shared_ptr<Net::YbUserCharaReward> YbUserCharaReward;
};

struct CharaQuestFinishFriendOrderRequest : Model<CharaQuestFinishFriendOrderRequest> {
    std::uint64_t UserCharaId = 0;
    int BuildingId = 0;
    int BuyCount = 0;
    int FriendUserId = 0;
};

struct CharaQuestFinishFriendOrderResponse : Model<CharaQuestFinishFriendOrderResponse> {
    std::shared_ptr<Net::User> User;
    std::shared_ptr<Net::UserChara> UserChara;
    std::shared_ptr<Friend> OrderedFriend;
    std::shared_ptr<CharaQuestAddExp> AddExp;
    int AddParadePoint = 0;
    std::shared_ptr<Net::UserParadePoint> UserParadePoint;
};

struct CharaQuestOrderToFriendRequest : Model<CharaQuestOrderToFriendRequest> {
    int FriendUserId = 0;
    std::uint64_t UserCharaId = 0;
    std::shared_ptr<Net::UserFriendMessageSubmit> UserFriendMessageSubmit;
};

struct CharaQuestOrderToFriendResponse : Model<CharaQuestOrderToFriendResponse> {
    std::shared_ptr<Net::RequestCharaQuest> RequestCharaQuest;
    std::shared_ptr<Net::UserChara> UserChara;
    std::shared_ptr<CharaQuestIntervalFriend> IntervalFriend;
};

struct CharaQuestFinishOrderedToFriendRequest : Model<CharaQuestFinishOrderedToFriendRequest> {
    int FriendUserId = 0;
};

struct CharaQuestFinishOrderedToFriendResponse : Model<CharaQuestFinishOrderedToFriendResponse> {
    std::shared_ptr<Net::UserChara> UserChara;
    std::shared_ptr<CharaQuestAddExp> AddExp;
    std::shared_ptr<Friend> FulfilledByFriend;
    int BuyBuildingId = 0;
    List<int> BuyBuildingCategoryIds;
    int AddParadePoint = 0;
    std::shared_ptr<Net::UserParadePoint> UserParadePoint;
    int CampaignRemainingCount = 0;
    List<FriendCampaign> FriendCampaigns;
    int PresentCount = 0;
    std::shared_ptr<Net::UserFriendMessage> UserFriendMessage;
    std::shared_ptr<MiniBanner> FriendMessageMiniBanner;
};

}
