#pragma once
#include "net/Api.h"

// The player enters the day of an event that is played in groups.
namespace Orbwell::Net {

struct DailyRankingEventUser;
struct TeamMatchEventTop;

struct EventJoinGroupRequest : Model<EventJoinGroupRequest> {
    int EventId = 0;
    int DailyEventId = 0;  // of a daily ranking
};

struct EventJoinGroupResponse : Model<EventJoinGroupResponse> {
    List<DailyRankingEventUser> RankingUsers;       // of a daily ranking: his group, which may still grow
    Shared<Net::TeamMatchEventTop> TeamMatchEvent;  // of a team match
};

ENDPOINT(EventJoinGroupApi, EventJoinGroupRequest, EventJoinGroupResponse, Post, "/api/event/join-group", authorize)

}
