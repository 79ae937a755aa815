#pragma once
#include <nlohmann/json_fwd.hpp>
#include "Item.h"

namespace Pack {

// The characters of a text beyond the common ones, as hexadecimal numbers. Common are Latin, kana, signs and the 3755
// Chinese characters that people use most.
std::string RareCharacters(std::string_view text);

// A font of the system with only the common characters and these.
Item MakeFont(const std::string& name, nlohmann::ordered_json fields, const std::string& rareCharacters);

}
