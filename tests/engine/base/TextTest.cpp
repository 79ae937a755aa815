/*
 * Checks that grouped numbers are read exactly and that anything else gives no number.
 */
#include <gtest/gtest.h>
#include "engine/base/Text.h"

using namespace Engine;

TEST(NumberTextTest, ReadsNumbersWithTheirThousandsApart) {
    EXPECT_EQ(ReadGroupedNumber("1,234"), 1234);
    // This is 2^53 + 1, which a double could not hold.
    EXPECT_EQ(ReadGroupedNumber("9,007,199,254,740,993"), 9'007'199'254'740'993);
    EXPECT_EQ(ReadGroupedNumber("56"), 56);
    for (const char* text : {"", ",", "1.5", "1,2x"}) EXPECT_EQ(ReadGroupedNumber(text), std::nullopt) << text;
}
