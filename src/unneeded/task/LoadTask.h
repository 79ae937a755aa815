/*
 * Wraps the loading of one asset as a task. AsyncStart gives AssetBundleLoader callbacks that mark
 * the task finished and then pass on the asset or the error.
 */
#pragma once
#include "assets/AssetBundleLoader.h"
#include "engine/base/Text.h"
#include "unneeded/task/Task.h"

namespace Orbwell::Experimental {

// Brings the asset that is named like its bundle; for GameObject and components, a template.
template<class T>
class LoadTask : public ITask {
public:
    // Whoever takes errors is done with the first one. Else the player is asked whether to try again.
    explicit LoadTask(std::string bundleName, Action<Ref<T>> onLoad = {}, AssetBundleLoader::OnError onError = {},
                      bool showLoading = true, bool unloadAllLoadedObjects = false)
        : bundleName(std::move(bundleName)),
          onLoad(std::move(onLoad)),
          onError(std::move(onError)),
          showLoading(showLoading),
          unloadAllLoadedObjects(unloadAllLoadedObjects) {}

    bool IsFinished() const override { return isFinished; }
    void AsyncStart() override;

private:
    // "ui/Menu.bundle" gives "Menu". Without a slash, npos + 1 wraps to 0 and keeps the whole
    // name; without a dot nothing is cut off. Upper case stays, unlike in the bundle name that is
    // passed to Load.
    std::string AssetName() const {
        const std::string name = bundleName.substr(bundleName.rfind('/') + 1);
        return name.substr(0, name.rfind('.'));
    }

    const std::string bundleName;
    const Action<Ref<T>> onLoad;
    const AssetBundleLoader::OnError onError;
    const bool showLoading;
    const bool unloadAllLoadedObjects;
    bool isStarted = false;
    bool isFinished = false;
};

template<class T>
void LoadTask<T>::AsyncStart() {
    if (std::exchange(isStarted, true)) return;
    // The callbacks share ownership, so the task outlives a starter that drops it. It must already
    // be held by a shared_ptr, or shared_from_this throws.
    const auto task = std::static_pointer_cast<LoadTask>(this->shared_from_this());
    const Action<Ref<T>> finish = [task](Ref<T> asset) {
        // Set first, so that onLoad already finds the task finished.
        task->isFinished = true;
        task->onLoad(asset);
    };
    // Stays empty without onError, and a failed load then doesn't finish the task.
    AssetBundleLoader::OnError fail;
    if (onError)
        fail = [task](const ErrorInfo& error) {
            task->isFinished = true;
            task->onError(error);
        };
    AssetBundleLoader::I()->Load<T>(
        Engine::ToLower(bundleName), finish, fail,
        {.isShowLoading = showLoading, .unloadAllLoadedObjects = unloadAllLoadedObjects, .assetName = AssetName()});
}

}
