#pragma once
#include "town/scene/SceneStreet.h"

namespace Orbwell {

// What a parade has brought is the player's from its start, but its list comes last, and the game may end before. So it
// waits on the device until it has been closed, and whoever missed it sees it when he next comes to the street.
namespace UntoldParade {

void Keep(const SceneParade::Param& parade);
void Forget();
Routine Show();

}

}
