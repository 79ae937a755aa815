/*
 * Draws small surfaces and models into a target of 6 by 6 pixels, so that their programs exist
 * before the game needs them. Everything takes the usual way through SortedList and Paint, or
 * through RenderTexture::Cover. The programs stay with Program::Of when the rehearsal and its
 * textures are gone.
 */
#include "engine/draw/WarmUp.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Model.h"
#include "engine/draw/Shaders.h"
#include "engine/draw/gles/Painter.h"
#include "engine/draw/gles/TextureStore.h"
#include "engine/object/GameObject.h"

namespace Engine {

static const Vertex QUAD[] = {{{-9, -9, 1}}, {{-9, 9, 1}}, {{9, 9, 1}}, {{9, -9, 1}}};

namespace {

class Rehearsal {
public:
    Rehearsal() {
        page.Set({64, 64, std::vector<std::uint8_t>(64 * 64 * 4)});
        single.Set({6, 6, std::vector<std::uint8_t>(6 * 6 * 4)});
        strip.Set({6, 4, std::vector<std::uint8_t>(6 * 4 * 4)});
        mesh.BecomePlaceholder();
    }

    void Play() {
        // Four textured surfaces, a text and a plain area, without a mask and then within one: 12
        // paintings.
        for (const bool isMasked : {false, true}) {
            for (const Ref<Texture>& texture : {Ref(page), Ref(single)})
                for (const bool isAdditive : {false, true})
                    DrawFlat({.texture = texture, .isAdditive = isAdditive}, isMasked);
            DrawFlat({.texture = glyphs, .kind = Surface::Kind::Text}, isMasked);
            DrawFlat({}, isMasked);
        }
        DrawFlat({.texture = strip});
        DrawFlat({.texture = drawn});
        target.Cover(drawn);

        // Where FindShader knows no shader for the material, a width above 0 makes the painter
        // draw two passes, line and surface.
        Material outlined;
        outlined.SetFloat("_OutlineWidth", 1);
        DrawModel(outlined, nullptr);
        DrawModel(outlined, page);
        for (const Shader& shader : AllShaders()) DrawUsual(shader);
    }

private:
    void DrawUsual(const Shader& shader) {
        Material material;
        material.shader = shader.name;
        switch (shader.usual) {
            case Shader::Usual::Nothing: return;
            case Shader::Usual::Flat: return DrawFlat({.texture = page, .material = material});
            case Shader::Usual::Model: DrawModel(material, page); return DrawModel(material, single);
            // Both passes, since each has a program of its own.
            case Shader::Usual::Filter: target.Cover(drawn, material, 0); return target.Cover(drawn, material, 1);
        }
    }

    // Each has a painting of its own, for neighbours would be drawn in one go.
    void DrawFlat(const Surface& surface, bool isMasked = false) {
        SortedList list(camera);
        // The mask has a texture just when the surface has one, so masks are drawn both ways.
        if (isMasked) list.BeginMask({}, {.texture = surface.texture ? Ref(page) : nullptr}, QUAD);
        list.Quads({}, surface, QUAD);
        // The painter relies on batches that are in order.
        list.Sort();
        Paint(list, target, {});
    }

    void DrawModel(Material& material, Ref<Texture> texture) {
        // This stays in the caller's material until the next call replaces it.
        material.texture = texture;
        SortedList list(camera);
        list.Model({}, mesh, material, Mat4(1), {});
        list.Sort();
        Paint(list, target, {});
    }

    GameObject eye{"WarmUp"};
    // Has to stand after the object it is added to, as members are made in the order of their
    // declaration.
    const Camera& camera = eye.AddComponent<Camera>();
    RenderTexture target{6, 6}, drawn{6, 6};
    Texture page, single, strip;  // a side that is a power of two is read in another way than the others
    GlyphTexture glyphs{64, 64};
    Mesh mesh;
};

}

void WarmUpGraphics() {
    if (HasGraphics()) Rehearsal().Play();
}

}
