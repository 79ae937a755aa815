#include "ingame/target/ParamFields.h"
#include <algorithm>
#include <charconv>

namespace Orbwell {

ParamFields::ParamFields(std::string_view text, char separator, Empty empty) {
    for (std::size_t start = 0; start <= text.size();) {
        const std::size_t end = std::min(text.find(separator, start), text.size());
        if (end > start || empty == Empty::Count) pieces.push_back(text.substr(start, end - start));
        start = end + 1;
    }
}

ParamFields ParamFields::Versioned(std::string_view text, char separator, int newest) {
    ParamFields fields(text, separator);
    int version = 0;
    if (!fields.Read(0, version) || version < 1 || version > newest) fields.pieces.clear();
    return fields;
}

static std::string_view Trimmed(std::string_view text) {
    constexpr std::string_view BLANKS = " \t\r\n";
    const std::size_t start = std::min(text.find_first_not_of(BLANKS), text.size());
    text.remove_prefix(start);
    return text.substr(0, text.find_last_not_of(BLANKS) + 1);
}

template<class T>
static bool ReadNumber(std::string_view text, T& value) {
    text = Trimmed(text);
    if (text.starts_with('+')) text.remove_prefix(1);
    T read{};
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), read);
    if (error != std::errc() || end != text.data() + text.size()) return false;
    value = read;
    return true;
}

bool ParamFields::Read(std::size_t index, int& value) const { return ReadNumber((*this)[index], value); }
bool ParamFields::Read(std::size_t index, float& value) const { return ReadNumber((*this)[index], value); }

bool ParamFields::Read(std::size_t index, bool& value) const {
    const std::string_view text = Trimmed((*this)[index]);
    const auto is = [&](std::string_view word) {
        return std::ranges::equal(text, word, [](char a, char b) { return (a | 0x20) == b; });
    };
    if (!is("true") && !is("false")) return false;
    value = is("true");
    return true;
}

}
