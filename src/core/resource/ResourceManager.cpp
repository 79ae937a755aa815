#include "core/resource/ResourceManager.h"
#include "assets/AssetBundleLoader.h"

namespace Orbwell {

void ResourceManager::UnloadUnusedAssets() {
    if (const auto loader = AssetBundleLoader::I()) loader->CheckMemState();
}

Routine ResourceManager::UnloadUnusedAssetsAsync() {
    UnloadUnusedAssets();
    co_await NextFrame();
}

}
