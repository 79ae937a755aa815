/*
 * Names the fields of a challenge's outcome after a play.
 */
#include "model/event/teammatch/TeamMatchEventResult.h"

namespace Orbwell::Net {

SERIALIZER(TeamMatchEventResult, ChallengeMission, MyChallengeValue, ChallengeStandbyBonus, ChallengeBadgeAsset)

}
