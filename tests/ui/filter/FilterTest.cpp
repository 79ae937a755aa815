/*
 * Draws small pictures as text and compares them, for filters on a camera and for an image that
 * shows outside its mask.
 */
#include "PictureWorld.h"
#include "engine/ui/Canvas.h"
#include "ui/filter/GaussBlur.h"
#include "ui/filter/InvertMaskImage.h"
#include "unneeded/ui/filter/ColorCorrectionCurve.h"
#include "unneeded/ui/filter/Stretching.h"

using namespace Orbwell;

namespace {

using FilterTest = PictureWorld;

TEST_F(FilterTest, FiltersWorkOneAfterTheOtherUntilTheyAreOff) {
    camera.background = Camera::Background::Color;
    camera.backgroundColor = {1, 0, 0, 1};
    const std::string plain = Show();
    auto& blur = camera.Object().AddComponent<GaussBlur>();
    EXPECT_EQ(Show(), plain);  // it has no strength yet
    blur.SetResolution(4);
    // Blurring a picture of one color changes nothing, so it stays the same with strength, too.
    EXPECT_EQ(Show(), plain);
    auto& curve = camera.Object().AddComponent<ColorCorrectionCurve>();
    EXPECT_EQ(Show(), plain);  // the ends of the curves stay
    auto& fade = camera.Object().AddComponent<Stretching>();
    fade.SetAlpha(0);
    EXPECT_EQ(Show().find('R'), std::string::npos);
    // Switched off in another order than they were added, so each has to take itself out from any
    // place in the chain. The type is written out because the three pointers differ in theirs.
    for (Behaviour* filter : std::initializer_list<Behaviour*>{&fade, &blur, &curve}) filter->SetEnabled(false);
    EXPECT_EQ(Show(), plain);
    EXPECT_FALSE(camera.filter);
}

TEST_F(FilterTest, AnInvertedImageIsSeenOutsideItsMask) {
    auto& canvas = scene.AddChild("Canvas").AddComponent<Canvas>();
    canvas.camera = camera;
    const float side = canvas.ViewSize().x;
    GameObject& mask = canvas.Object().AddChild("mask");
    RectOf(mask).anchorMin = {0, 0};
    RectOf(mask).anchorMax = {0.5f, 1};
    RectOf(mask).sizeDelta = Vec2(0);
    mask.AddComponent<Mask>();
    auto& image = mask.AddChild("image").AddComponent<InvertMaskImage>();
    image.color = {1, 0, 0, 1};
    // Four times the width of the view, so the image covers the canvas from wherever the mask puts
    // it, and its edges can't be mistaken for those of the mask.
    image.Rectangle().SetSize(Vec2(4 * side));
    // The mask covers the left half, so the first row is empty there and red on the right; an
    // ordinary masked image would give the reverse.
    EXPECT_EQ(Show().substr(0, 9), "\n....RRRR");
}

}
