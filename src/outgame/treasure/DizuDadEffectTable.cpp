/*
 * Picks one of six weighted lists by the pomm's rarity, and by its bubble where that is known,
 * then draws an entry from it. An empty result means no effect, so callers have to test for it.
 */
#include "outgame/treasure/DizuDadEffectTable.h"
#include "core/util/Utility.h"
#include "engine/base/Format.h"
#include "model/chara/Chara.h"
#include "model/treasure/UserTreasure.h"

namespace Orbwell {

using Effect = std::optional<DizuDadEffectTable::DizuDadEffect>;

Effect DizuDadEffectTable::GetDizuDadEffect(Net::CharaRarity rarity, Net::TreasureRarity cupsuleRank) const {
    using enum Net::TreasureRarity;
    if (cupsuleRank < Rarity1 || cupsuleRank > Rarity3) {
        LogError(Format("[GetDizuDadEffect] list is null rarity = {0}, cupsuleRank = {1}", rarity, cupsuleRank));
        return {};
    }
    // Whatever isn't S goes to the other list here, while the overload without a bubble accepts
    // only S, A and B.
    const bool isRarest = rarity == Net::CharaRarity::S;
    return GetRandomEffect(cupsuleRank == Rarity1
                               ? (isRarest ? NormalBubbleSRarityList : NormalBubbleOtherRarityList)
                               : (isRarest ? PremiumBubbleSRarityList : PremiumBubbleOtherRarityList));
}

Effect DizuDadEffectTable::GetDizuDadEffect(Net::CharaRarity rarity) const {
    using enum Net::CharaRarity;
    if (rarity == S) return GetRandomEffect(S_RarityEffectList);
    if (rarity == A || rarity == B) return GetRandomEffect(OtherRarityEffectList);
    LogError(Format("[GetDizuDadEffect] list is null rarity = {0}", rarity));
    return {};
}

Effect DizuDadEffectTable::GetRandomEffect(const std::vector<DizuDadEffect>& list) {
    const int drawn = Utility::NewRandom().Range(0, 100);
    // Weights are running totals and have to ascend. With 29 and 99, a draw of 29 takes the first
    // entry and 30 the second. If the last weight is 89, a draw of 95 finds nothing.
    for (const DizuDadEffect& effect : list)
        if (effect.Weight >= drawn) return effect;
    return {};
}

}
