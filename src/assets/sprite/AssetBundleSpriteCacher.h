#pragma once
#include "core/Game.h"

namespace Engine {
class Sprite;
}

namespace Orbwell {

// Says which picture of which bundle belongs on the object, in place of the picture itself: it is loaded when the
// screen needs it.
class AssetBundleSpriteCacher : public Behaviour {
public:
    MEMBER_ENUM(SpriteUsedType, int, None, Image, SpriteRenderer)
    MEMBER_ENUM(CacheMode, int, SpritePacker, SpriteAtlas)

    virtual SpriteUsedType usedType() const { return SpriteUsedType::None; }
    virtual void SetSprite() = 0;
    virtual void DetachSprite() = 0;

    void LoadSprite(bool isSet, Action<Ref<Sprite>> onLoaded = {}, Action<> onError = {});

    Ref<Sprite> sprite() const { return loadSprite; }

    // ---- Only other editions call these

    void SetCache(std::string newSpriteName, std::string newPackingName);
    bool isLoadedSprite() const { return bool(loadSprite); }

private:
    std::string BundleName() const;

    std::string spriteName;
    std::string packingName;  // of the bundle or, without what all of them have in common, of an atlas
    bool isUIAtlas = false;
    CacheMode cacheMode = CacheMode::SpritePacker;
    Ref<Sprite> loadSprite;

    REFLECT(AssetBundleSpriteCacher, Behaviour, spriteName, packingName, isUIAtlas, cacheMode)
};

// For the Image on the same object.
class ImageSpriteCacher : public AssetBundleSpriteCacher {
public:
    SpriteUsedType usedType() const override { return SpriteUsedType::Image; }
    void SetSprite() override;
    void DetachSprite() override;
    REFLECT(ImageSpriteCacher, AssetBundleSpriteCacher)
};

// For the SpriteRenderer on the same object.
class SpriteRendererSpriteCacher : public AssetBundleSpriteCacher {
public:
    SpriteUsedType usedType() const override { return SpriteUsedType::SpriteRenderer; }
    void SetSprite() override;
    void DetachSprite() override;
    REFLECT(SpriteRendererSpriteCacher, AssetBundleSpriteCacher)
};

}
