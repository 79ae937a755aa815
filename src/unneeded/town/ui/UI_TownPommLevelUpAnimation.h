#pragma once
#include "core/Game.h"

namespace Engine {
class Animator;
}

namespace Orbwell {

// A short motion that tells of a new level, wherever a layout has one.
class UI_TownPommLevelUpAnimation : public Behaviour {
public:
    void Show();
    void Hide();
    bool IsPlaying();  // also when asked at once, before the motion has begun

protected:
    void OnWake() override { animationObj->SetActive(false); }

private:
    Ref<GameObject> animationObj;
    Ref<Animator> animator;
    bool isPlayFrame = false;

    REFLECT(UI_TownPommLevelUpAnimation, Behaviour, animationObj, animator)
};

}
