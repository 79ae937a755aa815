/*
 * Checks what the map hands to the player and how a stored guide is brought up to date. The first
 * test gives a treasure and expects it with the map's answer; the second cuts a stored guide back
 * to an earlier state and asks for it again, which must restore the places without losing
 * progress.
 */
#include "data/DataWorld.h"
#include "model/map/AttractionTop.h"
#include "model/map/Guide.h"
#include "model/map/Map.h"
#include "model/player/Item.h"
#include "model/player/UserUpdateResource.h"
#include "model/stage/AttractionFinish.h"
#include "model/stage/Stage.h"
#include "model/treasure/UserTreasure.h"
#include "standin/AskStandIn.h"
#include "standin/map/Map.h"
#include "standin/world/Player.h"

namespace Orbwell {

// The answer to a stage of an event has no place for them.
TEST_F(DataWorld, TreasuresThatAnEventHasBroughtComeWithTheMap) {
    ThePlayer().Give({.Type = Net::ItemType::Treasure, .Attribute = "0,1,1"});
    Net::AttractionTopApi map;
    map.Param.GuideId = 1;
    EXPECT_EQ(AskStandIn(map).UserUpdateResource->UserTreasures.size(), ThePlayer().UserTreasures.size());
}

// A guide and its challenge, as they were before their later places came.
TEST_F(DataWorld, WhoHasBegunGetsTheNewPlacesOfAGuideAndKeepsHisStars) {
    for (const auto& [guide, firstStage] : {std::pair(2, 21001), {10, 101001}}) {
        Net::Map& map = StandInMap::MapOf(guide);
        for (int stage = firstStage; stage < firstStage + 3; ++stage) {
            Net::AttractionFinishResponse unheard;
            // Three stages with two stars each make the 6 stars expected below.
            StandInMap::RememberStage(stage, 2, unheard);
        }
        // The sizes are noted before the cut. The map is a reference, so the cut changes the
        // stored guide itself, and asking for the guide again must mend it in place.
        const std::size_t places = map.Attractions.size(), stages = map.Attractions[1].Stages.size();
        map.Attractions[1].Stages = {};
        map.Attractions[1].Condition = Net::StageCondition::Unpublished;
        map.Attractions.RemoveIf([](const Net::Attraction& attraction) { return attraction.LocationId % 10 > 2; });

        StandInMap::MapOf(guide);
        ASSERT_EQ(map.Attractions.size(), places);
        EXPECT_EQ(map.Attractions[0].GetClearStarAmount(), 6);
        EXPECT_EQ(map.Attractions[1].Stages.size(), stages);
        EXPECT_TRUE(map.Attractions[1].IsOpen()) << "he had won all that there was";
        // 21001 / 1000 + 1 is 22, and 101001 / 1000 + 1 is 102: the second place of each guide.
        EXPECT_EQ(map.LatestLocationId, firstStage / 1000 + 1);
        EXPECT_FALSE(map.Attractions[2].IsOpen());
    }
}

}
