/*
 * Shows a count of stars such as "3/10", swaps it for a complete picture when all are won, and
 * plays the celebration of the last one. SetStars decides whether the count is complete, and the
 * later steps go by that flag, so it has to come before PrepareComplete. PrepareComplete hides
 * both looks and keeps the effect and sound for ShowClearStarComplete, which does nothing without
 * them. EndComplete removes the effect and returns to the look that the count calls for.
 */
#include "events/guide/top/ClearStarCounter.h"
#include "core/sound/HoldSE.h"
#include "core/sound/PlaySE.h"
#include "core/util/Utility.h"
#include "engine/animation/Animator.h"
#include "engine/ui/Label.h"
#include "events/framework/data/EventAttractionData.h"

namespace Orbwell {

constexpr float AFTER_COMPLETE = 1.5f;

// ---- Its look

void ClearStarCounter::Dress(const EventAttractionTopData& data) {
    if (data.clearStarBg) clearStarBg->sprite = data.clearStarBg;
    if (data.clearStarCompleteSprite) clearStarComplete->sprite = data.clearStarCompleteSprite;
    if (data.clearStarExpire) clearStarExpire->sprite = data.clearStarExpire;
    if (!data.isUseHeaderOption) return;
    const EventAttractionTopData::HeaderOption& option = data.headerOption;
    clearStarBg->type = option.bgImageType;
    clearStarBg->Rectangle().sizeDelta = option.bgSize;
    // Sizes are set outright, but offsets are added to the present position, so each further call
    // would move the parts again.
    clearStarBg->Rectangle().position += Vec3(option.bgOffset, 0);
    clearStar->Rectangle().sizeDelta = option.starSize;
    clearStar->Rectangle().position += Vec3(option.starOffset, 0);
    starProgressRoot->Transform().position += Vec3(option.starProgressOffset, 0);
}

void ClearStarCounter::SetExpired(bool isExpired) {
    clearStarBg->Object().SetActive(!isExpired);
    clearStarExpire->Object().SetActive(isExpired);
}

// ---- Its stars

void ClearStarCounter::SetStars(Ref<Sprite> star, int won, int total) {
    if (star) clearStar->sprite = star;
    currentClearStar->text = std::to_string(won);
    totalClearStar->text = fmt::format("/{}", total);
    // With 10 of 10 the flag is set, with 9 of 10 it is not; a total of 0 counts as complete at
    // once.
    isClearStarComplete = won >= total;
    // Without a picture for it, a full count stays visible as "10/10".
    ShowCompleteLook(isClearStarComplete && clearStarComplete->sprite);
}

void ClearStarCounter::ShowCompleteLook(bool isShown) {
    starProgressRoot->SetActive(!isShown);
    starCompleteRoot->SetActive(isShown);
}

// ---- All of them are won

void ClearStarCounter::PrepareComplete(const EventAttractionTopData& data) {
    // Clears what an earlier celebration left, so that the early return below leaves no template
    // to play.
    EndComplete();
    if (!isClearStarComplete || !data.clearStarCompleteEffect) return;
    starProgressRoot->SetActive(false);
    starCompleteRoot->SetActive(false);
    if (clearStarCompleteAnimator) clearStarCompleteAnimator->SetController(data.clearStarCompleteBgAnim);
    clearStarCompleteEffectTemplate = data.clearStarCompleteEffect;
    clearStarCompleteSEId = data.clearStarCompleteSEId;
    starCompleteEffectCreateAtAnimStart = data.starCompleteEffectCreateAtAnimStart;
}

Routine ClearStarCounter::ShowClearStarComplete() {
    if (!isClearStarComplete || !clearStarCompleteEffectTemplate) co_return;
    Guard sound;
    co_await LoadSEsFor(sound, {clearStarCompleteSEId});
    PlaySE(clearStarCompleteSEId);
    const auto burst = [this] {
        clearStarCompleteEffect = clearStarCompleteEffectTemplate.Instantiate(*starCompleteEffectRoot).Object();
    };
    // The effect is made exactly once, either here or after the animation.
    if (starCompleteEffectCreateAtAnimStart) burst();
    ShowCompleteLook(true);
    if (clearStarCompleteAnimator && clearStarCompleteAnimator->Controller()) {
        clearStarCompleteAnimator->SetEnabled(true);
        clearStarCompleteAnimator->Play(clearStarCompleteAnimator->CurrentState().hash);
        // The length is read a frame after Play, when the animator has had time to enter the
        // state.
        co_await NextFrame();
        co_await Seconds(clearStarCompleteAnimator->CurrentState().length);
        clearStarCompleteAnimator->SetEnabled(false);
    }
    if (!starCompleteEffectCreateAtAnimStart) burst();
    co_await Seconds(AFTER_COMPLETE);
}

void ClearStarCounter::EndComplete() {
    // The member is emptied in the same step, so no reference to the removed effect is kept.
    Utility::DestroySceneObject(std::exchange(clearStarCompleteEffect, nullptr));
    clearStarCompleteEffectTemplate = {};
    ShowCompleteLook(isClearStarComplete && clearStarComplete->sprite);
}

}
