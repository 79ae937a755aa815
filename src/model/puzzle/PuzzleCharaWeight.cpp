/*
 * Gives the serializer the weighted entries, two of them under short keys and PuzzleLotteryElement
 * under its own member names.
 */
#include "model/puzzle/PuzzleCharaWeight.h"

namespace Orbwell::Net {

SERIALIZER(PuzzleCharaWeight, Named(Index, "i"), Named(Weight, "w"))
SERIALIZER(PuzzleItemWeight, Named(ItemId, "i"), Named(Weight, "w"), Named(MaxSpawnCount, "msc"))
SERIALIZER(PuzzleLotteryElement, Value, Weight)

}
