/*
 * Tests the keyed list by itself, with a small record and a list whose hook writes down what it
 * finds.
 */
#include <gtest/gtest.h>
#include "data/ServerDataModel.h"

namespace Orbwell {

struct Fruit {
    int Id = 0;
    std::string Name;
    int GetKey() const { return Id; }
};

struct Basket : ServerDataModel<Fruit, int> {
    std::string Names() const {
        std::string names;
        for (const Fruit& fruit : *this) names += fruit.Name + " ";
        return names;
    }
    std::string seen;  // by the hook: what Get finds then

private:
    // A new record is already in the list when this runs, but for a known key Get() still finds
    // the old one: saving the pear over the apple logs "apple2".
    void OnSave(Fruit& fruit) override { seen += Get(fruit.Id)->Name + std::to_string(Count()) + " "; }
};

TEST(ServerDataModel, KeepsOneRecordForEachKeyInItsPlace) {
    Basket basket;
    basket.Save({{1, "apple"}, {2, "plum"}, {1, "pear"}});
    basket.Save(std::make_shared<Fruit>(3, "fig"));
    // A null record is skipped, without a call of the hook.
    basket.Save(Shared<Fruit>());
    EXPECT_EQ(basket.Names(), "pear plum fig ");
    EXPECT_EQ(basket.seen, "apple1 plum2 apple2 fig3 ");

    // Stops at the first key that it can't find: 1 goes, 9 is missing, so 2 stays and the result
    // is false.
    EXPECT_FALSE(basket.Removes({1, 9, 2}));
    EXPECT_EQ(basket.Names(), "plum fig ");
    EXPECT_TRUE(basket.Removes({}));
    EXPECT_FALSE(basket.ContainsKey(1));
    EXPECT_EQ(basket.GetByIndex(2), nullptr);
}

TEST(ServerDataModel, CopiesOfTheListStayWhenItIsCleared) {
    Basket basket;
    EXPECT_TRUE(basket.GetAll());  // empty, but not missing
    basket.Save({{1, "apple"}});
    // Shares its records with the list: after Clear() its first entry is still the same object as
    // `apple`.
    const auto copy = basket.GetAll();
    const auto apple = basket.Get(1);
    basket.Clear();
    EXPECT_EQ(basket.Count(), 0);
    EXPECT_EQ(copy.Share(0), apple);
}

}
