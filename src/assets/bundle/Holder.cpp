/*
 * Passes asset loads on to the open bundle that it shares, while scenes are loaded by name through
 * the World.
 */
#include "assets/bundle/Holder.h"
#include <filesystem>

namespace Zelkor::AssetBundles {

Holder::Holder(std::string assetBundleName, std::shared_ptr<Engine::Bundle> assetBundle,
               std::vector<std::string> dependencies, bool unloadAllLoadedObjects)
    : assetBundleName(std::move(assetBundleName)),
      assetBundle(std::move(assetBundle)),
      dependencies(std::move(dependencies)),
      unloadAllLoadedObjects(unloadAllLoadedObjects) {}

void Holder::LoadAssetAsync(const Engine::ClassInfo& type, std::string name,
                            Engine::Reply<Engine::RefBase> reply) const {
    assetBundle->LoadAsync(type, std::move(name), std::move(reply));
}

void Holder::LoadScene(const std::string& name, LoadSceneMode mode) const {
    if (mode == LoadSceneMode::Single) Engine::World::I().LoadSceneAlone(name);
    else Engine::World::I().LoadScene(name);
}

// Takes off the folders and the last extension: "atlas/shop.ab" gives "shop", and "a.b.ab" gives
// "a.b".
std::string Holder::MainAssetName() const { return std::filesystem::path(assetBundleName).stem(); }

}
