#pragma once
#include <array>
#include <concepts>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>
#include <variant>
#include "engine/base/DateTime.h"

// Puts values into texts that come from content and the server: Format("{0:D4} {1:#,0} {2,5}", 7, 1234, "ab") is
// "0007 1,234    ab". In code, where the text is known, use fmt.
//
//     {0}           the value as it is          {0,5} {0,-5}  at least 5 wide, pushed to the right or left
//     {0:D4}        whole, at least 4 digits    {0:X4}        the same, hexadecimal
//     {0:N1}        12,345.6                    {0:F1}        12345.6
//     {0:P0}        50%, from 0.5               {0:G3}        as it is, with 3 digits that count
//     {0:#,##0.0#}  a pattern of its own: 0 is a digit that always shows, # one only where there is one
//     {0:yyyy/MM/dd HH:mm}  a date              {{ }}         braces
namespace Engine {

template<class T>
concept TextLike = std::convertible_to<const T&, std::string_view>;

// A number, a text, a date, true or false. A member of an enumeration reads as its name, or as its number where the
// format is one for numbers. An empty optional is an empty text.
class FormatValue {
public:
    template<class T>
        requires std::is_arithmetic_v<T> || std::is_enum_v<T> || TextLike<T>
    FormatValue(const T& value) {
        static_assert(!std::is_same_v<T, char>, "A number or a text?");
        if constexpr (TextLike<T>) content = std::string(std::string_view(value));
        else if constexpr (std::is_same_v<T, bool> || std::is_floating_point_v<T>) content = value;
        else if constexpr (std::is_unsigned_v<T>) content = std::uint64_t(value);
        else content = std::int64_t(value);
        if constexpr (requires { InfoOf(value); }) name = InfoOf(value).NameOf(std::int64_t(value));
    }
    FormatValue(DateTime value) : content(value) {}
    template<class T>
    FormatValue(const std::optional<T>& value) : FormatValue(value ? FormatValue(*value) : FormatValue("")) {}

    // Nothing, when the format isn't one for such a value.
    std::optional<std::string> ToText(std::string_view format = {}) const;

private:
    std::variant<std::int64_t, std::uint64_t, float, double, bool, std::string, DateTime> content;
    std::string name;
};

// Nothing, when the text and the values don't fit together.
std::optional<std::string> TryFormat(std::string_view text, std::span<const FormatValue> values);

// The text as it is, when they don't fit.
std::string Format(std::string_view text, std::span<const FormatValue> values);

template<class... Values>
    requires(std::convertible_to<const Values&, FormatValue> && ...)
std::string Format(std::string_view text, const Values&... values) {
    const std::array<FormatValue, sizeof...(Values)> list{values...};
    return Format(text, std::span<const FormatValue>(list));
}

// A single value: ToText(1234, "#,0"). Without a format it suits machines as well.
std::string ToText(const FormatValue& value, std::string_view format = {});

}
