/*
 * Checks components that move or swap pictures: scrolling textures, a billboard and a flip book.
 * The tests build their objects in code, fill the components' fields by name and compare the state
 * after a number of frames. A frame counts as a sixtieth of a second in the expected values.
 */
#include "TestWorld.h"
#include "engine/draw/Renderer.h"
#include "engine/ui/Graphic.h"
#include "unneeded/ui/motion/RawImageScroll.h"
#include "unneeded/ui/motion/SpriteRendererBillboard.h"
#include "unneeded/ui/motion/UIFlipSpriteAnimation.h"
#include "unneeded/ui/motion/UVScroll.h"

using namespace Orbwell;

namespace {

template<class T>
void Set(Referable& object, std::string_view name, T value) {
    // The field is read as the type of the value, so callers pass exactly that type: 2.f and not
    // 2, or a Ref and not a pointer.
    FieldsOf(object).Get(name).As<T>() = value;
}

using PictureMotionTest = TestWorld;

TEST_F(PictureMotionTest, TexturesPassWithoutAnEnd) {
    auto& image = scene.AddChild("sky").AddComponent<RawImage>();
    auto& scroll = scene.AddChild("scroll").AddComponent<RawImageAutoScroll>();
    Set(scroll, "image", Ref(&image));
    Set(scroll, "speed", Vec2(0.5f, 0));
    Frames(90);
    // 90 frames are 1.5 seconds, at 0.5 a second.
    EXPECT_NEAR(image.uv.min.x, 0.75f, 0.02f);
    Frames(60);
    // 2.5 seconds make 1.25, of which the whole turn is dropped.
    EXPECT_NEAR(image.uv.min.x, 0.25f, 0.02f);
    EXPECT_NEAR(image.uv.Size().x, 1, 1e-4f);
}

TEST_F(PictureMotionTest, AMaterialRestsAfterEachTurn) {
    Material material;
    auto& scroll = scene.AddChild("sign").AddComponent<UVScrollWithInterval>();
    Set(scroll, "uvScrollMaterial", Ref(&material));
    Set(scroll, "m_speed", Vec2(1, 0));
    Set(scroll, "interval", 2.f);
    Set(scroll, "provideIntervalByX", true);
    Frames(45);
    // A turn takes one second at this speed, and 0.03 leaves room for nearly two frames.
    EXPECT_NEAR(material.textureOffset.x, 0.75f, 0.03f);
    Frames(60);
    // Frame 105. The turn ended at about frame 60, and the rest of 2 seconds lasts until about
    // frame 180.
    const float resting = material.textureOffset.x;
    EXPECT_LT(resting, 0.03f);
    Frames(60);
    EXPECT_EQ(material.textureOffset.x, resting);
    Frames(45);
    // Frame 210, half a second into the second turn.
    EXPECT_NEAR(material.textureOffset.x, 0.5f, 0.06f);
}

TEST_F(PictureMotionTest, PicturesTurnTowardsTheirTarget) {
    auto& board = scene.AddChild("board").AddComponent<SpriteRendererBillboard>();
    board.SetTarget(scene.AddChild("eye").Transform());
    // The target stays at the origin, so it lies in the direction of positive x.
    board.Object().Transform().position = {-5, 0, 0};
    Frames(10);
    const Vec3 ahead = board.Object().Transform().rotation * Vec3(0, 0, 1);
    EXPECT_NEAR(ahead.x, 1, 1e-4f);
}

TEST_F(PictureMotionTest, AFlipBookStartsAnywhereAndGoesRound) {
    Sprite sprites[4];
    GameObject& page = scene.AddChild("page");
    // Inactive until the fields are filled, so that whatever the book does on activation finds
    // them.
    page.SetActive(false);
    auto& image = page.AddComponent<Image>();
    auto& book = page.AddComponent<UIFlipSpriteAnimation>();
    Set(book, "image", Ref(&image));
    Set(book, "flipSprites", std::vector<Ref<Sprite>>(std::begin(sprites), std::end(sprites)));
    Set(book, "flipOffset", -1);
    page.SetActive(true);
    // An offset of -1 among four sprites means the last one, 3, and after that the book begins
    // again at 0.
    for (const int expected : {3, 0, 1, 2, 3}) {
        page.Call("SetSprite");
        EXPECT_EQ(image.sprite, Ref(&sprites[expected]));
    }
}

}
