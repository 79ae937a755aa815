#include "model/event/totalpoint/ProgressValue.h"

namespace Orbwell::Net {

SERIALIZER(ProgressValue, CurrentValue, PreviousValue, MinValue, MaxValue)
SERIALIZER(TotalPointEventReward, Id, StageId, ChallengeId, RewardType, EventId, Order, Point, ActionTitleText,
           ActionProgressText, Item, IsAcquired, IsPickup, RewardDescription, DirectionAttribute, ConditionItems,
           AggregateRewardItems)
SERIALIZER(ResultTotalPointEventReward, Reward, ResultCharas)
SERIALIZER(TotalPointEventResultPointData, Point, Caption)
SERIALIZER(TotalPointEventChallenge, BossId, BossStep, BossName, HpProgressValue, DamageRatio)
SERIALIZER(TotalPointEventSubChallenge, CharaId, StageMission, MissionProgressValue, DamageRatio)

}
