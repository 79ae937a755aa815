/*
 * Names the serialized fields of jigsaw rewards and the player's status, and tells whether he has
 * begun.
 */
#include "model/event/jigsaw/JigsawEventStageGroupReward.h"
#include "model/event/totalpoint/ProgressValue.h"

namespace Orbwell::Net {

SERIALIZER(JigsawEventStageGroupReward, Group, StageRewards, GroupReward)
SERIALIZER(UserJigsawEventStatus, StageGroup, Stage, StageProgress, IsComplete, ClearStageGroupCount, ClearStageCount)
SERIALIZER(JigsawEventStageReward, Stage, Reward)
SERIALIZER(JigsawEventReward, Items, IsAcquired, ResultRewardCharas)

bool UserJigsawEventStatus::HasProgress() const {
    // IsComplete counts too, because a finished event can stand at group 1, stage 1 without
    // points.
    return Stage > 1 || StageGroup > 1 || (StageProgress && StageProgress->CurrentValue != 0) || IsComplete;
}

}
