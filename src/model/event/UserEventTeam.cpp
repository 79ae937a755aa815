/*
 * Lists the serialized fields of an event team, its members and the player's own team.
 */
#include "model/event/UserEventTeam.h"

namespace Orbwell::Net {

SERIALIZER(EventTeam, EventId, AssetName, MemberAmount)
SERIALIZER(EventTeamMember, CharaId, Status, AcquiredPoint, AddScore)
SERIALIZER(UserEventTeam, EventTeam, CurrentIndex, Members)

}
