/*
 * Draws cut scenes and bursting effects from weighted tables. Both lotteries choose a table first,
 * then turn a random chance into one of its entries through Draw and DrawByWeight.
 */
#include "outgame/treasure/cutscene/CutSceneSelectTableData.h"
#include <numeric>
#include "core/util/Utility.h"
#include "model/chara/Chara.h"

namespace Orbwell {

std::optional<std::size_t> DrawByWeight(const std::vector<float>& weights, float chance) {
    float rest = chance * std::accumulate(weights.begin(), weights.end(), 0.f);
    for (std::size_t i = 0; i < weights.size(); ++i)
        if ((rest -= weights[i]) <= 0) return i;
    return {};
}

template<class Entry>
static const Entry* Draw(const std::vector<Entry>& table) {
    std::vector<float> weights;
    for (const Entry& entry : table) weights.push_back(entry.weight);
    const auto drawn = DrawByWeight(weights, Utility::NewRandom().Range(0.f, 1.f));
    // Points into the table itself, so it holds only while the table is unchanged.
    return drawn ? &table[*drawn] : nullptr;
}

Ref<TreasureGetCutSceneData> CutSceneSelectTableData::LotteryCutSceneData(bool containsSuperRareChara) const {
    const LotteryWeight* drawn =
        Draw(containsSuperRareChara ? superRareCutSceneDataLotteryTable : normalRareCutSceneDataLotteryTable);
    return drawn ? drawn->cutSceneData : nullptr;
}

GameObject& TreasureGetCutSceneData::LotteryOpenTreasureEffect(Net::CharaRarity rarity, GameObject& parent) const {
    const bool isRarest = rarity == Net::CharaRarity::S;
    const EffectLotteryWeight* drawn =
        Draw(isRarest ? superRareOpenTreasureEffectLotteryTable : normalRareOpenTreasureEffectLotteryTable);
    return drawn ? drawn->effectPrefab.Instantiate(parent).Object() : parent.AddChild("NoEffect");
}

}
