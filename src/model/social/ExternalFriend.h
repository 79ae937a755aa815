/*
 * Describes friends on an outside service and three calls about them: receive tickets, send one,
 * and send a friend request. An ExternalFriend holds the tickets that the player can receive;
 * their Ids go into the receive request, whose answer brings the user and the friend anew. Sending
 * a ticket returns a summary with the counts towards the next reward. In each request, service
 * type and friend id together name the friend.
 */
#pragma once
#include "model/social/ExternalAccount.h"

// Friends on the messaging service, and the tickets that they send each other.
namespace Orbwell::Net {

struct ExternalServiceFriendCampaign;
struct Friend;
struct Item;
struct User;

struct ExternalServiceReceivableTicket : Model<ExternalServiceReceivableTicket> {
    int Id = 0;
    DateTime ExpiredAt;
};

struct ExternalFriend : Model<ExternalFriend> {
    std::string ExternalServiceUserId;
    // The friend within the game, under NilIsNull in the serializer, so be ready for null.
    Shared<Net::Friend> Friend;
    List<ExternalServiceReceivableTicket> ReceivableTickets;

    // ---- Only other editions call these

    std::string GetReceiveTicketRemainText() const;  // for the first in the list; empty without any
};

// How many tickets the player may send, and what for.
struct ExternalServiceSendTicketSummary : Model<ExternalServiceSendTicketSummary> {
    int RestSendableCount = 0;
    int MaxSendableCount = 0;
    int CurrentSentCount = 0;
    // With 0 here there is no round to count, and RemainRewardCount returns 0.
    int TargetSendCount = 0;  // each so many bring the reward
    std::string RewardThemeText;
    Shared<Item> RewardItem;
    DateTime NextResetAt;

    // ---- Only other editions call these

    int RemainRewardCount() const;
};

struct ExternalFriendReceiveTicketRequest : Model<ExternalFriendReceiveTicketRequest> {
    // A list, so one call can take several tickets from the same friend.
    List<int> ReceivableTicketIds;
    Net::ExternalServiceType ExternalServiceType{};
    std::optional<std::string> ExternalFriendUserId;
};

struct ExternalFriendReceiveTicketResponse : Model<ExternalFriendReceiveTicketResponse> {
    Shared<Net::User> User;
    // This is an ExternalFriend, with its tickets, whereas the Friend inside ExternalFriend is a
    // Net::Friend.
    Shared<ExternalFriend> Friend;
};

struct ExternalFriendSendTicketRequest : Model<ExternalFriendSendTicketRequest> {
    Net::ExternalServiceType ExternalServiceType{};
    std::optional<std::string> ExternalFriendUserId;
};

struct ExternalFriendSendTicketResponse : Model<ExternalFriendSendTicketResponse> {
    bool IsAllowNotification = false;
    std::string KoloMessageTemplateText;
    Shared<Net::User> User;
    Shared<ExternalServiceSendTicketSummary> SendTicketSummary;
    std::string DisplayText;
    Shared<ExternalServiceFriendCampaign> SendTicketCampaign;
    // Badge is declared in ExternalAccount.h, which also brings the ExternalServiceType used here.
    Shared<Net::Badge> Badge;
};

struct ExternalFriendRequestSendRequest : Model<ExternalFriendRequestSendRequest> {
    Net::ExternalServiceType ExternalServiceType{};
    std::optional<std::string> ExternalFriendUserId;
};

struct ExternalFriendRequestSendResponse : Model<ExternalFriendRequestSendResponse> {
    bool IsAllowNotification = false;
    std::string KoloMessageTemplateText;
};

ENDPOINT(ExternalFriendReceiveTicketApi, ExternalFriendReceiveTicketRequest, ExternalFriendReceiveTicketResponse, Post,
         "/api/external-friend/receive-ticket", authorize)
ENDPOINT(ExternalFriendSendTicketApi, ExternalFriendSendTicketRequest, ExternalFriendSendTicketResponse, Post,
         "/api/external-friend/send-ticket", authorize)
ENDPOINT(ExternalFriendRequestSendApi, ExternalFriendRequestSendRequest, ExternalFriendRequestSendResponse, Post,
         "/api/external-friend-request/send", authorize)

}
