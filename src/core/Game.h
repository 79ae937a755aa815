#pragma once
#include "engine/Engine.h"

// What every class of the game sees of the engine.
namespace Orbwell {
using namespace Engine;
}
