#pragma once
#include "core/Game.h"

namespace Engine {
class Graphic;
}

namespace Orbwell {

class EffectControl;

// The sign of a bonus rises, stays for a moment and sinks away. However that ends, it is then hidden where it was.
Routine PopUpBonus(Ref<Graphic> sign, Ref<EffectControl> effect);

}
