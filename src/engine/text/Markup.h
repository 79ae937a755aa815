#pragma once
#include <optional>
#include <string_view>
#include <vector>
#include "engine/base/Math.h"

namespace Engine {

struct StyledCharacter {
    char32_t character;
    float size;
    std::optional<Color> color;  // none: that of the whole text
    bool isBold;
    bool isItalic;
};

// Takes the tags out of a text: <size=24>, <color=#ff8800>, <color=red>, <b> and <i>, in small letters or capitals.
// What has no end tag holds to the end. Other tags stay to be seen.
std::vector<StyledCharacter> ReadMarkup(std::string_view text, const StyledCharacter& plain, bool hasTags);

// For a text with tags that quotes somebody: what he wrote is shown as it is, whatever tags it holds.
std::string EscapeTags(std::string_view text);

}
