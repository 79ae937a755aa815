#include "model/event/teammatch/TeamMatchEventDailyResult.h"

namespace Orbwell::Net {

SERIALIZER(TeamMatchEventDailyResult, ChallengePoint, RankPoint, MissionSteps)

}
