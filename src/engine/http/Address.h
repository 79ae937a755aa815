#pragma once
#include <optional>
#include <string>

namespace Engine {

// The parts of "https://host:port/path?query", as they are written there. A port that isn't is the scheme's own.
struct Address {
    std::string scheme, host, port, path, query;
};

// None for a text that is no complete address.
std::optional<Address> ParseAddress(const std::string& text);

}
