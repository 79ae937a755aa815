#include "model/event/jigsaw/JigsawEventResult.h"

namespace Orbwell::Net {

SERIALIZER(JigsawEventResult, AcquiredPointInfoList, AcquiredReward, StageProgresses, StageGroupId, BeforeStageGroup,
           BeforeStage, UserJigsawEventStatus, Friends, NextCharaId, NextAssistantUsers, IntParams, StringParams)
SERIALIZER(JigsawEventResultPointInfo, Caption, Point)
SERIALIZER(JigsawEventStageProgress, Stage, StageProgress)

}
