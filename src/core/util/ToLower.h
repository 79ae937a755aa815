#pragma once
#include <string>
#include <string_view>

namespace Orbwell {

// Of the letters A to Z, as the names of bundles have them.
inline std::string ToLower(std::string_view text) {
    std::string lower(text);
    for (char& letter : lower)
        if (letter >= 'A' && letter <= 'Z') letter += 'a' - 'A';
    return lower;
}

}
