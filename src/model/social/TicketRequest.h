/*
 * Declares the ticket calls for both sides. The asker sends one request to his friends and later
 * receives the tickets from each who accepted; the friend lists the requests that came to him and
 * accepts them one at a time.
 */
#pragma once
#include "net/Api.h"

// A player without tickets asks all his friends for some. Who accepts is named in his own record of that friend, and
// there the player collects them.
namespace Orbwell::Net {

struct Friend;
struct User;

// Request is 0, so a RequestTicket that has not been filled in starts in that state.
ENUM(TicketRequestState, int, Request = 0, Accepted = 1, Complete = 2)

// As a friend's record has it.
struct TicketRequest : Model<TicketRequest> {
    int Id = 0;
    DateTime ExpireAt;
};

// An entry in the list of requests, not to be confused with TicketRequest: it names the friend,
// has a state, and gives its expiry as a number of seconds instead of a date.
struct RequestTicket : Model<RequestTicket> {
    int Id = 0;
    Shared<Net::Friend> Friend;
    int ExpireSec = 0;
    TicketRequestState State{};
};

struct TicketRequestListRequest : Model<TicketRequestListRequest> {};

struct TicketRequestListResponse : Model<TicketRequestListResponse> {
    List<RequestTicket> Requests;
};

// No fields, because the request goes to all friends and not to a chosen one.
struct TicketRequestSendRequest : Model<TicketRequestSendRequest> {};

struct TicketRequestSendResponse : Model<TicketRequestSendResponse> {
    int SentFriendCount = 0;
    DateTime NextSendableAt;
    int MissionClearCount = 0;
};

// Takes a single request id, while receiving takes a list of them for one friend.
struct TicketRequestAcceptRequest : Model<TicketRequestAcceptRequest> {
    int FriendUserId = 0;
    int TicketRequestId = 0;
};

struct TicketRequestAcceptResponse : Model<TicketRequestAcceptResponse> {
    Shared<Friend> UserFriend;
    int MissionClearCount = 0;
};

struct TicketRequestReceiveRequest : Model<TicketRequestReceiveRequest> {
    int FriendUserId = 0;
    List<int> TicketRequestIds;
};

struct TicketRequestReceiveResponse : Model<TicketRequestReceiveResponse> {
    Shared<Net::User> User;
    Shared<Friend> UserFriend;
};

ENDPOINT(TicketRequestListApi, TicketRequestListRequest, TicketRequestListResponse, Get, "/api/ticket-request/list",
         authorize)
ENDPOINT(TicketRequestSendApi, TicketRequestSendRequest, TicketRequestSendResponse, Post, "/api/ticket-request/send",
         authorize)
ENDPOINT(TicketRequestAcceptApi, TicketRequestAcceptRequest, TicketRequestAcceptResponse, Post,
         "/api/ticket-request/accept", authorize)
ENDPOINT(TicketRequestReceiveApi, TicketRequestReceiveRequest, TicketRequestReceiveResponse, Post,
         "/api/ticket-request/receive", authorize)

}
