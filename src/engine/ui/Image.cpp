/*
 * Builds the quads of images. Image::Build takes the sprite that Shown picks, has sliced and tiled
 * ones divided by Stretched, and otherwise cuts a single area by fillAmount, straight or with
 * AddSector. Places and uvs are cut by the same fractions, so a partly filled picture is
 * uncovered, not squeezed.
 */
#include "engine/ui/Graphic.h"

namespace Engine {

using Part = Sprite::Part;

namespace {

// The part of a rectangle between two of its points, both 0 to 1.
Rect Cut(const Rect& rect, Vec2 from, Vec2 to) {
    return {glm::mix(rect.min, rect.max, from), glm::mix(rect.min, rect.max, to)};
}

Rect WithAspect(const Rect& area, Vec2 size) {
    const Vec2 room = area.Size();
    // The largest size of these proportions that fits: 50 by 50 in 200 by 100 gets the factor 2
    // and becomes 100 by 100.
    const Vec2 half = size * std::min(room.x / size.x, room.y / size.y) * 0.5f;
    return {area.Center() - half, area.Center() + half};
}

// ---- Tiles

void AddTiles(UiMesh& mesh, const Part& part, Vec2 tile, Color color) {
    constexpr float LEAST = 2;  // smaller ones can't be meant, and would take for ever
    tile = glm::max(tile, LEAST);
    const Vec2 room = part.place.Size();
    for (float y = 0; y < room.y; y += tile.y)
        for (float x = 0; x < room.x; x += tile.x) {
            // The last of a row or column is cut: a room of 25 with tiles of 10 gives 10, 10 and
            // 5, that one with half the uv.
            const Vec2 size = glm::min(tile, room - Vec2(x, y));
            const Vec2 corner = part.place.min + Vec2(x, y);
            mesh.AddQuad({corner, corner + size}, Cut(part.uv, Vec2(0), size / tile), color);
        }
}

// ---- Circles: a hand that turns about a point uncovers the picture

struct Dial {
    Vec2 center;  // 0 to 1 of the picture
    float start;  // degrees, counter-clockwise from the right
};
constexpr Dial QUARTERS[] = {{{0, 0}, 0}, {{0, 1}, 270}, {{1, 1}, 180}, {{1, 0}, 90}};
constexpr Dial HALVES[] = {{{0.5f, 0}, 0}, {{0, 0.5f}, 270}, {{0.5f, 1}, 180}, {{1, 0.5f}, 90}};
constexpr Dial CIRCLES[] = {{{0.5f, 0.5f}, 270}, {{0.5f, 0.5f}, 0}, {{0.5f, 0.5f}, 90}, {{0.5f, 0.5f}, 180}};

void AddSector(UiMesh& mesh, const Part& part, const Dial& dial, float range, float amount, bool isClockwise,
               Color color) {
    const Vec2 reach = glm::max(dial.center, Vec2(1) - dial.center);
    const auto vertex = [&](Vec2 point) {
        return Vertex{
            {glm::mix(part.place.min, part.place.max, point), 0}, glm::mix(part.uv.min, part.uv.max, point), color};
    };
    const auto edge = [&](float degrees) {
        const Vec2 way(std::cos(glm::radians(degrees)), std::sin(glm::radians(degrees)));
        // Dividing by the larger component puts the point on the edge of a square, and reach
        // stretches that to the picture. From the center 0.5, 0, 45 degrees meets the corner 1, 1.
        return vertex(dial.center + way / std::max(std::abs(way.x), std::abs(way.y)) * reach);
    };
    // Clockwise, a part of a circle begins at its other end: a half that starts at 0 runs from 180
    // back to 0.
    const float from = isClockwise && range < 360 ? dial.start + range : dial.start;
    const float turn = isClockwise ? -1 : 1;
    const float end = range * amount;
    for (float angle = 0; angle < end; angle += 90) {
        const float next = std::min(angle + 90, end);
        // A corner of the picture lies halfway through each 90 degrees. With an end of 108, the
        // second quad has 90, 108 and 108, so two of its points coincide.
        const float corner = std::min(angle + 45, next);
        for (const Vertex& point :
             {vertex(dial.center), edge(from + turn * angle), edge(from + turn * corner), edge(from + turn * next)})
            mesh.vertices.push_back(point);
    }
}

}

void Image::SetNativeSize() {
    if (sprite) Rectangle().SetSize(sprite->size);
}

void Image::Build(UiMesh& mesh) const {
    const Ref<Sprite>& sprite = Shown();
    Rect area = Rectangle().LocalRect();
    Part whole{area, {}};
    if (sprite && sprite->size.x > 0 && sprite->size.y > 0) {
        if (type == Type::Sliced) {
            for (const auto& [place, uv] : sprite->Stretched(area)) mesh.AddQuad(place, uv, color);
            return;
        }
        if (type == Type::Tiled) {
            // Size for each unit of uv: a Place 64 wide with 0.25 of uv gives 256, so a part with
            // 0.125 gets tiles of 32.
            const Vec2 unit = sprite->Place().Size() / glm::max(sprite->Uv().Size(), Vec2(1e-6f));
            for (const Part& part : sprite->Stretched(area)) AddTiles(mesh, part, part.uv.Size() * unit, color);
            return;
        }
        if (keepsAspect) area = WithAspect(area, sprite->size);
        const Rect seen = sprite->Place();
        // Place may be less than the whole size: 10 to 90 of 100, in an area 200 wide, becomes 20
        // to 180.
        whole = {Cut(area, seen.min / sprite->size, seen.max / sprite->size), sprite->Uv()};
    }
    if (type != Type::Filled) return mesh.AddQuad(whole.place, whole.uv, color);

    const float amount = std::clamp(fillAmount, 0.f, 1.f);
    // Keeps the index inside the tables of four: 4 becomes 0.
    const int origin = fillOrigin & 3;
    if (amount <= 0) return;
    switch (fillMethod) {
        case Fill::Horizontal:
        case Fill::Vertical: {
            Vec2 from(0);
            Vec2 to(1);
            const int axis = fillMethod == Fill::Horizontal ? 0 : 1;
            if (origin == 0) to[axis] = amount;
            else from[axis] = 1 - amount;
            return mesh.AddQuad(Cut(whole.place, from, to), Cut(whole.uv, from, to), color);
        }
        case Fill::Radial90: return AddSector(mesh, whole, QUARTERS[origin], 90, amount, fillClockwise, color);
        case Fill::Radial180: return AddSector(mesh, whole, HALVES[origin], 180, amount, fillClockwise, color);
        case Fill::Radial360: return AddSector(mesh, whole, CIRCLES[origin], 360, amount, fillClockwise, color);
    }
}

Surface Image::Look() const { return {.texture = Shown() ? Shown()->texture : nullptr, .material = material}; }

void Image::ShowInstead(Ref<Sprite> other) {
    // The reflected fields don't include this one, so the mesh has to be asked for anew.
    if (std::exchange(instead, other) != other) Rebuild();
}

void RawImage::Build(UiMesh& mesh) const { mesh.AddQuad(Rectangle().LocalRect(), uv, color); }
Surface RawImage::Look() const { return {.texture = texture, .material = material}; }

}
