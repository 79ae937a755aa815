#include "engine/draw/Renderer.h"
#include "engine/GameObject.h"
#include "engine/Transform.h"
#include "engine/draw/Camera.h"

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

// From the middle of a band to its edge at one of its points. Sharp corners are cut off rather than drawn out.
static Vec3 ToEdge(const std::vector<Vec3>& path, std::size_t point, Vec3 sight) {
    const auto side = [&](std::size_t from) {
        const Vec3 across = glm::cross(sight, path[from + 1] - path[from]);
        const float length = glm::length(across);
        return length > 0 ? across / length : Vec3(0);
    };
    if (point == 0) return side(0);
    const Vec3 before = side(point - 1);
    if (point + 1 == path.size()) return before;
    const Vec3 sum = before + side(point);
    return sum / std::max(glm::dot(sum, before), 0.5f);
}

void LineRenderer::Draw(DrawList& list) {
    if (points.size() < 2) return;
    const Placement own = Object().Transform().WorldPlacement();
    std::vector<Vec3> path;
    for (const Vec3& point : points) path.push_back(isInWorld ? point : own.At(point));

    float length = 0;
    std::vector<float> distances{0};
    for (std::size_t i = 1; i < path.size(); ++i) distances.push_back(length += glm::distance(path[i - 1], path[i]));
    if (length <= 0) return;

    const Vec3 sight = list.Camera().Object().Transform().WorldPlacement().rotation * Vec3(0, 0, 1);
    const float tile = repeatsTexture && texture && startWidth > 0
                           ? startWidth * float(texture->Width()) / float(texture->Height())
                           : length;
    std::vector<Vertex> vertices;
    std::vector<std::uint32_t> indices;
    for (std::size_t i = 0; i < path.size(); ++i) {
        const float progress = distances[i] / length;
        const Vec3 side = ToEdge(path, i, sight) * std::lerp(startWidth, endWidth, progress) * 0.5f;
        const Color tint = glm::mix(startColor, endColor, progress);
        const float u = distances[i] / tile;
        vertices.push_back({path[i] - side, {u, 0}, tint});
        vertices.push_back({path[i] + side, {u, 1}, tint});
        const auto corner = std::uint32_t(i * 2);
        if (i > 0) indices.insert(indices.end(), {corner - 2, corner - 1, corner + 1, corner - 2, corner + 1, corner});
    }
    list.Triangles(Order(list), {texture, Surface::Kind::Picture, false, MaterialInUse()}, vertices, indices);
}

}
