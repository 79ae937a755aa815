/*
 * Has a list of sprite cachers load or detach together. An empty list is filled on waking by a
 * search that includes inactive objects, and entries that are gone are skipped.
 */
#include "assets/sprite/AssetBundleSpriteDirector.h"
#include "assets/sprite/AssetBundleSpriteCacher.h"

namespace Orbwell {

void AssetBundleSpriteDirector::OnWake() {
    if (cacher.empty()) Reset();
}

Routine AssetBundleSpriteDirector::LoadAll() {
    // Each callback holds a copy of lastOne, and the wait ends when the last copy is gone, whether
    // its load succeeded or not.
    co_await Ask<>([this](Reply<std::monostate> lastOne) {
        for (const auto& one : cacher)
            if (one) one->LoadSprite(true, [lastOne](Ref<Sprite>) {});
    });
}

void AssetBundleSpriteDirector::LoadAllNoAsync() {
    for (const auto& one : cacher)
        if (one) one->LoadSprite(true);
}

void AssetBundleSpriteDirector::DetachAll() {
    for (const auto& one : cacher)
        if (one) one->DetachSprite();
}

void AssetBundleSpriteDirector::Add(AssetBundleSpriteCacher& added) {
    if (std::ranges::find(cacher, Ref(added)) == cacher.end()) cacher.push_back(added);
}

void AssetBundleSpriteDirector::Remove(AssetBundleSpriteCacher& removed) { std::erase(cacher, Ref(removed)); }

void AssetBundleSpriteDirector::Reset() {
    cacher = Object().FindComponents<AssetBundleSpriteCacher>(Inactive::Include);
}

}
