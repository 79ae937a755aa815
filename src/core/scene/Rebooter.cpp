#include "core/scene/Rebooter.h"

namespace Orbwell {

Routine Rebooter::Reboot() {
    co_await NextFrame();
    World::I().LoadSceneAlone("Game/Scene/Common");
}

}
