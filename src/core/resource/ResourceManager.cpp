#include "core/resource/ResourceManager.h"
#include "assets/AssetBundleLoader.h"
#include "engine/content/HeavyAssets.h"

namespace Orbwell {

// For the pictures, models and music that bundles have brought, in bytes. Within it stays what was shown last, for the
// player often comes back.
constexpr std::size_t ROOM = 40 << 20;

// Before the next scene is seen, nobody can tell what it takes over from the last one.
constexpr float UNTIL_SEEN = 4;

static Routine MakeRoom(std::size_t room) {
    co_await RealSeconds(UNTIL_SEEN);
    HeavyAssets::I().MakeRoom(room);
}

void ResourceManager::UnloadUnusedAssets() {
    if (const auto loader = AssetBundleLoader::I()) loader->StartRoutine(MakeRoom(loader->CheckMemState() ? 0 : ROOM));
}

Routine ResourceManager::UnloadUnusedAssetsAsync() {
    UnloadUnusedAssets();
    co_await NextFrame();
}

}
