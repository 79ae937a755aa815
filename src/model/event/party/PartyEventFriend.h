#pragma once
#include "net/Api.h"

// The friends around a party: whom the player can invite into his lobby, and who have invited him into theirs.
namespace Orbwell::Net {

struct Friend;
struct PartyLobbyInfo;

// What has become of the player's invitation. Without one it is 0.
ENUM(InvitationStatus, int, Waiting = 1, Rejected, Accepted, Canceled)

struct PartyEventFriend : Model<PartyEventFriend> {
    bool IsSelectedInInviteList = false;  // ticked on the screen; the server hears nothing of it
    Shared<Net::Friend> Friend;
    Shared<Net::PartyLobbyInfo> PartyLobbyInfo;  // his own
    InvitationStatus PartyInvitationStatus{};

    bool HasInvited() const { return int(PartyInvitationStatus) != 0; }
};

struct EventPartyEventFriendInviteRequest : Model<EventPartyEventFriendInviteRequest> {
    int EventId = 0;
};
struct EventPartyEventFriendInviteResponse : Model<EventPartyEventFriendInviteResponse> {
    List<PartyEventFriend> PartyEventFriends;
};
ENDPOINT(EventPartyEventFriendInviteApi, EventPartyEventFriendInviteRequest, EventPartyEventFriendInviteResponse, Post,
         "/api/event/party-event-friend-invite", authorize)

struct EventPartyEventFriendWantedRequest : Model<EventPartyEventFriendWantedRequest> {
    int EventId = 0;
};
struct EventPartyEventFriendWantedResponse : Model<EventPartyEventFriendWantedResponse> {
    List<PartyEventFriend> PartyEventFriends;
};
ENDPOINT(EventPartyEventFriendWantedApi, EventPartyEventFriendWantedRequest, EventPartyEventFriendWantedResponse, Post,
         "/api/event/party-event-friend-wanted", authorize)

}
