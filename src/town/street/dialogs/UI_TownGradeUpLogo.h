/*
 * Declares a behaviour with one public call, which shows a logo over a slot object; the routine
 * that times it stays private.
 */
#pragma once
#include "core/Game.h"

namespace Engine {
class Animator;
}

namespace Orbwell {

class StreetSlotObject;
class WorldWidget;

// Cheers over something that has become better.
class UI_TownGradeUpLogo : public Behaviour {
public:
    void Show(const StreetSlotObject& object);

private:
    Routine Play();

    Ref<WorldWidget> place;
    Ref<Animator> gradeUpLogoAnimator;

    REFLECT(UI_TownGradeUpLogo, Behaviour, place, gradeUpLogoAnimator)
};

}
