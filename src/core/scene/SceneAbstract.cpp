#include "core/scene/SceneAbstract.h"

namespace Orbwell {

SceneType SceneAbstract::Type() const { return ValueOf<SceneType>(Object().name).value_or(SceneType::None); }

Ref<SceneAbstract> SceneAbstract::GetTailScene() {
    Ref<SceneAbstract> tail = this;
    while (tail->childScene) tail = tail->childScene;
    return tail;
}

Routine SceneAbstract::PrepareSync() { co_await LoadUI(); }

Routine SceneAbstract::LoadUI() { return {}; }

Routine SceneAbstract::LoadSE(std::vector<std::uint32_t> loadSEIds) {
    for (int i = 0; i < int(loadSEIds.size()); ++i) OnLoadedSEDelegate(i + 1);
    co_return;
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
