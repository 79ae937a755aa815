/*
 * Checks how many rows of three an entry gets for its rewards, and what each row carries.
 */
#include <gtest/gtest.h>
#include "events/reward/EventRewardsExpandData.h"

using namespace Orbwell;

TEST(RewardRowsTest, AnEntryHasAsManyRowsAsItsRewardsNeed) {
    // The count is rounded up but never below one: 0 and 3 give 1, 4 gives 2, 7 gives 3. The first
    // row holds the count and all items, the second no items.
    for (const auto& [rewards, count] : {std::pair(0, 1), {3, 1}, {4, 2}, {7, 3}}) {
        Net::List<Net::Item> items;
        for (int i = 0; i < rewards; ++i) items.Add(Net::Item());
        const auto rows = EventRewardsExpandData<std::string>::ExpandData(5, "gold", items, 3);
        ASSERT_EQ(int(rows.size()), count) << rewards;
        EXPECT_EQ(std::tuple(rows[0].count, rows[0].originData, int(rows[0].items.size())),
                  std::tuple(count, "gold", rewards));
        for (const auto& row : rows) EXPECT_EQ(std::tuple(row.index, row.isNeedExpand), std::tuple(5, count > 1));
        if (count > 1) EXPECT_EQ(std::tuple(rows[1].count, int(rows[1].items.size())), std::tuple(1, 0));
    }
}
