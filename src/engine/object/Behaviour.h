#pragma once
#include "engine/flow/Routine.h"
#include "engine/object/Component.h"

namespace Engine {

// A component that takes part in the frames and can be switched off. The game's classes derive from it.
class Behaviour : public Component {
public:
    bool IsEnabled() const { return isEnabled; }
    void SetEnabled(bool enabled);

    // Plays the routine up to its first wait before returning. It ends when this object is deactivated or destroyed,
    // not when the component is disabled.
    RoutineHandle StartRoutine(Routine routine);

    // The same in place of the routine that the handle stands for. The handle knows the new one before its first step,
    // so that even this can stop it.
    void RestartRoutine(RoutineHandle& handle, Routine routine);
    void StopRoutines();

    // Calls a method by its name after some game time, and again each `repeat` seconds if that is above 0.
    void CallLater(std::string method, float seconds, float repeat = 0);

protected:
    virtual void OnEnable() {}
    virtual void OnDisable() {}

    virtual void OnFirstFrame() {}

private:
    friend class World;

    // Most classes have neither, so the world calls these once for each object and then no more. They are private: an
    // override that passed on to them would be the last one of its object.
    virtual void OnFrame();
    virtual void OnLateFrame();  // after routines, tweens and animators

    void FollowObject() override;

    Routine PlayCalls(std::string method, float seconds, float repeat);

    bool isEnabled = true;
    bool isOn = false;  // awake and enabled, on an active object
    bool isInWorld = false;
    bool hasHadFirstFrame = false;
    bool hasRoutines = false;

    REFLECT(Behaviour, Component, isEnabled)
};

}
