#pragma once
#include "core/Game.h"

namespace Orbwell {

// Lets the player leaf through the pictures on the phone. Hears an empty path where he takes none.
void ChoosePicture(Action<std::string> onChosen);

}
