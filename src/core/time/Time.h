#pragma once
#include "engine/object/World.h"

// The time that the game plays in: it stands still when the game does.
namespace Orbwell::Time {

inline float DeltaTime() { return Engine::World::I().clock.Step(); }
inline double Now() { return Engine::World::I().clock.Time(); }  // since the start

}
