/*
 * Reads vectors from texts with commas, where a number too many is ignored and one that is missing
 * or unreadable throws.
 */
#include <gtest/gtest.h>
#include "unneeded/core/text/AttributeParser.h"

using namespace Orbwell;
using namespace Engine;

TEST(AttributeParserTest, VectorsAreReadFromTexts) {
    EXPECT_EQ(AttributeParser::ParseToVector2("1.5, 2,9"), Vec2(1.5f, 2));
    EXPECT_EQ(AttributeParser::ParseToVector3("1,-2,3"), Vec3(1, -2, 3));
    for (const char* text : {"", "1", "1,a,3"})
        EXPECT_THROW(AttributeParser::ParseToVector3(text), std::exception) << text;
}
