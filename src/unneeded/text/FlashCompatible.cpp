/*
 * Holds the groundwork for reading loosely written text: a reader that consumes its view from the
 * front, strict conversions that throw for unusable words, and access to reflected fields. The
 * field functions turn enumerations into names and back, and give the parts of lists and records
 * to code that walks them.
 */
#include "unneeded/text/FlashCompatible.h"
#include "engine/base/Text.h"
#include "engine/base/Utf8.h"
#include "engine/reflect/FieldText.h"

namespace Zelkor {

constexpr std::u32string_view WHITE_SPACE =
    U"\t\n\v\f\r "
    U"\u0085\u00a0\u1680\u2000\u2001\u2002\u2003\u2004\u2005\u2006\u2007\u2008\u2009\u200a\u2028\u2029\u202f\u205f"
    U"\u3000";

// ---- Characters

int FlashCompatibleTextReader::Read() { return rest.empty() ? END : int(Engine::Utf8::Take(rest)); }

// Ends at the end of the text too, since END is not among these characters.
void FlashCompatibleTextReader::SkipWhiteSpace() {
    while (WHITE_SPACE.find(char32_t(Peek())) != WHITE_SPACE.npos) Read();
}

std::string FlashCompatibleTextReader::ReadUntil(std::string_view stops) {
    // Without a stop, find_first_of gives npos and substr takes all that is left.
    const std::string text(rest.substr(0, rest.find_first_of(stops)));
    rest.remove_prefix(text.size());
    return text;
}

// ---- Numbers and switches

[[noreturn]] static void Refuse(std::string_view conversion, std::string_view text) {
    const std::string what = text.empty() ? "an empty string as argument" : fmt::format("a wrong argument: {}", text);
    throw std::invalid_argument(fmt::format("FlashCompatibleConvert.{} was passed {}", conversion, what));
}

static double ToNumber(std::string_view conversion, std::string_view text) {
    std::string digits(text);
    // A comma is a decimal mark, never a thousands separator: "1,234" is 1.234.
    std::ranges::replace(digits, ',', '.');
    const auto number = Engine::ReadNumber<double>(digits);
    // Infinity and NaN are refused as well, so callers get only finite numbers. The message quotes
    // the text as it was passed.
    if (!number || !std::isfinite(*number)) Refuse(conversion, text);
    return *number;
}

double FlashCompatibleConvert::ToDouble(std::string_view text) { return ToNumber("ToDouble", text); }
// "-2,7" gives -2, and "3000000000" gives 2147483647.
int FlashCompatibleConvert::ToInt32(std::string_view text) { return Truncate<int>(ToNumber("ToInt32", text)); }

bool FlashCompatibleConvert::ToBoolean(std::string_view text) {
    const std::string word = Engine::ToLower(text);
    if (word != "true" && word != "false") Refuse("ToBoolean", text);
    return word == "true";
}

// ---- Fields

std::string MemberName(const Engine::Field& field) {
    return field.type->names().NameOf(std::int64_t(field.GetNumber()));
}

void SetMember(const Engine::Field& field, const std::string& name) {
    auto value = field.type->names().ValueOf(name);
    // Names come first; a number is tried only when no member has that name.
    if (!value) value = Engine::ReadNumber<std::int64_t>(name);
    if (!value) throw std::invalid_argument(fmt::format("{} has no member {}", field.type->names().name, name));
    Engine::SetWhole(field, *value);
}

std::vector<Engine::Field> PartsOf(const Engine::Field& field) {
    if (!field.type->listParts)
        throw std::invalid_argument(fmt::format("the field {} has no form as text", field.name));
    return field.Parts().all;
}

std::vector<Engine::Field> NewItems(const Engine::Field& list, std::size_t count) {
    if (list.type->resize) {
        // Emptied first so that no old item survives the resize, as its values would remain
        // wherever the new text lacks a field. A list of fixed size skips this and returns its
        // present parts, whose number may differ from `count`.
        list.type->resize(list.value, 0);
        list.type->resize(list.value, count);
    }
    return PartsOf(list);
}

}
