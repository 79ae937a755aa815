#pragma once
#include "engine/reflect/Enum.h"

namespace Engine {

ENUM(Ease, int, Linear, InSine, OutSine, InOutSine, InQuad, OutQuad, InOutQuad, InCubic, OutCubic, InOutCubic, InQuart,
     OutQuart, InOutQuart, InQuint, OutQuint, InOutQuint, InExpo, OutExpo, InOutExpo, InCirc, OutCirc, InOutCirc,
     InBack, OutBack, InOutBack, InElastic, OutElastic, InOutElastic, InBounce, OutBounce, InOutBounce, Flash,
     InOutFlash)

// The share of the way that is done when this share of the time is over. The overshoot says how far the back eases go
// beyond the end, and how many times the flashes go there or back: after an even number they are at the start again.
float Eased(Ease ease, float progress, float overshoot = 1.70158f);

}
