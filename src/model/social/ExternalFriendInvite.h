/*
 * Asks which friends have been invited and reports an invitation that has succeeded. The status
 * call takes many ids on one service and returns those already invited, so the client can tell
 * them from the rest. The achieve call names a single friend and a campaign, and answers with the
 * campaign, the rewards and the player's updated resources.
 */
#pragma once
#include "model/social/ExternalAccount.h"

// Friends on the messaging service are invited into the game, or back to it.
namespace Orbwell::Net {

struct ExternalServiceFriendCampaign;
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
    // Starts at 0, so the caller has to set the campaign that the invitation belongs to.
    int ExternalServiceFriendCampaignId = 0;
};

struct ExternalFriendInviteAchieveResponse : Model<ExternalFriendInviteAchieveResponse> {
    Shared<ExternalServiceFriendCampaign> InviteCampaign;
    Shared<Net::UserUpdateResource> UserUpdateResource;
    List<ResultRewardChara> RewardCharas;
    List<Item> RewardItems;
    Shared<Net::Badge> Badge;
};

ENDPOINT(ExternalFriendInviteStatusApi, ExternalFriendInviteStatusRequest, ExternalFriendInviteStatusResponse, Get,
         "/api/external-friend-invite/status", authorize)
ENDPOINT(ExternalFriendInviteAchieveApi, ExternalFriendInviteAchieveRequest, ExternalFriendInviteAchieveResponse, Post,
         "/api/external-friend-invite/achieve", authorize)

}
