#include "model/event/jigsaw/JigsawEventStageGroupReward.h"

namespace Orbwell::Net {

SERIALIZER(JigsawEventStageGroupReward, Group, StageRewards, GroupReward)
SERIALIZER(UserJigsawEventStatus, StageGroup, Stage, StageProgress, IsComplete, ClearStageGroupCount, ClearStageCount)
SERIALIZER(JigsawEventStageReward, Stage, Reward)
SERIALIZER(JigsawEventReward, Items, IsAcquired, ResultRewardCharas)

}
