/*
 * Dresses a stage screen in an event's sprites, colours and stars, and can lead it back to its
 * layout. Setup names the star asset and starts a routine, which applies the event's own data
 * first and then waits for the stars to load. SetSprite and SetColor put an undo action on one
 * shared list before they change a part, and SetupDefault runs that list from its end. Only what
 * was put on the list, and the extra stage's logo, is led back there.
 */
#include "events/guide/stage/EventStageSelectReceive.h"
#include "assets/AssetBundleLoader.h"
#include "core/sound/AudioData.h"
#include "engine/particles/ParticleSystem.h"
#include "engine/ui/Label.h"
#include "events/framework/data/EventStageSelectData.h"
#include "events/framework/data/OutgameStarAssetData.h"
#include "events/guide/stage/UIPartsTeamStageProgress.h"

namespace Orbwell {

// Nothing waits for the routine, so a caller can't count on the stars being set when this returns.
void EventStageSelectReceive::Setup(int eventId, Ref<Asset> data, int subClearStarId, Ref<GameObject> teamProgress,
                                    bool isExtra) {
    const std::string stars = isExtra ? OutgameStarAssetData::AssetPathEx(eventId, subClearStarId, "ex")
                                      : OutgameStarAssetData::AssetPath(eventId, subClearStarId);
    StartRoutine(Dress(stars, Ref<EventStageSelectData>::From(data), teamProgress));
}

// The path is taken by value because the routine can outlive the local string in Setup.
Routine EventStageSelectReceive::Dress(std::string starAsset, Ref<EventStageSelectData> data,
                                       Ref<GameObject> teamProgress) {
    const auto gauge = teamProgress ? teamProgress->GetComponent<UIPartsTeamStageProgress>() : nullptr;
    if (data) SetupEventStageSelect(*data);
    if (data && gauge) gauge->SetNextClearStarText(data->teamStageNextStarText, data->teamStageNextStarColor);
    // With local values kept, the stage name's picture sits to its new parent as it sat to the old
    // one.
    if (gauge && teamResultRoot) stageInfoStageName->Object().SetParent(*teamResultRoot, Keep::LocalValues);

    const auto stars = (co_await LoadOptional<OutgameStarAssetData>(starAsset)).value;
    // An event without a star asset keeps the stars of the layout, while the look applied above
    // stays.
    if (!stars) co_return;
    SetupClearStar(*stars);
    // These roots belong to the result, so the first one tells whether this screen is one.
    if (starEnableEffectRoot.front()) SetupResult(*stars);
    if (gauge) gauge->SetClearStarSprite(stars->teamProgressStarOff, stars->teamProgressStarOn);
}

// ---- The stage, and whom it wants

void EventStageSelectReceive::SetupEventStageSelect(const EventStageSelectData& data) {
    // The table can name parts that this screen or this event lacks, since SetSprite passes over a
    // pair with either side absent.
    const std::pair<Ref<Image>, Ref<Sprite>> pictures[] = {
        {stageInfoBg, data.stageInfoBg},
        {stageInfoStageName, data.stageInfoStageName},
        {coinBg, data.coinBg},
        {extraStageLogo, data.extraStageLogo},
        {stageInfoTeamStageProgressBg, data.stageInfoTeamStageProgressBg},
        {stageInfoTeamStageComboBg, data.stageInfoTeamStageComboBg},
        {stageResetButton, data.stageResetButtonSprite},
        {pickupCharas, data.pickupCharas},
        {pickupCharasTitle, data.pickupCharasTitle},
        {pickupCharasBonus, data.pickupCharasBonus},
    };
    for (const auto& [image, sprite] : pictures) SetSprite(image, sprite);
    for (const auto& image : pickupCharasBg) SetSprite(image, data.pickupCharasBg);
    // Shown exactly when the event has a logo. This isn't put on the undo list, so SetupDefault
    // hides the logo by itself.
    if (extraStageLogo) extraStageLogo->SetEnabled(bool(data.extraStageLogo));

    for (const auto& image : clearTargetIconBgs) SetColor<Graphic>(image, &Graphic::color, data.clearTargetIconColor);
    // A text takes the event's colour only together with the picture it belongs to, so that it
    // stays readable on the layout's own one.
    if (data.stageInfoStageName) SetColor<Graphic>(stageNameText, &Graphic::color, data.stageNameColor);
    if (data.pickupCharasTitle)
        SetColor<Graphic>(pickupCharasTitleText, &Graphic::color, data.pickupCharasTitleTextColor);
    if (data.stageInfoTeamStageComboBg)
        SetColor<Graphic>(teamStageComboText, &Graphic::color, data.teamStageComboColor);

    if (!data.pickupEffectPrefab) return;
    for (const auto& usual : pickupCharaEffects) {
        const Ref<ParticleSystem> own = data.pickupEffectPrefab.Instantiate(usual->Object());
        // The event's effect takes over the sorting order, so it is drawn in the same layer as the
        // one it replaces.
        own->sortingOrder = usual->sortingOrder;
        usual->SetEnabled(false);
        before.emplace_back([=] {
            own->Object().Destroy();
            usual->SetEnabled(true);
        });
    }
}

// ---- Its stars

void EventStageSelectReceive::SetupClearStar(const OutgameStarAssetData& stars) {
    for (std::size_t i = 0; i < starEnable.size(); ++i) {
        SetSprite(starDisable[i], stars.starDisable[i]);
        SetSprite(starEnable[i], stars.starEnable[i]);
        SetSprite(starEnableEffect[i], stars.starEnableEffect[i]);
        SetSprite(conditionStarOff[i], stars.conditionStarOff[i]);
        SetSprite(conditionStarOn[i], stars.conditionStarOn[i]);
    }
}

// An event may turn its stars, move them, or add something of its own.
void EventStageSelectReceive::SetupResult(const OutgameStarAssetData& stars) {
    // A scale of -1 mirrors the last star, and writing 1 otherwise undoes the mirroring of an
    // earlier event.
    for (const auto& right : {starDisable.back(), starEnable.back()})
        right->Rectangle().scale.x = stars.isRightStarFlip ? -1 : 1;
    for (std::size_t i = 0; i < starEnable.size(); ++i) {
        if (const auto& effect = stars.resultStarAdditionalEffect[i]) effect.Instantiate(*starEnableEffectRoot[i]);
        // Options go by index and may be fewer than the stars: with two of them, the third star
        // keeps its layout.
        if (!stars.isUseResultClearStarOption || i >= stars.resultClearStarOption.size()) continue;
        const OutgameStarAssetData::ClearStarOption& option = stars.resultClearStarOption[i];
        RectTransform &off = starDisable[i]->Rectangle(), &on = starEnable[i]->Rectangle();
        if (option.isOverrideSize) off.sizeDelta = on.sizeDelta = option.size;
        // The offset moves the parent of the unlit star, and with it all that hangs there.
        if (option.isOverrideOffset) RectOf(*off.Object().Parent()).SetAnchoredPosition(option.offset);
        if (option.isOverrideRotation) off.SetEulerAngles(option.rotation);
        starFlashEffectRoot[i]->SetActive(!option.isHideStarFlashEffect);
    }
    clearStarGetSE = stars.overrideStarEnableSE;
    heldSE = HoldSE(clearStarGetSE);
}

// ---- There and back

void EventStageSelectReceive::SetSprite(const Ref<Image>& image, Ref<Sprite> sprite) {
    // Without a new sprite nothing is changed or remembered, and the layout's own picture stays.
    if (!image || !sprite) return;
    before.emplace_back([image, old = image->sprite] { image->sprite = old; });
    image->sprite = sprite;
}

// Callers name Graphic themselves, because an image and a member of Graphic would otherwise
// suggest two different types for T.
template<class T>
void EventStageSelectReceive::SetColor(const Ref<T>& part, Color T::* color, Color value) {
    if (!part) return;
    before.emplace_back([part, color, old = *part.*color] { *part.*color = old; });
    *part.*color = value;
}

// Goes backwards because a part may have been changed twice. From A to B to C the list holds A,
// then B, and only the reverse order ends at A. Each action is dropped once it has run, so a
// second call merely hides the logo. After CleanSprites there is nothing left to lead back.
void EventStageSelectReceive::SetupDefault() {
    for (; !before.empty(); before.pop_back()) before.back()();
    if (extraStageLogo) extraStageLogo->SetEnabled(false);
}

}
