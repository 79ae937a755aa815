/*
 * Gives the serializer the members of a stage, its spawn lotteries and its weighted item counts.
 */
#include "model/puzzle/Puzzle.h"

namespace Orbwell::Net {

SERIALIZER(Puzzle, Data, BubbleTemplates, Items, Gimmicks)
SERIALIZER(PuzzleSpawnLottery, ApplicableTimes, CharaLotteryElements, CharaSizeLotteryElements, ItemLotteryElements,
           ItemCountLotteryElements)
SERIALIZER(PuzzleSpawnItemCountWeight, Sc, W)

}
