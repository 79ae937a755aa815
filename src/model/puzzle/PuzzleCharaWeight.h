#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct PuzzleCharaWeight : Model<PuzzleCharaWeight> {
    int I = 0;
    int W = 0;
};

struct PuzzleItemWeight : Model<PuzzleItemWeight> {
    int I = 0;
    int W = 0;
    int Msc = 0;
};

struct PuzzleLotteryElement : Model<PuzzleLotteryElement> {
    int Value = 0;
    int Weight = 0;
};

}
