/*
 * Lets a figure in the scenery flash at random as a hint and leave once it is tapped. OnWake lays
 * an additive copy of the picture over it, and both the hint and the reaction to the tap work by
 * fading this light. The tap sets isFound for good, shows the mark through the street's UI and
 * hands it Leave to call back, which fades the figure out and switches the object off.
 */
#include "town/street/background/HideTobbin.h"
#include "core/util/SceneObjects.h"
#include "engine/base/Random.h"
#include "engine/draw/Renderer.h"
#include "engine/object/World.h"
#include "engine/physics/Physics3D.h"
#include "town/SE_ID.h"
#include "town/street/StreetManager.h"
#include "town/street/StreetSounds.h"
#include "town/ui/StreetEffectManager.h"
#include "town/ui/StreetUIManager.h"
#include "town/ui/UI_StreetHideTobbin.h"
#include "town/view/TownInputManager.h"

namespace Orbwell {

constexpr float FlashCheckTime = 1;
constexpr int FlashPercent = 10;  // at each check
constexpr double FlashInterval = 10;
constexpr float FlashAlpha = 0.8f;
constexpr float BLINK = 0.3f;  // until it is bright, and until it is dark again
constexpr float AddEffectShowDuration = 0.3f;
constexpr float AddEffectScaleDuration = 0.4f;
constexpr float AddEffectScaleRate = 3;
constexpr float HideDuration = 0.3f;
constexpr Vec2 MARK_OFFSET{0, 90};

void HideTobbin::OnWake() {
    collider = Object().GetComponent<Collider3D>();
    renderer = Object().GetComponent<SpriteRenderer>();
    lastFlashTime = World::I().clock.Time();
    AddComponentIfNotExists<TownTapEvent>(Object())->onTapUpAction = {this, &HideTobbin::OnTapAction};

    GameObject& light = Object().AddChild("Light");
    light.layer = Object().layer;
    addRenderer = light.AddComponent<SpriteRenderer>();
    addRenderer->sprite = renderer->sprite;
    addRenderer->sortingOrder = renderer->sortingOrder + 1;
    addRenderer->isAdditive = true;
    addRenderer->color.a = 0;
}

// A found one stays untappable whatever the caller asks. StreetViews switches taps on again when
// the last window closes, which may be after the find.
void HideTobbin::SetTapEnable(bool enable) { SetEnableCheck(collider, enable && !isFound); }

// ---- A hint

void HideTobbin::OnFrame() {
    checkTime += World::I().clock.Step();
    if (checkTime < FlashCheckTime) return;
    checkTime = 0;
    RandomFlash();
}

// The collider doubles as the sign that he may flash: it is off while a window has the street and
// once he is found. A flash is four fades of 0.3 seconds, 1.2 in all.
void HideTobbin::RandomFlash() {
    if (!collider->IsEnabled() || flash.IsActive()) return;
    if (World::I().clock.Time() <= lastFlashTime + FlashInterval) return;
    if (GameRandom().Range(0, 100) >= FlashPercent) return;
    Sequence blinks;
    for (const float alpha : {FlashAlpha, 0.f, FlashAlpha, 0.f})
        blinks.Append(FadeTo(addRenderer->color, *addRenderer, alpha, BLINK));
    // The pause counts from the end of a flash. With a check each second and one chance in ten,
    // the next one comes roughly 20 seconds later on average.
    flash = blinks.OnComplete({this, [this] { lastFlashTime = World::I().clock.Time(); }});
}

// ---- Found

void HideTobbin::OnTapAction() {
    if (std::exchange(isFound, true)) return;
    SetTapEnable(false);
    PlayOnStreet(SE_ID::TOWN_HIDE_TOBBIN_FIND);
    // The hint fades the same alpha as the next line, so it has to stop first.
    flash.Kill();
    FadeTo(addRenderer->color, *addRenderer, 1, AddEffectShowDuration);
    Transform& light = addRenderer->Object().Transform();
    Sequence swell;
    swell.Append(ScaleTo(light, Vec3(AddEffectScaleRate), AddEffectScaleDuration / 2).SetEase(Ease::OutCubic));
    swell.Append(ScaleTo(light, Vec3(1), AddEffectScaleDuration / 2).SetEase(Ease::InCubic));
    const Action<> leave{this, &HideTobbin::Leave};
    // Without the UI nobody would call Leave, so he goes at once.
    if (const auto ui = StreetManager::I()->UI()) ui->HideTobbin()->Show(Object().Transform(), MARK_OFFSET, leave);
    else leave();
}

void HideTobbin::Leave() {
    if (const auto effects = StreetManager::I()->Effect()) effects->PlayHideTobbinEffect(collider->Bounds().Center());
    FadeTo(addRenderer->color, *addRenderer, 0, HideDuration);
    // The light is a child and fades just as long, so it goes out with the object.
    FadeTo(renderer->color, *renderer, 0, HideDuration).OnComplete({this, [this] { Object().SetActive(false); }});
}

}
