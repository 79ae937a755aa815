#pragma once
#include "net/Api.h"

// Campaigns on the messaging service: for inviting friends, for tickets to them, and for bringing back who has left.
namespace Orbwell::Net {

struct Item;

ENUM(ExternalServiceFriendCampaignType, int, SendTicket = 1, InviteFriendPointConnect = 2, InviteFriendNormal = 3)

// A number of invitations, and what they bring.
struct ExternalServiceFriendCampaignReward : Model<ExternalServiceFriendCampaignReward> {
    bool IsNext = false;  // for screens: the next to reach
    int InviteCount = 0;
    List<Item> Items;
    bool IsReceived = false;
    bool IsAutoOpenDetail = false;
};

struct ExternalServiceFriendCampaignRewardInfo : Model<ExternalServiceFriendCampaignRewardInfo> {
    List<ExternalServiceFriendCampaignReward> Rewards;
    std::string NewsUrl;
};

struct ExternalServiceFriendCampaign : Model<ExternalServiceFriendCampaign> {
    int Id = 0;
    ExternalServiceFriendCampaignType CampaignType{};
    int RemainingCount = 0;
    List<std::string> FinishExternalFriendUserIds;  // who needn't be invited any more
    Shared<Item> BaseReward;
    Shared<ExternalServiceFriendCampaignRewardInfo> RewardInfo;
    int CurrentInviteCount = 0;
    std::string BannerPath;
    std::string PopupPath;

    int GetKey() const { return int(CampaignType); }
    bool IsOpeningCampaign() const;

    // ---- Only other editions call these

    bool IsInviteTargetUser(std::string_view externalUserId) const;
};

// For a player who has come back on a friend's invitation: the map shows one dialog for each.
struct ExternalServiceFriendCampaignComebackRewardInfo : Model<ExternalServiceFriendCampaignComebackRewardInfo> {
    List<std::string> DialogMessages;
};

}
