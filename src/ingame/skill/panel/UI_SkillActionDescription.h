#pragma once
#include "core/Game.h"

namespace Engine {
class Animator;
class Label;
}

namespace Orbwell {

// Tells the player what a skill is waiting for, and for how much longer.
class UI_SkillActionDescription : public Behaviour {
public:
    void Show(const std::string& description);
    void UpdateRestTimeText(std::optional<float> seconds);  // none: there is no hurry

private:
    Ref<Label> descriptionText;
    Ref<GameObject> restTimeTextRoot;
    Ref<Label> restTimeText;
    Ref<Animator> descriptionTextAnimtor;
    std::string descriptionTextAppearAnimName;

    REFLECT(UI_SkillActionDescription, Behaviour, descriptionText, restTimeTextRoot, restTimeText,
            Optional(descriptionTextAnimtor), descriptionTextAppearAnimName)
};

}
