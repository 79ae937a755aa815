#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct PuzzleBubbleTemplate;
struct PuzzleData;
struct PuzzleGimmick;
struct PuzzleItem;
struct PuzzleLotteryElement;

// What a stage is made of.
struct Puzzle : Model<Puzzle> {
    Shared<PuzzleData> Data;
    List<PuzzleBubbleTemplate> BubbleTemplates;
    List<PuzzleItem> Items;
    List<PuzzleGimmick> Gimmicks;
};

// What comes in the lines that the stage spawns, for some lines. Then the next lottery takes over.
struct PuzzleSpawnLottery : Model<PuzzleSpawnLottery> {
    int ApplicableTimes = 0;
    List<PuzzleLotteryElement> CharaLotteryElements;
    List<PuzzleLotteryElement> CharaSizeLotteryElements;
    List<PuzzleLotteryElement> ItemLotteryElements;
    List<PuzzleLotteryElement> ItemCountLotteryElements;
};

struct PuzzleSpawnItemCountWeight : Model<PuzzleSpawnItemCountWeight> {
    int Sc = 0;
    int W = 0;

    int Weight() const { return W; }

    // ---- Only other editions call these

    int SpawnCount() const { return Sc; }
};

}
