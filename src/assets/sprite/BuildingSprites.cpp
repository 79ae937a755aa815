/*
 * Loads a sprite into the slot for its index, then tells the caller.
 */
#include "assets/sprite/BuildingSprites.h"
#include "assets/AssetBundleLoader.h"
#include "engine/draw/Texture.h"

namespace Orbwell {

void BuildingSprites::Load(int idx, const std::string& path, Action<> onLoaded) {
    const auto keep = [=, this](Ref<Sprite> sprite) {
        // `idx` must be 0 to 7, otherwise at() throws.
        _sprites.at(std::size_t(idx)) = sprite;
        onLoaded();
    };
    AssetBundleLoader::I()->Load<Sprite>(path, {this, keep}, {}, {.isOptional = true});
}

}
