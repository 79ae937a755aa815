#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace Orbwell::Net {

// A player's token as the header of a request can carry it: some encoders end a text with a line break. Nothing for one
// that no header can.
inline std::optional<std::string> SendableToken(std::string_view token) {
    constexpr std::string_view BLANKS = " \t\r\n";
    const auto first = token.find_first_not_of(BLANKS);
    if (first == token.npos) return "";
    token = token.substr(first, token.find_last_not_of(BLANKS) + 1 - first);
    for (const char c : token)
        if (std::uint8_t(c) < ' ' || c == '\x7f') return std::nullopt;
    return std::string(token);
}

}
