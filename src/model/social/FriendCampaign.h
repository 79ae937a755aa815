#pragma once
#include "net/Api.h"

namespace Orbwell::Net {

struct Badge;
struct ExternalServiceFriendCampaign;

ENUM(FriendCampaignType, int, RealFriendFirstOrderQuest = 1)

// Rewards something that is done with friends, a number of times: the first shopping for each best friend.
struct FriendCampaign : Model<FriendCampaign> {
    int Id = 0;
    FriendCampaignType CampaignType{};
    int RemainingCount = 0;
    List<int> FinishFriendUserIds;  // for whom it has been used
    std::string BannerPath;
    std::string PopupPath;
    std::string WebUrl;

    int GetKey() const { return int(CampaignType); }
    bool IsOpeningCampain() const;
    bool IsFriendCampainTarget(std::int64_t userId) const;
};

struct FriendCampaignsRequest : Model<FriendCampaignsRequest> {};

struct FriendCampaignsResponse : Model<FriendCampaignsResponse> {
    Shared<Net::FriendCampaign> FriendCampaign;
    Shared<ExternalServiceFriendCampaign> ExternalServiceInviteCampaign;
    Shared<Net::Badge> Badge;
};

ENDPOINT(FriendCampaignsApi, FriendCampaignsRequest, FriendCampaignsResponse, Get, "/api/friend/campaigns", authorize)

}
