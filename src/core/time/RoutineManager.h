#pragma once
#include "core/Game.h"

// Plays routines that belong to no object of their own. They outlive every change of scenes.
namespace Orbwell::RoutineManager {

RoutineHandle Start(Routine routine);

// Ends with that object, but goes on while it is inactive.
RoutineHandle Start(Routine routine, GameObject& bindTo);

inline void Stop(RoutineHandle handle) { handle.Stop(); }

}
