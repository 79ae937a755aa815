/*
 * Takes objects from a pool and gives them back, checking that they are reset, reused and counted.
 */
#include "TestWorld.h"
#include "unneeded/core/resource/Pooler.h"

using namespace Orbwell;

namespace {

using PoolerTest = TestWorld;

TEST_F(PoolerTest, AnInstanceIsUsedAgainAndTheLastOneMakesAnother) {
    GameObject& root = scene.AddChild("Root");
    GameObject& original = scene.AddChild("Bubble");
    original.Transform().position = {5, 5, 5};
    Pooler pool(root, original, 1);
    GameObject& first = pool.Get(scene, Vec3(1, 2, 3));
    EXPECT_EQ(first.layer, Pooler::LAYER_UI);
    EXPECT_EQ(first.Transform().position, Vec3(1, 2, 3));
    EXPECT_TRUE(first.IsActive());
    GameObject& second = pool.Get();
    // Without a position it starts at zero, not at the original's (5, 5, 5).
    EXPECT_EQ(second.Transform().position, Vec3(0));
    EXPECT_EQ(pool.Count(), 2);

    pool.Pool(first);
    // Giving back twice must count once, or two later calls would get the same object.
    pool.Pool(first);
    EXPECT_FALSE(first.IsActive());
    EXPECT_EQ(first.Parent(), &root);
    EXPECT_EQ(&pool.Get(), &first);
    EXPECT_EQ(pool.Count(), 2);

    // The original did not come out of Get, so it is refused with an error.
    pool.Pool(original);
    EXPECT_EQ(TakeError(), "item is not poll");
}

}
