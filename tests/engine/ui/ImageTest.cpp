/*
 * Draws images, masks and canvases into pictures of 8 x 8 pixels and compares these with text, one
 * letter for each pixel. The fixture's texture has other colors at its corners and edges than in
 * its middle, so stretching, tiling and trimming can be told apart. The texts list the top row
 * first, while positions count from the lower left corner. A dot is the empty background, and a
 * question mark a mixed color, as fading gives. The last test counts how often a mesh is made
 * instead of looking at pixels.
 */
#include "PictureWorld.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/SoftEnds.h"

using namespace Engine;

namespace {

constexpr Color RED{1, 0, 0, 1};
constexpr Color GREEN{0, 1, 0, 1};
constexpr Color BLUE{0, 0, 1, 1};

// Pictures of 8 x 8 UI units, each one pixel.
class ImageTest : public PictureWorld {
protected:
    ImageTest() {
        canvas.camera = camera;
        canvas.designSize = Vec2(SIZE);
        // Keeps neighbouring pixels from blending where the picture is stretched, as a blend has
        // no letter of its own.
        texture.isSmooth = false;
        // The first row given is the lowest: "RGGB" appears at the bottom of the pictures below.
        texture.Set({4, 4,
                     Colors("RGGB"
                            "CWWM"
                            "CWWM"
                            "YBBR")});
        sprite = Sprite::Of(texture);
    }

    static std::vector<std::uint8_t> Colors(std::string_view letters) {
        std::vector<std::uint8_t> pixels;
        for (const char letter : letters) {
            // The place of a letter in this list is its color in bits: 1 for red, 2 for green, 4
            // for blue. Y is at 3 = 1 + 2, so it becomes 255, 255, 0. Alpha is full for all, also
            // for the dot, which is black.
            const int color = int(std::string_view(".RGYBMCW").find(letter));
            for (const int bit : {1, 2, 4}) pixels.push_back(color & bit ? 255 : 0);
            pixels.push_back(255);
        }
        return pixels;
    }

    Image& Add(const Rect& place, Color color = WHITE, Ref<GameObject> parent = nullptr) {
        auto& image = (parent ? *parent : canvas.Object()).AddChild("Image").AddComponent<Image>();
        RectTransform& rect = image.Rectangle();
        // With both anchors in the parent's lower left corner, the offsets are plain coordinates
        // from there. So the place of a nested image is relative to its parent, not to the canvas.
        rect.anchorMin = rect.anchorMax = Vec2(0);
        rect.SetOffsets(place.min, place.max);
        image.color = color;
        return image;
    }

    // Declared before the sprite made from it, so that it is destroyed after it.
    Texture texture;
    std::unique_ptr<Sprite> sprite;
    Canvas& canvas = scene.AddChild("Canvas").AddComponent<Canvas>();
};

TEST_F(ImageTest, KeepsTheBordersOfAStretchedPicture) {
    // One pixel on each side keeps its thickness. The corners stay single pixels, while the 2 x 2
    // white middle grows to 6 x 4.
    sprite->border = Vec4(1);
    Image& image = Add({{0, 0}, {8, 6}});
    image.sprite = *sprite;
    image.type = Image::Type::Sliced;
    EXPECT_EQ(Show(), R"(
........
........
YBBBBBBR
CWWWWWWM
CWWWWWWM
CWWWWWWM
CWWWWWWM
RGGGGGGB
)");
    image.type = Image::Type::Tiled;
    sprite->border = Vec4(0);
    // The border belongs to the sprite and not to the image, so the image is told to make its mesh
    // anew. The tiles start at the lower left, and the upper ones are cut after two of their four
    // rows, as the image is 6 high.
    image.Rebuild();
    EXPECT_EQ(Show(), R"(
........
........
CWWMCWWM
RGGBRGGB
YBBRYBBR
CWWMCWWM
CWWMCWWM
RGGBRGGB
)");
}

TEST_F(ImageTest, LeavesRoomForTrimmedEdges) {
    // The texture is now the 4 x 4 rest of an 8 x 8 picture, 2 from its left and 3 from its lower
    // edge.
    sprite->size = {8, 8};
    sprite->offset = {2, 3};
    Image& image = Add({{0, 0}, {8, 8}});
    image.sprite = *sprite;
    EXPECT_EQ(Show(), R"(
........
..YBBR..
..CWWM..
..CWWM..
..RGGB..
........
........
........
)");
    image.SetNativeSize();
    // The native size includes the trimmed edges, so it is 8 and not 4.
    EXPECT_EQ(image.Rectangle().Size(), Vec2(8));
}

TEST_F(ImageTest, FillsInAllWays) {
    Image& image = Add({{0, 0}, {8, 8}}, RED);
    image.type = Image::Type::Filled;
    // The amounts are chosen so that each filled part is a rectangle with whole numbers. Clockwise
    // from the bottom goes to the left first: a quarter of Radial360 with origin 0 fills the lower
    // left.
    const struct {
        Image::Fill method;
        int origin;
        bool isClockwise;
        float amount;
        Rect filled;
    } CASES[] = {
        {Image::Fill::Horizontal, 0, true, 0.25f, {{0, 0}, {2, 8}}},
        {Image::Fill::Horizontal, 1, true, 0.25f, {{6, 0}, {8, 8}}},
        {Image::Fill::Vertical, 0, true, 0.5f, {{0, 0}, {8, 4}}},
        {Image::Fill::Radial180, 0, true, 0.5f, {{0, 0}, {4, 8}}},
        {Image::Fill::Radial180, 0, false, 0.5f, {{4, 0}, {8, 8}}},
        {Image::Fill::Radial180, 1, true, 0.5f, {{0, 4}, {8, 8}}},
        {Image::Fill::Radial360, 0, true, 0.25f, {{0, 0}, {4, 4}}},
        {Image::Fill::Radial360, 0, false, 0.25f, {{4, 0}, {8, 4}}},
        {Image::Fill::Radial360, 2, true, 0.5f, {{4, 0}, {8, 8}}},
        {Image::Fill::Radial360, 1, true, 1, {{0, 0}, {8, 8}}},
        {Image::Fill::Radial90, 2, true, 1, {{0, 0}, {8, 8}}},
    };
    for (const auto& [method, origin, isClockwise, amount, filled] : CASES) {
        image.fillMethod = method;
        image.fillOrigin = origin;
        image.fillClockwise = isClockwise;
        image.fillAmount = amount;
        std::string expected = "\n";
        // Goes from y = 7 down to 0, as the top row comes first. Each pixel is tested by its lower
        // left corner, so the upper end of a rectangle must not count as inside: 0.25 of 8 fills
        // the columns 0 and 1, but not 2.
        for (int y = SIZE; y-- > 0; expected += '\n')
            for (int x = 0; x < SIZE; ++x) expected += filled.Contains({x, y}) ? 'R' : '.';
        EXPECT_EQ(Show(), expected) << NameOf(method) << " " << origin << (isClockwise ? " clockwise" : "");
    }
    image.fillMethod = Image::Fill::Radial90;  // from the lower left corner, first what lies above it
    image.fillOrigin = 0;
    image.fillAmount = 0.4f;
    // 0.4 of a right angle is 36 degrees from the vertical. In the top row, at height 7.5, that
    // reaches 7.5 * tan(36°) = 5.4, which takes in five pixel centers. In the lowest, at 0.5, it
    // reaches 0.36 and takes in none. A row has 9 characters with its line break, so the lowest
    // starts at 1 + 7 * 9 = 64.
    const std::string quarter = Show();
    EXPECT_EQ(quarter.substr(1, 8), "RRRRR...");
    EXPECT_EQ(quarter.substr(64, 8), "........");
}

TEST_F(ImageTest, ListsWithoutAFrameFadeWhereTheyGoOn) {
    Image& view = Add({{0, 0}, {8, 8}}, {0, 0, 0, 0});
    // Ends inside the view at the top, but goes on 9 units below it. So only the lower end fades,
    // over the depth of 3 rows.
    Image& list = Add({{0, -9}, {8, 6}}, WHITE, view.Object());
    auto& ends = view.Object().AddComponent<SoftEnds>();
    ends.content = list.Rectangle();
    ends.depth = 3;
    EXPECT_EQ(Show(), R"(
........
........
WWWWWWWW
WWWWWWWW
WWWWWWWW
????????
????????
????????
)");
}

TEST_F(ImageTest, MasksCutOffWhatIsBelow) {
    Image& frame = Add({{1, 1}, {6, 6}}, GREEN);
    auto& mask = frame.Object().AddComponent<Mask>();
    // Lies at 3 to 10 on the canvas, and the frame cuts it at 6. Its blue child covers the columns
    // 3 and 4 and is cut by both masks, which leaves red only in column 5.
    Image& inner = Add({{2, 2}, {9, 9}}, RED, frame.Object());
    inner.Object().AddComponent<Mask>();
    Add({{0, 0}, {2, 9}}, BLUE, inner.Object());
    Add({{6, 0}, {8, 8}}, BLUE);
    EXPECT_EQ(Show(), R"(
......BB
......BB
.GGBBRBB
.GGBBRBB
.GGBBRBB
.GGGGGBB
.GGGGGBB
......BB
)");
    // Hides the green of the frame, but its shape goes on cutting.
    mask.showsGraphic = false;
    inner.color.a = 0;  // still cuts
    EXPECT_EQ(Show(), R"(
......BB
......BB
...BB.BB
...BB.BB
...BB.BB
......BB
......BB
......BB
)");
    inner.type = Image::Type::Filled;  // a mask of no size leaves nothing
    inner.fillAmount = 0;
    // The first four rows, with 9 characters each. Only the blue bar outside the masks is left.
    EXPECT_EQ(Show().substr(1, 36), "......BB\n......BB\n......BB\n......BB\n");
    mask.SetEnabled(false);
    canvas.SetEnabled(false);
    EXPECT_EQ(Show().find_first_not_of(".\n"), std::string::npos);
}

TEST_F(ImageTest, CanvasesAndFadesOrderAndMix) {
    // Added before the green image, and so behind it, were it not for the sorting order of its own
    // canvas.
    auto& front = Add({{0, 0}, {4, 4}}, RED).Object().AddComponent<Canvas>();
    front.overrideSorting = true;
    front.sortingOrder = 1;
    Image& over = Add({{2, 2}, {6, 6}}, GREEN);
    EXPECT_EQ(Show(), R"(
........
........
..GGGG..
..GGGG..
RRRRGG..
RRRRGG..
RRRR....
RRRR....
)");
    // Hides the red image with its canvas, so the whole green one shows, mixed half and half with
    // the background.
    front.Object().AddComponent<CanvasGroup>().alpha = 0;
    over.rendererAlpha = 0.5f;
    EXPECT_EQ(Show(), R"(
........
........
..????..
..????..
..????..
..????..
........
........
)");
}

// Counts how often its mesh is made.
class CountingImage : public Image {
public:
    // Mutable because Build is const.
    mutable int builds = 0;
    void Build(UiMesh& mesh) const override {
        ++builds;
        Image::Build(mesh);
    }
    REFLECT(CountingImage, Image)
};

TEST_F(ImageTest, IsMadeAnewOnlyWhenSomethingHasChanged) {
    auto& image = canvas.Object().AddChild("Image").AddComponent<CountingImage>();
    // Two frames, so that a mesh made in each of them would count as 2. Resets the count, so each
    // check stands for the changes just before it.
    const auto builds = [&] {
        Frames(2);
        return std::exchange(image.builds, 0);
    };
    EXPECT_EQ(builds(), 1);
    EXPECT_EQ(builds(), 0);
    // Neither a move nor a fade touches the mesh. Color and size do.
    image.Rectangle().position.x = 3;
    image.rendererAlpha = 0.5f;
    EXPECT_EQ(builds(), 0);
    image.color = RED;
    EXPECT_EQ(builds(), 1);
    image.Rectangle().sizeDelta.x = 3;
    EXPECT_EQ(builds(), 1);
    // An effect on the same object changes the mesh too: adding it, changing it and taking it away
    // each cost one build.
    auto& shadow = image.Object().AddComponent<Shadow>();
    EXPECT_EQ(builds(), 1);
    shadow.distance.x = 5;
    EXPECT_EQ(builds(), 1);
    shadow.RemoveFromObject();
    EXPECT_EQ(builds(), 1);
    EXPECT_EQ(builds(), 0);
}

}
