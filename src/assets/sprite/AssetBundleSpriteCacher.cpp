/*
 * Loads the sprite that a component names and shows it on the Image or SpriteRenderer of the same
 * object. LoadSprite works out the bundle, keeps the sprite when it comes and, if asked, calls the
 * subclass's SetSprite, which takes it from there. Detaching clears the picture shown but not the
 * sprite kept, so SetSprite can put it back without a load.
 */
#include "assets/sprite/AssetBundleSpriteCacher.h"
#include "assets/AssetBundleLoader.h"
#include "engine/base/Text.h"
#include "engine/draw/Renderer.h"
#include "engine/ui/Graphic.h"

namespace Orbwell {

void AssetBundleSpriteCacher::SetCache(std::string newSpriteName, std::string newPackingName) {
    spriteName = std::move(newSpriteName);
    packingName = std::move(newPackingName);
}

// For the packingName "Shop", SpritePacker gives "Shop" unchanged, or "atlas/shop.ab" with
// isUIAtlas; SpriteAtlas gives "shop_spriteatlas.ab" either way.
std::string AssetBundleSpriteCacher::BundleName() const {
    if (cacheMode == CacheMode::SpritePacker && !isUIAtlas) return packingName;
    const std::string name = ToLower(packingName);
    return cacheMode == CacheMode::SpriteAtlas ? name + "_spriteatlas.ab" : "atlas/" + name + ".ab";
}

void AssetBundleSpriteCacher::LoadSprite(bool isSet, Action<Ref<Sprite>> onLoaded, Action<> onError) {
    const auto take = [=, this](Ref<Sprite> sprite) {
        loadSprite = sprite;
        if (isSet) SetSprite();
        onLoaded(sprite);
    };
    AssetBundleLoader::OnError fail;
    // Left empty when there is no onError, so that the loader gets no handler rather than one that
    // does nothing.
    if (onError) fail = [onError](const ErrorInfo&) { onError(); };
    AssetBundleLoader::I()->Load<Sprite>(BundleName(), {this, take}, std::move(fail), {.assetName = spriteName});
}

void ImageSpriteCacher::SetSprite() {
    if (const auto image = Object().GetComponent<Image>(); image && sprite()) image->sprite = sprite();
}

void ImageSpriteCacher::DetachSprite() {
    if (const auto image = Object().GetComponent<Image>()) image->sprite = nullptr;
}

void SpriteRendererSpriteCacher::SetSprite() {
    if (const auto renderer = Object().GetComponent<SpriteRenderer>(); renderer && sprite())
        renderer->sprite = sprite();
}

void SpriteRendererSpriteCacher::DetachSprite() {
    if (const auto renderer = Object().GetComponent<SpriteRenderer>()) renderer->sprite = nullptr;
}

}
