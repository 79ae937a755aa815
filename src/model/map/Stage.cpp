/*
 * Lists the members by which a stage, the player's record of it and a character drop are
 * serialized.
 */
#include "model/map/Stage.h"

namespace Orbwell::Net {

SERIALIZER(Stage, Id, StandbyCharas, StandbyBonuses, ClearMission, Location, Condition, UserStage, RequiredCharaScore,
           StandbyCharaData, ExAssetSuffix, StageReward)
SERIALIZER(UserStageInfo, ClearStarAmount)
SERIALIZER(CharaDrop, CharaId, DropCount)

}
