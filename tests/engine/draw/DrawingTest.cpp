/*
 * Draws small scenes and compares the result with pictures written as letters, one for each pixel.
 * A test places sprites, models, masks or cameras, calls Show, and often also checks
 * Drawing::Calls, since putting things together into few calls must not change what covers what.
 * In the pictures "." is empty, a letter is a pure colour and "?" is a mixture. One unit of the
 * world is one pixel unless a test sets up its own camera.
 */
#include <GLES3/gl3.h>
#include "PictureWorld.h"
#include "engine/draw/Drawing.h"
#include "engine/draw/Model.h"
#include "engine/draw/Shaders.h"
#include "engine/draw/SmoothEdges.h"
#include "engine/draw/gles/Program.h"
#include "engine/draw/gles/TextureStore.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"

using namespace Engine;

constexpr Color RED{1, 0, 0, 1};
constexpr Color GREEN{0, 1, 0, 1};
constexpr Color BLUE{0, 0, 1, 1};

class DrawingTest : public PictureWorld {
protected:
    DrawingTest() {
        // A single white pixel, so that what shows is just the renderer's colour. At one pixel per
        // unit, the scale of the object is its size in units.
        texture.Set({1, 1, {255, 255, 255, 255}});
        square = Sprite::Of(texture);
        square->pixelsPerUnit = 1;
    }

    // Its lower left corner lies at the place.
    SpriteRenderer& AddSquare(Color color, Vec2 place, float size, int order = 0) {
        auto& renderer = scene.AddChild("Square").AddComponent<SpriteRenderer>();
        // The sprite is centred on its object: a square of 4 at {0, 4} has its object at {2, 6}.
        renderer.Object().Transform().position = {place + size / 2, 0};
        renderer.Object().Transform().scale = Vec3(size);
        renderer.sprite = *square;
        renderer.color = color;
        renderer.sortingOrder = order;
        return renderer;
    }

    Texture texture;
    std::unique_ptr<Sprite> square;
};

TEST_F(DrawingTest, LaterOrdersCoverEarlierOnes) {
    AddSquare(RED, {0, 4}, 4).sortingLayer = SortingLayer::Balloon;  // the layer counts more than the order
    AddSquare(GREEN, {2, 4}, 4, 9);

    AddSquare(BLUE, {4, 0}, 3, 1);
    // Added after the blue one, yet its lower order puts it below.
    AddSquare(GREEN, {5, 1}, 3, -1);

    AddSquare(RED, {0, 0}, 2);  // what is nearer, and then what comes later in the tree
    // Green comes before blue in the tree but lies one unit farther away, so red covers it in the
    // bottom row and blue in the row above. It shows only at x = 2.
    AddSquare(GREEN, {1, 0}, 2).Object().Transform().position.z = 1;
    AddSquare(BLUE, {0, 1}, 2);
    EXPECT_EQ(Show(), R"(
RRRRGG..
RRRRGG..
RRRRGG..
RRRRGG..
.....GGG
BB..BBBG
BBG.BBBG
RRG.BBB.
)");
}

TEST_F(DrawingTest, LightAddsUp) {
    AddSquare(RED, {0, 0}, 4);
    // Red and green add up to yellow where they overlap; over nothing, green stays green.
    AddSquare(GREEN, {2, 2}, 4).isAdditive = true;
    // Half blue over green is no pure colour, hence the "?".
    AddSquare({0, 0, 1, 0.5f}, {4, 4}, 2);
    // The blue is added to the red of the square, which gives magenta.
    AddSquare(RED, {6, 0}, 2).OwnMaterial().SetColor("_AddColor", BLUE);
    EXPECT_EQ(Show(), R"(
........
........
..GG??..
..GG??..
RRYYGG..
RRYYGG..
RRRR..MM
RRRR..MM
)");
    // Neither adding, nor transparency, nor a material of its own with another "_AddColor" may
    // start a new call.
    EXPECT_EQ(Drawing::I().Calls(), 1);
}

// A graphic that masks what is below its object.
class TestMask : public Behaviour, public Drawable {
public:
    Rect area;
    Drawable* AsDrawable() override { return this; }
    // Runs before the children are drawn and DrawAfterChildren runs behind them, so each BeginMask
    // gets its EndMask and the mask holds for just this part of the tree.
    void Draw(DrawList& list) override {
        // Around the rectangle, from the lower left over the upper left to the lower right.
        const std::vector<Vertex> corners{
            {{area.min, 0}}, {{area.min.x, area.max.y, 0}}, {{area.max, 0}}, {{area.max.x, area.min.y, 0}}};
        list.BeginMask({}, {}, corners);
    }
    void DrawAfterChildren(DrawList& list) override { list.EndMask(); }
    REFLECT(TestMask, Behaviour)
};

TEST_F(DrawingTest, MasksNestAndHoldWhateverTheOrder) {
    const auto addMask = [](GameObject& parent, const Rect& area) -> GameObject& {
        GameObject& object = parent.AddChild("Mask");
        object.AddComponent<TestMask>().area = area;
        return object;
    };
    GameObject& outer = addMask(scene, {{1, 1}, {7, 5}});
    // Only the part common to both masks shows the green square: x from 3 to 7 and y from 1 to 3.
    GameObject& inner = addMask(outer, {{3, 0}, {8, 3}});
    // The square was placed in the scene first; keeping its world placement leaves it there under
    // the new parent.
    AddSquare(RED, {0, 0}, 8).Object().SetParent(outer, Keep::WorldPlacement);
    AddSquare(GREEN, {0, 0}, 8, 5).Object().SetParent(inner, Keep::WorldPlacement);
    // Its order lies between those of the two masked squares, yet it belongs to no mask. It must
    // show whole, although the drawing has to leave the masks and enter them again around it.
    AddSquare(BLUE, {0, 0}, 2, 1);
    EXPECT_EQ(Show(), R"(
........
........
........
.RRRRRR.
.RRRRRR.
.RRGGGG.
BBRGGGG.
BB......
)");
}

TEST_F(DrawingTest, WhatLooksAlikeIsDrawnInOneGoUnlessSomethingBetweenIsInTheWay) {
    // Looks the same but is a texture of its own, so its squares can't share a call with the
    // others.
    Texture other;
    other.Set({1, 1, {255, 255, 255, 255}});
    const auto otherSquare = Sprite::Of(other);
    otherSquare->pixelsPerUnit = 1;
    for (const float x : {0, 4}) {
        AddSquare(RED, {x, 0}, 2);
        AddSquare(GREEN, {x + 2, 0}, 2).sprite = *otherSquare;
    }
    // Show gives a line break and then eight rows of nine characters. Cutting off 1 + 6 * 9 = 55
    // leaves the last two rows, 37 leaves four and 64 leaves one.
    EXPECT_EQ(Show().substr(55), "RRGGRRGG\nRRGGRRGG\n");
    EXPECT_EQ(Drawing::I().Calls(), 2);

    // Has the first texture but covers part of a green square. It can't join the first call, which
    // is drawn before the green ones, so a third is needed.
    AddSquare(BLUE, {3, 0}, 2);
    EXPECT_EQ(Show().substr(55), "RRGBBRGG\nRRGBBRGG\n");
    EXPECT_EQ(Drawing::I().Calls(), 3);
}

// Two units wide and high.
static void MakeSquare(Mesh& mesh, Color color = WHITE) {
    for (const Vec2 corner : {Vec2(-1, -1), Vec2(-1, 1), Vec2(1, 1), Vec2(1, -1)})
        mesh.vertices.push_back({.position = {corner, 0}, .color = glm::u8vec4(color * 255.f)});
    // Two triangles that share the diagonal from the lower left to the upper right.
    mesh.indices = {0, 1, 2, 2, 3, 0};
}

TEST_F(DrawingTest, SmallModelsOfOneMaterialAreDrawnInOneGoAndStillHideEachOther) {
    Mesh red, green;
    MakeSquare(red, RED);
    MakeSquare(green, GREEN);
    Material material;
    // This shader takes the colour from the vertices, so both models can use the same material.
    material.shader = "Unlit/Transparent VertexColor Custom";
    const auto addModel = [&](Mesh& mesh, Vec2 place) {
        auto& renderer = scene.AddChild("Model").AddComponent<MeshRenderer>();
        renderer.Object().Transform().position = {place, 0};
        renderer.mesh = mesh;
        renderer.sharedMaterials = {Ref(material)};
    };
    addModel(red, {2, 1});
    addModel(green, {3, 1});  // as far away: the first one stays in front
    EXPECT_EQ(Show().substr(55), ".RRG....\n.RRG....\n");
    EXPECT_EQ(Drawing::I().Calls(), 1);
}

TEST_F(DrawingTest, ModelsHaveSmoothEdgesOverWhatIsThereUnlessTheirCameraHasPlainOnes) {
    Mesh mesh;
    MakeSquare(mesh);
    auto& renderer = scene.AddChild("Model").AddComponent<MeshRenderer>();
    // Covers x from 1.5 to 3.5: column 2 wholly, columns 1 and 3 by half, which smooth edges show
    // as "?".
    renderer.Object().Transform().position = {2.5f, 1, 0};
    renderer.mesh = mesh;
    auto& earlier = scene.AddChild("Earlier").AddComponent<Camera>();
    earlier.Object().Transform().SetWorldPlacement(camera.Object().Transform().WorldPlacement());
    earlier.orthographicSize = camera.orthographicSize;
    earlier.depth = -1;
    // The mask is a set of bits: 2 stands for layer 1, where the green square is, and 1 for layer
    // 0 with the model. The green thus comes from the earlier camera, and smoothing the later one
    // must not wipe it out.
    earlier.layerMask = 2;
    AddSquare(GREEN, {5, 0}, 2).Object().layer = 1;
    camera.layerMask = 1;

    smoothsAllEdges = true;
    const std::string smooth = Show().substr(55);
    // Holds for this camera although smoothsAllEdges is still on.
    camera.Object().AddComponent<PlainEdges>();
    const std::string plain = Show().substr(55);
    // Shared beyond this test, so it is put back before the results are compared.
    smoothsAllEdges = false;
    EXPECT_EQ(smooth, ".?W?.GG.\n.?W?.GG.\n");
    EXPECT_EQ(std::ranges::count(plain, '?'), 0);
}

TEST_F(DrawingTest, ModelsThatTheCameraDoesNotSeeCostNothing) {
    Mesh mesh;
    MakeSquare(mesh);
    // Each vertex follows one bone completely, and the bind pose changes nothing, so the bone's
    // position alone decides where the model shows.
    for (MeshVertex& vertex : mesh.vertices) vertex.weights = {1, 0, 0, 0};
    mesh.bindPoses = {Mat4(1)};
    GameObject& bone = scene.AddChild("Bone");
    auto& renderer = scene.AddChild("Model").AddComponent<SkinnedMeshRenderer>();
    renderer.mesh = mesh;
    renderer.bones = {bone};
    renderer.Object().Transform().position = {50, 1, 0};
    bone.Transform().position = {1, 1, 0};  // only this one counts
    EXPECT_EQ(Show().substr(55), "WW......\nWW......\n");
    // Now the model spans x from -2.5 to -0.5, left of the picture. Judging by the renderer's own
    // position would not tell, as that lay outside in the first picture too.
    bone.Transform().position = {-1.5f, 1, 0};
    Frames(1);
    EXPECT_EQ(Drawing::I().Calls(), 0);
}

TEST_F(DrawingTest, ALaterOrderLiesOverModelsHoweverFar) {
    Mesh mesh;
    MakeSquare(mesh);
    std::vector<std::unique_ptr<Material>> materials;
    const auto addModel = [&](Color color, Vec3 place, int order) {
        auto& renderer = scene.AddChild("Model").AddComponent<MeshRenderer>();
        renderer.Object().Transform().position = place;
        renderer.Object().Transform().scale = Vec3(2);
        renderer.mesh = mesh;
        renderer.sortingOrder = order;
        // A material of its own for each model, so that setting one colour doesn't change the
        // others.
        renderer.OwnMaterial().color = color;
    };
    addModel(RED, {2, 6, 0}, 0);
    addModel(GREEN, {3, 5, 1}, 0);  // behind the red one, as it is farther away
    addModel(BLUE, {6, 2, 0}, 0);
    // Eight units away and still over red and blue, since the order counts before the distance.
    // The small square with order 2 lies over it in turn, though even farther.
    addModel(GREEN, {5, 3, 8}, 1);
    AddSquare(RED, {4, 2}, 1, 2).Object().Transform().position.z = 9;
    EXPECT_EQ(Show(), R"(
RRRR....
RRRRG...
RRRRG...
RRRGGGG.
.GGGGGGB
...GRGGB
...GGGGB
....BBBB
)");
}

TEST_F(DrawingTest, ACameraCanDrawIntoATextureThroughAFilter) {
    RenderTexture target(4, 4);
    auto& inner = scene.AddChild("Inner").AddComponent<Camera>();
    inner.Object().Transform().position = {100, 0, -1};
    // Sees two units, from 99 to 101, on four pixels. The red square of one unit fills the upper
    // right quarter of them.
    inner.orthographicSize = 1;
    inner.target = target;
    inner.depth = 5;  // what fills a texture comes first all the same
    inner.background = Camera::Background::Color;
    inner.backgroundColor = GREEN;
    AddSquare(RED, {100, 0}, 1);

    const auto sprite = Sprite::Of(target);
    sprite->pixelsPerUnit = 1;
    // The target has 4 x 4 pixels at one per unit, so its centre at {2, 2} makes it cover the
    // lower left quarter of the picture.
    AddSquare(WHITE, {1.5f, 1.5f}, 1).sprite = *sprite;
    EXPECT_EQ(Show().substr(37), "GGRR....\nGGRR....\nGGGG....\nGGGG....\n");

    Material stretching;
    stretching.shader = "Custom/ImageEffect/Stretching";
    // Shifts the reading by a quarter of the width, one pixel here: column 1 shows what was in
    // column 2. The last column would read past the edge and stays red.
    stretching.SetColor("_UVAdditive", {0.25f, 0, 0, 0});
    // Keeps a reference to the material, which therefore has to live as long as frames are drawn.
    inner.filter = [&](RenderTexture& from, RenderTexture& to) { to.Cover(from, stretching); };
    EXPECT_EQ(Show().substr(37), "GRRR....\nGRRR....\nGGGG....\nGGGG....\n");
}

TEST_F(DrawingTest, CamerasShareTheScreenByLayerAndViewport) {
    camera.layerMask = 1 << 0;
    AddSquare(RED, {0, 0}, 8);
    auto& other = scene.AddChild("Other").AddComponent<Camera>();
    other.Object().Transform().position = {4, 4, -10};
    // Eight units on the four pixels of its viewport, so the blue square of 4 takes 2 x 2 pixels.
    // Where this camera shows nothing, the red of the first one stays.
    other.orthographicSize = 4;
    other.viewport = {{0.5f, 0}, {1, 0.5f}};
    other.layerMask = 1 << 3;
    other.depth = 1;
    AddSquare(BLUE, {0, 0}, 4).Object().layer = 3;
    EXPECT_EQ(Show().substr(37), "RRRRRRRR\nRRRRRRRR\nRRRRBBRR\nRRRRBBRR\n");
}

TEST_F(DrawingTest, WhatALaterCameraPaintsOverIsNotDrawn) {
    AddSquare(RED, {0, 0}, 8);
    auto& other = scene.AddChild("Other").AddComponent<Camera>();
    // Sees no object at all, but its background fills the screen, so the red square need not be
    // drawn.
    other.layerMask = 0;
    other.depth = 1;
    other.background = Camera::Background::Color;
    other.backgroundColor = GREEN;
    EXPECT_EQ(Show().substr(64), "GGGGGGGG\n");
    EXPECT_EQ(Drawing::I().Calls(), 0);
    // The left half is no longer painted over, so the square has to be drawn again.
    other.viewport.min.x = 0.5f;
    EXPECT_EQ(Show().substr(64), "RRRRGGGG\n");
}

TEST_F(DrawingTest, SlicedSpritesKeepTheirBorder) {
    Texture frame;  // a red border around green
    Picture picture{3, 3, {}};
    // The pixel with the number 4 is the middle one and becomes green, the other eight red.
    for (int i = 0; i < 9; ++i)
        for (const int value : {i == 4 ? 0 : 255, i == 4 ? 255 : 0, 0, 255})
            picture.pixels.push_back(std::uint8_t(value));
    frame.Set(picture);
    // Smoothing would mix red and green at the border and give "?".
    frame.isSmooth = false;
    const auto sprite = Sprite::Of(frame);
    sprite->pixelsPerUnit = 1;
    sprite->border = Vec4(1);
    auto& renderer = AddSquare(WHITE, {3.5f, 2.5f}, 1);
    renderer.sprite = *sprite;
    // The border stays one pixel wide while the middle grows from 1 x 1 to 4 x 2. Plain scaling
    // would have widened the border too.
    renderer.slicedSize = {6, 4};
    EXPECT_EQ(Show(), R"(
........
........
........
.RRRRRR.
.RGGGGR.
.RGGGGR.
.RRRRRR.
........
)");
}

// What doesn't compile is logged, and that fails the test.
TEST_F(DrawingTest, AllShadersCompileForAllThatCanBeDrawn) {
    // With an empty list the loop below would pass without having compiled anything.
    EXPECT_GT(AllShaders().size(), 10u);
    for (const Shader& shader : AllShaders())
        for (const Shape shape : {Shape::Flat, Shape::Simple, Shape::Mask, Shape::Model})
            if (shader.name != "Model" || shape == Shape::Model)
                for (const int pass : {0, 1}) Program::Of(shader, shape, pass);
}

TEST_F(DrawingTest, AnOverlayLiesAboveAllCamerasAndShowsOnlyItself) {
    // Neither the high depth nor the half viewport of the camera may matter: the green image
    // reaches columns 4 and 5, which the camera doesn't cover.
    camera.depth = 100;
    camera.viewport = {{0, 0}, {0.5f, 1}};
    AddSquare(RED, {0, 0}, 8);
    auto& canvas = scene.AddChild("Canvas").AddComponent<Canvas>();
    canvas.place = Canvas::Place::Overlay;
    // As large as the picture, so one unit of the canvas is one pixel and the image of 4 x 2 lies
    // in the middle.
    canvas.designSize = Vec2(SIZE);
    auto& image = canvas.Object().AddChild("Image").AddComponent<Image>();
    image.color = GREEN;
    image.Rectangle().SetSize({4, 2});
    EXPECT_EQ(Show(), R"(
RRRR....
RRRR....
RRRR....
RRGGGG..
RRGGGG..
RRRR....
RRRR....
RRRR....
)");
}

TEST(TextureStoreTest, WhatWasSeenOnlyForAMomentIsGivenBack) {
    GLuint handle = 0;
    {
        World world;
        Texture texture;
        texture.Set({1, 1, {255, 255, 255, 255}});
        const Graphics moment;
        // Only the number is kept. The texture, the world and this Graphics end with the block.
        handle = TextureStore::Use(texture).array->handle;
        EXPECT_TRUE(glIsTexture(handle));
    }
    // GL is asked again under a second Graphics, where the old number must no longer name a
    // texture.
    const Graphics later;
    EXPECT_FALSE(glIsTexture(handle));
}
