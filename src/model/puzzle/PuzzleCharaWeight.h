/*
 * Pairs something that can be drawn with its weight: a place in the deck, an item or a bare value.
 */
#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct PuzzleCharaWeight : Model<PuzzleCharaWeight> {
    int Index = 0;  // in the deck
    int Weight = 0;
};

struct PuzzleItemWeight : Model<PuzzleItemWeight> {
    int ItemId = 0;
    int Weight = 0;
    int MaxSpawnCount = 0;
};

struct PuzzleLotteryElement : Model<PuzzleLotteryElement> {
    // Its meaning comes from the list of PuzzleSpawnLottery that holds the element, such as a
    // character, a size or a count.
    int Value = 0;
    int Weight = 0;
};

}
