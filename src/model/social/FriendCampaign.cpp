/*
 * Serializes the friend campaigns and their call, and tells whether a campaign still runs and
 * which friends it can still be used for.
 */
#include "model/social/FriendCampaign.h"

namespace Orbwell::Net {

SERIALIZER(FriendCampaign, Id, CampaignType, RemainingCount, FinishFriendUserIds, BannerPath, PopupPath, WebUrl)
SERIALIZER(FriendCampaignsRequest)
SERIALIZER(FriendCampaignsResponse, FriendCampaign, ExternalServiceInviteCampaign, Badge)

bool FriendCampaign::IsOpeningCampain() const {
    // A default campaign has type 0, which matches no named type, so it is never open.
    return CampaignType == FriendCampaignType::RealFriendFirstOrderQuest && RemainingCount > 0;
}

// RemainingCount is not checked here, so a caller who also needs the campaign to be open must ask
// IsOpeningCampain. With 7 in FinishFriendUserIds, 7 gives false and 8 gives true.
bool FriendCampaign::IsFriendCampainTarget(std::int64_t userId) const {
    return CampaignType == FriendCampaignType::RealFriendFirstOrderQuest &&
           std::ranges::count(FinishFriendUserIds, userId) == 0;
}

}
