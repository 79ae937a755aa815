/*
 * Lists the serialized fields for asking friends for tickets, accepting such a request and
 * collecting what was accepted. TicketRequest and RequestTicket are separate records with
 * different fields, so their lists must not be swapped.
 */
#include "model/social/TicketRequest.h"

namespace Orbwell::Net {

SERIALIZER(TicketRequest, Id, ExpireAt)
SERIALIZER(RequestTicket, Id, Friend, ExpireSec, State)
SERIALIZER(TicketRequestListRequest)
SERIALIZER(TicketRequestListResponse, Requests)
SERIALIZER(TicketRequestSendRequest)
SERIALIZER(TicketRequestSendResponse, SentFriendCount, NextSendableAt, MissionClearCount)
SERIALIZER(TicketRequestAcceptRequest, FriendUserId, TicketRequestId)
SERIALIZER(TicketRequestAcceptResponse, UserFriend, MissionClearCount)
SERIALIZER(TicketRequestReceiveRequest, FriendUserId, TicketRequestIds)
SERIALIZER(TicketRequestReceiveResponse, User, UserFriend)

}
