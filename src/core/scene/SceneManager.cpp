#include "core/scene/SceneManager.h"
#include "core/ui/CommonUIManager.h"
#include "engine/device/Device.h"
#include "engine/draw/Camera.h"
#include "engine/ui/EventSystem.h"

namespace Orbwell {

void SceneManager::Init() {}

bool SceneManager::IsWorking(const std::weak_ptr<Change>& change) {
    const auto present = change.lock();
    return present && !present->isDone;
}

// ---- The top scene

void SceneManager::ChangeScene(ChangeSceneArg arg, Action<> onComplete, bool isForce) {
    if (isForce) subChange.reset();
    else if (IsSceneChangeWorking()) return;
    const auto next = std::make_shared<Change>(std::move(arg), std::move(onComplete));
    change = next;
    RestartRoutine(loadSceneRoutine, PlayChange(next));
}

Routine SceneManager::PlayChange(std::shared_ptr<Change> change) {
    const ChangeSceneArg& arg = change->arg;
    co_await UnloadChain(currentScene);
    co_await NextFrame();

    currentScene = World::I().LoadScene(NameOf(arg.sceneType)).GetComponent<SceneAbstract>();
    if (currentScene) Device::I().targetFrameRate = currentScene->TargetFrameRate();
    co_await Prepare(currentScene, arg.param);
    change->isDone = true;
    change->onComplete();
}

Routine SceneManager::UnloadChain(Ref<SceneAbstract> scene) {
    if (!scene) co_return;
    co_await UnloadChain(std::exchange(scene->childScene, nullptr));
    if (!scene) co_return;
    scene->Unload();
    co_await scene->UnloadImpl();
    if (scene) scene->Object().Destroy();
    co_await NextFrame();
}

// A scene that can't be prepared is shown as it is: better than a cover that never opens.
Routine SceneManager::Prepare(Ref<SceneAbstract> scene, std::shared_ptr<SceneParam> param) {
    if (!scene) co_return;
    scene->param = param;
    try {
        co_await scene->PrepareSync();
    } catch (...) {
        LogException(scene ? scene->Class().name : "a scene");
    }
}

// ---- Sub-scenes

void SceneManager::LoadSubScene(ChangeSceneArg arg, Action<> onComplete, bool tail) {
    StartRoutine(LoadSubSceneAsync(std::move(arg), std::move(onComplete), tail));
}

Routine SceneManager::LoadSubSceneAsync(ChangeSceneArg arg, Action<> onComplete, bool tail) {
    if (tail)
        while (IsSubSceneChangeWorking()) co_await NextFrame();
    const auto loading = subChange.lock();
    const bool isLoading = loading && (!loading->isDone || loading->arg.sceneType == arg.sceneType);
    if (isLoading || !currentScene || currentScene->Type() == arg.sceneType) co_return;

    const Ref<SceneAbstract> parent = tail ? currentScene->GetTailScene() : currentScene;
    if (parent->childScene && parent->childScene->Type() == arg.sceneType) co_return;

    const auto next = std::make_shared<Change>(std::move(arg), std::move(onComplete));
    subChange = next;
    co_await PlaySubChange(next, parent);
}

Routine SceneManager::PlaySubChange(std::shared_ptr<Change> change, Ref<SceneAbstract> parent) {
    const ChangeSceneArg& arg = change->arg;
    co_await UnloadChain(parent->childScene);
    if (!parent) co_return;

    const Answer<Ref<GameObject>> loaded = co_await Ask<Ref<GameObject>>(
        [&](Reply<Ref<GameObject>> reply) { World::I().LoadSceneAsync(NameOf(arg.sceneType), reply); });
    if (!loaded || !loaded.value) co_return;
    if (!parent) {
        loaded.value->Destroy();
        co_return;
    }
    const Ref<SceneAbstract> scene = loaded.value->GetComponent<SceneAbstract>();
    parent->childScene = scene;
    co_await Prepare(scene, arg.param);

    change->isDone = true;
    change->onComplete();
    co_await NextFrame();
}

Routine SceneManager::UnloadSubScene(SceneType type) { co_await UnloadChain(GetScene(type)); }

// ---- Looking for scenes

Ref<SceneAbstract> SceneManager::GetScene(SceneType type) const {
    Ref<SceneAbstract> scene = currentScene;
    while (scene && scene->Type() != type) scene = scene->childScene;
    return scene;
}

Ref<SceneAbstract> SceneManager::GetSubScene(bool tail) const {
    if (!currentScene) return nullptr;
    return tail ? currentScene->GetTailScene() : currentScene->childScene;
}

SceneType SceneManager::GetSubSceneType(bool tail) const {
    const Ref<SceneAbstract> scene = GetSubScene(tail);
    return scene ? scene->Type() : SceneType::None;
}

// ---- Calls by name

bool SceneManager::Dispatch(SceneType type, std::string_view method, const Argument& param) {
    return CallSceneMethod(GetScene(type), method, param);
}

bool SceneManager::DispatchAll(std::string_view method, const Argument& param) {
    bool hasAny = false;
    for (Ref<SceneAbstract> scene = currentScene; scene; scene = scene->childScene)
        hasAny |= CallSceneMethod(scene, method, param);
    return hasAny;
}

bool SceneManager::CallSceneMethod(Ref<SceneAbstract> scene, std::string_view method, const Argument& param) {
    return scene && Call(*scene, method, param);
}

// ---- Back to the title

void SceneManager::BackToTitleForce() { BackToTitleForceNew(); }

void SceneManager::BackToTitleForceNew() {
    StopRoutines();
    World::I().LoadSceneAlone("Reboot");
}

void SceneManager::SetEventSystemEnabled(bool enabled) { EventSystem::I().isEnabled = enabled; }

}
