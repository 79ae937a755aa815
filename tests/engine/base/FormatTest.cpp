/*
 * Turns numbers, dates, enums and other values into text by format strings, first one value at a
 * time with ToText, then within whole texts with Format. A text that can't be filled completely
 * comes back unchanged from Format, while TryFormat reports the failure.
 */
#include <gtest/gtest.h>
#include "engine/base/Format.h"
#include "engine/reflect/Enum.h"

using namespace Engine;

namespace {

// Pear follows Apple and so is 2, which shows as 02 when formatted as a number and as its name
// otherwise.
ENUM(Fruit, int, Apple = 1, Pear)

TEST(FormatTest, WritesNumbersByTheirFormat) {
    // Halves are rounded away from zero by the decimal digits: 1.005 becomes 1.01 although the
    // nearest double is slightly less. A float shows fewer digits than a double and changes to
    // exponents earlier, at 1E+07 instead of 1E+15. A minus vanishes when nothing but zero is
    // left, as for -0.4.
    const struct {
        std::string_view format;
        FormatValue value;
        std::string_view text;
    } cases[] = {
        {"", 1234567, "1234567"},
        {"", std::int64_t(INT64_MIN), "-9223372036854775808"},
        {"", 0.1f, "0.1"},
        {"", 12.5, "12.5"},
        {"", 100000.0 / 3, "33333.3333333333"},
        {"", 0.0001, "0.0001"},
        {"", 0.000015, "1.5E-05"},
        {"", 1e15, "1E+15"},
        {"", 1e7f, "1E+07"},
        {"D", 7, "7"},
        {"D4", 7, "0007"},
        {"d2", -7, "-07"},
        {"N0", 1234567, "1,234,567"},
        {"N0", 999.5, "1,000"},
        {"N", -1234.5, "-1,234.50"},
        {"F1", 2.25, "2.3"},
        {"F1", 0.04f, "0.0"},
        {"F0", -0.4, "0"},
        {"F2", 1.005, "1.01"},
        {"P0", 0.125f, "13%"},
        {"X4", 255, "00FF"},
        {"x", 255u, "ff"},
        {"G3", 1234.5, "1.23E+03"},
        {"#,0", 0, "0"},
        {"#,0", 1234567, "1,234,567"},
        {"#,0", -999, "-999"},
        {"00", 5, "05"},
        {"0.00", 2.5, "2.50"},
        {"#,##0.##", 1234.5, "1,234.5"},
        {"#,##0.##", 1234, "1,234"},
        {"x0.0pt", 3.14, "x3.1pt"},
        {"#", 0, ""},
    };
    for (const auto& [format, value, text] : cases) EXPECT_EQ(ToText(value, format), text) << format;
}

TEST(FormatTest, FillsTexts) {
    EXPECT_EQ(Format("{0:D4} {1:#,0} {2,5}|{2,-4}|", 7, 1234, "ab"), "0007 1,234    ab|ab  |");
    EXPECT_EQ(Format("{1}/{0}{{x}} {{{0}}}", 10, 3), "3/10{x} {10}");
    EXPECT_EQ(Format("<color=#{1}>{0:N0}</color>", 1000, "ff0000"), "<color=#ff0000>1,000</color>");
    EXPECT_EQ(Format("{0:yyyy/MM/dd}-{1:MM-dd HH:mm}", DateTime(2020, 1, 2), DateTime(2020, 12, 31, 23, 5)),
              "2020/01/02-12-31 23:05");
    EXPECT_EQ(Format("{0}={0:D2} {1} {2}", Fruit::Pear, true, std::optional<std::string>()), "Pear=02 True ");
    // Width counts characters, not bytes: two characters in a width of 3 leave one space, though
    // they take six bytes.
    EXPECT_EQ(Format("{0,3}|", "日本"), " 日本|");
}

TEST(FormatTest, LeavesATextThatDoesNotFit) {
    // The one value has index 0, so {1} finds none. The others are broken braces, indexes or
    // widths out of range, and an unknown format.
    for (const std::string_view text : {"{0}/{1}", "{", "}", "{x}", "{}", "{-1}", "{0,}", "{0,999999999}",
                                        "{0,-2147483648}", "{0:D2", "{0:Q}", "{99999999999}"}) {
        EXPECT_EQ(Format(text, 5), text);
        EXPECT_FALSE(TryFormat(text, std::array{FormatValue(5)}));
    }
    // D is for whole numbers and refuses 1.5.
    EXPECT_EQ(Format("{0:D2}", 1.5), "{0:D2}");
}

}
