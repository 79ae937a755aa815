#pragma once
#include "core/Game.h"

namespace Engine {
class Graphic;
class Toggle;
}

namespace Orbwell {

// Shows more graphics while the toggle of its object is on, as that does with its tick.
class UIToggleExtendGraphics : public Behaviour {
public:
    MEMBER_ENUM(ToggleTransition, int, None, Fade)

    void OnValueChanged(bool isOn);

protected:
    void OnWake() override;
    void OnEnable() override;

private:
    Ref<Toggle> toggle;
    ToggleTransition toggleTransition = ToggleTransition::Fade;
    std::vector<Ref<Graphic>> graphics;

    REFLECT(UIToggleExtendGraphics, Behaviour, Own(toggle), toggleTransition, graphics)
};

}
