/*
 * Gives the serializer what counts in a stage, the sprite layouts and the chance time, and looks
 * up target ids.
 */
#include "model/puzzle/StageMissionInGame.h"
#include <algorithm>

namespace Orbwell::Net {

SERIALIZER(StageMissionInGame, Id, Type, TargetIds, FormatText, UnitText, ShortText, InGameAssetSuffix)
SERIALIZER(SpriteLayout, Scale, OffsetY, OffsetYInBubble)
SERIALIZER(InGameChanceTime, IsChanceTime, ChanceTimeScoreRate, ChanceTimeBgmId)

bool StageMissionInGame::ContainsTargetId(int id) const {
    // A plain search from the front; an empty TargetIds contains nothing.
    return std::find(TargetIds.begin(), TargetIds.end(), id) != TargetIds.end();
}

}
