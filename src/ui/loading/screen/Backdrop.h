#pragma once
#include "core/Game.h"
#include "engine/ui/Graphic.h"

namespace Orbwell {

// Gives a loading screen its picture, once. It does without where there is no manifest yet, as on the way to a scene
// that the game was told to start with.
Routine LoadBackdrop(Ref<Image> image, std::string bundle);

}
