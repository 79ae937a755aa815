/*
 * Writes numbers and other values as text and puts them into the numbered places of a message.
 * TryFormat walks through the text and hands what stands between two braces to Fill, which picks
 * the value, has it written and pads it. Numbers first become a Decimal, so that rounding,
 * grouping and shifting for percent work on decimal digits and not on binary fractions. What can't
 * be written comes back as nullopt, and ToText and Format at the ends of that path fall back to
 * something plainer.
 */
#include "engine/base/Format.h"
#include <cmath>
#include <fmt/format.h>
#include "engine/base/Text.h"
#include "engine/base/Utf8.h"

namespace Engine {

namespace {

// No text from outside may ask for more room than this.
constexpr int MAX_WIDTH = 1000;

// For integers, digits10 counts only the digits that every number of that length can have: 9 for a
// 32-bit int, whose largest value has 10. Hence one more.
template<class T>
constexpr int SureDigits = std::numeric_limits<T>::digits10 + std::is_integral_v<T>;
static_assert(SureDigits<double> == 15);

// A number as it is written: 0.`digits` times 10 to the power of `whole`, without zeros at the end.
struct Decimal {
    // 125 is "125" with a whole of 3, and 0.05 is "5" with a whole of -1. Zero has no digits at
    // all.
    std::string digits;
    int whole = 0;
    bool isNegative = false;

    // Half a unit goes away from zero.
    void RoundTo(int count) {
        if (count < int(digits.size())) {
            // A negative count means that even the first digit lies below half a unit, so nothing
            // is left.
            const bool goesUp = count >= 0 && digits[count] >= '5';
            digits.resize(std::max(count, 0));
            while (!digits.empty() && goesUp && digits.back() == '9') digits.pop_back();
            // No digit is left to raise, so the number gains a place: 0.996 rounded to two digits
            // loses both nines and becomes "1" with a whole of 1.
            if (goesUp && digits.empty()) {
                digits = "1";
                ++whole;
            } else if (goesUp) {
                ++digits.back();
            }
        }
        digits.resize(digits.find_last_not_of('0') + 1);
        // Resets the sign too, so that -0.001 with two places reads "0.00" without a minus.
        if (digits.empty()) *this = {};
    }

    char Digit(int index) const { return index >= 0 && index < int(digits.size()) ? digits[index] : '0'; }
};

template<std::integral T>
Decimal ToDecimal(T value) {
    const std::string text = std::to_string(value);
    const bool isNegative = value < 0;
    // The sign is cut from the text and the value is never negated, as the smallest integer has no
    // positive counterpart.
    Decimal decimal{text.substr(isNegative), int(text.size()) - isNegative, isNegative};
    // Rounds nothing here, only drops the zeros at the end: 1200 becomes "12" with a whole of 4.
    decimal.RoundTo(decimal.whole);
    return decimal;
}

// Only as many digits as the type is sure of, so that 0.1 stays 0.1.
template<std::floating_point T>
Decimal ToDecimal(T value) {
    constexpr int DIGITS = SureDigits<T>;
    const std::string text = fmt::format("{:.{}e}", std::abs(value), DIGITS - 1);  // as 1.250000e+02
    // Joins the digits around the point. The exponent's sign stands at DIGITS + 2, and the 1 is
    // there because the point moves before the first digit: e+02 gives a whole of 3.
    Decimal decimal{text[0] + text.substr(2, DIGITS - 1), 1 + std::atoi(&text[DIGITS + 2]), value < 0};
    decimal.RoundTo(DIGITS);
    return decimal;
}

// With at least and at most so many digits before and after the point.
std::string Write(Decimal number, int minWhole, int minPlaces, int maxPlaces, bool isGrouped) {
    number.RoundTo(number.whole + maxPlaces);
    std::string text = number.isNegative ? "-" : "";
    // `left` counts the digits still to come, with this one. In 1234567 the commas follow at 7 and
    // 4.
    for (int left = std::max(number.whole, minWhole); left > 0; --left) {
        text += number.Digit(number.whole - left);
        if (isGrouped && left > 1 && left % 3 == 1) text += ',';
    }
    const int places = std::max(minPlaces, int(number.digits.size()) - number.whole);
    if (places > 0) text += '.';
    for (int i = 0; i < places; ++i) text += number.Digit(number.whole + i);
    return text;
}

std::string WriteGeneral(Decimal number, int digits) {
    number.RoundTo(digits);
    const int exponent = number.whole - 1;
    // Very small and very large numbers take an exponent: 0.0001 stays, 0.00001 becomes "1E-05",
    // and 1234567 with three digits "1.23E+06". Half of INT32_MAX leaves room for Write to add
    // `whole`.
    if (exponent > -5 && exponent < digits) return Write(number, 1, 0, INT32_MAX / 2, false);
    number.whole = 1;
    return fmt::format("{}E{}{:02}", Write(number, 1, 0, digits, false), exponent < 0 ? '-' : '+', std::abs(exponent));
}

// As "#,##0.0#": only the characters of the number itself count, all others stay where they are.
std::string WritePattern(Decimal number, std::string_view pattern) {
    const std::size_t first = pattern.find_first_of("0#.");
    if (first == pattern.npos) return std::string(pattern);
    const std::size_t end = pattern.find_last_of("0#.") + 1;
    const std::string_view body = pattern.substr(first, end - first);
    const std::string_view whole = body.substr(0, body.find('.'));
    const std::string_view places = body.substr(std::min(whole.size() + 1, body.size()));

    // A zero makes all digits between it and the point show.
    const std::string_view shown = whole.substr(std::min(whole.find('0'), whole.size()));
    // "#,##0" needs one digit, "0,000" four; commas don't count.
    const int minWhole = int(std::ranges::count_if(shown, [](char c) { return c == '0' || c == '#'; }));
    const int minPlaces = int(places.rfind('0') + 1);
    // Moving the point by two multiplies by 100 exactly.
    if (pattern.find('%') != pattern.npos) number.whole += 2;
    const std::string text = Write(number, minWhole, minPlaces, int(places.size()), whole.find(',') != whole.npos);
    // The minus goes before the pattern's own prefix: -5 in "(0)" is "-(5)".
    const bool isNegative = text.starts_with('-');
    return fmt::format("{}{}{}{}", isNegative ? "-" : "", pattern.substr(0, first), text.substr(isNegative),
                       pattern.substr(end));
}

// A letter, and perhaps how many digits it is to have.
bool IsStandard(std::string_view format) {
    // The format must not be empty here; WriteNumber deals with that case first.
    return std::isalpha(static_cast<unsigned char>(format[0])) && format.size() <= 3 &&
           format.find_first_not_of("0123456789", 1) == format.npos;
}

template<class T>
std::optional<std::string> WriteNumber(T value, std::string_view format) {
    if constexpr (std::is_floating_point_v<T>)
        if (!std::isfinite(value)) return std::isnan(value) ? "NaN" : value < 0 ? "-Infinity" : "Infinity";

    Decimal number = ToDecimal(value);
    if (format.empty()) return WriteGeneral(number, SureDigits<T>);
    if (!IsStandard(format)) return WritePattern(number, format);

    const std::optional<int> digits = ReadNumber<int>(format.substr(1));
    const int places = digits.value_or(2);
    switch (std::toupper(static_cast<unsigned char>(format[0]))) {
        case 'N': return Write(number, 1, places, places, true);
        case 'F': return Write(number, 1, places, places, false);
        case 'P': number.whole += 2; return Write(number, 1, places, places, true) + "%";
        case 'G': return WriteGeneral(number, digits.value_or(0) > 0 ? *digits : SureDigits<T>);
    }
    if constexpr (std::is_integral_v<T>) switch (format[0]) {
            case 'D':
            case 'd': return Write(number, std::max(digits.value_or(1), 1), 0, 0, false);
            // Widened to 64 bits with its sign, so -1 gives sixteen Fs, even from a smaller type.
            case 'X': return fmt::format("{:0{}X}", std::uint64_t(value), digits.value_or(1));
            case 'x': return fmt::format("{:0{}x}", std::uint64_t(value), digits.value_or(1));
        }
    return std::nullopt;
}

}

std::optional<std::string> FormatValue::ToText(std::string_view format) const {
    // A format asks for the content behind the name.
    if (format.empty() && !name.empty()) return name;
    return std::visit(
        [&]<class T>(const T& value) -> std::optional<std::string> {
            if constexpr (std::is_same_v<T, std::string>) return value;
            else if constexpr (std::is_same_v<T, DateTime>) return value.ToText(format);
            else if constexpr (std::is_same_v<T, bool>) return value ? "True" : "False";
            else return WriteNumber(value, format);
        },
        content);
}

std::string ToText(const FormatValue& value, std::string_view format) {
    // A format that doesn't suit the value, such as "D" for a fraction, doesn't lose it: it is
    // written without one.
    if (const auto text = value.ToText(format)) return *text;
    return *value.ToText();
}

// ---- Texts with values in them

namespace {

// What stands between two braces, as "0,5:N0".
std::optional<std::string> Fill(std::string_view place, std::span<const FormatValue> values) {
    const std::size_t colon = std::min(place.find(':'), place.size());
    std::string_view head = place.substr(0, colon);
    const bool hasWidth = head.find(',') != head.npos;
    const std::optional<int> index = ReadNumber<int>(CutItem(head));
    const std::optional<int> width = hasWidth ? ReadNumber<int>(head) : 0;
    if (!index || *index < 0 || *index >= int(values.size()) || !width) return {};
    if (*width < -MAX_WIDTH || *width > MAX_WIDTH) return {};

    std::optional<std::string> text = values[*index].ToText(place.substr(std::min(colon + 1, place.size())));
    if (!text) return {};
    // A text longer than the width isn't cut. For "12", a width of 5 puts three spaces before it,
    // and -5 puts them after it.
    const std::string space(std::max(std::abs(*width) - Utf8::Length(*text), 0), ' ');
    return *width > 0 ? space + *text : *text + space;
}

}

std::optional<std::string> TryFormat(std::string_view text, std::span<const FormatValue> values) {
    std::string result;
    while (!text.empty()) {
        const std::size_t brace = std::min(text.find_first_of("{}"), text.size());
        result += text.substr(0, brace);
        text.remove_prefix(brace);
        if (text.empty()) break;
        if (text.starts_with("{{") || text.starts_with("}}")) {
            result += text[0];
            text.remove_prefix(2);
            continue;
        }
        const std::size_t end = text.find('}');
        // A single closing brace, or an opening one without its end, fails the whole text.
        if (text[0] == '}' || end == text.npos) return {};
        const auto filled = Fill(text.substr(1, end - 1), values);
        if (!filled) return {};
        result += *filled;
        text.remove_prefix(end + 1);
    }
    return result;
}

std::string Format(std::string_view text, std::span<const FormatValue> values) {
    // One bad place leaves all of them unfilled: "{0} of {5}" with two values comes back just so.
    return TryFormat(text, values).value_or(std::string(text));
}

}
