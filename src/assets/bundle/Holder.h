#pragma once
#include "engine/content/Bundle.h"

namespace Zelkor::AssetBundles {

enum class LoadSceneMode { Single, Additive };

// An open bundle. It stays open, with all that it needs, for as long as anybody shares it.
class Holder {
public:
    Holder(std::string assetBundleName, std::shared_ptr<Engine::Bundle> assetBundle,
           std::vector<std::string> dependencies, bool unloadAllLoadedObjects);

    const std::string assetBundleName;

    // Nothing, without a word, where it has none of that name and class.
    template<class T>
    Engine::Ref<T> LoadAsset(std::string_view name) const {
        return assetBundle->Load<T>(name);
    }
    void LoadAssetAsync(const Engine::ClassInfo& type, std::string name, Engine::Reply<Engine::RefBase> reply) const;
    void LoadScene(const std::string& name, LoadSceneMode mode) const;

    // The asset that is named like the bundle, which is why most are loaded.
    std::string MainAssetName() const;

private:
    friend class AssetBundleLoaderBase;

    const std::shared_ptr<Engine::Bundle> assetBundle;
    const std::vector<std::string> dependencies;  // by their keys in the loader
    const bool unloadAllLoadedObjects;            // when it is closed
};

}
