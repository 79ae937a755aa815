/*
 * Filters what reaches the plain Button: a release counts only while the press is still held, and
 * a click only when the interval after the last one has run out.
 */
#include "ui/input/ButtonExtension.h"
#include "core/sound/PlaySE.h"
#include "core/time/Time.h"

namespace Orbwell {

void ButtonExtension::SetInteractable(bool enable) {
    isInteractable = enable;
    // A finger still down gets no release passed on afterwards.
    if (!enable) ResetPress();
}

void ButtonExtension::SetClickAction(Action<> call, bool isRemoveAllListener) {
    if (isRemoveAllListener) RemoveClickAction();
    onClick.Add(std::move(call));
}

void ButtonExtension::OnPointerDown(Pointer& pointer) {
    Button::OnPointerDown(pointer);
    isPress = true;
}

void ButtonExtension::OnPointerExit(Pointer& pointer) {
    Button::OnPointerExit(pointer);
    isPress = false;
}

void ButtonExtension::OnPointerUp(Pointer& pointer) {
    if (std::exchange(isPress, false)) Button::OnPointerUp(pointer);
}

// One that is disabled sounds, too.
void ButtonExtension::OnPointerClick(Pointer& pointer) {
    if (!CanBeUsed()) return PlayTapSound();
    if (clickIntervalTime > 0) return;
    PlayTapSound();
    clickIntervalTime = clickableInterval;
    Button::OnPointerClick(pointer);
}

void ButtonExtension::OnFrame() {
    // The count stands still while the button can't be used, so 0.2 seconds left then are still
    // left afterwards.
    if (clickIntervalTime > 0 && CanBeUsed()) clickIntervalTime -= Time::DeltaTime();
}

void ButtonExtension::PlayTapSound() const {
    if (tapSound == ButtonTapSound::Open) PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    if (tapSound == ButtonTapSound::Close) PlaySE(SE_ID::TAP_CLOSE);
}

}
