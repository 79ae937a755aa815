#include "model/puzzle/PuzzleCharaWeight.h"

namespace Orbwell::Net {

SERIALIZER(PuzzleCharaWeight, I, W)
SERIALIZER(PuzzleItemWeight, I, W, Msc)
SERIALIZER(PuzzleLotteryElement, Value, Weight)

}
