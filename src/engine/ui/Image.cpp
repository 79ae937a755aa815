#include "engine/GameObject.h"
#include "engine/ui/Graphic.h"

namespace Engine {

void Image::SetNativeSize() {
    if (sprite) Rectangle().SetSize(sprite->size);
}

void Image::Build(UiMesh& mesh) const {
    Rect uv;
    if (sprite && sprite->texture) {
        const Vec2 size{sprite->texture->Width(), sprite->texture->Height()};
        uv = {sprite->area.min / size, sprite->area.max / size};
    }
    mesh.AddQuad(Rectangle().LocalRect(), uv, color);
}

Surface Image::Look() const { return {.texture = sprite ? sprite->texture : nullptr, .material = material}; }

void RawImage::Build(UiMesh& mesh) const { mesh.AddQuad(Rectangle().LocalRect(), uv, color); }
Surface RawImage::Look() const { return {.texture = texture, .material = material}; }

}
