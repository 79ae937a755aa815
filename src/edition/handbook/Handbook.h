#pragma once
#include "core/Game.h"

namespace Orbwell {

// The screen below is called back as soon as the handbook goes, or where it can't come.
void OpenHandbook(Action<> onLeave);

// What the player's themes add to the score of one of his pomms.
void OpenThemeBonus(int charaId);

}
