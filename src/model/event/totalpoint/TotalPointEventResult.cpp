#include "model/event/totalpoint/TotalPointEventResult.h"

namespace Orbwell::Net {

SERIALIZER(TotalPointEventResult, Point, PreviousPoint, NextPoint, AcquirePoint, ChallengeMissionProgressValues,
           Rewards, ResultRewards, ChanceTime, BackgroundAssetChanged, AcquiredPoints, UserEventItems, ChallengeMission,
           ChallengeClearMission, TeamPoints, TeamBonus, NextRewardId, NextCharaId, EventChallenge, EventSubChallenges,
           IntParams, StringParams)

}
