#pragma once
#include <charconv>
#include <optional>
#include <string_view>

namespace Orbwell {

// Nothing, unless the whole text is one number.
template<class T>
std::optional<T> ReadNumber(std::string_view text) {
    T number{};
    const char* const end = text.data() + text.size();
    const auto [rest, error] = std::from_chars(text.data(), end, number);
    return error == std::errc() && rest == end ? std::optional(number) : std::nullopt;
}

}
