#pragma once
#include "core/Game.h"

namespace Zelkor::Plugins {

// Java calls the game's listeners on threads of its own, where they may touch nothing. They leave an action here, which
// runs in a frame of the main thread. What still waits when the game starts anew is dropped.
class PluginCallbackManager : public Engine::Singleton<PluginCallbackManager> {
public:
    static void Initialize();

    // From any thread. The delay is in real seconds.
    static void AddCallback(Engine::Action<> action) { AddDelayCallback(std::move(action), 0); }
    static void AddDelayCallback(Engine::Action<> action, float delay);

    Engine::Event<> OnPause, OnResume;

private:
    void Init() override;
    void OnFrame() override;
    void OnRelease() override;
    void OnApplicationPause(bool pauseStatus) { (pauseStatus ? OnPause : OnResume)(); }

    REFLECT(PluginCallbackManager, Engine::Behaviour)
};

}
