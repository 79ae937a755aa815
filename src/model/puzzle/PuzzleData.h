/*
 * Holds the settings of a stage as plain data: the shots, the limits on bubbles, the combo, the
 * first layout and what is spawned later. The lists are of types defined in other headers, and
 * nothing here checks the values against one another.
 */
#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

/* Only declared here, so code that reads the elements must include the headers that define them. */
struct PuzzleBubbleRecipe;
struct PuzzleCharaWeight;
struct PuzzleFixedBubbleLine;
struct PuzzleGimmickPosition;
struct PuzzleItemWeight;
struct PuzzleSpawnItemCountWeight;
struct PuzzleSpawnLottery;

struct PuzzleData : Model<PuzzleData> {
    int ShotCount = 0;
    List<int> InitShotCharaOrders;
    List<PuzzleCharaWeight> ShotCharaWeights;
    int MaxBubbleCount = 0;
    int MinBubbleCount = 0;
    int ComboBonusInterval = 0;
    int ComboBonusItemId = 0;
    int ComboExpireTimeRateBp = 0;
    List<PuzzleBubbleRecipe> InitBubbleLayouts;
    List<PuzzleGimmickPosition> InitGimmickLayouts;
    List<PuzzleCharaWeight> SpawnBubbleCharaWeights;
    List<PuzzleItemWeight> SpawnBubbleItemWeights;
    List<PuzzleSpawnItemCountWeight> SpawnBubbleItemCountWeights;
    List<PuzzleFixedBubbleLine> SpawnFixedBubbleLines;
    int MaxSpawnRepairShotCountByLot = 0;
    /* The order counts, because one lottery takes over when the ApplicableTimes of the one before
       it is used up. */
    List<PuzzleSpawnLottery> SpawnBubbleLotteries;
};

}
