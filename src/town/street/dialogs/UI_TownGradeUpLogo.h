#pragma once
#include "town/ui/WorldWidget.h"

namespace Engine {
class Animator;
}

namespace Orbwell {

class StreetSlotObject;

// Cheers over something that has become better.
class UI_TownGradeUpLogo : public WorldWidget {
public:
    void Show(const StreetSlotObject& object);

private:
    Routine Play();

    Ref<Animator> gradeUpLogoAnimator;

    REFLECT(UI_TownGradeUpLogo, WorldWidget, gradeUpLogoAnimator)
};

}
