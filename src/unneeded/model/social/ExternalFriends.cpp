/*
 * Lists the members that travel for external friends and their campaigns, and decides two
 * questions on the friend list: whether a user can still be sent a ticket, and whether a user is
 * to be ignored. Both answers come from the lists in the response, without another request.
 */
#include "unneeded/model/social/ExternalFriends.h"
#include "model/player/Badge.h"
#include "model/social/ExternalServiceFriendCampaign.h"

namespace Orbwell::Net {

SERIALIZER(ExternalServiceFriendCampaignComebackUser, State, ExternalServiceUserId)
SERIALIZER(ExternalServiceFriendCampaignComeback, KoloComebackMessageTemplateText, ComebackUsers)
SERIALIZER(ExternalFriendCampaignStatusRequest, ExternalServiceFriendCampaignId)
SERIALIZER(ExternalFriendCampaignStatusResponse, IsJoined)
SERIALIZER(ExternalFriendCampaignJoinRequest, ExternalServiceFriendCampaignId)
SERIALIZER(ExternalFriendCampaignJoinResponse, AuthUri)
SERIALIZER(ExternalFriendInviteComebackStatusRequest, ExternalServiceFriendUserIds, ExternalServiceFriendCampaignId)
SERIALIZER(ExternalFriendInviteComebackStatusResponse, Comeback)
SERIALIZER(ExternalFriendInviteKoloRequest)
SERIALIZER(ExternalFriendInviteKoloResponse, KoloMessageTemplateText, InviteCampaign)
SERIALIZER(ExternalFriendTopRequest, ExternalServiceType)
SERIALIZER(ExternalFriendTopResponse, Friends, SentTicketExternalServiceUserIds, IgnoreExternalServiceUserIds,
           NilIsNull(SendTicketSummary), MaxListNum, MaxFollowableCount, CurrentFollowedCount,
           NilIsNull(SendTicketCampaign), NilIsNull(ComebackCampaign), NilIsNull(Badge))

bool ExternalFriendTopResponse::IsSendTicketCampaignTarget(std::string_view externalUserId) const {
    // The campaign may be null, so it is checked before use. A user whom the campaign targets
    // counts only until their ID is among the sent ones: with "a" and "b" targeted and "a" sent,
    // only "b" gives true.
    return SendTicketCampaign && SendTicketCampaign->IsInviteTargetUser(externalUserId) &&
           std::ranges::count(SentTicketExternalServiceUserIds, externalUserId) == 0;
}

bool ExternalFriendTopResponse::IsTargetIgnoreServiceUserId(std::string_view userId) const {
    // An empty ID is never ignored, even if the list holds an empty text.
    return !userId.empty() && std::ranges::count(IgnoreExternalServiceUserIds, userId) > 0;
}

}
