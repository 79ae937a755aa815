/*
 * Switches a component on and off and runs its routines. SetEnabled and changes of the object both
 * end in FollowObject, which sends a notice only where the wanted state differs from isOn.
 * Routines start through RestartRoutine, and hasRoutines spares the world a call when none was
 * started.
 */
#include "engine/object/Behaviour.h"
#include "engine/base/Log.h"
#include "engine/object/GameObject.h"
#include "engine/object/World.h"

namespace Engine {

void Behaviour::SetEnabled(bool enabled) {
    isEnabled = enabled;
    FollowObject();
}

void Behaviour::FollowObject() {
    Component::FollowObject();
    if (!IsLive()) StopRoutines();
    const bool wasOn = std::exchange(isOn, IsLive() && isEnabled);
    if (isOn == wasOn) return;
    if (!std::exchange(isInWorld, true))
        for (auto& waiting : World::I().behaviours) waiting.push_back(this);
    Protect(*this, [&] { isOn ? OnEnable() : OnDisable(); });
}

RoutineHandle Behaviour::StartRoutine(Routine routine) {
    RoutineHandle handle;
    RestartRoutine(handle, std::move(routine));
    return handle;
}

void Behaviour::RestartRoutine(RoutineHandle& handle, Routine routine) {
    handle.Stop();
    if (routine.IsOver()) return;
    if (!IsLive()) return LogError(std::string(Class().name) + ": an inactive object starts no routines");
    // Set before the start: the first step may already deactivate the object, and StopRoutines
    // does nothing without this flag.
    hasRoutines = true;
    World::I().routines.Start(*this, std::move(routine), handle);
}

void Behaviour::CallLater(std::string method, float seconds, float repeat) {
    StartRoutine(PlayCalls(std::move(method), seconds, repeat));
}

// The name is taken by value because it must outlive the waits. With seconds 1 and repeat 0.5 it
// waits 1, calls, then waits 0.5 before each further call.
Routine Behaviour::PlayCalls(std::string method, float seconds, float repeat) {
    co_await Seconds(seconds);
    do {
        Protect(method, [&] {
            if (!Engine::Call(*this, method)) LogError(std::string(Class().name) + " has no method " + method);
        });
        if (repeat > 0) co_await Seconds(repeat);
    } while (repeat > 0);
}

void Behaviour::StopRoutines() {
    if (std::exchange(hasRoutines, false)) World::I().routines.StopAllOf(*this);
}

}
