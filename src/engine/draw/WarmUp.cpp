#include "engine/draw/WarmUp.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Model.h"
#include "engine/draw/gles/Painter.h"
#include "engine/draw/gles/TextureStore.h"
#include "engine/object/GameObject.h"

namespace Engine {

static const Vertex QUAD[] = {{{-9, -9, 1}}, {{-9, 9, 1}}, {{9, 9, 1}}, {{9, -9, 1}}};

namespace {

// Sizes that are powers of two are read in another way than the others.
struct Samples {
    Samples() {
        page.Set({64, 64, std::vector<std::uint8_t>(64 * 64 * 4)});
        single.Set({6, 6, std::vector<std::uint8_t>(6 * 6 * 4)});
        mesh.BecomePlaceholder();
        skin.texture = page;
        for (Material* material : {&skin, &plain}) material->SetFloat("_OutlineWidth", 1);
    }

    Texture page, single;
    GlyphTexture glyphs{64, 64};
    RenderTexture drawn{6, 6};
    Mesh mesh;
    Material skin, plain;
};

}

// Each has a painting of its own, for neighbours would be drawn in one go.
static void DrawFlat(const Camera& camera, const RenderTexture& target, Samples& samples) {
    const Surface surfaces[] = {{.texture = samples.page},
                                {.texture = samples.page, .isAdditive = true},
                                {.texture = samples.single},
                                {.texture = samples.single, .isAdditive = true},
                                {.texture = samples.glyphs, .kind = Surface::Kind::Text},
                                {.texture = samples.drawn},
                                {}};
    for (const Surface& surface : surfaces)
        for (const bool isMasked : {false, true}) {
            SortedList list(camera);
            if (isMasked) list.BeginMask({}, {.texture = samples.page}, QUAD);
            list.Quads({}, surface, QUAD);
            list.EndMask();
            if (isMasked) list.Quads({}, surface, QUAD);
            list.Sort();
            Paint(list, target, {});
        }
}

static void DrawModels(const Camera& camera, const RenderTexture& target, Samples& samples) {
    SortedList list(camera);
    list.Model({}, samples.mesh, samples.skin, Mat4(1), {});
    list.Sort();
    Paint(list, target, {});
}

void WarmUpGraphics() {
    if (!HasGraphics()) return;
    GameObject object("WarmUp");
    const Camera& camera = object.AddComponent<Camera>();
    RenderTexture target(6, 6);
    Samples samples;
    DrawFlat(camera, target, samples);
    DrawModels(camera, target, samples);
}

}
