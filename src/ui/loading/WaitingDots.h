#pragma once
#include "core/Game.h"
#include "engine/flow/Routine.h"

namespace Engine {
class Label;
}
namespace Orbwell {

// Shows the text with one, two, three and no dots behind it, for as long as it runs, also in a paused game.
Routine PlayWaitingDots(Ref<Label> label, std::string text, int firstCount = 1);

}
