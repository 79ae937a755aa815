#include "ingame/target/ParamFields.h"
#include <algorithm>
#include "engine/base/Text.h"

namespace Orbwell {

// A cell of a table may end in a line break of either kind.
static std::string_view Bare(std::string_view text) { return Engine::Trim(text.substr(0, text.find('\r'))); }

template<class Number>
static bool ReadSigned(std::string_view text, Number& value) {
    const auto number = Engine::ReadNumber<Number>(text.substr(text.starts_with('+')));
    value = number.value_or(value);
    return number.has_value();
}

bool ReadValue(std::string_view text, int& value) { return ReadSigned(Bare(text), value); }
bool ReadValue(std::string_view text, float& value) { return ReadSigned(Bare(text), value); }

bool ReadValue(std::string_view text, bool& value) {
    const std::string word = Engine::ToLower(Bare(text));
    if (word != "true" && word != "false") return false;
    value = word == "true";
    return true;
}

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

}
