/*
 * Checks that a Heartbeat sends its request every 240 seconds whatever the clock's scale, carries
 * on quietly after a refusal, and stops when its object is destroyed.
 */
#include "core/time/Heartbeat.h"
#include "model/account/GameHeartbeatApi.h"
#include "net/NetworkWorld.h"
#include "standin/StandIn.h"

using namespace Orbwell;

namespace {

using HeartbeatTest = NetworkWorld;

TEST_F(HeartbeatTest, BeatsEveryFourMinutesWhetherOrNotTheServerLikesIt) {
    int beats = 0;
    StandIn::I().Serve(ADDRESS, ADDRESS);
    StandIn::I().On<Net::GameHeartbeatApi>([&](const auto&, auto&) {
        ++beats;
        throw StandIn::Refusal();
    });
    const Ref<GameObject> stage = scene.AddChild("Stage");
    stage->AddComponent<Heartbeat>();
    world.clock.SetScale(0);  // also while the stage is paused
    Frames(239 * 60);
    EXPECT_EQ(beats, 0);
    // At 60 frames a second this makes 481 seconds in all, just past the second beat at 480.
    Frames(242 * 60);
    EXPECT_EQ(beats, 2);
    EXPECT_EQ(ErrorShown(), "");
    stage->Destroy();
    Frames(250 * 60);
    EXPECT_EQ(beats, 2);
}

}
