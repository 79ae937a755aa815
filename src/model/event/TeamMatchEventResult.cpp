/*
 * Lists the serialized fields of a team match event's result.
 */
#include "model/event/TeamMatchEventResult.h"

namespace Orbwell::Net {

SERIALIZER(TeamMatchEventResult, ChallengeMission, MyChallengeValue, ChallengeStandbyBonus, ChallengeBadgeAsset)

}
