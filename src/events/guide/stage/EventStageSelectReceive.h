#pragma once
#include "core/sound/HoldSE.h"
#include "result/event/EventResultParts.h"

namespace Engine {
class Image;
class Label;
class Sprite;
}

namespace Orbwell {

class EventStageSelectData;
class OutgameStarAssetData;

// Gives a screen the stars of a guide event, and the result also their sound and the plate with the stage's name.
class EventStageSelectReceive : public Behaviour, public IEventStageUI {
public:
    // Without data: only the stars.
    void Setup(int eventId, Ref<Asset> data, int subClearStarId, Ref<GameObject> teamProgress, bool isExtra) override;
    void SetupDefault() override;
    void CleanSprites() override { before.clear(); }
    Ref<AudioData> OverrideResultClearStarGetSE() const override { return clearStarGetSE; }

private:
    Routine Dress(std::string starAsset, Ref<EventStageSelectData> data, Ref<GameObject> teamProgress);
    void SetupClearStar(const OutgameStarAssetData& stars);
    void SetupResult(const OutgameStarAssetData& stars);
    void SetSprite(const Ref<Image>& image, Ref<Sprite> sprite);

    Ref<Image> stageInfoStageName, extraStageLogo;
    Ref<Label> stageNameText;
    std::array<Ref<Image>, 3> starDisable, starEnable, starEnableEffect;
    std::array<Ref<GameObject>, 3> starEnableEffectRoot, starFlashEffectRoot;

    std::vector<std::pair<Ref<Image>, Ref<Sprite>>> before;  // as the layout has them
    Ref<AudioData> clearStarGetSE;
    HeldSE heldSE;

    REFLECT(EventStageSelectReceive, Behaviour, stageInfoStageName, extraStageLogo, stageNameText, starDisable,
            starEnable, starEnableEffect, starEnableEffectRoot, starFlashEffectRoot)
};

}
