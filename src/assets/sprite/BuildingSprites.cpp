#include "assets/sprite/BuildingSprites.h"
#include "assets/AssetBundleLoader.h"
#include "engine/draw/Texture.h"

namespace Orbwell {

void BuildingSprites::Load(int idx, const std::string& path, Action<bool> onFinished) {
    const auto keep = [=, this](Ref<Sprite> sprite) {
        _sprites.at(std::size_t(idx)) = sprite;
        onFinished(true);
    };
    AssetBundleLoader::I()->Load<Sprite>(path, {this, keep}, [onFinished](const ErrorInfo&) { onFinished(false); });
}

}
