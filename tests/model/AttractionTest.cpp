/*
 * Tests how an attraction adds up the stars of its stages and where on the map its effect is
 * placed.
 */
#include <gtest/gtest.h>
#include "model/map/Attraction.h"
#include "model/map/Position.h"
#include "model/stage/Stage.h"

using namespace Orbwell;

namespace {

Net::Stage StageWith(int stars) {
    return {.UserStage = std::make_shared<Net::UserStageInfo>(Net::UserStageInfo{.ClearStarAmount = stars})};
}

TEST(AttractionTest, ItCountsTheStarsOfItsStages) {
    Net::Attraction attraction;
    EXPECT_FALSE(attraction.IsLastStageClear());

    // The stars are 3 + 1 + 0, as a stage without UserStage counts as none, out of 3 for each of
    // three stages.
    attraction.Stages = {StageWith(3), StageWith(1), Net::Stage()};
    EXPECT_EQ(attraction.GetClearStarAmount(), 4);
    EXPECT_EQ(attraction.GetTotalClearStarAmount(), 9);
    EXPECT_FALSE(attraction.IsLastStageClear());

    attraction.Stages[2] = StageWith(1);
    EXPECT_TRUE(attraction.IsLastStageClear());
}

TEST(AttractionTest, ItsEffectPlaysInItsQuarterOfTheMap) {
    const auto effectOf = [](float x, float y) {
        Net::AttractionPosition position;
        position.IconPosition = std::make_shared<Net::Position>(Net::Position{.X = x, .Y = y});
        return Engine::Vec2(position.EffectPos()->GetVector3());
    };
    // The signs of both coordinates choose the shift: here 194 and -119 are added, below -149 and
    // 189. With x at 0 the point stays where it is.
    EXPECT_EQ(effectOf(1, -1), Engine::Vec2(195, -120));
    EXPECT_EQ(effectOf(-1, 1), Engine::Vec2(-150, 190));
    EXPECT_EQ(effectOf(0, 2), Engine::Vec2(0, 2));
}

}
