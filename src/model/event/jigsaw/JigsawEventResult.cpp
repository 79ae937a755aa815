/*
 * Names the serialized fields of a jigsaw result, finds a stage's progress by its place in the
 * list and adds up the points.
 */
#include "model/event/jigsaw/JigsawEventResult.h"

namespace Orbwell::Net {

SERIALIZER(JigsawEventResult, AcquiredPointInfoList, AcquiredReward, StageProgresses, StageGroupId, BeforeStageGroup,
           BeforeStage, UserJigsawEventStatus, Friends, NextCharaId, NextAssistantUsers, IntParams, StringParams)
SERIALIZER(JigsawEventResultPointInfo, Caption, Point)
SERIALIZER(JigsawEventStageProgress, Stage, StageProgress)

Shared<JigsawEventStageProgress> JigsawEventResult::GetStageProgress(int index) const {
    // The cast makes a negative index huge, so one comparison covers both ends: of 3 entries, 2 is
    // the last, while 3 and -1 give null.
    return std::size_t(index) < StageProgresses.size() ? StageProgresses.Share(std::size_t(index)) : nullptr;
}

int JigsawEventResult::GetAcquirePoint() const {
    int points = 0;
    for (const JigsawEventResultPointInfo& info : AcquiredPointInfoList) points += info.Point;
    return points;
}

}
