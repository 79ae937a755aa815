/*
 * Request, response and authorized Get endpoint for fetching the medals of the player given by
 * UserId.
 */
#pragma once
#include "net/Api.h"

namespace Orbwell::Net {

struct UserMedal;

struct MedalListRequest : Model<MedalListRequest> {
    int UserId = 0;
};

struct MedalListResponse : Model<MedalListResponse> {
    List<UserMedal> UserMedals;
};

// Of any player.
ENDPOINT(MedalListApi, MedalListRequest, MedalListResponse, Get, "/api/medal/list", authorize)

}
