/*
 * Passes pause and resume on to the registered targets, and a flag lets through just the calls
 * that change the state.
 */
#include "ingame/stage/Pause.h"

namespace Orbwell {

void PauseManager::AddPauser(Ref<IPauser> pauser) {
    if (std::ranges::find(targets, pauser) != targets.end()) return;
    targets.push_back(pauser);
    if (isPaused) pauser->OnPause();
}

void PauseManager::Pause() {
    if (std::exchange(isPaused, true)) return;
    // A copy, since a callback may add a pauser and so move the list.
    for (const auto& pauser : std::vector(targets))
        if (pauser) pauser->OnPause();
}

void PauseManager::Resume() {
    if (!std::exchange(isPaused, false)) return;
    for (const auto& pauser : std::vector(targets))
        if (pauser) pauser->OnResume();
}

}
