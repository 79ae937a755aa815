/*
 * Checks what curves give between and beyond their keys, and how clips and controllers are read
 * from JSON text. A controller looks its clips up by name among the kept assets, so the clip has
 * to be there first.
 */
#include "TestWorld.h"
#include "engine/animation/AnimatorController.h"
#include "engine/template/TemplateReader.h"

using namespace Engine;

namespace {

using AnimationClipTest = TestWorld;

TEST_F(AnimationClipTest, CurvesPassTheirKeysAndStayBeforeAndAfter) {
    // From 1 to 3 both slopes are 2, just the rise from 10 to 14, so the line is straight: 11 at
    // 1.5. From 3 to 4 both are 0, which gives 7 half way.
    const Curve curve{{{1, 10, 0, 2}, {3, 14, 2, 0}, {4, 0}}};
    const std::pair<float, float> cases[] = {{0, 10}, {1, 10}, {1.5f, 11}, {2, 12}, {3, 14}, {3.5f, 7}, {4, 0}, {9, 0}};
    for (const auto& [time, value] : cases) EXPECT_FLOAT_EQ(curve.At(time), value) << "at " << time;
    EXPECT_EQ(Curve().At(1), 0);
}

TEST_F(AnimationClipTest, ClipsAndControllersAreReadFromTheirFiles) {
    auto& clip = Assets::I().Keep(std::make_unique<AnimationClip>());
    clip.name = "wave";
    ReadAsset(R"({
        "length": 2, "loops": true,
        "tracks": [{"path": "Arm", "field": "Transform.angles.z", "curve": [[1, 30]]}],
        "events": [{"time": 0.5, "method": "PlaySE", "number": 12, "text": "loop"}]
    })",
              clip);
    EXPECT_EQ(clip.length, 2);
    // The only key is at 1, so its value holds at 0 as well.
    EXPECT_EQ(clip.tracks.at(0).curve.At(0), 30);
    EXPECT_EQ(clip.events.at(0).text, "loop");

    AnimatorController controller;
    controller.name = "greeter";
    ReadAsset(R"({"layers": [{"states": [
        {"name": "Wave", "clip": "wave", "transitions": [{"to": "Rest"}]},
        {"name": "Again", "clip": "wave"},
        {"name": "Rest", "clip": "missing"}
    ]}]})",
              controller);
    // Two states share the clip, but it is listed once. The unknown clip is left out and reported.
    EXPECT_EQ(controller.Clips(), std::vector<Ref<AnimationClip>>{clip});
    EXPECT_EQ(TakeError(), "there is no AnimationClip missing");
}

}
