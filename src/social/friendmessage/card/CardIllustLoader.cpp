/*
 * Loads a card's picture by its bundle name, in full or as a thumbnail, and hands it to the
 * caller's action.
 */
#include "social/friendmessage/card/CardIllustLoader.h"
#include "assets/AssetBundleLoader.h"
#include "engine/draw/Texture.h"

namespace Orbwell {

Routine CardIllustLoader::LoadFullSize(std::string abName, Action<Ref<Sprite>> onLoaded) {
    const auto picture = co_await AssetBundleLoader::I()->LoadSync<Sprite>(abName);
    if (picture) onLoaded(picture.value);
}

Routine CardIllustLoader::LoadThumbnail(std::string abName, Action<Ref<Sprite>> onLoaded) {
    const auto picture = co_await AssetBundleLoader::I()->LoadSync<Sprite>(abName + "_thumbnail");
    if (!picture) co_return;
    // A thumbnail bundle that loads without a picture falls back to the full one; a failed load
    // doesn't.
    if (picture.value) onLoaded(picture.value);
    else co_await LoadFullSize(abName, onLoaded);
}

}
