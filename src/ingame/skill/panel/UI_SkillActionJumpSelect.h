#pragma once
#include "core/Game.h"

namespace Engine {
class Animator;
class Label;
}

namespace Orbwell {

// Lets the player choose how a skill goes on.
class UI_SkillActionJumpSelect : public Behaviour {
public:
    void Show(Action<int> onSelected);
    void UpdateRemainingTimeText(int remainingTime);
    void Hide();  // and then it is gone

    void OnSelect(int selection) { onSelect(selection); }

private:
    Routine DestroyWhenHidden();

    Ref<Animator> animator;
    Ref<Label> remainingTimeText;
    Action<int> onSelect;

    REFLECT(UI_SkillActionJumpSelect, Behaviour, Own(animator), remainingTimeText)
    METHODS(OnSelect)
};

}
