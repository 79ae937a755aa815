#include "ingame/stage/PuzzleCheck.h"
#include "engine/base/Log.h"
#include "model/puzzle/Puzzle.h"
#include "model/puzzle/PuzzleBubbleRecipe.h"
#include "model/puzzle/PuzzleCharaWeight.h"
#include "model/puzzle/PuzzleData.h"

namespace Orbwell {

constexpr int POMMS = 1;

void PassOverImpossible(Net::Puzzle& puzzle, int deckSize) {
    std::size_t passed = 0;
    const auto passOver = [&](auto& list, const auto& isImpossible) {
        const std::size_t before = list.size();
        list.RemoveIf(isImpossible);
        passed += before - list.size();
    };
    const auto isBeyondDeck = [=](int index) { return index < 0 || index >= deckSize; };
    const auto isNoBubble = [=](const auto& bubble) {
        return bubble.BubbleType == POMMS && (isBeyondDeck(bubble.Id) || bubble.BubbleSize < 1);
    };
    // Its place in the field or the line stays, but empty.
    const auto clear = [&](Net::List<Net::PuzzleBubbleRecipe>& places) {
        for (Net::PuzzleBubbleRecipe& recipe : places) {
            if (recipe.Rule != Net::PuzzleBubbleRecipeRule::Specified || !isNoBubble(recipe)) continue;
            recipe.Rule = Net::PuzzleBubbleRecipeRule::DontCreate;
            ++passed;
        }
    };

    Net::PuzzleData& data = *puzzle.Data;
    passOver(data.ShotCharaWeights, [=](const auto& chara) { return isBeyondDeck(chara.Index); });
    for (Net::PuzzleSpawnLottery& lottery : data.SpawnBubbleLotteries) {
        passOver(lottery.CharaLotteryElements, [=](const auto& chara) { return isBeyondDeck(chara.Value); });
        passOver(lottery.CharaSizeLotteryElements, [](const auto& size) { return size.Value < 1; });
    }
    for (Net::PuzzleBubbleTemplate& bubbles : puzzle.BubbleTemplates) passOver(bubbles.Items, isNoBubble);
    clear(data.InitBubbleLayouts);
    for (Net::PuzzleFixedBubbleLine& line : data.SpawnFixedBubbleLines) clear(line.BubbleRecipes);
    if (passed) Engine::LogError(fmt::format("{} entries of the puzzle name no pomm of the deck, or no size", passed));
}

}
