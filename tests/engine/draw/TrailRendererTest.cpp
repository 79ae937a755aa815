#include "PictureWorld.h"
#include "engine/draw/TrailRenderer.h"

using namespace Engine;

namespace {

using TrailRendererTest = PictureWorld;

TEST_F(TrailRendererTest, ShowsTheWayThatItsObjectHasComeForAWhile) {
    auto& trail = scene.AddChild("Comet").AddComponent<TrailRenderer>();
    Transform& transform = trail.Object().Transform();
    trail.startWidth = trail.endWidth = 2;
    trail.startColor = trail.endColor = {1, 0, 0, 1};
    trail.seconds = 4.5f * STEP;
    for (const int x : {0, 1, 2, 3, 4, 5}) {
        transform.position = {x, 4, 0};
        Frames(1);
    }
    transform.position.x = 6;
    EXPECT_EQ(Show(), R"(
........
........
........
..RRRR..
..RRRR..
........
........
........
)");
    trail.SetEnabled(false);
    trail.SetEnabled(true);
    EXPECT_EQ(Show().find('R'), std::string::npos);
}

}
