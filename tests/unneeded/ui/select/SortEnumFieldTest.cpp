/*
 * Checks that the chosen index gives its name, and that -1 and 2, just outside the two names, give
 * an empty text.
 */
#include <gtest/gtest.h>
#include "unneeded/ui/select/SortEnumField.h"

using namespace Orbwell;

TEST(SortEnumFieldTest, AToolGetsTheChosenMember) {
    SortEnum::SortEnumField field{.SortedNames = {"Camera", "Menu"}};
    for (const auto& [index, name] : {std::pair(-1, ""), std::pair(1, "Menu"), std::pair(2, "")}) {
        field.SortedIndex = index;
        EXPECT_EQ(field.GetSortedValue(), name);
    }
}
