/*
 * Names the fields of a join request and its answer, whose element types come from the two
 * includes.
 */
#include "model/event/team/EventJoinGroup.h"
#include "model/event/ranking/DailyRankingApi.h"
#include "model/event/teammatch/TeamMatchEventTop.h"

namespace Orbwell::Net {

SERIALIZER(EventJoinGroupRequest, EventId, DailyEventId)
SERIALIZER(EventJoinGroupResponse, RankingUsers, TeamMatchEvent)

}
