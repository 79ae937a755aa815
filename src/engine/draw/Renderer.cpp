/*
 * Turns sprites and lines into world-space vertices and hands them to a DrawList, along with a
 * sort key and the material in use. Geometry is built anew from the object's transform at each
 * Draw, so the only thing kept between calls is the renderer's own material copies.
 */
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
    // The depth is measured along the camera's forward axis, not as a straight distance. From an
    // unrotated camera at z -10, an object at (3, 0, 0) has depth 10, the same as one at the
    // origin.
    return {int(sortingLayer), sortingOrder, glm::dot(eye.rotation * Vec3(0, 0, 1), way)};
}

Ref<Material> Renderer::MaterialInUse(int index) const {
    const Ref<Material> shared = index < int(sharedMaterials.size()) ? sharedMaterials[index] : nullptr;
    const auto own = ownMaterials.find(index);
    // A copy counts only while the shared material it was made from still stands at that index.
    // After a swap it stays in the map unused until OwnMaterial replaces it.
    return own != ownMaterials.end() && own->second.shared == shared ? own->second.copy.get() : shared;
}

Material& Renderer::OwnMaterial(int index) {
    const Ref<Material> shared = index < int(sharedMaterials.size()) ? sharedMaterials[index] : nullptr;
    OwnMaterialOf& own = ownMaterials[index];
    // Replacing the copy destroys the old one, so a reference from an earlier call doesn't outlive
    // a change of the shared material. Without a shared one, the copy starts as a default
    // Material.
    if (!own.copy || own.shared != shared) own = {shared, shared ? shared->Copy() : std::make_unique<Material>()};
    return *own.copy;
}

Rect3 Renderer::InWorld(const Rect3& own) const {
    const Placement place = Object().Transform().WorldPlacement();
    Rect3 box{place.At(own.min), place.At(own.min)};
    for (int corner = 1; corner < 8; ++corner) {
        // Once rotated, any of the eight corners can be the outermost, so all are tried. The bits
        // of the number choose the far side on x, y and z: corner 5 takes the far x, near y and
        // far z.
        const glm::bvec3 isFar(corner & 1, corner & 2, corner & 4);
        const Vec3 point = place.At(glm::mix(own.min, own.max, isFar));
        box = {glm::min(box.min, point), glm::max(box.max, point)};
    }
    return box;
}

// ---- Sprites

void SpriteRenderer::Draw(DrawList& list) {
    if (!sprite || !sprite->texture || color.a <= 0) return;
    // Everything up to the corners is in UI units: a sliced width of 2 at 100 pixels per unit
    // becomes 200.
    const Vec2 size = slicedSize == Vec2(0) ? sprite->size : slicedSize * sprite->pixelsPerUnit;
    const Rect whole{{0, 0}, size};
    const auto parts =
        slicedSize == Vec2(0) ? std::vector{Sprite::Part{sprite->Place(), sprite->Uv()}} : sprite->Stretched(whole);

    const Placement place = Object().Transform().WorldPlacement();
    const Vec2 unit = Vec2(flipX ? -1 : 1, flipY ? -1 : 1) / sprite->pixelsPerUnit;
    const auto corner = [&](Vec2 point, Vec2 uv) {
        // The pivot moves to the origin before the flip is applied, so a flipped sprite mirrors
        // around its pivot and stays in place.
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

Rect3 SpriteRenderer::Bounds() const {
    if (!sprite) return Renderer::Bounds();
    const Vec2 size = slicedSize == Vec2(0) ? sprite->size / sprite->pixelsPerUnit : slicedSize;
    const Vec2 unit(flipX ? -1 : 1, flipY ? -1 : 1);
    // A flip can swap the two corners; InWorld sorts them again by taking the minimum and maximum.
    return InWorld({Vec3(-sprite->pivot * size * unit, 0), Vec3((1.f - sprite->pivot) * size * unit, 0)});
}

// ---- Lines

void LineRenderer::Draw(DrawList& list) {
    const Placement own = Object().Transform().WorldPlacement();
    std::vector<Vec3> path;
    for (const Vec3& point : points) path.push_back(isInWorld ? point : own.At(point));

    // The width also sets the length of one repeat, so that the texture keeps its proportions: 0.1
    // wide with 64 by 32 pixels gives 0.2. A length of 0 stands for no tiling.
    const bool isTiled = repeatsTexture && texture && startWidth > 0;
    Band band(list.Camera());
    band.Add(path, {startWidth, endWidth, startColor, endColor,
                    isTiled ? startWidth * float(texture->Width()) / float(texture->Height()) : 0});
    list.Triangles(Order(list), {texture, Surface::Kind::Picture, false, MaterialInUse()}, band.vertices, band.indices);
}

}
