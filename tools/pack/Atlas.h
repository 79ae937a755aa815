#pragma once
#include "Item.h"
#include "Picture.h"

namespace Pack {

// Puts pictures onto as few textures as possible, and gives those with a sprite for each picture. All textures are
// squares of a few sizes, so that the game can keep those of many bundles in one array.
std::vector<Item> MakeAtlas(const std::vector<Picture>& pictures);

}
