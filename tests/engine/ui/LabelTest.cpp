/*
 * Checks the meshes that labels make from their text, and the sizes they report. Most tests call
 * the mesh steps directly through a derived label, so they need neither canvas nor camera. They
 * rely on the order of the vertices, four for each character and one layer after another. The last
 * test draws a label through a canvas, to see that it comes out as pixels.
 */
#include "PictureWorld.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"

using namespace Engine;

namespace {

// Lets tests see the mesh.
class SeenLabel : public RichLabel {
public:
    // Finish works on what Build has put into the mesh, so the order counts. Each call starts with
    // an empty mesh and shows the label as it is now.
    UiMesh Mesh() const {
        UiMesh mesh;
        Build(mesh);
        Finish(mesh);
        return mesh;
    }
    REFLECT(SeenLabel, RichLabel)
};

class LabelTest : public TestWorld {
protected:
    LabelTest() : label(scene.AddChild("Label").AddComponent<SeenLabel>()) { label.Rectangle().SetSize({200, 60}); }

    SeenLabel& label;
};

using LabelPictureTest = PictureWorld;

TEST_F(LabelTest, HasFourVerticesForEachCharacter) {
    label.text = "<b>a</b> 中\n1";
    // The tags don't count, but the space and the line break do: a, space, 中, break, 1. They have
    // vertices as well, which makes 5 * 4 = 20.
    EXPECT_EQ(label.CharacterCount(), 5);
    const auto vertices = label.Mesh().vertices;
    ASSERT_EQ(vertices.size(), 20);
    // The third character starts at 2 * 4 = 8, and two vertices further on is its opposite corner.
    const Vec3 upperLeft = vertices[8].position, lowerRight = vertices[10].position;
    EXPECT_LT(upperLeft.x, lowerRight.x);
    EXPECT_GT(upperLeft.y, lowerRight.y);
    EXPECT_GT(vertices[0].edge, 0);  // bold
}

TEST_F(LabelTest, DrawsWhatSurroundsItBelowAllCharacters) {
    FontMaterial material;
    material.outlineWidth = 2;
    material.outlineColor = Rgb(0xff0000);
    material.shadowOffset = {0, -3};
    material.shadowColor = Rgb(0x000000, 0.5f);
    label.fontMaterial = material;
    label.color = Rgb(0x00ff00);
    label.fontSize = 20;
    label.text = "ab";
    const auto vertices = label.Mesh().vertices;
    ASSERT_EQ(vertices.size(), 24);
    // Two characters in three layers are 2 * 4 * 3 = 24 vertices. What comes first is drawn below,
    // so shadow, outline and face of the same corner are 8 apart.
    for (int i = 0; i < 8; ++i) {
        const Vertex &shadow = vertices[i], &outline = vertices[i + 8], &face = vertices[i + 16];
        EXPECT_EQ(shadow.color, material.shadowColor);
        EXPECT_EQ(outline.color, material.outlineColor);
        EXPECT_EQ(face.color, label.color);
        EXPECT_EQ(shadow.position, face.position + Vec3(0, -3, 0));
        EXPECT_NEAR(outline.edge, 4, 0.01f);  // the field is twice as large as the text
        EXPECT_EQ(face.edge, 0);
    }
}

TEST_F(LabelTest, MeasuresAnyText) {
    label.fontSize = 20;
    label.text = "一二三四";
    EXPECT_FLOAT_EQ(label.PreferredWidth(), 80);
    EXPECT_FLOAT_EQ(label.PreferredHeight(), 24);
    EXPECT_FLOAT_EQ(label.PreferredSize("一", 0).x, 20);
    // Two characters of 20 fit into 40, so there are two lines of 24.
    EXPECT_FLOAT_EQ(label.PreferredSize("一二三四", 40).y, 48);
    label.Rectangle().SetSize({60, 60});
    // Without arguments the label's own width counts: three characters fit into 60, and the fourth
    // needs a second line.
    EXPECT_FLOAT_EQ(label.PreferredHeight(), 48);
}

TEST_F(LabelTest, FollowsEveryChange) {
    label.text = "一";
    const float before = label.Mesh().vertices[0].position.x;
    label.fontSize *= 2;
    EXPECT_LT(label.Mesh().vertices[0].position.x, before);
    label.text = "一二";
    EXPECT_EQ(label.Mesh().vertices.size(), 8);
    label.text = "";
    EXPECT_TRUE(label.Mesh().vertices.empty());
}

TEST_F(LabelPictureTest, ReachesTheScreen) {
    auto& canvas = scene.AddChild("Canvas").AddComponent<Canvas>();
    canvas.camera = camera;
    canvas.designSize = Vec2(SIZE);
    auto& label = canvas.Object().AddChild("Label").AddComponent<Label>();
    label.text = "■";
    // At this size the square covers 4 x 4 pixels and lands in the middle of the picture.
    label.fontSize = 5;
    label.color = Rgb(0x00ff00);
    EXPECT_EQ(Show(), R"(
........
........
..GGGG..
..GGGG..
..GGGG..
..GGGG..
........
........
)");
}

}
