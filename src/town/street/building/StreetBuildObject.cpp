/*
 * Shows a thing in the row of houses as one sprite, places it by its slot and keeps its touch box
 * fitted to the picture. SetSprite is the way to change the picture, since it moves the box along.
 * Changes of alpha go through Fade and its single tween, so that the latest one wins.
 */
#include "town/street/building/StreetBuildObject.h"
#include "core/sound/PlaySE.h"
#include "engine/draw/Renderer.h"
#include "engine/physics/Physics3D.h"
#include "town/SE_ID.h"
#include "town/street/building/StreetBuildingManager.h"

namespace Orbwell {

constexpr float FadeTime = 0.5f;
constexpr float TARGET_ALPHA = 0.7f;
constexpr float THICKNESS = 0.1f;
constexpr Color HIGHLIGHT{0.16f, 0.14f, 0.08f, 0};

void StreetBuildObject::OnWake() {
    if (spriteRenderer->sprite) SetSprite(spriteRenderer->sprite);
}

StreetBuildingManager& StreetBuildObject::Houses() const { return static_cast<StreetBuildingManager&>(*row); }

// Even slots stand at plus LocalPositionZ and odd ones at minus: with 0.3, slot 4 is at 0.3 and
// slot 5 at -0.3. Negative slots work too, as -3 % 2 is -1 and counts as odd.
Vec3 StreetBuildObject::LocalPlace() const {
    return {row->PlaceOf(position) + OffsetPosition(), 0, position % 2 ? -LocalPositionZ() : LocalPositionZ()};
}

void StreetBuildObject::SetSprite(Ref<Sprite> sprite) {
    spriteRenderer->sprite = sprite;
    SetTouchArea(*sprite);
}

// Fingers meet the picture where there is something to see.
void StreetBuildObject::SetTouchArea(const Sprite& sprite) {
    const Rect seen = sprite.Place();
    // From pixels to units around the pivot. With size 200, pivot 0.5, 100 pixels per unit and a
    // seen part from 100 to 200, the centre is (150 - 100) / 100 = 0.5 and the width 1.
    boxCollider->center = Vec3((seen.Center() - sprite.pivot * sprite.size) / sprite.pixelsPerUnit, 0);
    boxCollider->size = Vec3(seen.Size() / sprite.pixelsPerUnit, THICKNESS);
}

// ---- How it is seen

Tween& StreetBuildObject::Fade(float alpha, float seconds) {
    // Two tweens on the same alpha would overwrite each other, so the old one ends first.
    fading.Kill();
    return fading = FadeTo(spriteRenderer->color, *spriteRenderer, alpha, seconds);
}

void StreetBuildObject::SetHighlight(bool highlighted) {
    spriteRenderer->OwnMaterial().SetColor("_AddColor", highlighted ? HIGHLIGHT : Color(0));
}
void StreetBuildObject::SetAsMoveTarget(bool isTarget) { Fade(isTarget ? TARGET_ALPHA : 1, FadeTime); }

void StreetBuildObject::OnPutAway() { Fade(0.2f, 0.6f).SetEase(Ease::InCubic); }

void StreetBuildObject::PlayBuildSound() { PlaySE(SE_ID::BUILD_TOWN_SHOP); }

void StreetBuildObject::PlayFadeInAnimation() {
    spriteRenderer->color.a = 0;
    Fade(1, 0.2f).SetEase(Ease::OutCubic);
}

void StreetBuildObject::PlayBuildAnimation(float startScale) {
    PlayFadeInAnimation();
    StreetSlotObject::PlayBuildAnimation(startScale);
}

// ---- An empty plot

void StreetLandSign::OnSelect() { row->onSelectLand(*this); }

}
