#pragma once
#include "core/Game.h"

namespace Orbwell {

namespace Net {
enum class CharaRarity;
enum class TreasureRarity;
}

// Draws the trail of the shot that opens a pomm's bubble.
class DizuDadEffectTable : public Behaviour {
public:
    struct DizuDadEffect {
        int TrailEffectIndex = 0;
        int Weight = 0;  // it is drawn by the numbers up to this one, of 0 to 99, that those before it have left

        FIELDS(TrailEffectIndex, Weight)
    };

    std::optional<DizuDadEffect> GetDizuDadEffect(Net::CharaRarity rarity, Net::TreasureRarity cupsuleRank) const;
    std::optional<DizuDadEffect> GetDizuDadEffect(Net::CharaRarity rarity) const;  // whatever its bubble was
    static std::optional<DizuDadEffect> GetRandomEffect(const std::vector<DizuDadEffect>& list);

private:
    std::vector<DizuDadEffect> S_RarityEffectList, OtherRarityEffectList;
    std::vector<DizuDadEffect> NormalBubbleSRarityList, NormalBubbleOtherRarityList;
    std::vector<DizuDadEffect> PremiumBubbleSRarityList, PremiumBubbleOtherRarityList;

    REFLECT(DizuDadEffectTable, Behaviour, S_RarityEffectList, OtherRarityEffectList, NormalBubbleSRarityList,
            NormalBubbleOtherRarityList, PremiumBubbleSRarityList, PremiumBubbleOtherRarityList)
};

}
