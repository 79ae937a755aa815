#pragma once
#include "core/Game.h"
#include "engine/content/Assets.h"

namespace Engine {
class AnimatorController;
}

namespace Orbwell {

namespace Net {
enum class CharaRarity : int;
}

// What a cut scene looks and sounds like.
class TreasureGetCutSceneData : public Asset {
public:
    bool existMultipleTreasures = false;  // all of them fly up
    Ref<AnimatorController> cameraAnimator, mainTreasureAnimator;
    Template<Transform> enliveningsPrefab, backgroundPrefab;
    int bgmId = 0;
    std::uint32_t enliveningsSEId = 0;

    // How a treasure bursts, by the pomm inside.
    GameObject& LotteryOpenTreasureEffect(Net::CharaRarity rarity, GameObject& parent) const;

private:
    struct EffectLotteryWeight {
        Template<Transform> effectPrefab;
        float weight = 0;
        FIELDS(effectPrefab, weight)
    };
    std::vector<EffectLotteryWeight> superRareOpenTreasureEffectLotteryTable, normalRareOpenTreasureEffectLotteryTable;

    REFLECT(TreasureGetCutSceneData, Asset, existMultipleTreasures, cameraAnimator, mainTreasureAnimator,
            Optional(enliveningsPrefab), Optional(backgroundPrefab), bgmId, enliveningsSEId,
            superRareOpenTreasureEffectLotteryTable, normalRareOpenTreasureEffectLotteryTable)
};

// Which cut scene plays.
class CutSceneSelectTableData : public Asset {
public:
    Ref<TreasureGetCutSceneData> LotteryCutSceneData(bool containsSuperRareChara) const;

private:
    struct LotteryWeight {
        Ref<TreasureGetCutSceneData> cutSceneData;
        float weight = 0;
        FIELDS(cutSceneData, weight)
    };
    std::vector<LotteryWeight> normalRareCutSceneDataLotteryTable, superRareCutSceneDataLotteryTable;

    REFLECT(CutSceneSelectTableData, Asset, normalRareCutSceneDataLotteryTable, superRareCutSceneDataLotteryTable)
};

// The place of an entry, drawn by a chance from 0 to 1 as often as its weight says. None from an empty table.
std::optional<std::size_t> DrawByWeight(const std::vector<float>& weights, float chance);

}
