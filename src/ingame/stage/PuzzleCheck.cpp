/*
 * Filters a puzzle's shot weights and bubble sizes in place and logs one total of what it took
 * out.
 */
#include "ingame/stage/PuzzleCheck.h"
#include "engine/base/Log.h"
#include "model/puzzle/PuzzleCharaWeight.h"
#include "model/puzzle/PuzzleData.h"

namespace Orbwell {

void PassOverImpossible(Net::PuzzleData& data, int deckSize) {
    std::size_t passed = 0;
    const auto passOver = [&](auto& list, const auto& isImpossible) {
        // RemoveIf shrinks the list itself, so the difference in size is the count.
        const std::size_t before = list.size();
        list.RemoveIf(isImpossible);
        passed += before - list.size();
    };
    // With a deck of 3, indexes 0 to 2 stay while -1 and 3 go.
    passOver(data.ShotCharaWeights, [=](const auto& chara) { return chara.Index < 0 || chara.Index >= deckSize; });
    for (Net::PuzzleSpawnLottery& lottery : data.SpawnBubbleLotteries)
        passOver(lottery.CharaSizeLotteryElements, [](const auto& size) { return !IsBubbleSize(size.Value); });
    if (passed) Engine::LogError(fmt::format("{} entries of the puzzle name no pomm of the deck, or no size", passed));
}

}
