/*
 * Checks graphics that change the vertices of a picture: rounded corners, a mirror, a wave and two
 * bends round a circle. Each test adds a component to the fixture's object, sets its values and
 * compares single vertices from Modified with positions worked out by hand.
 */
#include "ui/shape/ShapeWorld.h"
#include "unneeded/ui/shape/BentGraphics.h"
#include "unneeded/ui/shape/RoundGraphic.h"

using namespace Orbwell;

namespace {

using ShapesTest = ShapeWorld;

TEST_F(ShapesTest, RoundCornersKeepTheOutline) {
    auto& round = object.AddComponent<RoundGraphic>();
    RectOf(object).SetSize({200, 100});
    const auto vertices = Modified(round).vertices;
    // 37 quads of four vertices, so 148.
    EXPECT_EQ(vertices.size(), (4 * 8 + 5) * 4u);
    // The corner of the outline is at (-100, -50), and its arc turns about a point 20 further in
    // on both axes.
    EXPECT_EQ(vertices[0].position, Vec3(-80, -30, 0));
    EXPECT_NEAR(vertices[1].position.y, -50, 1e-4f);
    for (const Vertex& vertex : vertices) {
        EXPECT_LE(std::abs(vertex.position.x), 100.01f);
        // The texture lies flat across the whole: x = -80 has to get 0.1.
        EXPECT_NEAR(vertex.uv.x, vertex.position.x / 200 + 0.5f, 1e-4f);
    }
}

TEST_F(ShapesTest, MirrorsBendsAndWavesItsVertices) {
    auto& mirror = object.AddComponent<ReverseGraphic>();
    RectOf(object).pivot = {0, 0.5f};  // from 0 to 200
    EXPECT_EQ(Modified(mirror).vertices[0].position, Vec3(300, 10, 0));
    // Back to the middle, which the positions below are counted from.
    RectOf(object).pivot = Vec2(0.5f);

    auto& wave = object.AddComponent<TextCurve>();
    wave.curve = {{{0, 0, 1, 1}, {1, 1, 1, 1}}};
    wave.power = 10;
    // The curve rises from 0 to 1, and its end adds the full power of 10 to a height of 10.
    EXPECT_NEAR(Modified(wave).vertices[10].position.y, 20, 1e-3f);

    auto& arc = object.AddComponent<TextVertexesOnCircumference>();
    arc.originPos.y = -200;
    arc.r = 90;
    const Vec3 right = Modified(arc).vertices[10].position;  // a quarter of the way round
    // The radius is 200 down to the origin and 10 for the vertex's own height.
    EXPECT_NEAR(right.x, 210, 1e-3f);
    EXPECT_NEAR(right.y, -200, 1e-3f);

    auto& bar = object.AddComponent<ImageVertexesOnCircumference>();
    bar.originPos.y = -200;
    bar.r = 90;
    bar.fillAmount = 0.5f;
    RectOf(object).pivot = Vec2(0.5f);
    const Vec3 end = Modified(bar).vertices[10].position;  // 20 right of the middle, at 90 degrees for each 100
    EXPECT_NEAR(end.x, 210 * std::sin(glm::radians(18.f)), 1e-2f);
}

}
