/*
 * Holds the steps that scenes share: pictures and sounds before they show, and the way down the
 * chain of children for unloading and lookup. SceneManager awaits PrepareSync before it uncovers a
 * scene.
 */
#include "core/scene/SceneAbstract.h"
#include "assets/sprite/AssetBundleSpriteDirector.h"
#include "core/scene/SceneManager.h"
#include "core/sound/SoundManager.h"

namespace Orbwell {

SceneType SceneAbstract::Type() const { return ValueOf<SceneType>(Object().name).value_or(SceneType::None); }

Ref<SceneAbstract> SceneAbstract::GetTailScene() {
    Ref<SceneAbstract> tail = this;
    while (tail->childScene) tail = tail->childScene;
    return tail;
}

Routine SceneAbstract::PrepareSync() { co_await LoadUI(); }

// Only the first time do its pictures take long enough to wait for them.
Routine SceneAbstract::LoadUI() {
    if (assetBundleSpriteDirctor.empty()) co_return;
    // The set is the manager's, so it outlives the scene: insert tells true once for each type,
    // and later openings don't await the pictures.
    const bool isFirstTime = SceneManager::I()->hasCachedAssetBundleSpriteDirctor.insert(Type()).second;
    for (const auto& director : assetBundleSpriteDirctor)
        if (isFirstTime) co_await director->LoadAll();
        else director->LoadAllNoAsync();
}

Routine SceneAbstract::LoadSE(std::vector<std::uint32_t> loadSEIds) {
    const auto loaded = std::make_shared<std::size_t>(0);
    const Action<bool> count(this, [this, loaded](bool) { OnLoadedSEDelegate(int(++*loaded)); });
    for (const std::uint32_t id : loadSEIds) SoundManager::I()->LoadSE(id, count);
    // Answers that came within the loop already count; with an empty list there is nothing to wait
    // for.
    if (*loaded < loadSEIds.size()) co_await Until([loaded, all = loadSEIds.size()] { return *loaded >= all; });
}

void SceneAbstract::Unload() {
    UnloadSE();
    if (childScene) childScene->Unload();
}

void SceneAbstract::UnloadSE() {
    if (childScene) childScene->UnloadSE();
}

Routine SceneAbstract::UnloadImpl() { co_await NextFrame(); }

}
