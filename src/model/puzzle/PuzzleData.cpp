/*
 * Gives the serializer the settings of a stage. A field added to PuzzleData has to be listed here
 * as well to travel with it.
 */
#include "model/puzzle/PuzzleData.h"

namespace Orbwell::Net {

SERIALIZER(PuzzleData, ShotCount, InitShotCharaOrders, ShotCharaWeights, MaxBubbleCount, MinBubbleCount,
           ComboBonusInterval, ComboBonusItemId, ComboExpireTimeRateBp, InitBubbleLayouts, InitGimmickLayouts,
           SpawnBubbleCharaWeights, SpawnBubbleItemWeights, SpawnBubbleItemCountWeights, SpawnFixedBubbleLines,
           MaxSpawnRepairShotCountByLot, SpawnBubbleLotteries)

}
