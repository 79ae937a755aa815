#include "model/map/StageClearMission.h"

namespace Orbwell::Net {

SERIALIZER(StageClearMission, MissionId, TargetValue1, TargetValue2, TargetValue3, DirectionAttribute)
SERIALIZER(StageMission, Id, OutGameText, FormatText, OutGameAssetSuffix)

}
