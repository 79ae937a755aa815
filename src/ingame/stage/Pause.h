#pragma once
#include "core/Game.h"

namespace Orbwell {

// What stands still while the stage is paused. Time itself goes on: whoever counts has to ask.
class IPauser {
public:
    virtual ~IPauser() = default;
    virtual void OnPause() = 0;
    virtual void OnResume() = 0;
};

class PauseManager : public Singleton<PauseManager> {
public:
    // Each once, called in the order in which they came. One that comes during a pause is paused at once.
    void AddPauser(Ref<IPauser> pauser);

    // Pausing twice would lose what the first pause has kept, so the second does nothing.
    void Pause();
    void Resume();
    bool IsPaused() const { return isPaused; }

private:
    std::vector<Ref<IPauser>> targets;
    bool isPaused = false;

    REFLECT(PauseManager, Behaviour)
};

}
