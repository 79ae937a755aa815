#include "model/event/teammatch/TeamMatchEventReceivedDailyReward.h"

namespace Orbwell::Net {

SERIALIZER(TeamMatchEventReceivedDailyReward, EventId, DayId, ResultType, MyTeamDailyResult, RivalTeamDailyResult,
           MyRankUser, Reward, ResultRewardCharas, SeId, EventPointRewards, ChallengeBadgeAsset)
SERIALIZER(TeamMatchEventReceivedTotalReward, EventId, Point, Reward, ResultRewardCharas, SeId)
SERIALIZER(TeamMatchEventReward, RequireBorder, RewardText, Items, EventPointReward)
SERIALIZER(TeamMatchEventPointReward, Type, Point)

}
