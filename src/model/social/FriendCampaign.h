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

}
