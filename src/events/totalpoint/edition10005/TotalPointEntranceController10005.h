#pragma once
#include "core/Game.h"

namespace Engine {
class Animator;
}

namespace Orbwell {

class EventPommController;
class EventTopBackGroundBase;

// The garden that leads to the party. The player's pomm runs through it with a friend, thorns may grow in its way, and
// at its end the evening comes, and the lights go on.
class TotalPointEntranceController10005 : public Behaviour {
public:
    // ---- At once

    void SetIbaraActive(bool active);  // with the one who makes them grow
    void ShowBackGround(bool isParty);

    // ---- Shows

    Routine ShowIbara();
    Routine HideIbara();
    Routine Run(float seconds);  // to the next gate
    Routine Meet();              // somebody waits there
    Routine SwitchBackGround();  // the party begins

private:
    static Ref<EventPommController> PommAt(const Ref<GameObject>& place);
    void Act(const char* state) const;  // the player's pomm and its friend

    void StartScroll() { SetScroll(1); }
    void EndScroll() { SetScroll(0); }
    void SetScroll(float speed);

    std::vector<Ref<Animator>> bgAnimators;
    Ref<Animator> thornAnimator;
    Ref<GameObject> ibaraObject;
    Ref<EventTopBackGroundBase> backGroundBase, backGroundSwitch;
    Ref<GameObject> corvinn, grimhelda, ylvara, myPomm;  // their places

    REFLECT(TotalPointEntranceController10005, Behaviour, bgAnimators, thornAnimator, ibaraObject, backGroundBase,
            backGroundSwitch, corvinn, grimhelda, ylvara, myPomm)
};

}
