#pragma once
#include "core/sound/HoldSE.h"
#include "result/event/EventResultParts.h"

namespace Engine {
class Image;
class Label;
class ParticleSystem;
class Sprite;
}

namespace Orbwell {

class EventStageSelectData;
class OutgameStarAssetData;

// Gives the preparation or the result of a stage the look of a guide event, and the result also its effects and sound.
class EventStageSelectReceive : public Behaviour, public IEventStageUI {
public:
    // Without data: only the stars.
    void Setup(int eventId, Ref<Asset> data, int subClearStarId, Ref<GameObject> teamProgress, bool isExtra) override;
    void SetupDefault() override;
    void CleanSprites() override { before.clear(); }
    Ref<AudioData> OverrideResultClearStarGetSE() const override { return clearStarGetSE; }

private:
    Routine Dress(std::string starAsset, Ref<EventStageSelectData> data, Ref<GameObject> teamProgress);
    void SetupEventStageSelect(const EventStageSelectData& data);
    void SetupClearStar(const OutgameStarAssetData& stars);
    void SetupResult(const OutgameStarAssetData& stars);

    // Changes what it says if the screen has that, and remembers how it was.
    void SetSprite(const Ref<Image>& image, Ref<Sprite> sprite);
    template<class T>
    void SetColor(const Ref<T>& part, Color T::* color, Color value);

    // ---- What a screen may have

    Ref<Image> stageInfoBg, stageInfoStageName, coinBg, extraStageLogo;
    Ref<Image> stageInfoTeamStageProgressBg, stageInfoTeamStageComboBg, stageResetButton;
    Ref<Image> pickupCharas, pickupCharasTitle, pickupCharasBonus;
    std::vector<Ref<Image>> clearTargetIconBgs, pickupCharasBg;
    std::vector<Ref<ParticleSystem>> pickupCharaEffects;
    Ref<Label> stageNameText, teamStageComboText, pickupCharasTitleText;
    std::array<Ref<Image>, 3> starDisable, starEnable, starEnableEffect;
    std::array<Ref<Image>, 3> conditionStarOff, conditionStarOn;
    std::array<Ref<GameObject>, 3> starEnableEffectRoot, starFlashEffectRoot;  // of the result
    Ref<GameObject> teamResultRoot;                                            // which has no head of its own

    std::vector<Action<>> before;  // leads back to the layout
    Ref<AudioData> clearStarGetSE;
    HeldSE heldSE;

    REFLECT(EventStageSelectReceive, Behaviour, starEnable, Optional(stageInfoBg), Optional(stageInfoStageName),
            Optional(coinBg), Optional(extraStageLogo), Optional(stageInfoTeamStageProgressBg),
            Optional(stageInfoTeamStageComboBg), Optional(stageResetButton), Optional(pickupCharas),
            Optional(pickupCharasTitle), Optional(pickupCharasBonus), Optional(clearTargetIconBgs),
            Optional(pickupCharasBg), Optional(pickupCharaEffects), Optional(stageNameText),
            Optional(teamStageComboText), Optional(pickupCharasTitleText), Optional(starDisable),
            Optional(starEnableEffect), Optional(conditionStarOff), Optional(conditionStarOn),
            Optional(starEnableEffectRoot), Optional(starFlashEffectRoot), Optional(teamResultRoot))
};

}
