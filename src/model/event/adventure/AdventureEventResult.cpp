#include "model/event/adventure/AdventureEventResult.h"

namespace Orbwell::Net {

SERIALIZER(AdventureEventResult, StageInfo, AcquiredPointInfoList, AcquiredRewards, StageProgresses, BeforeStage,
           NextCharaId, UserEventItems, IsBeforeSpecial, IsCurrentSpecial, Behaviours, IntParams, StringParams)
SERIALIZER(AdventureEventStageInfo, Rewards, Stages, CurrentStage, StageMissionText, StageProgressText,
           CurrentStageProgress)
SERIALIZER(AdventureEventResultPointInfo, Caption, Point)
SERIALIZER(AdventureEventStageReward, AdventureEventStageRewardType, Id, Stage, RequirePoints, Item, ResultRewardCharas,
           IsAcquired)
SERIALIZER(AdventureEventStageProgress, Stage, StageProgress, IntParams, StringParams)

}
