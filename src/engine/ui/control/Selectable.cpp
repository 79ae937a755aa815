/*
 * Pointer events set two flags, and Show turns them, together with CanBeUsed, into a tint or a
 * swapped sprite. Show runs once on enabling and then in each late frame, so a change of colour,
 * flag or canvas group is picked up without being announced. Subclasses that override these hooks
 * call the ones here first.
 */
#include "engine/ui/control/Selectable.h"
#include "engine/object/GameObject.h"
#include "engine/object/World.h"
#include "engine/ui/Canvas.h"

namespace Engine {

constexpr float FADE_TIME = 0.1f;

bool Selectable::CanBeUsed() const {
    if (!isInteractable) return false;
    for (auto object = Ref(&Object()); object; object = object->Parent()) {
        const auto group = object->GetComponent<CanvasGroup>();
        if (!group || !group->IsEnabled()) continue;
        if (!group->isInteractable) return false;
        // This group's own flag has been tested by now, so it still counts; the groups above it do
        // not.
        if (group->ignoresParents) break;
    }
    return true;
}

// ---- What fingers do

void Selectable::OnPointerDown(Pointer&) { isPressed = CanBeUsed(); }
void Selectable::OnPointerUp(Pointer&) { isPressed = false; }
void Selectable::OnPointerEnter(Pointer&) { isUnderFinger = true; }
void Selectable::OnPointerExit(Pointer&) { isUnderFinger = false; }

// ---- How it looks

void Selectable::OnEnable() {
    fadeTime = 0;
    // A step as long as the whole fade sets the colour at once, since 0.1 < 0.1 is false even if
    // Show restarts the fade.
    Show(FADE_TIME);
}

void Selectable::OnDisable() { isPressed = isUnderFinger = false; }
void Selectable::OnLateFrame() { Show(World::I().clock.UnscaledStep()); }

void Selectable::Show(float seconds) {
    const auto graphic = targetGraphic ? targetGraphic : Object().GetComponent<Graphic>();
    if (!graphic || transition == Transition::Nothing) return;
    const bool canBeUsed = CanBeUsed();
    if (transition == Transition::Swap) {
        if (const auto image = Ref<Image>::From(graphic))
            image->ShowInstead(!canBeUsed ? disabledSprite : IsPressed() ? pressedSprite : nullptr);
        return;
    }
    const Color color = !canBeUsed ? disabledColor : IsPressed() ? pressedColor : normalColor;
    if (std::exchange(shownColor, color) != color) fadeTime = FADE_TIME;
    // Moving by the step's share of the time left makes the fade even: with steps of 0.025 it
    // covers 1/4 of the way, then 1/3 of the rest, then 1/2, then all.
    graphic->tint = seconds < fadeTime ? glm::mix(graphic->tint, color, seconds / fadeTime) : color;
    fadeTime = std::max(fadeTime - seconds, 0.f);
}

}
