/*
 * Checks that a tint on a frame multiplies the colors of an image and of an outline below it, and
 * that it works from their first colors each time.
 */
#include "TestWorld.h"
#include "ui/appearance/MultiGraphicsColor.h"
#include "ui/appearance/OutlineAndShadow.h"

using namespace Orbwell;

namespace {

using GraphicsTest = TestWorld;

TEST_F(GraphicsTest, ATintLeavesEachItsOwnColors) {
    GameObject& frame = scene.AddChild("frame");
    auto& image = frame.AddComponent<Image>();
    image.color = {1, 0, 0, 1};
    auto& outline = frame.AddChild("text").AddComponent<OutlineAndShadow>();
    outline.OutlineColor = {0, 1, 0, 1};
    auto& tint = frame.AddComponent<MultiGraphicsColor>();
    tint.SetColor({0.5f, 0.5f, 0.5f, 1});
    EXPECT_EQ(image.color, Color(0.5f, 0, 0, 1));
    EXPECT_EQ(outline.OutlineColor, Color(0, 0.5f, 0, 1));
    tint.ReloadGraphics();  // still knows the colors from before
    // Leaves the image out, so it keeps its halved red while the outline returns to full green. If
    // the reload had taken the tinted colors for the original ones, white would leave the outline
    // at 0.5.
    tint.Tragets()[0].Enable = false;
    tint.SetColor(WHITE);
    EXPECT_EQ(image.color, Color(0.5f, 0, 0, 1));
    EXPECT_EQ(outline.OutlineColor, Color(0, 1, 0, 1));
}

}
