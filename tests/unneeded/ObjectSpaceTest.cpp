/*
 * Draws random points from spaces made of added and cut shapes, and checks where they fall and
 * what happens when nothing is left.
 */
#include <gtest/gtest.h>
#include "unneeded/space/ObjectSpace.h"

using namespace Orbwell;
using namespace Orbwell::ObjectSpace;

namespace {

TEST(ObjectSpace, PointsLieInWhatIsAddedAndNotCutAfterwards) {
    const auto box = std::make_shared<BoxSpace>(10, 0, 2, 2);
    const auto hole = std::make_shared<CircleSpace>(10, 0, 0.9f);
    hole->isAdd = false;
    CombinedSpace cut, whole;
    cut.AddSpace(box);
    cut.AddSpace(hole);
    // The order of AddSpace counts: here the box is added after the cut and covers the hole again.
    whole.AddSpace(hole);
    whole.AddSpace(box);

    int inHole = 0;
    for (int i = 0; i < 200; ++i) {
        const Vec2 point = cut.GetRandomPoint().value();
        EXPECT_TRUE(box->IsContainPoint(point));
        EXPECT_FALSE(hole->IsContainPoint(point));
        inHole += hole->IsContainPoint(whole.GetRandomPoint().value());
    }
    // The hole has about 2.54 of the box's area of 4, so some 127 of 200 points are expected, give
    // or take 40.
    EXPECT_NEAR(inHole, 200 * hole->CalcArea() / box->CalcArea(), 40);
    // The box reaches from 9 to 11, and its right edge is no longer inside.
    EXPECT_FALSE(box->IsContainPoint({11, 0}));
}

TEST(ObjectSpace, EndsWhereThereIsNoRoom) {
    CombinedSpace space;
    EXPECT_FALSE(space.GetRandomPoint());
    const auto cover = std::make_shared<CircleSpace>(0, 0, 5);
    cover->isAdd = false;
    space.AddSpace(std::make_shared<CircleSpace>(0, 0, 1));
    space.AddSpace(cover);
    // The cut covers the whole circle, so the search must give up with no value.
    EXPECT_FALSE(space.GetRandomPoint());
}

}
