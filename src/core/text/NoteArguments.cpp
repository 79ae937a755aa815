/*
 * Turns cells of text into numbers and truth values in one pattern: strip the line break and
 * blanks, parse, and change the caller's variable only on success.
 */
#include "core/text/NoteArguments.h"
#include "engine/base/Text.h"

namespace Orbwell {

// A cell of a table may end in a line break of either kind.
static std::string_view Bare(std::string_view text) { return Engine::Trim(text.substr(0, text.find('\r'))); }

template<class Number>
static bool ReadSigned(std::string_view text, Number& value) {
    // One leading plus is cut off before parsing, so "+5" is read as "5".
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

}
