#include "ingame/chara/AppealEffect.h"
#include "core/time/Time.h"

namespace Orbwell {

constexpr double LIGHT_DEGREES_A_SECOND = -240;

// All run in step, however their bubbles are turned.
void AppealEffect::OnLateFrame() {
    const GameObject& light = uvScrollRenderer->Object();
    const Quat turn = Turned(float(std::fmod(Time::Now() * LIGHT_DEGREES_A_SECOND, 360)));
    light.Transform().rotation = glm::inverse(light.Parent()->Transform().WorldPlacement().rotation) * turn;
}

}
