/*
 * Checks that cursors nested in cursors are read as one flat row of numbers, and that nothing is
 * read before it is asked for.
 */
#include <gtest/gtest.h>
#include "unneeded/core/util/Flatten.h"

using namespace Orbwell;

namespace {

using Item = std::variant<int, Cursor<int>>;

TEST(FlattenTest, GivesTheLeavesOneAtATime) {
    // Counts the items given by the cursors of every depth together.
    int read = 0;
    const auto over = [&](std::vector<Item> items) {
        return Cursor<int>{[&read, items, i = std::size_t(0)]() mutable -> std::optional<Item> {
            if (i == items.size()) return std::nullopt;
            ++read;
            return items[i++];
        }};
    };
    const auto next = Flatten(over({1, over({}), over({2, over({3})}), 4}));
    EXPECT_EQ(next(), 1);
    // Only the leading 1 has been read, so Flatten did not look ahead.
    EXPECT_EQ(read, 1);
    for (const int leaf : {2, 3, 4}) EXPECT_EQ(next(), leaf);
    EXPECT_EQ(next(), std::nullopt);
}

}
