#include "TestWorld.h"
#include "engine/draw/Renderer.h"
#include "engine/ui/Graphic.h"
#include "ui/motion/BezierCurve.h"
#include "ui/motion/BoundObject.h"
#include "ui/motion/RawImageScroll.h"
#include "ui/motion/SpriteRendererBillboard.h"
#include "ui/motion/UIFlipSpriteAnimation.h"
#include "ui/motion/UVScroll.h"

using namespace Orbwell;

namespace {

template<class T>
void Set(Referable& object, std::string_view name, T value) {
    FieldsOf(object).Get(name).As<T>() = value;
}

TEST(BezierCurveTest, GoesFromPointToPointAtAnEvenSpeed) {
    const BezierCurve arch({{0, 0, 0}, {1, 2, 0}, {2, 0, 0}});
    EXPECT_EQ(arch.Evaluate(0.5f), Vec3(1, 1, 0));
    const BezierCurve line({{0, 0, 0}, {0, 0, 0}, {0, 0, 0}, {10, 0, 0}});
    EXPECT_FLOAT_EQ(line.GetDistance(), 10);
    EXPECT_LT(line.Evaluate(0.5f).x, 2);
    EXPECT_NEAR(line.EvaluateUniformSpeed(0.5f).x, 5, 0.1f);
    EXPECT_EQ(line.EvaluateUniformSpeed(0), Vec3(0));
    EXPECT_EQ(line.EvaluateUniformSpeed(1), Vec3(10, 0, 0));
    EXPECT_NEAR(CurveUtils::GetDistance(line, 0.1f), 10, 0.01f);
    EXPECT_EQ(BezierCurve().EvaluateUniformSpeed(0.5f), Vec3(0));
    EXPECT_EQ(BezierCurve({{1, 2, 3}}).EvaluateUniformSpeed(0.5f), Vec3(1, 2, 3));
}

using MotionTest = TestWorld;

TEST_F(MotionTest, ARowHopsOneAfterTheOther) {
    auto& row = scene.AddChild("row").AddComponent<BoundObject>();
    std::vector<Ref<Transform>> objects;
    for (const char* name : {"a", "b", "c"}) objects.push_back(scene.AddChild(name).Transform());
    Set(row, "objects", objects);
    row.StartBound();
    std::string order;  // who is in the air
    for (int i = 0; i < 60; ++i) {
        Frames(1);
        for (const Ref<Transform>& object : objects)
            if (object->position.y > 0.5f && (order.empty() || order.back() != object->Object().name[0]))
                order += object->Object().name;
    }
    EXPECT_EQ(order, "abca");
}

TEST_F(MotionTest, TexturesPassWithoutAnEnd) {
    auto& image = scene.AddChild("sky").AddComponent<RawImage>();
    auto& scroll = scene.AddChild("scroll").AddComponent<RawImageAutoScroll>();
    Set(scroll, "image", Ref(&image));
    Set(scroll, "speed", Vec2(0.5f, 0));
    Frames(90);
    EXPECT_NEAR(image.uv.min.x, 0.75f, 0.02f);
    Frames(60);
    EXPECT_NEAR(image.uv.min.x, 0.25f, 0.02f);
    EXPECT_NEAR(image.uv.Size().x, 1, 1e-4f);
}

TEST_F(MotionTest, AMaterialRestsAfterEachTurn) {
    Material material;
    auto& scroll = scene.AddChild("sign").AddComponent<UVScrollWithInterval>();
    Set(scroll, "uvScrollMaterial", Ref(&material));
    Set(scroll, "m_speed", Vec2(1, 0));
    Set(scroll, "interval", 2.f);
    Set(scroll, "provideIntervalByX", true);
    Frames(45);
    EXPECT_NEAR(material.textureOffset.x, 0.75f, 0.03f);
    Frames(60);
    const float resting = material.textureOffset.x;
    EXPECT_LT(resting, 0.03f);
    Frames(60);
    EXPECT_EQ(material.textureOffset.x, resting);
    Frames(45);
    EXPECT_NEAR(material.textureOffset.x, 0.5f, 0.06f);
}

TEST_F(MotionTest, PicturesTurnTowardsTheirTarget) {
    auto& board = scene.AddChild("board").AddComponent<SpriteRendererBillboard>();
    board.SetTarget(scene.AddChild("eye").Transform());
    board.Object().Transform().position = {-5, 0, 0};
    Frames(10);
    const Vec3 ahead = board.Object().Transform().rotation * Vec3(0, 0, 1);
    EXPECT_NEAR(ahead.x, 1, 1e-4f);
}

TEST_F(MotionTest, AFlipBookStartsAnywhereAndGoesRound) {
    Sprite sprites[4];
    GameObject& page = scene.AddChild("page");
    page.SetActive(false);
    auto& image = page.AddComponent<Image>();
    auto& book = page.AddComponent<UIFlipSpriteAnimation>();
    Set(book, "image", Ref(&image));
    Set(book, "flipSprites", std::vector<Ref<Sprite>>(std::begin(sprites), std::end(sprites)));
    Set(book, "flipOffset", -1);
    page.SetActive(true);
    for (const int expected : {3, 0, 1, 2, 3}) {
        page.Call("SetSprite");
        EXPECT_EQ(image.sprite, Ref(&sprites[expected]));
    }
}

}
