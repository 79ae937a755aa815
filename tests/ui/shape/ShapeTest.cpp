#include "TestWorld.h"
#include "ui/shape/BentGraphics.h"
#include "ui/shape/RoundGraphic.h"
#include "ui/shape/SlicedImageFill.h"

using namespace Orbwell;

namespace {

// A bar of 200 x 20 around the origin, whose ends are 20 long.
class ShapeTest : public TestWorld {
protected:
    ShapeTest() {
        sprite.size = sprite.area.max = {60, 20};
        sprite.border = {20, 0, 20, 0};
        image.sprite = sprite;
        RectOf(object).SetSize({200, 20});
    }

    UiMesh Modified(const MeshModifier& effect) {
        UiMesh mesh;
        for (const float edges : {0, 1, 2}) {
            constexpr float PLACES[] = {-100, -80, 80, 100};
            const int i = int(edges);
            mesh.AddQuad({{PLACES[i], -10}, {PLACES[i + 1], 10}}, {{edges / 3, 0}, {(edges + 1) / 3, 1}}, WHITE);
        }
        effect.Modify(mesh);
        return mesh;
    }

    // Where the left and right edges of the three parts are, and what they show there.
    struct Edges {
        std::vector<float> places;
        std::vector<float> uvs;
    };
    Edges EdgesOf(const MeshModifier& effect) {
        Edges edges;
        const UiMesh mesh = Modified(effect);
        for (std::size_t i = 0; i < mesh.vertices.size(); i += 2) {
            edges.places.push_back(std::round(mesh.vertices[i].position.x * 10) / 10);
            edges.uvs.push_back(std::round(mesh.vertices[i].uv.x * 600));
        }
        return edges;
    }

    Sprite sprite;
    GameObject& object = scene.AddChild("bar");
    Image& image = object.AddComponent<Image>();
};

TEST_F(ShapeTest, ABarIsCutOffWhereItsFillEnds) {
    auto& fill = object.AddComponent<SlicedImageFillHorizon>();
    const struct {
        float amount;
        std::vector<float> places;
        std::vector<float> uvs;
    } cases[] = {
        {1, {-100, -80, -80, 80, 80, 100}, {0, 200, 200, 400, 400, 600}},
        {0.5f, {-100, -80, -80, 0, 0, 0}, {0, 200, 200, 400, 400, 600}},         // the middle is always stretched
        {0.05f, {-100, -90, -90, -90, -90, -90}, {0, 100, 200, 400, 400, 600}},  // half of the left end
        {0.95f, {-100, -80, -80, 80, 80, 90}, {0, 200, 200, 400, 400, 500}},
    };
    for (const auto& [amount, places, uvs] : cases) {
        fill.SetFillAmount(amount);
        const Edges edges = EdgesOf(fill);
        EXPECT_EQ(edges.places, places) << amount;
        EXPECT_EQ(edges.uvs, uvs) << amount;
    }
    fill.SetFillAmount(7);
    EXPECT_EQ(fill.FillAmount(), 1);
}

TEST_F(ShapeTest, ABarWithBothEndsOnlyGetsShorter) {
    auto& fill = object.AddComponent<SlicedImageFillHorizon>();
    FieldsOf(fill).Get("innerOnly").As<bool>() = true;
    fill.SetFillAmount(0);
    EXPECT_EQ(EdgesOf(fill).places, (std::vector<float>{-100, -80, -80, -80, -80, -60}));
    fill.SetFillAmount(0.5f);
    EXPECT_EQ(EdgesOf(fill).places, (std::vector<float>{-100, -80, -80, 0, 0, 20}));
}

TEST_F(ShapeTest, RoundCornersKeepTheOutline) {
    auto& round = object.AddComponent<RoundGraphic>();
    RectOf(object).SetSize({200, 100});
    const auto vertices = Modified(round).vertices;
    EXPECT_EQ(vertices.size(), (4 * 8 + 5) * 4u);
    EXPECT_EQ(vertices[0].position, Vec3(-80, -30, 0));
    EXPECT_NEAR(vertices[1].position.y, -50, 1e-4f);
    for (const Vertex& vertex : vertices) {
        EXPECT_LE(std::abs(vertex.position.x), 100.01f);
        EXPECT_NEAR(vertex.uv.x, vertex.position.x / 200 + 0.5f, 1e-4f);
    }
}

TEST_F(ShapeTest, MirrorsBendsAndWavesItsVertices) {
    auto& mirror = object.AddComponent<ReverseGraphic>();
    RectOf(object).pivot = {0, 0.5f};  // from 0 to 200
    EXPECT_EQ(Modified(mirror).vertices[0].position, Vec3(300, 10, 0));
    RectOf(object).pivot = Vec2(0.5f);

    auto& wave = object.AddComponent<TextCurve>();
    wave.curve = {{{0, 0, 1, 1}, {1, 1, 1, 1}}};
    wave.power = 10;
    EXPECT_NEAR(Modified(wave).vertices[10].position.y, 20, 1e-3f);

    auto& arc = object.AddComponent<TextVertexesOnCircumference>();
    arc.originPos.y = -200;
    arc.r = 90;
    const Vec3 right = Modified(arc).vertices[10].position;  // a quarter of the way round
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
