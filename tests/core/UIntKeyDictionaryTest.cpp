/*
 * Pins down the order in which UIntKeyDictionary lists its elements, how it treats null, and that
 * it agrees with std::map over 20,000 random steps.
 */
#include <map>
#include <random>
#include "data/cache/UIntKeyDictionary.h"

using Zelkor::UIntKeyDictionary;

namespace {

TEST(UIntKeyDictionary, ListsBucketByBucketTheLatestFirst) {
    UIntKeyDictionary<int> values;
    for (const int key : {3, 10, 1}) values.Add(key, key);  // a table of 3 by now
    // By remainder of 3, key 3 is in bucket 0, and 10 and 1 share bucket 1, the later one first.
    // By 7, key 1 is in bucket 1 and the others in bucket 3.
    EXPECT_EQ(values.GetAllElements(), (std::vector{3, 1, 10}));
    values.Add(17, 17);  // of 7
    EXPECT_EQ(values.GetAllElements(), (std::vector{1, 17, 10, 3}));

    values.Remove(10);
    values.Add(24, 24);  // in the place of the removed one
    EXPECT_EQ(values.GetAllElements(), (std::vector{1, 24, 17, 3}));
}

TEST(UIntKeyDictionary, LeavesOutWhatIsNull) {
    UIntKeyDictionary<std::shared_ptr<int>> values;
    values.Add(0, nullptr);
    values.Add(1, std::make_shared<int>(5));
    EXPECT_EQ(values.Count(), 2);
    EXPECT_EQ(values.GetAllElements().size(), 1u);
    EXPECT_EQ(values.Get(7), nullptr);
}

TEST(UIntKeyDictionary, HoldsWhatAMapHolds) {
    std::mt19937 random(1);
    UIntKeyDictionary<int> values(5);
    std::map<std::uint32_t, int> expected;
    for (int i = 0; i < 20'000; ++i) {
        // The factor copies the key's low byte into its top byte, so keys from 128 on exceed the
        // range of a signed int.
        const std::uint32_t key = random() % 300 * 0x1000001;
        if (i == 10'000) values.Clear(), expected.clear();
        if (random() % 3) values.Add(key, i), expected[key] = i;
        else EXPECT_EQ(values.Remove(key), expected.erase(key) == 1);
        int value = -1;
        EXPECT_EQ(values.TryGetValue(key, value), expected.contains(key));
        // A key present here was added in this very step, hence the value i.
        if (expected.contains(key)) EXPECT_EQ(value, i);
        ASSERT_EQ(values.Count(), int(expected.size()));
    }
}

}
