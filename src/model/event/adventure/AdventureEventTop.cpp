/*
 * Tells from the stage data of an adventure event whether the player has begun or finished, and
 * finds behaviours by type. Missing stage data counts as neither begun nor finished.
 */
#include "model/event/adventure/AdventureEventTop.h"
#include "core/util/Collections.h"
#include "model/event/adventure/AdventureEventBehaviour.h"
#include "model/event/adventure/AdventureEventResult.h"
#include "model/event/totalpoint/ProgressValue.h"

namespace Orbwell::Net {

SERIALIZER(AdventureEventTop, StageInfo, CutScene, CharaIntervalInfo, CharaIntervalResetCoinAmount, Behaviours,
           EventCommunicateInfo)
SERIALIZER(AdventureEventCutScene, BeforeParams, CurrentParams)
SERIALIZER(AdventureEventPlayLog, CollectItemCounts, IntParams, StringParams)

bool AdventureEventTop::HasPoint() const {
    if (!StageInfo) return false;
    const auto& progress = StageInfo->CurrentStageProgress;
    // Past stage 1 the player has begun even if the new stage's progress is 0 or absent; in stage
    // 1 its value must be above 0.
    return StageInfo->CurrentStage > 1 || (progress && progress->CurrentValue > 0);
}

// Also false where the list of stages is empty, as IsLast then finds no last one.
bool AdventureEventTop::IsComplete() const { return StageInfo && StageInfo->IsLast(StageInfo->CurrentStage); }

Shared<AdventureEventBehaviour> AdventureEventTop::GetBehaviour(AdventureEventBehaviourType type) const {
    return Find(Behaviours, [=](const AdventureEventBehaviour& each) { return each.BehaviourType == type; });
}

}
