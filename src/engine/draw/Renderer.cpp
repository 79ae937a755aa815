#include "engine/draw/Renderer.h"
#include "engine/draw/Band.h"
#include "engine/draw/Camera.h"
#include "engine/object/GameObject.h"
#include "engine/object/Transform.h"

namespace Engine {

// ---- What all share

DrawOrder Renderer::Order(const DrawList& list) const {
    const Placement eye = list.Camera().Object().Transform().WorldPlacement();
    const Vec3 way = Object().Transform().WorldPosition() - eye.position;
    return {int(sortingLayer), sortingOrder, glm::dot(eye.rotation * Vec3(0, 0, 1), way)};
}

Ref<Material> Renderer::MaterialInUse(int index) const {
    const Ref<Material> shared = index < int(sharedMaterials.size()) ? sharedMaterials[index] : nullptr;
    const auto own = ownMaterials.find(index);
    return own != ownMaterials.end() && own->second.shared == shared ? own->second.copy.get() : shared;
}

Material& Renderer::OwnMaterial(int index) {
    const Ref<Material> shared = index < int(sharedMaterials.size()) ? sharedMaterials[index] : nullptr;
    OwnMaterialOf& own = ownMaterials[index];
    if (!own.copy || own.shared != shared) own = {shared, shared ? shared->Copy() : std::make_unique<Material>()};
    return *own.copy;
}

// ---- Sprites

void SpriteRenderer::Draw(DrawList& list) {
    if (!sprite || !sprite->texture || color.a <= 0) return;
    const Vec2 size = slicedSize == Vec2(0) ? sprite->size : slicedSize * sprite->pixelsPerUnit;
    const Rect whole{{0, 0}, size};
    const auto parts =
        slicedSize == Vec2(0) ? std::vector{Sprite::Part{sprite->Place(), sprite->Uv()}} : sprite->Stretched(whole);

    const Placement place = Object().Transform().WorldPlacement();
    const Vec2 unit = Vec2(flipX ? -1 : 1, flipY ? -1 : 1) / sprite->pixelsPerUnit;
    const auto corner = [&](Vec2 point, Vec2 uv) {
        return Vertex{place.At(Vec3((point - sprite->pivot * size) * unit, 0)), uv, color};
    };
    std::vector<Vertex> vertices;
    for (const auto& [area, uv] : parts) {
        vertices.push_back(corner(area.min, uv.min));
        vertices.push_back(corner({area.min.x, area.max.y}, {uv.min.x, uv.max.y}));
        vertices.push_back(corner(area.max, uv.max));
        vertices.push_back(corner({area.max.x, area.min.y}, {uv.max.x, uv.min.y}));
    }
    list.Quads(Order(list), {sprite->texture, Surface::Kind::Picture, isAdditive, MaterialInUse()}, vertices);
}

// ---- Lines

void LineRenderer::Draw(DrawList& list) {
    const Placement own = Object().Transform().WorldPlacement();
    std::vector<Vec3> path;
    for (const Vec3& point : points) path.push_back(isInWorld ? point : own.At(point));

    const bool isTiled = repeatsTexture && texture && startWidth > 0;
    Band band(list.Camera());
    band.Add(path, {startWidth, endWidth, startColor, endColor,
                    isTiled ? startWidth * float(texture->Width()) / float(texture->Height()) : 0});
    list.Triangles(Order(list), {texture, Surface::Kind::Picture, false, MaterialInUse()}, band.vertices, band.indices);
}

}
