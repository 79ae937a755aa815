/*
 * Keeps a toggle's state, its checkmark and its place in a group's list in step. Clicks and calls
 * from code both go through SetIsOn, which ends with onValueChanged.
 */
#include "engine/GameObject.h"
#include "engine/ui/Controls.h"

namespace Engine {

Ref<Toggle> ToggleGroup::Active() const {
    for (const auto& toggle : toggles)
        if (toggle && toggle->IsOn()) return toggle;
    return nullptr;
}

void Toggle::SetIsOn(bool on) {
    if (on == isOn || (!on && group && !group->allowsNone && group->Active() == this)) return;
    isOn = on;
    if (checkmark) checkmark->rendererAlpha = on ? 1 : 0;
    if (on && group)
        for (const auto& other : std::vector(group->toggles))
            if (other && other != this) other->SetIsOn(false);
    onValueChanged(on);
}

void Toggle::OnPointerClick(Pointer&) {
    if (CanBeUsed()) SetIsOn(!isOn);
}

void Toggle::OnEnable() {
    if (group) group->toggles.push_back(*this);
    // Shows the stored state without calling onValueChanged.
    if (checkmark) checkmark->rendererAlpha = isOn ? 1 : 0;
}

void Toggle::OnDisable() {
    Selectable::OnDisable();
    if (group) std::erase(group->toggles, Ref(this));
}

}
