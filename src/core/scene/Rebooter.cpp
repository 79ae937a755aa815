#include "core/scene/Rebooter.h"
#include "assets/AssetBundleLoader.h"
#include "assets/bundle/BundleCache.h"

namespace Orbwell {

Routine Rebooter::Reboot() {
    co_await NextFrame();
    if (const auto loader = AssetBundleLoader::I()) {
        loader->StartReboot();
        loader->AbortAllLoadingRequest();
    }
    CleanUp();
    World::I().LoadSceneAlone("Game/Scene/Common");
}

void CacheDeleter::CleanUp() { Zelkor::AssetBundles::BundleCache::I().RemoveCache(); }

}
