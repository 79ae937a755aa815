/*
 * Names the fields that travel when a team is fetched or changed, when a rest is ended, and when a
 * pomm stands by.
 */
#include "model/event/team/EventTeamApi.h"

namespace Orbwell::Net {

SERIALIZER(EventTeamGetRequest, EventId, StageId)
SERIALIZER(EventTeamGetResponse, UserEventTeam)
SERIALIZER(EventTeamUpdateRequest, EventId, StageId, CharaIds, CharaFavoriteStateAppliers)
SERIALIZER(EventTeamUpdateResponse, UserEventTeam, UserCharas)

SERIALIZER(EventResetLastUsedAtRequest, CharaId, EventId)
SERIALIZER(EventResetLastUsedAtResponse, User, IntervalText)
SERIALIZER(EventStandbyChara, Chara, StandyBonusParams)

}
