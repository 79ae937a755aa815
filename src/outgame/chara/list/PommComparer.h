#pragma once
#include "core/Game.h"
#include "outgame/chara/UIListCharaOrganize.h"

namespace Orbwell {

ENUM(SortOrderType, int, DOWN, UP)

// Puts the player's pomms in order, for every screen that lists them. Where the key is the same for two, a second and a
// third one decide.
namespace PommComparer {

void Sort(std::vector<Shared<Net::UserChara>>& list, SortOrderType order, CharaSortType type);

}

}
