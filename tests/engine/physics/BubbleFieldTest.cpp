#include "TestWorld.h"
#include "engine/physics/BubbleField.h"

using namespace Engine;

namespace {

class BubbleFieldTest : public TestWorld {};

// The game waits for this after every shot: half a second in which nothing moves faster than the eye sees.
TEST_F(BubbleFieldTest, SixtyTiedBubblesComeToRest) {
    for (const int seed : {1, 2, 3}) {
        const auto bodies = MakeBubbleField(scene, 60, seed);
        int frames = 0;
        for (int resting = 0; resting < 30 && frames < 1800; ++frames) {
            Frames(1);
            const bool isAtRest = std::ranges::all_of(
                bodies, [](const auto& body) { return glm::dot(body->Velocity(), body->Velocity()) < 0.015f; });
            resting = isAtRest ? resting + 1 : 0;
        }
        EXPECT_LT(frames, 600);
        EXPECT_GT(scene.FindComponents<SpringJoint2D>().size(), 20u);
        scene.Find("field")->DestroyNow();
    }
}

TEST(BubbleField, SameCallsGiveTheSameRun) {
    const auto play = [] {
        World world;
        const auto bodies = MakeBubbleField(world.AddScene("Test"), 60);
        for (int i = 0; i < 300; ++i) world.Frame(1 / 60.f);
        std::vector<Vec3> places;
        for (const auto& body : bodies) places.push_back(body->Object().Transform().position);
        return places;
    };
    const auto places = play();
    const std::vector<char> elsewhere(1'000'000);  // the second run gets other memory
    EXPECT_EQ(play(), places);
}

}
