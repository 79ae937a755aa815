#include "core/scene/Rebooter.h"
#include "assets/AssetBundleLoader.h"
#include "assets/bundle/BundleCache.h"
#include "engine/device/Device.h"
#include "engine/device/Files.h"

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

// The loader goes as well: its open bundles would still read from the files. The game makes itself another one.
void CacheDeleter::CleanUp() {
    if (const auto loader = AssetBundleLoader::I()) loader->Object().DestroyNow();
    Zelkor::AssetBundles::BundleCache::I().RemoveCache();
    const std::string drawn = Device::I().cachePath;  // pictures that the game has made and kept
    for (const std::string& name : Files::List(drawn)) Files::Delete(drawn + "/" + name);
}

}
