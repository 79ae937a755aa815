#pragma once
#include "engine/ui/control/Selectable.h"

namespace Engine {

class Toggle;

// Of its toggles at most one is on.
class ToggleGroup : public Behaviour {
public:
    bool allowsNone = false;
    std::vector<Ref<Toggle>> toggles;  // those that are enabled
    Ref<Toggle> Active() const;
    REFLECT(ToggleGroup, Behaviour, allowsNone)
};

class Toggle : public Selectable, public IPointerClick {
public:
    Event<bool> onValueChanged;  // at once, and only on a change
    Ref<Graphic> checkmark;
    Ref<ToggleGroup> group;

    bool IsOn() const { return isOn; }
    void SetIsOn(bool on);

    void OnPointerClick(Pointer& pointer) override;

protected:
    void OnEnable() override;
    void OnDisable() override;
    void OnLateFrame() override;

private:
    std::vector<Ref<Toggle>> Others() const;

    bool isOn = false;

    REFLECT(Toggle, Selectable, Bindings(onValueChanged), Optional(checkmark), Optional(group), isOn)
};

}
