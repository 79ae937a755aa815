#pragma once
#include "Item.h"

namespace Pack {

struct Source;

// A sound that is written as text, and the settings with which the game plays it. Music has none.
std::vector<Item> ConvertSounds(const Source& source, const std::string& instruments);
std::vector<std::string> SoundNames(const Source& source);

}
