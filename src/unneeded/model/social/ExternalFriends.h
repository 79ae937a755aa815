/*
 * Declares what the game asks about friends on an external service. ExternalFriendTopResponse
 * brings the friend list with its limits and campaigns; the other requests ask about a campaign's
 * status, joining it, and the texts and users for invitations. The campaign requests name their
 * campaign by its ID. All five endpoints use Get and are marked authorize.
 */
#pragma once
#include "model/social/ExternalFriend.h"

// Friends on the messaging service: their list, and the campaigns that bring them into the game or back to it.
namespace Orbwell::Net {

// Enough for the Shared pointers below; code that reads a campaign must include its full type.
struct ExternalServiceFriendCampaign;

// The names start at 1, so a zero is none of them.
ENUM(ExternalServiceFriendCampaignComebackState, int, CanInvite = 1, Invited = 2, Comeback = 3)

struct ExternalServiceFriendCampaignComebackUser : Model<ExternalServiceFriendCampaignComebackUser> {
    // Starts at zero, which is no named state, until a value is read.
    ExternalServiceFriendCampaignComebackState State{};
    std::string ExternalServiceUserId;
};

// One message text for the campaign, and a state for each user in it.
struct ExternalServiceFriendCampaignComeback : Model<ExternalServiceFriendCampaignComeback> {
    std::string KoloComebackMessageTemplateText;
    List<ExternalServiceFriendCampaignComebackUser> ComebackUsers;
};

struct ExternalFriendCampaignStatusRequest : Model<ExternalFriendCampaignStatusRequest> {
    int ExternalServiceFriendCampaignId = 0;
};

// Tells only whether the campaign is joined; joining goes through
// ExternalFriendCampaignJoinRequest.
struct ExternalFriendCampaignStatusResponse : Model<ExternalFriendCampaignStatusResponse> {
    bool IsJoined = false;
};

struct ExternalFriendCampaignJoinRequest : Model<ExternalFriendCampaignJoinRequest> {
    int ExternalServiceFriendCampaignId = 0;
};

struct ExternalFriendCampaignJoinResponse : Model<ExternalFriendCampaignJoinResponse> {
    std::string AuthUri;  // where the phone completes it
};

// Asks about several users at once, but within a single campaign.
struct ExternalFriendInviteComebackStatusRequest : Model<ExternalFriendInviteComebackStatusRequest> {
    List<std::string> ExternalServiceFriendUserIds;
    int ExternalServiceFriendCampaignId = 0;
};

struct ExternalFriendInviteComebackStatusResponse : Model<ExternalFriendInviteComebackStatusResponse> {
    // Null until it is filled, so check it before use.
    Shared<ExternalServiceFriendCampaignComeback> Comeback;
};

struct ExternalFriendInviteKoloRequest : Model<ExternalFriendInviteKoloRequest> {};

struct ExternalFriendInviteKoloResponse : Model<ExternalFriendInviteKoloResponse> {
    std::string KoloMessageTemplateText;
    // Null until it is filled, and thus to be checked apart from the message text, which may be
    // there without it.
    Shared<ExternalServiceFriendCampaign> InviteCampaign;
};

struct ExternalFriendTopRequest : Model<ExternalFriendTopRequest> {
    // Net:: is needed because the member has the same name as its type.
    Net::ExternalServiceType ExternalServiceType{};
};

// The friend list together with what is needed to act on it. The two ID lists refer to users of
// the external service and are kept apart from Friends, so a friend's state has to be looked up
// there by ID.
struct ExternalFriendTopResponse : Model<ExternalFriendTopResponse> {
    List<ExternalFriend> Friends;
    List<std::string> SentTicketExternalServiceUserIds;
    List<std::string> IgnoreExternalServiceUserIds;
    // This and the other three Shared members are listed with NilIsNull in the serializer, and
    // each can be null.
    Shared<ExternalServiceSendTicketSummary> SendTicketSummary;
    int MaxListNum = 0;
    int MaxFollowableCount = 0;
    int CurrentFollowedCount = 0;
    // While this is null, IsSendTicketCampaignTarget is false for everyone.
    Shared<ExternalServiceFriendCampaign> SendTicketCampaign;
    Shared<ExternalServiceFriendCampaign> ComebackCampaign;
    Shared<Net::Badge> Badge;

    // Depends on SentTicketExternalServiceUserIds as it was received: after a ticket is sent, the
    // user still counts as a target until that list is updated.
    bool IsSendTicketCampaignTarget(std::string_view externalUserId) const;

    // ---- Only other editions call these

    bool IsTargetIgnoreServiceUserId(std::string_view userId) const;
};

ENDPOINT(ExternalFriendCampaignStatusApi, ExternalFriendCampaignStatusRequest, ExternalFriendCampaignStatusResponse,
         Get, "/api/external-friend/campaign-status", authorize)
ENDPOINT(ExternalFriendCampaignJoinApi, ExternalFriendCampaignJoinRequest, ExternalFriendCampaignJoinResponse, Get,
         "/api/external-friend/campaign-join", authorize)
ENDPOINT(ExternalFriendInviteComebackStatusApi, ExternalFriendInviteComebackStatusRequest,
         ExternalFriendInviteComebackStatusResponse, Get, "/api/external-friend-invite/comeback-status", authorize)
ENDPOINT(ExternalFriendInviteKoloApi, ExternalFriendInviteKoloRequest, ExternalFriendInviteKoloResponse, Get,
         "/api/external-friend-invite/kolo", authorize)
ENDPOINT(ExternalFriendTopApi, ExternalFriendTopRequest, ExternalFriendTopResponse, Get, "/api/external-friend/top",
         authorize)

}
