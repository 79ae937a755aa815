#pragma once
#include "core/Game.h"

namespace Orbwell {

class AssetBundleSpriteCacher;

// Loads all pictures of a screen together. Without a list of its own it takes those on and below its object.
class AssetBundleSpriteDirector : public Behaviour {
public:
    Routine LoadAll();  // ends when each picture is there, or can't be had
    void LoadAllNoAsync();
    void DetachAll();

    void Add(AssetBundleSpriteCacher& added);
    void Remove(AssetBundleSpriteCacher& removed);
    void Clear() { cacher.clear(); }
    void Reset();

protected:
    void OnWake() override;
    void OnDestroy() override { DetachAll(); }

private:
    std::vector<Ref<AssetBundleSpriteCacher>> cacher;
    REFLECT(AssetBundleSpriteDirector, Behaviour, Optional(cacher))
};

}
