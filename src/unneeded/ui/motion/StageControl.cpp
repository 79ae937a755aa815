#include "unneeded/ui/motion/StageControl.h"
#include "engine/tween/Tween.h"

namespace Orbwell {

// One that is under way ends first, or the next would begin from its middle.
void StageControl::Bound() {
    const Ref<Transform> transform = Object().Transform();
    KillTweens(RefBase(transform), true);
    PunchScale(transform, punchScale, 0.3f, 1, 0.5f);
}

}
