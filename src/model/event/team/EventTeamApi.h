#pragma once
#include "net/Api.h"

namespace Orbwell::Net {

struct CharaFavoriteStateApplier;
struct UserChara;
struct UserEventTeam;

struct EventTeamGetRequest : Model<EventTeamGetRequest> {
    int EventId = 0;
    int StageId = 0;
};

struct EventTeamGetResponse : Model<EventTeamGetResponse> {
    Shared<Net::UserEventTeam> UserEventTeam;
};

ENDPOINT(EventTeamGetApi, EventTeamGetRequest, EventTeamGetResponse, Get, "/api/event-team/get", authorize)

struct EventTeamUpdateRequest : Model<EventTeamUpdateRequest> {
    int EventId = 0;
    int StageId = 0;  // of the stage that is being prepared, else 0
    List<int> CharaIds;
    List<CharaFavoriteStateApplier> CharaFavoriteStateAppliers;
};

struct EventTeamUpdateResponse : Model<EventTeamUpdateResponse> {
    Shared<Net::UserEventTeam> UserEventTeam;
    List<UserChara> UserCharas;
};

ENDPOINT(EventTeamUpdateApi, EventTeamUpdateRequest, EventTeamUpdateResponse, Post, "/api/event-team/update", authorize)

}
