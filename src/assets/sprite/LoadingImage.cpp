/*
 * Fetches a sprite from a bundle and lets only the newest request change the picture.
 * `loadingPath` ties a call to its callbacks: Load sets it, Set and Unload clear it, and a sprite
 * that comes for another path is not shown, though its onLoaded still runs.
 */
#include "assets/sprite/LoadingImage.h"
#include <filesystem>
#include "assets/AssetBundleLoader.h"

namespace Orbwell {

void LoadingImage::Load(std::string path, Action<> onLoaded, Action<> onError, bool isSetNativeSize,
                        bool isHideWhileLoading) {
    if (path.empty()) return Unload();
    // Added before any comparison, so that a path with and without the extension count as the
    // same.
    if (!path.ends_with(AssetBundleLoader::ASSETBUNDLE_EXT)) path += AssetBundleLoader::ASSETBUNDLE_EXT;
    const bool isThere = sprite && sprite->name == std::filesystem::path(path).stem();  // else on its way, or closed
    if (loadingPath == path && isThere) {
        SetEnabled(true);
        return onLoaded();
    }
    if (isHideWhileLoading) SetEnabled(false);
    loadingPath = path;

    const auto hasCome = std::make_shared<bool>(false);
    const auto fail = [=, this] {
        if (*hasCome) return;
        if (loadingPath == path) loadingPath.clear();  // the next call tries again
        onError();
    };
    // `take` holds this guard too, so `fail` runs once the loader lets go of its callbacks, and
    // does nothing if a sprite has come.
    const auto end = std::make_shared<Guard>(Action<>(this, fail));  // with the last of the callbacks
    const auto take = [=, this, end = end](Ref<Sprite> loaded) {
        if (!loaded) return;
        *hasCome = true;
        if (loadingPath == path) Show(loaded, isSetNativeSize);  // and nothing newer
        onLoaded();
    };
    // Empty, because `fail` already calls onError, which would otherwise hear of one failure
    // twice.
    const AssetBundleLoader::OnError takeError = [](const ErrorInfo&) {};
    AssetBundleLoader::I()->Load<Sprite>(path, {this, take}, onError ? takeError : AssetBundleLoader::OnError(),
                                         {.isOptional = true});
}

void LoadingImage::Set(Ref<Sprite> newSprite, bool isSetNativeSize) {
    loadingPath.clear();
    Show(newSprite, isSetNativeSize);
}

void LoadingImage::Show(Ref<Sprite> newSprite, bool isSetNativeSize) {
    SetEnabled(true);
    sprite = newSprite;
    if (isSetNativeSize) SetNativeSize();
}

void LoadingImage::Unload() {
    loadingPath.clear();
    sprite = nullptr;
    SetEnabled(false);
}

}
