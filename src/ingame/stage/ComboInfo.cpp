/*
 * Sorts the bubbles of a chain into groups of equal character and inner count, then works out the
 * score of each group at the given combo.
 */
#include "ingame/stage/ComboInfo.h"
#include "ingame/chara/BubbleChara.h"
#include "ingame/stage/GameManager.h"

namespace Orbwell {

float GetComboScoreRate(int combo) { return float(combo - 1) * 0.1f + 1; }

int ComboInfo::BaseScore() const {
    std::int64_t sum = 0;
    for (const ComboInfoElement& element : elements) sum += element.BaseScore;
    // Two groups at the limit would already overflow an int, so the sum is 64 bits wide and is
    // capped before it is narrowed.
    return int(std::min<std::int64_t>(sum, GameManager::ScoreUpperLimit));
}

ComboInfo BuildComboInfo(int combo, int comboSerialNumber, const std::vector<Ref<BubbleChara>>& connectedCharas) {
    ComboInfo info{combo, comboSerialNumber, {}};
    for (const auto& chara : connectedCharas) {
        const auto known = std::ranges::find_if(info.elements, [&](const auto& element) {
            return element.CharaIndex == chara->CharaIndex() && element.InnerCount == chara->InnerCount();
        });
        if (known != info.elements.end()) ++known->BubbleCount;
        else
            info.elements.push_back(
                {.CharaIndex = chara->CharaIndex(), .InnerCount = chara->InnerCount(), .BubbleCount = 1});
    }
    const GameManager& game = *GameManager::I();
    for (auto& element : info.elements) {
        const int score = game.CharaDataList().at(element.CharaIndex)->Score * element.InnerCount;
        // Rounded up per bubble, before the count: with Score 25, an inner count of 1 and combo 6,
        // 37.5 becomes 38, and 4 bubbles give 152, not 150.
        const auto unit = std::int64_t(std::ceil(GetComboScoreRate(combo) * float(score)));
        element.BaseScore = int(std::min<std::int64_t>(unit * element.BubbleCount, GameManager::ScoreUpperLimit));
        element.BonusScore = game.CalcBonusScore(element.BaseScore);
    }
    return info;
}

}
