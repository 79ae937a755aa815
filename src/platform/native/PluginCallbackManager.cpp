/*
 * Moves actions from any thread to the main thread. AddDelayCallback appends to a list under a
 * lock, and OnFrame counts the delays down and runs what is due, in the order it was added.
 */
#include "platform/native/PluginCallbackManager.h"

namespace Zelkor::Plugins {

using namespace Engine;

namespace {

struct PluginCallback {
    float mDelay;
    Action<> mCallback;
};

std::mutex SyncObject;
std::vector<PluginCallback> mCallbackList;

}

void PluginCallbackManager::Initialize() {
    // Further calls do nothing while the object lives.
    if (!IsValid()) World::I().Root().AddChild("PluginCallbackManager").AddComponent<PluginCallbackManager>();
}

void PluginCallbackManager::Init() { World::I().onPause.Add(this, &PluginCallbackManager::OnApplicationPause); }

void PluginCallbackManager::AddDelayCallback(Action<> action, float delay) {
    const std::lock_guard lock(SyncObject);
    mCallbackList.push_back({delay, std::move(action)});
}

// The actions run outside the lock: they may add others, which wait for the next frame.
void PluginCallbackManager::OnFrame() {
    std::vector<Action<>> due;
    {
        const std::lock_guard lock(SyncObject);
        // With steps of 0.02 a delay of 0.05 goes to 0.03, 0.01 and -0.01, and so runs in the
        // third frame.
        for (PluginCallback& callback : mCallbackList)
            if ((callback.mDelay -= World::I().clock.UnscaledStep()) < 0) due.push_back(std::move(callback.mCallback));
        // The same test as above, so exactly the entries whose action was moved out are removed.
        std::erase_if(mCallbackList, [](const PluginCallback& callback) { return callback.mDelay < 0; });
    }
    for (const Action<>& action : due) Protect("a plugin's callback", action);
}

void PluginCallbackManager::OnRelease() {
    const std::lock_guard lock(SyncObject);
    mCallbackList.clear();
}

}
