/*
 * Serialises the two invitation calls: one asks which of the given ids are already invited, the
 * other reports an invitation as achieved and brings its rewards.
 */
#include "model/social/ExternalFriendInvite.h"

namespace Orbwell::Net {

SERIALIZER(ExternalFriendInviteStatusRequest, ExternalServiceType, ExternalServiceUserIds)
SERIALIZER(ExternalFriendInviteStatusResponse, AlreadyInviteExternalServiceUserIds)
SERIALIZER(ExternalFriendInviteAchieveRequest, ExternalServiceType, ExternalFriendUserId, IsExistingUser,
           ExternalServiceFriendCampaignId)
SERIALIZER(ExternalFriendInviteAchieveResponse, InviteCampaign, UserUpdateResource, RewardCharas, RewardItems, Badge)

}
