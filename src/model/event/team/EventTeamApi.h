#pragma once
#include "net/Api.h"

namespace Orbwell::Net {

struct Chara;
struct CharaFavoriteStateApplier;
struct StandbyBonusParam;
struct User;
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

// ---- A pomm's rest ends at once, for coins

struct EventResetLastUsedAtRequest : Model<EventResetLastUsedAtRequest> {
    int CharaId = 0;
    int EventId = 0;
};

struct EventResetLastUsedAtResponse : Model<EventResetLastUsedAtResponse> {
    Shared<Net::User> User;
    std::string IntervalText;  // who rests from now on, see UserEventTeam::SetBreakTimeParam
};

ENDPOINT(EventResetLastUsedAtApi, EventResetLastUsedAtRequest, EventResetLastUsedAtResponse, Post,
         "/api/event/reset-last-used-at", authorize)

// A pomm that stands by, and what it adds there.
struct EventStandbyChara : Model<EventStandbyChara> {
    Shared<Net::Chara> Chara;
    List<StandbyBonusParam> StandyBonusParams;
};

}
