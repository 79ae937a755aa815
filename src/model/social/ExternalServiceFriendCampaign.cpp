/*
 * Lists the serialized fields of the messaging service's campaigns and decides whether a campaign
 * is open and whom the player can still invite.
 */
#include "model/social/ExternalServiceFriendCampaign.h"

namespace Orbwell::Net {

// IsNext stays out of the list, since it is only for screens.
SERIALIZER(ExternalServiceFriendCampaignReward, InviteCount, Items, IsReceived, IsAutoOpenDetail)
SERIALIZER(ExternalServiceFriendCampaignRewardInfo, Rewards, NewsUrl)
SERIALIZER(ExternalServiceFriendCampaign, Id, CampaignType, RemainingCount, FinishExternalFriendUserIds, BaseReward,
           RewardInfo, CurrentInviteCount, BannerPath, PopupPath)
SERIALIZER(ExternalServiceFriendCampaignComebackRewardInfo, DialogMessages)

bool ExternalServiceFriendCampaign::IsOpeningCampaign() const {
    // InviteFriendNormal is open even with RemainingCount at 0, while SendTicket at 0 is closed.
    return RemainingCount > 0 || CampaignType == ExternalServiceFriendCampaignType::InviteFriendNormal;
}

// An empty id is refused first, because it would otherwise pass as one that has not finished.
bool ExternalServiceFriendCampaign::IsInviteTargetUser(std::string_view externalUserId) const {
    return IsOpeningCampaign() && !externalUserId.empty() &&
           std::ranges::count(FinishExternalFriendUserIds, externalUserId) == 0;
}

}
