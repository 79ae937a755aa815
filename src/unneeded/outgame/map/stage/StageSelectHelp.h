#pragma once
#include "core/Game.h"

namespace Engine {
class Image;
}

namespace Orbwell {

// A hint that blinks twice now and then, while a pomm wobbles.
class StageSelectHelp : public Behaviour {
public:
    void SetUp(Transform& chara) { RestartRoutine(blinking, Blink(chara)); }

private:
    Routine Blink(Ref<Transform> charaTrans);

    Ref<Image> image;
    RoutineHandle blinking;

    REFLECT(StageSelectHelp, Behaviour, image)
};

}
