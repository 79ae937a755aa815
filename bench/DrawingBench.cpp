#include <GLES3/gl3.h>
#include <benchmark/benchmark.h>
#include <fmt/format.h>
#include <fstream>
#include "engine/Random.h"
#include "engine/Transform.h"
#include "engine/app/Window.h"
#include "engine/content/Bundle.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Drawing.h"
#include "engine/draw/Model.h"
#include "engine/ui/Graphic.h"

using namespace Engine;

// ---- A model as a character is: round, of a few parts, on three bones

constexpr Vec2 SKIN{0.05f};  // a place on the texture without a face

static void AddBall(Mesh& mesh, Vec3 center, Vec3 size, int across, int along, std::uint8_t bone) {
    const auto first = std::uint32_t(mesh.vertices.size());
    for (int i = 0; i <= along; ++i)
        for (int k = 0; k <= across; ++k) {
            const float a = float(i) / float(along) * 3.14159f;
            const float b = float(k) / float(across) * 6.28319f;
            const Vec3 way{std::sin(a) * std::cos(b), std::sin(a) * std::sin(b), -std::cos(a)};
            const float upper = glm::clamp((way.y + 1) / 2, 0.f, 1.f);
            mesh.vertices.push_back({.position = center + size * way,
                                     .normal = glm::normalize(way / size),
                                     .uv = bone ? SKIN : Vec2(0.5f) + Vec2(way) * 0.5f * (a / 3.14159f),
                                     .bones = {bone, std::uint8_t(bone ? bone : 2)},
                                     .weights = {bone ? 1 : 1 - upper, bone ? 0 : upper, 0, 0}});
        }
    for (int i = 0; i < along; ++i)
        for (int k = 0; k < across; ++k) {
            const std::uint32_t corner = first + std::uint32_t(i * (across + 1) + k);
            const std::uint32_t below = corner + std::uint32_t(across) + 1;
            mesh.indices.insert(mesh.indices.end(), {corner, below, corner + 1, corner + 1, below, below + 1});
        }
}

static std::unique_ptr<Mesh> MakeCharacter() {
    auto mesh = std::make_unique<Mesh>();
    AddBall(*mesh, {0, 0, 0}, Vec3(1), 40, 28, 0);
    for (const float side : {-1.f, 1.f}) {
        AddBall(*mesh, {side * 0.42f, -0.95f, -0.18f}, {0.3f, 0.18f, 0.36f}, 16, 10, 1);
        AddBall(*mesh, {side, -0.12f, -0.15f}, {0.22f, 0.3f, 0.22f}, 14, 10, 1);
        AddBall(*mesh, {side * 0.2f, 1.16f, 0}, {0.26f, 0.12f, 0.1f}, 14, 10, 2);
    }
    mesh->bindPoses = {Mat4(1), Mat4(1), Mat4(1)};
    return mesh;
}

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

class PuzzleField {
public:
    PuzzleField() {
        Window::KeepOffscreen();
        Resources::I();
        camera.Object().Transform().position.z = -50;
        camera.background = Camera::Background::Color;
        camera.backgroundColor = Rgb(0x6ec4f8);

        Add("bg", {320, 568}, -100);
        Add("ceiling", {320, 200}, -50);
        const char* const kinds[] = {"coral", "sun", "mint", "sky", "plum"};
        for (int i = 0; i < 60; ++i) {
            const Vec2 place{60 + i % 8 * 74 + i / 8 % 2 * 30, 240 + i / 8 * 66};
            Add("shadow", place + Vec2(0, 5), -2, 1.1f).color = Rgb(0x2c5c94, 0.22f);
            auto& pomm = Add(fmt::format("pomm_{}_{}", kinds[i * 7 % 5], i % 6 ? "normal" : "sleep"), place, 0, 0.62f);
            pomm.Object().Transform().rotation = Turned(random.Range(-12.f, 12.f));
        }
        for (int i = 0; i < 20; ++i) Add("dot", {320.f - 4 * i, 900 - 14 * i}, 5, 0.62f - 0.01f * i);
        Add("pad", {320, 922}, 10);
        Add("pomm_sky_normal", {264, 996}, 13, 0.72f);
        AddModel({92, 1000}, 20);
        AddModel({548, 1000}, 22);
        for (int i = 0; i < 40; ++i) {
            auto& spark =
                Add(i % 2 ? "star" : "glow", {random.Range(80.f, 280.f), random.Range(560.f, 780.f)}, 30, 0.4f);
            spark.isAdditive = i % 2 == 0;
        }
        AddHud();
    }

    World world;
    GameObject& scene = world.AddScene("Field");
    Camera& camera = scene.AddChild("Eye").AddComponent<Camera>();

private:
    // Places as on a screen of 640 x 1136, from the top left.
    GameObject& AddObject(Vec2 place, float scale) {
        GameObject& object = scene.AddChild("Item");
        object.Transform().position = Vec3((place - Vec2(320, 568)) * Vec2(0.01f, -0.01f), 0);
        object.Transform().scale = Vec3(scale);
        return object;
    }

    SpriteRenderer& Add(std::string_view sprite, Vec2 place, int order, float scale = 1) {
        auto& renderer = AddObject(place, scale).AddComponent<SpriteRenderer>();
        renderer.sprite = Resources::Load<Sprite>(sprite);
        renderer.sortingOrder = order;
        return renderer;
    }

    // With a character in the round button, seen by a camera of its own.
    void AddHud() {
        camera.Object().tag = "MainCamera";
        world.templates.Describe("Hud", HUD);
        GameObject& hud = Instantiate("Hud", scene);
        hud.Find("Skill/Picture")->GetComponent<RawImage>()->texture = skillPicture;
        auto& close = scene.AddChild("Close").AddComponent<Camera>();
        close.Object().Transform().position = {-2.28f, -4.32f, -2.5f};
        close.isOrthographic = false;
        close.fieldOfView = 32;
        close.target = skillPicture;
        close.background = Camera::Background::Color;
        close.backgroundColor = Rgb(0x9edbfa);
        close.layerMask = 1 << 5;
    }

    void AddModel(Vec2 place, int order) {
        GameObject& object = AddObject(place, 0.5f);
        auto& renderer = object.AddComponent<SkinnedMeshRenderer>();
        object.layer = 5;
        renderer.mesh = *character;
        renderer.sortingOrder = order;
        for (const char* bone : {"Root", "Body", "Top"}) renderer.bones.push_back(object.AddChild(bone));
        Material& material = renderer.OwnMaterial();
        if (const auto face = Resources::Load<Sprite>("face3d")) material.texture = face->texture;
        material.SetFloat("_OutlineWidth", 0.08f);
    }

    Random random{11};
    RenderTexture skillPicture{256, 256};
    std::unique_ptr<Mesh> character = MakeCharacter();
};

}

static void PuzzleFrame(benchmark::State& state) {
    PuzzleField field;
    field.world.Frame(1 / 60.f);
    if (const char* path = std::getenv("PICTURE")) {
        const auto png = Drawing::I().Screen().Read().ToPng();
        std::ofstream(path, std::ios::binary)
            .write(reinterpret_cast<const char*>(png.data()), std::ptrdiff_t(png.size()));
    }
    for (auto _ : state) {
        field.world.Frame(1 / 60.f);
        glFinish();
    }
    state.counters["calls"] = Drawing::I().Calls();
}
BENCHMARK(PuzzleFrame)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime()->UseRealTime();
