/*
 * Builds a fixed picture of a puzzle and measures how long a frame of it takes, with the graphics
 * driver's work included. The constructor of PuzzleField opens the bundles, sets up the camera,
 * then adds sprites, characters, effects and the HUD, each with a sorting order that says what
 * covers what. Places are given in pixels of a 640 x 1136 screen and turned into world units in
 * AddObject. PuzzleFrame lets some frames pass, saves a picture if asked to, and then times the
 * rest.
 */
#include <GLES3/gl3.h>
#include <benchmark/benchmark.h>
#include <fmt/format.h>
#include <fstream>
#include "../tests/PictureWorld.h"
#include "engine/base/Random.h"
#include "engine/content/Bundle.h"
#include "engine/device/Device.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Drawing.h"
#include "engine/draw/Renderer.h"
#include "engine/object/Transform.h"
#include "engine/ui/Graphic.h"

using namespace Engine;

// ---- A puzzle in full play: some 190 things with what lies over them, and two characters

static const char* const HUD = R"({
    "Canvas": {"sortingOrder": 40},
    "children": [
        {"name": "Panel", "anchor": "Top", "at": [0, -12], "size": [350, 104],
         "Image": {"sprite": "panel", "type": "Sliced"}, "children": [
            {"name": "Score", "anchor": "Fill", "Label": {
                "text": "得分 128,450", "fontSize": 36, "isBold": true, "topColor": "#ff9a4d", "bottomColor": "#f0566e",
                "outlineWidth": 3, "outlineColor": "#ffffff"}}]},
        {"name": "Ring", "anchor": "TopLeft", "at": [20, -12], "size": [108, 108], "Image": {"sprite": "ring"},
         "children": [
            {"name": "Fill", "anchor": "Fill", "size": [0, 0], "Image": {
                "sprite": "ringfill", "type": "Filled", "fillMethod": "Radial360", "fillOrigin": 2, "fillAmount": 0.7}},
            {"name": "Time", "anchor": "Fill", "Label": {"text": "43", "fontSize": 36, "color": "#5b3a7a"}}]},
        {"name": "Pause", "anchor": "TopRight", "at": [-20, -20], "size": [84, 84], "Image": {"sprite": "round_sun"},
         "children": [{"name": "Sign", "size": [48, 48], "Image": {"sprite": "sign_pause"}}]},
        {"name": "Track", "anchor": "Bottom", "at": [0, 14], "size": [300, 36],
         "Image": {"sprite": "track", "type": "Sliced"}, "children": [
            {"name": "Fill", "anchor": "Fill", "size": [-10, -10], "Image": {"sprite": "fill_sun", "type": "Sliced"}},
            {"name": "Text", "anchor": "Fill", "Label": {
                "text": "热力 64%", "fontSize": 18, "color": "#ffffff", "outlineWidth": 2.6, "outlineColor": "#5b3a7a"}}]},
        {"name": "Combo", "at": [-150, -120], "size": [320, 100], "Label": {
            "text": "<size=86>12</size> 连击", "fontSize": 46, "topColor": "#fff08a", "bottomColor": "#ff8a2a",
            "outlineWidth": 6, "outlineColor": "#5b3a7a"}},
        {"name": "Skill", "anchor": "BottomRight", "at": [-16, 150], "size": [110, 110], "Image": {"sprite": "round_sky"},
         "Mask": {}, "children": [{"name": "Picture", "anchor": "Fill", "size": [-16, -16], "RawImage": {}}]}
    ]
})";

namespace {

constexpr std::string_view KINDS[] = {"coral", "sun", "mint", "sky", "plum"};
constexpr std::size_t MANIFEST_STAMP = 32;  // bytes before the bundle itself

class PuzzleField : Graphics {
public:
    PuzzleField() {
        // Called for its effect alone; the result isn't used.
        Resources::I();
        // Five kinds by eight patterns make 40 bundles, such as "/a/sun_skin.ab". They are kept in
        // a member, so they stay open as long as the field. The patterns come from a list, not
        // from a literal, hence fmt::runtime.
        for (const std::string_view kind : KINDS)
            for (const char* name : {"{}_skin", "{}_facial", "{}_low", "{}_mid", "chara_low_{}", "chara_mid_{}",
                                     "chara_sprite_mid_{}", "chara_sprite_mid_{}_sleep"})
                bundles.push_back(Bundle::OpenFile(
                    Device::I().packagePath + "/a/" + fmt::format(fmt::runtime(name), kind) + ".ab", MANIFEST_STAMP));
        camera.Object().Transform().position.z = -50;
        camera.background = Camera::Background::Color;
        camera.backgroundColor = Rgb(0x6ec4f8);

        Add("bg", {320, 568}, -100);
        Add("ceiling", {320, 200}, -50);
        for (int i = 0; i < 60; ++i) {
            // Rows of eight, with every second row shifted by 30. For i = 13 that is column 5 of
            // row 1: x = 60 + 370 + 30 = 460, y = 240 + 66 = 306.
            const Vec2 place{60 + i % 8 * 74 + i / 8 % 2 * 30, 240 + i / 8 * 66};
            Add("shadow", place + Vec2(0, 5), -2, 1.1f).color = Rgb(0x2c5c94, 0.22f);
            // As 7 % 5 is 2, the kinds follow each other as 0, 2, 4, 1, 3, so neighbours in a row
            // differ. Every sixth one, from the first on, sleeps.
            auto& pomm =
                Add(fmt::format("chara_sprite_mid_{}{}", KINDS[i * 7 % 5], i % 6 ? "" : "_sleep"), place, 0, 0.31f);
            pomm.Object().Transform().rotation = Turned(random.Range(-12.f, 12.f));
        }
        // The dots run up and a little to the left, from (320, 900) to (244, 634), while their
        // scale falls from 0.62 to 0.43.
        for (int i = 0; i < 20; ++i) Add("dot", {320.f - 4 * i, 900 - 14 * i}, 5, 0.62f - 0.01f * i);
        Add("bench_plate", {320, 922}, 10);
        Add("chara_sprite_mid_sky", {264, 996}, 13, 0.36f);
        AddCharacter("chara_mid_sun", {92, 1060}, 20);
        AddCharacter("chara_mid_coral", {548, 1060}, 22);
        for (int i = 0; i < 40; ++i) {
            auto& spark =
                Add(i % 2 ? "star_on" : "glow", {random.Range(80.f, 280.f), random.Range(560.f, 780.f)}, 30, 0.4f);
            // Even ones are the glows, which are added to what lies below; the stars between them
            // are blended as usual.
            spark.isAdditive = i % 2 == 0;
        }
        // The first letter tells the burst from the other two: it stands 1.5 to the right, they
        // stand in the middle.
        for (const char* effect : {"BurstEffect", "SparkleEffect", "ConfettiEffect"})
            Instantiate(effect, scene).Transform().position = {effect[0] == 'B' ? 1.5f : 0, 1, 0};
        AddHud();
    }

    // The order of these three matters: the scene is made by the world and the camera by the
    // scene, and members are initialised as they are declared.
    World world;
    GameObject& scene = world.AddScene("Field");
    Camera& camera = scene.AddChild("Eye").AddComponent<Camera>();

private:
    // Places as on a screen of 640 x 1136, from the top left.
    GameObject& AddObject(Vec2 place, float scale) {
        GameObject& object = scene.AddChild("Item");
        // The middle of the screen becomes the origin, a pixel a hundredth of a unit, and y turns
        // to point up: (92, 1060) becomes (-2.28, -4.92).
        object.Transform().position = Vec3((place - Vec2(320, 568)) * Vec2(0.01f, -0.01f), 0);
        object.Transform().scale = Vec3(scale);
        return object;
    }

    SpriteRenderer& Add(std::string_view sprite, Vec2 place, int order, float scale = 1) {
        auto& renderer = AddObject(place, scale).AddComponent<SpriteRenderer>();
        renderer.sprite = Assets::I().Find<Sprite>(sprite);
        renderer.sortingOrder = order;
        return renderer;
    }

    // With a character in the round button, seen by a camera of its own.
    void AddHud() {
        camera.Object().tag = "MainCamera";
        // The description has to be known under its name before Instantiate asks for it.
        world.templates.Describe("Hud", HUD);
        GameObject& hud = Instantiate("Hud", scene);
        hud.Find("Skill/Picture")->GetComponent<RawImage>()->texture = skillPicture;
        auto& close = scene.AddChild("Close").AddComponent<Camera>();
        // AddCharacter has put "chara_mid_sun" at (-2.28, -4.92); this camera is 0.6 above that
        // point and 2.5 in front of it. Whoever moves the character must move the camera, too.
        close.Object().Transform().position = {-2.28f, -4.32f, -2.5f};
        close.isOrthographic = false;
        close.fieldOfView = 32;
        close.target = skillPicture;
        close.background = Camera::Background::Color;
        close.backgroundColor = Rgb(0x9edbfa);
        // The bit of layer 5, which AddCharacter gives to its characters, so that the field
        // doesn't show in the button.
        close.layerMask = 1 << 5;
    }

    void AddCharacter(std::string_view name, Vec2 place, int order) {
        // The place is given to a parent, so the character's own transform stays as Instantiate
        // has made it.
        GameObject& character = Instantiate(name, AddObject(place, 1));
        character.SetLayerOfAll(5);
        // One order for all its parts, so that nothing with another order gets between them.
        for (const auto& renderer : character.FindComponents<Renderer>()) renderer->sortingOrder = order;
    }

    // With a fixed seed, the turns and sparks are the same in each run, and results can be
    // compared.
    Random random{11};
    RenderTexture skillPicture{256, 256};
    std::vector<std::unique_ptr<Bundle>> bundles;
};

}

static void PuzzleFrame(benchmark::State& state) {
    PuzzleField field;
    // What is done just once, in the first frames, stays out of the timing and out of the picture.
    for (int i = 0; i < 8; ++i) field.world.Frame(1 / 60.f);
    // If PICTURE names a file, the screen is written there as PNG, before the timing begins.
    if (const char* path = std::getenv("PICTURE")) {
        const auto png = Drawing::I().Screen().Read().ToPng();
        std::ofstream(path, std::ios::binary)
            .write(reinterpret_cast<const char*>(png.data()), std::ptrdiff_t(png.size()));
    }
    for (auto _ : state) {
        field.world.Frame(1 / 60.f);
        // OpenGL may return from its calls before anything is drawn. This waits for the end of the
        // drawing, which would otherwise be missing from the time.
        glFinish();
    }
    state.counters["calls"] = Drawing::I().Calls();
}
// CPU time is that of all threads of the process, so that a driver's own threads count; the number
// of rounds is chosen by real time.
BENCHMARK(PuzzleFrame)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime()->UseRealTime();
