/*
 * Declares two authorized calls. A Get asks how many tickets can be had and from which source, and
 * a Post recovers some and answers with the player's record.
 */
#pragma once
#include "model/mission/AdMission.h"
#include "model/mission/Mission.h"
#include "net/Api.h"

// Where a player without tickets can get some.
namespace Orbwell::Net {

// The forward declaration is enough here, since the answer holds the player through a shared
// pointer. Code that reads the record needs its full type.
struct User;

ENUM(ReceivableTicketType, int, None = 0, Present = 1, Mission = 2, FriendRequest = 3)
ENUM(TicketCheckType, int, Header = 0, Result = 1)

struct TicketAvailableAmountsRequest : Model<TicketAvailableAmountsRequest> {
    // A plain int, so an enum value must be converted; the default 0 equals Header.
    int CheckType = 0;  // a TicketCheckType: who asks
};

struct TicketAvailableAmountsResponse : Model<TicketAvailableAmountsResponse> {
    int RewardsTicketPresent = 0;
    int AcceptedTicketRequest = 0;
    int RewardsTicketMission = 0;
    int RewardsTicketEventMission = 0;
    ReceivableTicketType AvailableTicketType{};
    // Net:: is needed because the member bears the same name as its type.
    Net::MissionType MissionType{};
    int EventId = 0;
    Shared<Net::AdMission> AdMission;
};

struct TicketRecoverRequest : Model<TicketRecoverRequest> {
    int NowCoin = 0;
    int UseCoin = 0;
    int RequireAmount = 0;
};

struct TicketRecoverResponse : Model<TicketRecoverResponse> {
    Shared<Net::User> User;
};

ENDPOINT(TicketAvailableAmountsApi, TicketAvailableAmountsRequest, TicketAvailableAmountsResponse, Get,
         "/api/ticket/available-amounts", authorize)
ENDPOINT(TicketRecoverApi, TicketRecoverRequest, TicketRecoverResponse, Post, "/api/ticket/recover", authorize)

}
