/*
 * Keeps the values of sliders and scrollbars in their range and tells listeners of real changes
 * only.
 */
#include "engine/GameObject.h"
#include "engine/ui/Controls.h"

namespace Engine {

void Slider::SetValue(float newValue) {
    newValue = std::clamp(isWhole ? std::round(newValue) : newValue, minValue, maxValue);
    // Compared after clamping: 7 on a slider already at its maximum of 5 tells nobody.
    if (newValue == value) return;
    value = newValue;
    onValueChanged(value);
}

void Slider::OnPointerDown(Pointer& pointer) { Selectable::OnPointerDown(pointer); }
void Slider::OnDrag(Pointer&) {}
void Slider::OnFrame() {}

void Scrollbar::SetValue(float newValue) {
    newValue = std::clamp(newValue, 0.f, 1.f);
    if (newValue == value) return;
    // Set before the event, so that listeners find the new value.
    value = newValue;
    onValueChanged(value);
}

void Scrollbar::SetSize(float newSize) { size = newSize; }
void Scrollbar::OnPointerDown(Pointer& pointer) { Selectable::OnPointerDown(pointer); }
void Scrollbar::OnDrag(Pointer&) {}

}
