#include "engine/draw/gles/SortedList.h"
#include <bit>
#include "engine/draw/Camera.h"
#include "engine/draw/gles/TextureStore.h"

namespace Engine {

static std::uint8_t ToByte(float value) { return std::uint8_t(std::clamp(value, 0.f, 1.f) * 255 + 0.5f); }

static std::uint32_t Pack(const Color& color) {
    return ToByte(color.r) | ToByte(color.g) << 8 | ToByte(color.b) << 16 | std::uint32_t(ToByte(color.a)) << 24;
}

SortedList::SortedList(const Engine::Camera& camera) : view(camera.Projection() * camera.View()), camera(camera) {}

// ---- Taking things in

// The sides of the view that a point lies beyond.
static unsigned SidesBeyond(const Vec4& point) {
    return unsigned(point.x < -point.w) | unsigned(point.x > point.w) << 1 | unsigned(point.y < -point.w) << 2 |
           unsigned(point.y > point.w) << 3 | unsigned(point.z < -point.w) << 4 | unsigned(point.z > point.w) << 5;
}

static const Shader& ShaderOf(const Surface& surface) {
    static const Shader& picture = *FindShader("Picture");
    static const Shader& text = *FindShader("Text");
    return surface.kind == Surface::Kind::Text ? text : picture;
}

// Uploads what the painter will need: painting must not be interrupted for it.
static void Prepare(const Material& material, const Shader* shader) {
    if (material.texture && material.texture->Width() > 0) TextureStore::Use(*material.texture);
    if (!shader) return;
    for (const std::string_view name : shader->textures)
        if (const auto texture = material.GetTexture(name)) TextureStore::Use(*texture);
}

std::optional<Look> SortedList::AddVertices(const Surface& surface, std::span<const Vertex> added) {
    unsigned sides = ~0u;
    for (const Vertex& vertex : added) sides &= SidesBeyond(view * Vec4(vertex.position, 1));
    if (sides) return std::nullopt;

    Look look{.shader = &ShaderOf(surface), .isOutsideMasks = surface.isOutsideMasks};
    Color tint = WHITE;
    Vec2 uvScale(1);
    Vec2 uvOffset(0);
    FlatVertex packed{.isAdditive = std::uint8_t(surface.isAdditive ? 255 : 0)};
    Ref<Texture> texture = surface.texture;
    if (surface.material) {
        const Material& material = *surface.material;
        tint = material.color;
        uvScale = material.textureScale;
        uvOffset = material.textureOffset;
        packed.added = Pack(material.GetColor("_AddColor", Color(0)));
        if (!texture) texture = material.texture;
        if (const Shader* own = FindShader(material.shader)) {
            look.shader = own;
            look.material = surface.material;
            Prepare(material, own);
        }
    }
    if (texture && texture->Width() > 0) {
        const TextureSlot& slot = TextureStore::Use(*texture);
        look.textures = slot.array->handle;
        look.isSmooth = texture->isSmooth;
        look.repeats = texture->repeats;
        packed.layer = std::uint8_t(slot.layer);
    } else {
        packed.isPlain = 255;
    }

    look.isSimple = !packed.isPlain && !packed.isAdditive && !packed.added;

    for (const Vertex& vertex : added) {
        packed.position = vertex.position;
        packed.uv = vertex.uv * uvScale + uvOffset;
        packed.color = Pack(vertex.color * tint);
        packed.growth = ToByte(0.5f + vertex.edge / (2 * GlyphTexture::SPREAD));
        vertices.push_back(packed);
    }
    return look;
}

void SortedList::AddItem(const DrawOrder& order, Batch batch) {
    const auto layer = std::uint64_t(order.sortingLayer) << 32;
    const auto within = std::uint32_t(order.sortingOrder) ^ 0x80000000u;  // negative ones first
    batch.mask = mask;
    items.push_back({layer | within, order.distance, std::move(batch)});
}

void SortedList::Triangles(const DrawOrder& order, const Surface& surface, std::span<const Vertex> corners,
                           std::span<const std::uint32_t> cornerIndices) {
    const auto first = std::uint32_t(vertices.size());
    const auto look = AddVertices(surface, corners);
    if (!look) return;
    AddItem(order, {.look = *look, .part = {unsortedIndices.size(), cornerIndices.size()}});
    for (const std::uint32_t index : cornerIndices) unsortedIndices.push_back(first + index);
}

static void AddQuadIndices(std::vector<std::uint32_t>& indices, std::size_t first, std::size_t end) {
    for (auto corner = std::uint32_t(first); corner + 3 < end; corner += 4)
        indices.insert(indices.end(), {corner, corner + 1, corner + 2, corner + 2, corner + 3, corner});
}

void SortedList::Quads(const DrawOrder& order, const Surface& surface, std::span<const Vertex> corners) {
    const std::size_t first = vertices.size();
    const auto look = AddVertices(surface, corners);
    if (!look) return;
    AddItem(order, {.look = *look, .part = {unsortedIndices.size(), corners.size() / 4 * 6}});
    AddQuadIndices(unsortedIndices, first, vertices.size());
}

void SortedList::Model(const DrawOrder& order, const Mesh& mesh, Ref<Material> material, const Mat4& place,
                       std::span<const Mat4> joints) {
    AddItem(order, {.model = int(models.size())});
    if (material) Prepare(*material, FindShader(material->shader));
    models.push_back({mesh, material, place, {joints.begin(), joints.end()}, items.back().order});
}

// ---- Masks: each item knows the innermost one around it

void SortedList::BeginMask(const DrawOrder&, const Surface& surface, std::span<const Vertex> quads) {
    const std::size_t first = vertices.size();
    MaskShape shape{.around = mask, .depth = mask == NO_MASK ? 1 : masks[mask].depth + 1};
    if (const auto look = AddVertices(surface, quads)) {
        shape.look = *look;
        shape.part = {unsortedIndices.size(), quads.size() / 4 * 6};
        AddQuadIndices(unsortedIndices, first, vertices.size());
    }
    mask = int(masks.size());
    masks.push_back(std::move(shape));
}

void SortedList::EndMask() {
    if (mask != NO_MASK) mask = masks[mask].around;
}

// ---- The order

// Whether both can be drawn in one go, as the first one then says. What has no texture goes with any.
static bool Join(Look& look, const Look& next) {
    Look joined = look.textures ? look : next;
    Look other = look.textures ? next : look;
    joined.isSimple = other.isSimple = look.isSimple && next.isSimple;
    if (!other.textures) {
        other.textures = joined.textures;
        other.isSmooth = joined.isSmooth;
        other.repeats = joined.repeats;
    }
    if (joined != other) return false;
    look = std::move(joined);
    return true;
}

// Grows with the distance from far to near.
static std::uint32_t Nearness(float distance) {
    const auto bits = std::bit_cast<std::uint32_t>(distance);
    return bits >> 31 ? bits : ~(bits | 0x80000000u);
}

void SortedList::Sort() {
    std::vector<std::pair<std::uint64_t, std::uint64_t>> places;  // equal orders stay as they came
    places.reserve(items.size());
    for (const Item& item : items)
        places.emplace_back(item.order, std::uint64_t(Nearness(item.distance)) << 32 | places.size());
    std::ranges::sort(places);

    indices.reserve(unsortedIndices.size());
    const auto move = [&](Part& part) {
        const auto from = unsortedIndices.begin() + std::ptrdiff_t(part.first);
        part.first = indices.size();
        indices.insert(indices.end(), from, from + std::ptrdiff_t(part.count));
    };
    for (const auto& [order, place] : places) {
        Batch& next = items[std::uint32_t(place)].batch;
        move(next.part);
        const bool isSameMask = !batches.empty() && batches.back().mask == next.mask;
        const bool areFlat = isSameMask && batches.back().model < 0 && next.model < 0;
        if (areFlat && Join(batches.back().look, next.look)) batches.back().part.count += next.part.count;
        else batches.push_back(std::move(next));
    }
    for (MaskShape& shape : masks) move(shape.part);
}

}
