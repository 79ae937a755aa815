#pragma once
#include "ui/loading/UIShield.h"

// The shield over the out-game. Its UI sets it, and whoever makes the player wait holds it without knowing that UI.
namespace Orbwell::OutGameShield {

inline Ref<UIShield> present;  // null in a stage, and at the title

inline Guard Hold(bool isFade = false) { return present ? present->Hold(isFade) : Guard(); }
inline bool IsFilled() { return present && present->IsFilled(); }

}
