/*
 * Checks that LookRotation turns the forward axis z towards a direction while the x axis stays
 * level, even straight up or down.
 */
#include <gtest/gtest.h>
#include "engine/base/Math.h"

using namespace Engine;

TEST(MathTest, LooksAnyWayAndStaysUpright) {
    for (const Vec3 way : {Vec3(2, 0, 0), Vec3(0, 0, -1), Vec3(1, 3, -2), Vec3(0, 1, 0), Vec3(0, -5, 0)}) {
        const Quat look = LookRotation(way);
        EXPECT_NEAR(glm::distance(look * Vec3(0, 0, 1), glm::normalize(way)), 0, 1e-3) << way.x << " " << way.y;
        EXPECT_NEAR((look * Vec3(1, 0, 0)).y, 0, 1e-3) << way.x << " " << way.y;
    }
    // Zero has no direction, so the result is no turn at all.
    EXPECT_EQ(LookRotation(Vec3(0)), Quat(1, 0, 0, 0));
}
