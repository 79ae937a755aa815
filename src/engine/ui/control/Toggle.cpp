/*
 * Toggles enter their group's list when enabled and leave it when disabled, and SetIsOn uses that
 * list to switch the others off. Clicks go through SetIsOn too, while the checkmark fades towards
 * the state in late frames.
 */
#include "engine/ui/control/Toggle.h"
#include "engine/object/World.h"

namespace Engine {

constexpr float MARK_FADE_TIME = 0.1f;

Ref<Toggle> ToggleGroup::Active() const {
    for (const auto& toggle : toggles)
        if (toggle && toggle->IsOn()) return toggle;
    return nullptr;
}

std::vector<Ref<Toggle>> Toggle::Others() const {
    std::vector<Ref<Toggle>> others;
    if (group && std::ranges::find(group->toggles, Ref(this)) != group->toggles.end())
        for (const auto& toggle : group->toggles)
            if (toggle && toggle != this) others.push_back(toggle);
    return others;
}

void Toggle::SetIsOn(bool on) {
    const auto others = Others();
    const auto isOtherOn = [](const auto& toggle) { return toggle->IsOn(); };
    // In a group that must have one on, the last one can't be switched off.
    const bool isNeeded = group && !group->allowsNone && std::ranges::none_of(others, isOtherOn);
    if (on == isOn || (!on && isNeeded)) return;
    // Set before the others are switched off: each of them asks whether another is on, and would
    // refuse if this one were not. Their events therefore come before this one's.
    isOn = on;
    if (on)
        for (const auto& other : others)
            if (other) other->SetIsOn(false);
    onValueChanged(on);
}

void Toggle::OnPointerClick(Pointer&) {
    if (CanBeUsed()) SetIsOn(!isOn);
}

void Toggle::OnEnable() {
    Selectable::OnEnable();
    if (group) group->toggles.push_back(*this);
    if (checkmark) checkmark->rendererAlpha = isOn ? 1 : 0;
}

void Toggle::OnDisable() {
    Selectable::OnDisable();
    if (group) std::erase(group->toggles, Ref(this));
}

void Toggle::OnLateFrame() {
    Selectable::OnLateFrame();
    if (!checkmark) return;
    // A share of the full fade: 0.025 seconds change the alpha by 0.25.
    const float step = World::I().clock.UnscaledStep() / MARK_FADE_TIME;
    checkmark->rendererAlpha = std::clamp(checkmark->rendererAlpha + (isOn ? step : -step), 0.f, 1.f);
}

}
