/*
 * Checks the text form of curves, random draws from a list, and the search for objects by name or
 * tag. The curve cases go through ImportCurve and Export, so they show what survives the round
 * trip.
 */
#include "TestWorld.h"
#include "core/util/Collections.h"
#include "core/util/SceneObjects.h"
#include "unneeded/core/util/FindTransform.h"

using namespace Orbwell;

namespace {

// The third field of a key isn't kept and returns as 0, whatever stood there. One bad key, even
// the empty one after a trailing comma, replaces the whole curve by a constant 1 from 0 to 360.
TEST(Curves, GoThroughTextAndBack) {
    const struct {
        const char* text;
        const char* again;
    } CASES[] = {
        {"0:0.5:7:1:2", "0:0.5:0:1:2"},          {"0:1:0:0:0,360:0.5:0:-0.001:0", "0:1:0:0:0,360:0.5:0:-0.001:0"},
        {"", "0:1:0:0:0,360:1:0:0:0"},           {"0:1:0:0", "0:1:0:0:0,360:1:0:0:0"},
        {"0:1:0:0:x", "0:1:0:0:0,360:1:0:0:0"},  {"0:2:x:0:0:x", "0:2:0:0:0"},
        {"0:2:0:0:0,", "0:1:0:0:0,360:1:0:0:0"},
    };
    for (const auto& [text, again] : CASES) EXPECT_EQ(Export(ImportCurve(text)), again) << text;
}

TEST(Collections, DrawsAtRandomAndAlwaysEnds) {
    // Without repeats equal entries count once, so asking for 9 gives just 3.
    std::vector<int> drawn = Randoms({4, 5, 5, 6}, 9);
    std::ranges::sort(drawn);
    EXPECT_EQ(drawn, (std::vector{4, 5, 6}));
    EXPECT_EQ(Randoms({4}, 3, true), (std::vector{4, 4, 4}));
    EXPECT_TRUE(Randoms({}, 3, true).empty());
}

using SceneObjectsTest = TestWorld;

TEST_F(SceneObjectsTest, FindsDepthFirstAlsoWhatIsInactive) {
    auto& deep = scene.AddChild("first").AddChild("wanted");
    scene.AddChild("wanted");
    deep.SetActive(false);
    EXPECT_EQ(FindRecursively(scene, "wanted"), &deep);
    EXPECT_FALSE(FindRecursively(scene, "want"));
    EXPECT_FALSE(FindRecursively(nullptr, "wanted"));

    deep.tag = "Finish";
    EXPECT_EQ(FindTransformInChildrenWithTag(scene, "Finish"), &deep.Transform());
    EXPECT_FALSE(FindTransformInChildrenWithTag(scene, "wanted"));
}

}
