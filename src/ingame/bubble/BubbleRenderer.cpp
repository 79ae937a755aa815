/*
 * Draws the shell of a bubble as a set of sprites that share one material and are scaled together.
 * Showing and hiding also sign it on and off with the manager, and only a shown one starts to
 * wobble. Light and fade work on a copy of a material, so that other bubbles with the same
 * material keep their look. The wobbles write the scale anew each frame and end at 1.
 */
#include "ingame/bubble/BubbleRenderer.h"
#include <numbers>
#include "core/Constant.h"
#include "core/time/Time.h"
#include "engine/object/Placing.h"
#include "ingame/bubble/BubbleManager.h"
#include "ingame/bubble/BubbleObject.h"

namespace Orbwell {

constexpr float HARD_HIT = 0.2f;  // squared speed
constexpr float SHAKE_SECONDS = 1.5f;
constexpr int SHAKE_CYCLES = 4;
constexpr float SHAKE_SCALE = 0.05f;

void BubbleRenderer::OnWake() {
    // Kept in the order of the sprites, since SetLocalScale pairs the two lists by index.
    for (const auto& sprite : bubbleSpriteRenderers)
        bubbleSpriteBaseLocalScales.push_back(sprite->Object().Transform().scale);
    BubbleRenderer::SetSharedMaterial(DefaultMaterial());
    Hide();
}

Ref<Material> BubbleRenderer::DefaultMaterial() const { return BubbleManager::I()->bubbleCharaMaterial; }

// ---- Look

void BubbleRenderer::Show() {
    SetShellShown(true);
    SetRegistered(true);
}

void BubbleRenderer::Hide() {
    SetShellShown(false);
    SetRegistered(false);
}

void BubbleRenderer::SetRegistered(bool shown) {
    // Only a real change reaches the manager: Show twice in a row registers once, and the Hide at
    // waking unregisters nothing.
    if (std::exchange(isShow, shown) == shown) return;
    if (shown) BubbleManager::I()->RegisterVisibleBubbleRenderer(this);
    else BubbleManager::I()->UnregisterVisibleBubbleRenderer(this);
}

void BubbleRenderer::SetShellLayer(int layer) {
    for (const auto& sprite : bubbleSpriteRenderers) sprite->Object().layer = layer;
}

void BubbleRenderer::SetShellShown(bool shown) {
    for (const auto& sprite : bubbleSpriteRenderers) sprite->SetEnabled(shown);
}

void BubbleRenderer::Select() {
    isSelected = true;
    SetSharedMaterial(SelectedMaterial());
}

void BubbleRenderer::Unselect() {
    isSelected = false;
    SetSharedMaterial(DefaultMaterial());
}

void BubbleRenderer::SetSharedMaterial(Ref<Material> material) {
    for (const auto& sprite : bubbleSpriteRenderers) sprite->sharedMaterials = {material};
}

void BubbleRenderer::KeepRotation(ParentPlaces& places) {
    for (const auto& sprite : bubbleSpriteRenderers) SetUpright(sprite->Object(), places);
}

void BubbleRenderer::SetUpright(GameObject& object, ParentPlaces& places) {
    // Undoes the turn of the parent: under one turned by 30 degrees the local rotation becomes
    // -30, and together they give none. It needs a parent.
    object.Transform().rotation = glm::inverse(places.OfItself(*object.Parent()).rotation);
}

void BubbleRenderer::SetLocalScale(Vec3 scale) {
    // Starts from the scale found at waking, not from the current one, so repeated calls don't add
    // up: a base of 0.5 with 1.05 gives 0.525 each time.
    for (std::size_t i = 0; i < bubbleSpriteRenderers.size(); ++i)
        bubbleSpriteRenderers[i]->Object().Transform().scale = bubbleSpriteBaseLocalScales[i] * scale;
}

// ---- Light and fade, with a material of their own for as long as they last

Routine BubbleRenderer::LightInAnimation(float duration) {
    if (bubbleSpriteRenderers.empty()) co_return;
    const Ref<Material> reserved = bubbleSpriteRenderers.front()->sharedMaterials.at(0);
    const Ref<Material> selected = SelectedMaterial();
    if (!selected) co_return;
    // The routine holds this copy and the sprites merely refer to it, so they need another
    // material by the time it ends.
    const auto flash = selected->Copy();
    flash->color = WHITE;
    SetSharedMaterial(flash.get());
    // A duration of 0 skips the loop, and with it the division. With 0.5 s the added light is 0.75
    // after 0.125 s.
    for (float time = 0; time < duration; time += Time::DeltaTime()) {
        const float light = 1 - time / duration;
        flash->SetColor("_AddColor", {light, light, light, 1});
        co_await NextFrame();
    }
    // Whoever was let go meanwhile has his usual one again.
    if (bubbleSpriteRenderers.front()->sharedMaterials.at(0) == flash.get()) SetSharedMaterial(reserved);
}

Routine BubbleRenderer::FadeOutAnimation(float duration) {
    if (bubbleSpriteRenderers.empty()) co_return;
    const Ref<Material> reserved = bubbleSpriteRenderers.front()->sharedMaterials.at(0);
    if (!reserved) co_return;
    const auto fading = reserved->Copy();
    SetSharedMaterial(fading.get());
    for (float time = 0; time < duration; time += Time::DeltaTime()) {
        fading->color = {1, 1, 1, 1 - time / duration};
        co_await NextFrame();
    }
    SetSharedMaterial(reserved);
}

// ---- Wobbles

void BubbleRenderer::ShakeOnCollideWith(const Contact2D& contact) {
    if (contact.other->Object().tag != Constant::TAG_NAME_BUBBLE) return;
    const auto other = contact.other->Object().GetComponent<BubbleObject>();
    // Both sides are squared, which saves a root: a speed of 0.5 gives 0.25 and shakes, 0.4 gives
    // 0.16 and doesn't.
    const bool isHard = glm::dot(contact.relativeVelocity, contact.relativeVelocity) > HARD_HIT;
    if (isHard || (other && other->IsShot())) DampedShakeOutsideAnimation(SHAKE_SECONDS, SHAKE_CYCLES, SHAKE_SCALE);
}

void BubbleRenderer::DampedVibrationAnimation(float duration, int vibrato, float scaleRate, float dampRate) {
    if (isShow) StartRoutine(DampedVibration(duration, vibrato, scaleRate, dampRate));
}

void BubbleRenderer::DampedShakeOutsideAnimation(float duration, int vibrato, float scaleRate) {
    // The handle lets a new shake replace the one that still runs, so quick hits don't pile up.
    if (isShow) RestartRoutine(shake, DampedShakeOutside(duration, vibrato, scaleRate));
}

// Only the fraction of a cycle counts: 2.25 cycles give the sine of a quarter turn, which is 1.
static float Wave(float cycles) { return std::sin(2 * std::numbers::pi_v<float> * (cycles - std::floor(cycles))); }

Routine BubbleRenderer::DampedVibration(float duration, int vibrato, float scaleRate, float dampRate) {
    for (float time = 0; time < duration; time += Time::DeltaTime()) {
        const float cycles = time * float(vibrato) / duration;
        // The swing shrinks by a step at each full cycle. With a scaleRate of 0.3 and a dampRate
        // of 0.1, 1.25 cycles give 1 * (0.3 - 0.1) + 1 = 1.2.
        SetLocalScale(Vec3(Wave(cycles) * (scaleRate - dampRate * std::floor(cycles)) + 1));
        co_await NextFrame();
    }
    SetLocalScale(Vec3(1));
}

Routine BubbleRenderer::DampedShakeOutside(float duration, int vibrato, float scaleRate) {
    for (float time = 0; time < duration; time += Time::DeltaTime()) {
        // Here the swing shrinks evenly with time. With 1.5 s, 4 cycles and 0.05, the first peak
        // comes at 0.094 s: 1 * 0.9375 * 0.05 is about 0.047, so the shell is 1.047 wide and 0.953
        // high.
        const float squeeze = Wave(time * float(vibrato) / duration) * (1 - time / duration) * scaleRate;
        // Named with its class, so that an override which scales more than the shell is passed
        // over.
        BubbleRenderer::SetLocalScale({1 + squeeze, 1 - squeeze, 1 + squeeze});
        co_await NextFrame();
    }
    BubbleRenderer::SetLocalScale(Vec3(1));
}

}
