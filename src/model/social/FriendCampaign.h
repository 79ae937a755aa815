#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

ENUM(FriendCampaignType, int, RealFriendFirstOrderQuest = 1)

struct FriendCampaign : Model<FriendCampaign> {
    int Id = 0;
    FriendCampaignType CampaignType{};
    int RemainingCount = 0;
    List<int> FinishFriendUserIds;
    std::string BannerPath;
    std::string PopupPath;
    std::string WebUrl;

    int GetKey() const { return int(CampaignType); }
};

// For a player who has come back on a friend's invitation.
struct ExternalServiceFriendCampaignComebackRewardInfo : Model<ExternalServiceFriendCampaignComebackRewardInfo> {
    List<std::string> DialogMessages;
};

}
