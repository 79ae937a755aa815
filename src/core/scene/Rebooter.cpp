#include "core/scene/Rebooter.h"
#include "assets/AssetBundleLoader.h"

namespace Orbwell {

Routine Rebooter::Reboot() {
    co_await NextFrame();
    if (const auto loader = AssetBundleLoader::I()) {
        loader->StartReboot();
        loader->AbortAllLoadingRequest();
    }
    World::I().LoadSceneAlone("Game/Scene/Common");
}

}
