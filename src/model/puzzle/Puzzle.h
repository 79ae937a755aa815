#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct PuzzleBubbleTemplate;
struct PuzzleData;
struct PuzzleGimmick;
struct PuzzleItem;
struct PuzzleLotteryElement;

struct Puzzle : Model<Puzzle> {
    std::shared_ptr<PuzzleData> Data;
    List<PuzzleBubbleTemplate> BubbleTemplates;
    List<PuzzleItem> Items;
    List<PuzzleGimmick> Gimmicks;
};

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
};

}
