#include "model/puzzle/StageMissionInGame.h"

namespace Orbwell::Net {

SERIALIZER(StageMissionInGame, Id, Type, TargetIds, FormatText, UnitText, ShortText, InGameAssetSuffix)
SERIALIZER(SpriteLayout, Scale, OffsetY, OffsetYInBubble)
SERIALIZER(InGameChanceTime, IsChanceTime, ChanceTimeScoreRate, ChanceTimeBgmId)

}
