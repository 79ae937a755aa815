/*
 * Writes times and a span as whole seconds and reads them back.
 */
#include <gtest/gtest.h>
#include "engine/reflect/FieldText.h"
#include "unneeded/core/time/SavedTime.h"

using namespace Orbwell;
using namespace Engine;

namespace {

struct Visit {
    SavedDateTime start, end, next;
    SavedTimeSpan length;
    FIELDS(start, end, next, length)
};

TEST(SavedTimeTest, KeepsWholeSeconds) {
    // 9,999,999 ticks are one short of a second and are dropped. MIN becomes 0, MAX the largest
    // 32-bit number, and -1.5 is cut towards zero to -1.
    Visit visit{DateTime(2020, 1, 2, 3, 4, 5) + TimeSpan{9'999'999}, DateTime::MIN, DateTime::MAX,
                TimeSpan::FromSeconds(-1.5)};
    const std::string text = WriteFields(visit);
    EXPECT_EQ(text, R"({"start":1577934245,"end":0,"next":2147483647,"length":-1})");
    Visit read;
    ReadFields(text, read);
    EXPECT_EQ(DateTime(read.start), DateTime(2020, 1, 2, 3, 4, 5));
    // The 0 written for MIN is read back as a time that is not valid.
    EXPECT_FALSE(DateTimeUtil::IsValid(read.end));
    EXPECT_EQ(TimeSpan(read.length), TimeSpan::FromSeconds(-1));
}

}
