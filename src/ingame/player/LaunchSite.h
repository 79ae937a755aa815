#pragma once
#include "ingame/stage/GameManager.h"

namespace Orbwell {

class LaunchPad;

// The place of the launch pad. Gives it the next character whenever a shot can be taken.
class LaunchSite : public Behaviour {
public:
    Ref<LaunchPad> Pad() const { return launchPad; }

protected:
    void OnWake() override;

private:
    void OnChangeMode(GameManager::Mode mode);
    Routine CharaFeed();

    Ref<LaunchPad> launchPad;
    RoutineHandle feedRoutine;

    REFLECT(LaunchSite, Behaviour, launchPad)
};

}
