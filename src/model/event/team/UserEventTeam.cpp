#include "model/event/team/UserEventTeam.h"

namespace Orbwell::Net {

SERIALIZER(EventTeam, EventId, AssetName, MemberAmount)
SERIALIZER(EventTeamMember, CharaId, Status, AcquiredPoint, AddScore)
SERIALIZER(UserEventTeam, EventTeam, CurrentIndex, Members)

int UserEventTeam::CurrentIndexAddRetry() const {
    return EventTeam && EventTeam->MemberAmount > 0 ? (RetryCount + CurrentIndex) % EventTeam->MemberAmount : 0;
}

}
