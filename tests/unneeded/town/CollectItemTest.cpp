/*
 * Checks that an item in flight can't be started a second time, and that it can be played again
 * once it is done.
 */
#include "TestWorld.h"
#include "unneeded/town/ui/CollectBuildingItem.h"

using namespace Orbwell;

namespace {

using CollectItemTest = TestWorld;

TEST_F(CollectItemTest, OneItemFliesAtATime) {
    CollectBuildingItem& item = Instantiate<CollectBuildingItem>(scene);
    int arrivals = 0;
    const auto play = [&] { item.Play({0, 0}, {100, 200}, [&] { ++arrivals; }); };
    play();
    Frames(10);
    // Comes in the middle of the flight and is ignored, so one arrival is counted.
    play();
    Frames(60);
    EXPECT_EQ(arrivals, 1);
    EXPECT_FLOAT_EQ(item.Rectangle().AnchoredPosition().y, 200);
    // The item goes on playing for a while after it has arrived, so a new start has to wait.
    Frames(190);
    EXPECT_FALSE(item.IsPlaying());
    play();
    Frames(70);
    EXPECT_EQ(arrivals, 2);
}

}
