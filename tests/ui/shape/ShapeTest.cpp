/*
 * Tests how a fill amount shortens a bar made of three slices. The mesh comes from ShapeWorld and
 * is changed by the effect, and EdgesOf boils it down to the left and right edges of the slices.
 * Comparing places and texture positions together tells a part that is cut off from one that is
 * squeezed.
 */
#include "ui/shape/ShapeWorld.h"
#include "ui/shape/SlicedImageFill.h"

using namespace Orbwell;

namespace {

class ShapeTest : public ShapeWorld {
protected:
    // Where the left and right edges of the three parts are, and what they show there.
    struct Edges {
        std::vector<float> places;
        std::vector<float> uvs;
    };
    Edges EdgesOf(const MeshModifier& effect) {
        Edges edges;
        const UiMesh mesh = Modified(effect);
        // A quad has four vertices, two on each side, so every second vertex gives one edge: six
        // for three slices.
        for (std::size_t i = 0; i < mesh.vertices.size(); i += 2) {
            edges.places.push_back(std::round(mesh.vertices[i].position.x * 10) / 10);
            // Times 600, the thirds of the texture become the whole numbers 200 and 400, which can
            // be compared exactly.
            edges.uvs.push_back(std::round(mesh.vertices[i].uv.x * 600));
        }
        return edges;
    }
};

TEST_F(ShapeTest, ABarIsCutOffWhereItsFillEnds) {
    auto& fill = object.AddComponent<SlicedImageFillHorizon>();
    // The bar ends at -100 + 200 * amount. For 0.05 that is -90, halfway through the left end,
    // which shows 100 of its 200; the slices after it shrink to no width. For 0.95 it is 90, so
    // the right end stops at 500 instead of 600.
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
    // Now the ends keep their 20 and the amount applies to the middle alone: 0.5 leaves 80 of its
    // 160, from -80 to 0, and the right end follows up to 20.
    FieldsOf(fill).Get("innerOnly").As<bool>() = true;
    fill.SetFillAmount(0);
    EXPECT_EQ(EdgesOf(fill).places, (std::vector<float>{-100, -80, -80, -80, -80, -60}));
    fill.SetFillAmount(0.5f);
    EXPECT_EQ(EdgesOf(fill).places, (std::vector<float>{-100, -80, -80, 0, 0, 20}));
}

}
