/*
 * Draws a square with the jigsaw shader and reads the picture back as letters, to see how far the
 * piece is filled and how a colour is added to it.
 */
#include "PictureWorld.h"
#include "engine/draw/Model.h"

using namespace Engine;

using JigsawPieceTest = PictureWorld;

TEST_F(JigsawPieceTest, FillsFromBelowAndCanShine) {
    Mesh square;
    for (const Vec2 corner : {Vec2(0, 0), Vec2(0, 1), Vec2(1, 1), Vec2(1, 0)})
        square.vertices.push_back({.position = Vec3(corner, 0), .uv = corner});
    square.indices = {0, 1, 2, 2, 3, 0};
    auto& piece = scene.AddChild("Piece").AddComponent<MeshRenderer>();
    piece.Object().Transform().scale = Vec3(4);
    piece.mesh = square;
    Material& material = piece.OwnMaterial();
    material.shader = "Custom/JigsawPiece";
    material.color = {1, 0, 0, 1};
    const auto column = [&](float empty) {
        material.SetColor("_SeparateRatio", Color(empty));
        const std::string picture = Show();
        std::string letters;
        // A row takes SIZE letters and one separator, hence SIZE + 1; this reads the second column
        // from row 4 down. At 0.75 empty, the lowest of four letters is red.
        for (int row = 4; row < SIZE; ++row) letters += picture[std::size_t(1 + row * (SIZE + 1))];
        return letters;
    };
    EXPECT_EQ(column(1), "????");
    EXPECT_EQ(column(0.75f), "???R");
    EXPECT_EQ(column(0), "RRRR");
    // Blue is added to the red of the material, which gives magenta: M.
    material.SetColor("_AddColor", {0, 0, 1, 1});
    EXPECT_EQ(column(0), "MMMM");
}
