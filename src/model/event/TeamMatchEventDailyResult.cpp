/*
 * Lists the serialized fields of a team match event's daily result.
 */
#include "model/event/TeamMatchEventDailyResult.h"

namespace Orbwell::Net {

SERIALIZER(TeamMatchEventDailyResult, ChallengePoint, RankPoint, MissionSteps)

}
