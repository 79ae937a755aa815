#pragma once
#include "core/Game.h"
#include "engine/content/Assets.h"

namespace Orbwell {

// Data in a bundle that refers to more of its kind, such as the looks of a screen. Whoever uses it binds itself, and
// with the last one it lets go of what it has bound itself to.
class NestedAssetRecord : public Asset {
public:
    void Bind(RefBase target);
    bool Unbind(RefBase target);  // true: that was the last one

protected:
    virtual void OnReferenceBrokenUnload() {}

private:
    std::vector<Ref<NestedAssetRecord>> Nested();

    std::vector<RefBase> bindSet;

    REFLECT(NestedAssetRecord, Asset)
};

}
