/*
 * Draws one stage on the map as a locked or an open plate with its number and stars, and plays the
 * effects when stars are won or the stage opens. Icons are reused for other stages: Set puts in a
 * stage and undoes what must not carry over, and OverrideStarImages then applies a look on top.
 * The star methods build on HideStarUntilCount, which also puts out the shine that belongs to a
 * full set.
 */
#include "outgame/map/stage/StageIcon.h"
#include "core/sound/AudioData.h"
#include "core/sound/PlaySE.h"
#include "core/sound/SoundManager.h"
#include "core/util/SceneObjects.h"
#include "core/util/Utility.h"
#include "engine/animation/Animator.h"
#include "engine/draw/Renderer.h"
#include "engine/ui/Label.h"
#include "model/map/StageLocation.h"
#include "model/stage/Stage.h"
#include "outgame/map/SE_ID.h"
#include "outgame/map/stage/MapStagePool.h"

namespace Orbwell {

constexpr const char* ANIMATION_SHOW = "StageIcon";
constexpr float SHOW_OVERLAP = 0.2f;  // seconds before its end at which the pomm may set off

// ---- The stage

void StageIcon::Set(Shared<Net::Stage> newStage) {
    // Effects of the stage shown before must not go on over the new one.
    InterruptClearStarGetEffects();
    stageOpenAnimator->Rebind();  // it may have been left in the middle of its opening
    stage = std::move(newStage);
    clearStarAmount = stage->ClearStarAmount();
    SetColliderEnable(!stage->IsLock());
    if (stage->IsLock()) SetLock(stage);
    else ShowOpen();

    // Puts the stars back where they stood before a look moved them. Taking the value out leaves
    // it empty, so the next look can record the places anew.
    if (const auto offsets = std::exchange(originalOffsets, std::nullopt))
        for (int i = 0; i < STARS; ++i) stageStarSprites[i]->Object().Transform().position = (*offsets)[i];
}

// Changes only the plate and the stage. The collider and clearStarAmount are left to Set, so
// calling this alone keeps their former values.
void StageIcon::SetLock(Shared<Net::Stage> newStage) {
    stage = std::move(newStage);
    lockObj->SetActive(true);
    openObj->SetActive(false);
    SetSprites({closeSprite1, closeSprite2, closeSprite3, closeSprite4});
    lockNumberText->text = lockNumberText2->text = std::to_string(stage->OrderId());
    // Without a location the plate keeps the colours it had.
    if (!stage->Location) return;
    closeSprite1->color = stage->Location->IconColor1();
    closeSprite2->color = stage->Location->IconColor2();
    closeSprite3->color = stage->Location->IconColor3();
    closeSprite4->color = stage->Location->IconColor4();
}

void StageIcon::ShowOpen() {
    lockObj->SetActive(false);
    openObj->SetActive(true);
    SetSprites({openSprite});
    SetStarImages(clearStarAmount);
    openNumberText->text = std::to_string(stage->OrderId());
}

void StageIcon::SetStarImages(int starCount) {
    clearStarObj->SetActive(starCount > 0);
    // Puts out the shine first, so it has to come before ShowCompleteStar, which lights it again
    // for a full set.
    HideStarUntilCount(starCount);
    if (starCount >= STARS) ShowCompleteStar();
}

int StageIcon::StageId() const { return stage ? stage->Id : 0; }

// ---- Another look

void StageIcon::OverrideStarImages(const Net::Stage& shown, const StageIconSprite& look) {
    if (look.starSprite) OverrideStars(look);
    if (look.starMaskTexture) OverrideStarMask(*look.starMaskTexture);
    if (look.starBaseSprite) starBaseSprite->sprite = look.starBaseSprite;
    if (look.openStageBase) openSprite->sprite = look.openStageBase;
    if (look.openAudio) overrideOpenAudio = look.openAudio;

    // Removed even when the new look brings no object, or a reused icon would keep the one of its
    // former stage.
    Utility::DestroySceneObject(extraObj, true);
    if (!look.openAddObj || shown.IsLock() || shown.ClearStarAmount() > 0) return;
    extraObj = PutOnMap(look.openAddObj, *extraObjLocator).Object();
    Initialize(extraObj->Transform());
    ShowExtraPlate();
}

void StageIcon::OverrideStars(const StageIconSprite& look) {
    std::array<Vec3, STARS> offsets;
    for (int i = 0; i < STARS; ++i) {
        stageStarSprites[i]->sprite = look.starSprite;
        Vec3& position = stageStarSprites[i]->Object().Transform().position;
        // Read before the look moves the star, as Set needs the place it had until then.
        offsets[i] = position;
        if (look.isUseStarOffsets) position = Vec3(look.starOffsets[i], 0);
        if (look.isHideMask) Utility::DestroySceneObject(starEffects[i]);
    }
    // The first record wins: a second look before the next Set would otherwise take the places of
    // the first look for the original ones.
    if (look.isUseStarOffsets && !originalOffsets) originalOffsets = offsets;
}

void StageIcon::OverrideStarMask(Texture& mask) {
    // Held in a member because the effects are only given a reference to the sprite.
    starMask = Sprite::Of(mask);
    for (const auto& effect : starEffects)
        if (effect) effect->sprite = *starMask;
}

void StageIcon::OverrideStarGetEffectResource(Ref<Transform> effect) {
    if (effect) starGetEffectResource = starGetChallengeEffectResource = {effect};
}

void StageIcon::PlayExtraPlate(const char* state) {
    const auto animator = extraObj ? extraObj->FindComponent<Animator>() : nullptr;
    if (!animator) return;
    animator->speed = 1;
    animator->Play(state);
}

// ---- New stars

void StageIcon::HideStarUntilCount(int starCount) {
    ShowStarEffects(false);
    for (int i = 0; i < STARS; ++i) stageStarSprites[i]->SetEnabled(i < starCount);
}

void StageIcon::ShowClearStarGetEffects(int prevStarCount, int starCount) {
    // All stars had been won before, so there is nothing to celebrate and the full set is simply
    // drawn.
    if (prevStarCount >= STARS) return SetStarImages(prevStarCount);
    InterruptClearStarGetEffects();
    PlayStarSound();
    SetStarImages(starCount);
    const auto& effect = stage->isChallenge() ? starGetChallengeEffectResource : starGetEffectResource;
    // Only the added stars get an effect: from 1 to 3 these are indexes 1 and 2. The clamps keep a
    // negative or too large count inside the array.
    for (int i = std::max(prevStarCount, 0); i < std::min(starCount, STARS); ++i)
        starGetEffectObjs.push_back(PutOnMap(effect, stageStarSprites[i]->Object()).Object());
}

void StageIcon::PlayStarSound() {
    const auto sounds = SoundManager::I();
    if (!sounds || !overrideOpenAudio) return PlaySE(SE_ID::STAGE_FIRST_CLEAR_STAR);
    // A look's own sound is added for this one play and unloaded again by its id.
    sounds->AddSE(*overrideOpenAudio);
    sounds->PlaySE(overrideOpenAudio->id);
    sounds->UnloadSE(overrideOpenAudio->id);
}

void StageIcon::InterruptClearStarGetEffects() {
    Utility::DestroySceneObjects(starGetEffectObjs, true);
    starGetEffectObjs.clear();
}

// A look may have taken them away for good.
void StageIcon::ShowStarEffects(bool isShown) {
    for (const auto& effect : starEffects) Utility::SetActiveSceneObject(effect, isShown);
}

// ---- A stage that has just been opened

Routine StageIcon::PlayShowAnimation() {
    openObj->SetActive(true);
    // Returns before the animation ends: one of 1 second hands back control after about 0.8
    // seconds.
    co_await stageOpenAnimator->PlayOnce(ANIMATION_SHOW, -SHOW_OVERLAP);
    co_await NextFrame();
}

}
