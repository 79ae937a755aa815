#pragma once
#include <optional>
#include <string>

namespace Engine {

// The parts of "https://host/path?query", as they are written there.
struct Address {
    std::string host, path, query;
};

// None for a text that is no complete address.
std::optional<Address> ParseAddress(const std::string& text);

}
