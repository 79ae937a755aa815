#include "events/guide/stage/EventStageSelectReceive.h"
#include "core/sound/AudioData.h"
#include "engine/ui/Label.h"
#include "events/framework/data/EventStageSelectData.h"
#include "events/framework/data/OutgameStarAssetData.h"
#include "events/guide/stage/UIPartsTeamStageProgress.h"
#include "result/LoadQuietly.h"

namespace Orbwell {

void EventStageSelectReceive::Setup(int eventId, Ref<Asset> data, int subClearStarId, Ref<GameObject> teamProgress,
                                    bool isExtra) {
    const std::string stars = isExtra ? OutgameStarAssetData::AssetPathEx(eventId, subClearStarId, "ex")
                                      : OutgameStarAssetData::AssetPath(eventId, subClearStarId);
    StartRoutine(Dress(stars, Ref<EventStageSelectData>::From(data), teamProgress));
}

Routine EventStageSelectReceive::Dress(std::string starAsset, Ref<EventStageSelectData> data,
                                       Ref<GameObject> teamProgress) {
    if (data) {
        SetSprite(stageInfoStageName, data->stageInfoStageName);
        if (data->stageInfoStageName) stageNameText->color = data->stageNameColor;
        extraStageLogo->sprite = data->extraStageLogo;
        extraStageLogo->SetEnabled(bool(data->extraStageLogo));
    }
    const auto stars = (co_await LoadQuietly<OutgameStarAssetData>(starAsset)).value;
    if (!stars) co_return;
    SetupClearStar(*stars);
    if (data) SetupResult(*stars);
    const auto gauge = teamProgress ? teamProgress->GetComponent<UIPartsTeamStageProgress>() : nullptr;
    if (!gauge) co_return;
    gauge->SetClearStarSprite(stars->teamProgressStarOff, stars->teamProgressStarOn);
    if (data) gauge->SetNextClearStarText(data->teamStageNextStarText);
}

void EventStageSelectReceive::SetupClearStar(const OutgameStarAssetData& stars) {
    for (std::size_t i = 0; i < starEnable.size(); ++i) {
        SetSprite(starDisable[i], stars.starDisable[i]);
        SetSprite(starEnable[i], stars.starEnable[i]);
        SetSprite(starEnableEffect[i], stars.starEnableEffect[i]);
    }
}

// An event may turn its stars, move them, or add something of its own.
void EventStageSelectReceive::SetupResult(const OutgameStarAssetData& stars) {
    for (const auto& right : {starDisable.back(), starEnable.back()})
        right->Rectangle().scale.x = stars.isRightStarFlip ? -1 : 1;
    for (std::size_t i = 0; i < starEnable.size(); ++i) {
        if (const auto& effect = stars.resultStarAdditionalEffect[i]) effect.Instantiate(*starEnableEffectRoot[i]);
        if (!stars.isUseResultClearStarOption || i >= stars.resultClearStarOption.size()) continue;
        const OutgameStarAssetData::ClearStarOption& option = stars.resultClearStarOption[i];
        RectTransform &off = starDisable[i]->Rectangle(), &on = starEnable[i]->Rectangle();
        if (option.isOverrideSize) off.sizeDelta = on.sizeDelta = option.size;
        if (option.isOverrideOffset) RectOf(*off.Object().Parent()).SetAnchoredPosition(option.offset);
        if (option.isOverrideRotation) off.SetEulerAngles(option.rotation);
        starFlashEffectRoot[i]->SetActive(!option.isHideStarFlashEffect);
    }
    clearStarGetSE = stars.overrideStarEnableSE;
    heldSE = HoldSE(clearStarGetSE);
}

void EventStageSelectReceive::SetSprite(const Ref<Image>& image, Ref<Sprite> sprite) {
    if (!image || !sprite) return;
    before.emplace_back(image, image->sprite);
    image->sprite = sprite;
}

void EventStageSelectReceive::SetupDefault() {
    for (const auto& [image, sprite] : std::exchange(before, {})) image->sprite = sprite;
    stageNameText->color = WHITE;
    extraStageLogo->SetEnabled(false);
}

}
