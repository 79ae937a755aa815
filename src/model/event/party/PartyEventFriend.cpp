/*
 * Lists the fields by which a party's friends and both invitation lists are serialized.
 */
#include "model/event/party/PartyEventFriend.h"
#include "model/event/party/PartyLobbyInfo.h"
#include "model/social/Friend.h"

namespace Orbwell::Net {

// IsSelectedInInviteList is left out, so a tick stays on this device.
SERIALIZER(PartyEventFriend, Friend, PartyLobbyInfo, PartyInvitationStatus)
SERIALIZER(EventPartyEventFriendInviteRequest, EventId)
SERIALIZER(EventPartyEventFriendInviteResponse, PartyEventFriends)
SERIALIZER(EventPartyEventFriendWantedRequest, EventId)
SERIALIZER(EventPartyEventFriendWantedResponse, PartyEventFriends)

}
