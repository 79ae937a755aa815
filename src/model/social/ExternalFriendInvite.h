#pragma once
#include "model/social/ExternalAccount.h"

// Friends on the messaging service are invited into the game, or back to it.
namespace Orbwell::Net {

struct ExternalServiceFriendCampaign;
struct ExternalServiceFriendCampaignComeback;
struct Item;
struct ResultRewardChara;
struct UserUpdateResource;

struct ExternalFriendInviteStatusRequest : Model<ExternalFriendInviteStatusRequest> {
    Net::ExternalServiceType ExternalServiceType{};
    List<std::string> ExternalServiceUserIds;
};

struct ExternalFriendInviteStatusResponse : Model<ExternalFriendInviteStatusResponse> {
    List<std::string> AlreadyInviteExternalServiceUserIds;
};

struct ExternalFriendInviteAchieveRequest : Model<ExternalFriendInviteAchieveRequest> {
    Net::ExternalServiceType ExternalServiceType{};
    std::optional<std::string> ExternalFriendUserId;
    bool IsExistingUser = false;  // he has come back
    int ExternalServiceFriendCampaignId = 0;
};

struct ExternalFriendInviteAchieveResponse : Model<ExternalFriendInviteAchieveResponse> {
    Shared<ExternalServiceFriendCampaign> InviteCampaign;
    Shared<Net::UserUpdateResource> UserUpdateResource;
    List<ResultRewardChara> RewardCharas;
    List<Item> RewardItems;
    Shared<Net::Badge> Badge;
};

struct ExternalFriendInviteComebackStatusRequest : Model<ExternalFriendInviteComebackStatusRequest> {
    List<std::string> ExternalServiceFriendUserIds;
    int ExternalServiceFriendCampaignId = 0;
};

struct ExternalFriendInviteComebackStatusResponse : Model<ExternalFriendInviteComebackStatusResponse> {
    Shared<ExternalServiceFriendCampaignComeback> Comeback;
};

struct ExternalFriendInviteKoloRequest : Model<ExternalFriendInviteKoloRequest> {};

struct ExternalFriendInviteKoloResponse : Model<ExternalFriendInviteKoloResponse> {
    std::string KoloMessageTemplateText;
    Shared<ExternalServiceFriendCampaign> InviteCampaign;
};

ENDPOINT(ExternalFriendInviteStatusApi, ExternalFriendInviteStatusRequest, ExternalFriendInviteStatusResponse, Get,
         "/api/external-friend-invite/status", authorize)
ENDPOINT(ExternalFriendInviteAchieveApi, ExternalFriendInviteAchieveRequest, ExternalFriendInviteAchieveResponse, Post,
         "/api/external-friend-invite/achieve", authorize)
ENDPOINT(ExternalFriendInviteComebackStatusApi, ExternalFriendInviteComebackStatusRequest,
         ExternalFriendInviteComebackStatusResponse, Get, "/api/external-friend-invite/comeback-status", authorize)
ENDPOINT(ExternalFriendInviteKoloApi, ExternalFriendInviteKoloRequest, ExternalFriendInviteKoloResponse, Get,
         "/api/external-friend-invite/kolo", authorize)

}
