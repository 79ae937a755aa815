/*
 * Turns what one camera draws into vertices, indices and batches. Each drawing call first drops
 * what lies outside the view, then appends its vertices and records an item with its order and the
 * mask that is open at that moment. Sort puts the items in order, merges them into batches and
 * writes the final indices. Items, masks and models refer to one another by position, so their
 * lists only grow while things are taken in. Sort comes once, after all of that, since it appends
 * to the batches and moves the masks' parts in place.
 */
#include "engine/draw/gles/SortedList.h"
#include <bit>
#include "engine/content/HeavyAssets.h"
#include "engine/draw/Camera.h"
#include "engine/draw/gles/TextureStore.h"

namespace Engine {

// The shader that needs to know where a surface looks, and so a model's own vertices.
constexpr std::string_view LIT_SHADER = "Model";

// How many vertices a model can have that is quicker drawn with its neighbours than by itself.
constexpr std::size_t SMALL_MODEL = 256;

// Rounds to the nearest step, so 0.5 gives 128. Clamping comes first because a float that does not
// fit into the byte has no defined result.
static std::uint8_t ToByte(float value) { return std::uint8_t(std::clamp(value, 0.f, 1.f) * 255 + 0.5f); }

// Red is in the lowest byte, so opaque red is 0xff0000ff. Alpha is widened first, as from 128 on
// it would reach the sign bit of an int.
static std::uint32_t Pack(const Color& color) {
    return ToByte(color.r) | ToByte(color.g) << 8 | ToByte(color.b) << 16 | std::uint32_t(ToByte(color.a)) << 24;
}

// The view is worked out once, here, so a camera that moves later does not change it. The camera
// itself is only referred to and must outlive the list.
SortedList::SortedList(const Engine::Camera& camera) : view(camera.Projection() * camera.View()), camera(camera) {}

// ---- Taking things in

namespace {

// Where the camera sees what lies between some points.
class Extent {
public:
    // A point is in view when x, y and z all lie between -w and w. Each side that it lies beyond
    // gives one bit, and only bits common to all points remain. One point beyond the left (1) and
    // one beyond the right (2) leave 0, which counts as seen, because what lies between them may
    // cross the view.
    void Add(const Vec4& point) {
        sidesBeyond &= unsigned(point.x < -point.w) | unsigned(point.x > point.w) << 1 |
                       unsigned(point.y < -point.w) << 2 | unsigned(point.y > point.w) << 3 |
                       unsigned(point.z < -point.w) << 4 | unsigned(point.z > point.w) << 5;
        const bool isBehind = point.w <= 0;  // then it may reach anywhere
        // Dividing by such a w would give a wrong place, so the area grows to cover everything and
        // then overlaps whatever is in view.
        area.min = isBehind ? Vec2(-FAR) : glm::min(area.min, Vec2(point) / point.w);
        area.max = isBehind ? Vec2(FAR) : glm::max(area.max, Vec2(point) / point.w);
    }

    // Without any point all bits are still set, so empty input counts as not seen.
    bool IsSeen() const { return !sidesBeyond; }

    static constexpr float FAR = 1e9f;
    Rect area{Vec2(FAR), Vec2(-FAR)};

private:
    unsigned sidesBeyond = ~0u;  // the sides of the view that all points lie beyond
};

}

// Both shaders must exist by the first call. They are looked up once, and batches compare shaders
// by address.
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

// Looks at all points before it stores any, so what is out of view leaves the vertices as they
// were. Callers note the size of the list beforehand to know where their own begin. The batch that
// comes back still lacks its indices.
std::optional<Batch> SortedList::AddVertices(const Surface& surface, std::span<const Vertex> added) {
    Extent extent;
    for (const Vertex& vertex : added) extent.Add(view * Vec4(vertex.position, 1));
    if (!extent.IsSeen()) return std::nullopt;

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
        // The surface's own texture wins over the material's.
        if (!texture) texture = material.texture;
        // A material whose shader is not found still gives its tint and texture, but is not kept
        // in the look. Things with different materials of that kind can therefore share a batch.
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
        // The layer goes with each vertex and not with the look, so pictures from different layers
        // of one array can be drawn together.
        packed.layer = std::uint8_t(slot.layer);
    } else {
        packed.isPlain = 255;
    }

    look.isSimple = !packed.isPlain && !packed.isAdditive && !packed.added;

    for (const Vertex& vertex : added) {
        packed.position = vertex.position;
        packed.uv = vertex.uv * uvScale + uvOffset;
        packed.color = Pack(vertex.color * tint);
        // The middle of the byte stands for no change: an edge of 0 gives 128, one of SPREAD gives
        // 255 and one of -SPREAD gives 0.
        packed.growth = ToByte(0.5f + vertex.edge / (2 * GlyphTexture::SPREAD));
        vertices.push_back(packed);
    }
    return Batch{.look = std::move(look), .area = extent.area};
}

// Grows with the layer, then with the order.
static std::uint64_t Sequence(const DrawOrder& order) {
    // Flipping the top bit makes signed orders compare rightly as unsigned ones: -1 becomes
    // 0x7fffffff and 0 becomes 0x80000000.
    const auto layer = std::uint64_t(order.sortingLayer) << 32;
    return layer | (std::uint32_t(order.sortingOrder) ^ 0x80000000u);  // negative ones first
}

void SortedList::AddItem(const DrawOrder& order, Batch batch) {
    batch.mask = mask;
    items.push_back({Sequence(order), order.distance, std::move(batch)});
}

std::optional<Batch> SortedList::AddTriangles(const Surface& surface, std::span<const Vertex> corners,
                                              std::span<const std::uint32_t> cornerIndices) {
    // Taken before the vertices are added, to turn the caller's indices into places in the shared
    // list. With 100 vertices there already, index 2 becomes 102.
    const auto first = std::uint32_t(vertices.size());
    auto batch = AddVertices(surface, corners);
    if (!batch) return std::nullopt;
    batch->part = {unsortedIndices.size(), cornerIndices.size()};
    for (const std::uint32_t index : cornerIndices) unsortedIndices.push_back(first + index);
    return batch;
}

void SortedList::Triangles(const DrawOrder& order, const Surface& surface, std::span<const Vertex> corners,
                           std::span<const std::uint32_t> cornerIndices) {
    if (auto batch = AddTriangles(surface, corners, cornerIndices)) AddItem(order, std::move(*batch));
}

static Part AddQuadIndices(std::vector<std::uint32_t>& indices, std::size_t first, std::size_t end) {
    const std::size_t start = indices.size();
    // Two triangles for each four corners: from 8 to 12 it adds 8, 9, 10 and 10, 11, 8. One to
    // three corners left over at the end add nothing.
    for (auto corner = std::uint32_t(first); corner + 3 < end; corner += 4)
        indices.insert(indices.end(), {corner, corner + 1, corner + 2, corner + 2, corner + 3, corner});
    return {start, indices.size() - start};
}

void SortedList::Quads(const DrawOrder& order, const Surface& surface, std::span<const Vertex> corners) {
    const std::size_t first = vertices.size();
    auto batch = AddVertices(surface, corners);
    if (!batch) return;
    batch->part = AddQuadIndices(unsortedIndices, first, vertices.size());
    AddItem(order, std::move(*batch));
}

// ---- Models

// The bones move each vertex to somewhere between the places to which they would move it alone.
static Extent ExtentOf(const Mat4& view, const Mesh& mesh, float growth, const Mat4& place,
                       std::span<const Mat4> joints) {
    // The box grows in the mesh's own units, before any matrix scales it. Where there are joints
    // the place is not used, so they must lead into the world by themselves.
    const Rect3 box{mesh.Bounds().min - growth, mesh.Bounds().max + growth};
    Extent extent;
    for (const Mat4& way : joints.empty() ? std::span(&place, 1) : joints)
        for (int corner = 0; corner < 8; ++corner) {
            // The three bits of the number choose near or far on each axis: corner 5 is far in x,
            // near in y and far in z.
            const glm::bvec3 isFar(corner & 1, corner & 2, corner & 4);
            extent.Add(view * Vec4(Vec3(way * Vec4(glm::mix(box.min, box.max, isFar), 1)), 1));
        }
    return extent;
}

void SortedList::Model(const DrawOrder& order, const Mesh& mesh, Ref<Material> material, const Mat4& place,
                       std::span<const Mat4> joints) {
    // Comes first, as all that follows reads the mesh's vertices and bounds.
    HeavyAssets::I().Need(mesh);
    const Shader* own = material ? FindShader(material->shader) : nullptr;
    // A model without a material, or with one whose shader is not found, counts as lit. It is then
    // kept whole however small it is, and so is one with joints.
    const bool isLit = !own || own->name == LIT_SHADER;
    if (!isLit && joints.empty() && mesh.vertices.size() <= SMALL_MODEL)
        return AddSmallModel(order, mesh, material, place);

    // Only a material without a found shader has its outline read here. It widens the box, so that
    // a model just out of view is kept while its outline still shows.
    const float outline = own || !material ? 0 : material->GetFloat("_OutlineWidth");
    const Extent extent = ExtentOf(view, mesh, outline, place, joints);
    if (!extent.IsSeen()) return;
    if (material) Prepare(*material, own);
    // The item takes the number that the model gets in the next line, so these two must stay in
    // this order.
    AddItem(order, {.area = extent.area, .model = int(models.size()), .depthOrder = Sequence(order)});
    models.push_back({mesh, material, place, {joints.begin(), joints.end()}});
}

void SortedList::AddSmallModel(const DrawOrder& order, const Mesh& mesh, Ref<Material> material, const Mat4& place) {
    std::vector<Vertex> corners;
    corners.reserve(mesh.vertices.size());
    // Moves the vertices into the world here, so that small models in different places need no
    // matrix of their own and can share a batch.
    for (const MeshVertex& vertex : mesh.vertices)
        corners.push_back({Vec3(place * Vec4(vertex.position, 1)), vertex.uv, Color(vertex.color) / 255.f});
    auto batch = AddTriangles({.texture = nullptr, .material = material}, corners, mesh.indices);
    if (!batch) return;
    batch->look.isSimple = false;  // so that each shader needs only one program for them
    // Flat things have no depth order, and Join demands equal ones, so this also keeps small
    // models out of the batches of sprites and text.
    batch->depthOrder = Sequence(order);
    AddItem(order, std::move(*batch));
}

// ---- Masks: each item knows the innermost one around it

void SortedList::BeginMask(const DrawOrder&, const Surface& surface, std::span<const Vertex> quads) {
    const std::size_t first = vertices.size();
    // The outermost mask has depth 1, one inside it has 2.
    MaskShape shape{.around = mask, .depth = mask == NO_MASK ? 1 : masks[mask].depth + 1};
    if (auto batch = AddVertices(surface, quads)) {
        shape.look = std::move(batch->look);
        shape.part = AddQuadIndices(unsortedIndices, first, vertices.size());
    }
    // A mask out of view is stored as well, with no indices. Items inside it then still refer to
    // it, and the next EndMask closes the right one.
    mask = int(masks.size());
    masks.push_back(std::move(shape));
}

void SortedList::EndMask() {
    // Goes back to the mask around this one. One call too many changes nothing.
    if (mask != NO_MASK) mask = masks[mask].around;
}

// ---- The order

// Grows with the distance from far to near.
static std::uint32_t Nearness(float distance) {
    // The bits of a positive float grow with it, so they are inverted: 2 gives 0x3fffffff and
    // comes before 1 with 0x407fffff. Negative distances keep their bits, from 0x80000000 up,
    // which puts them after all positive ones, and the further below zero the later.
    const auto bits = std::bit_cast<std::uint32_t>(distance);
    return bits >> 31 ? bits : ~(bits | 0x80000000u);
}

// What has no texture goes with any.
static bool AreAlike(const Look& a, const Look& b) {
    // Smoothness and repeating matter only where both have a texture, since a plain look carries
    // just the defaults.
    const bool canShareTexture =
        !a.textures || !b.textures || (a.textures == b.textures && a.isSmooth == b.isSmooth && a.repeats == b.repeats);
    return canShareTexture && a.shader == b.shader && a.isOutsideMasks == b.isOutsideMasks && a.material == b.material;
}

// Whether both can be drawn in one go, as the first one then says.
static bool Join(Batch& batch, const Batch& next) {
    // The batch stays untouched unless the answer is true, which lets FindBatch try one after
    // another.
    const bool areFlat = batch.model < 0 && next.model < 0;
    if (!areFlat || batch.mask != next.mask || batch.depthOrder != next.depthOrder || !AreAlike(batch.look, next.look))
        return false;
    const bool isSimple = batch.look.isSimple && next.look.isSimple;
    // A plain batch takes over the other's look to gain its texture. That also overwrites
    // isSimple, so the common value is worked out before and set after: a plain square joined by a
    // sprite is not simple.
    if (!batch.look.textures) batch.look = next.look;
    batch.look.isSimple = isSimple;
    batch.area = {glm::min(batch.area.min, next.area.min), glm::max(batch.area.max, next.area.max)};
    return true;
}

static bool Overlap(const Rect& a, const Rect& b) {
    // Areas that merely share an edge do not overlap, so neighbouring tiles can still merge.
    return a.min.x < b.max.x && a.min.y < b.max.y && b.min.x < a.max.x && b.min.y < a.max.y;
}

// The last one that it can join, unless it touches what is drawn after that. Else a new one.
std::size_t SortedList::FindBatch(const Batch& next, std::span<const Members> members) {
    // Joining an earlier batch draws the new part before all batches after it, which is harmless
    // only where it overlaps none of their members. Take a sprite, a text, and a second sprite
    // like the first: the second joins the first if it is clear of the text, and otherwise starts
    // a third batch. The batch's whole area is tested first, as that is quicker than going through
    // its members.
    for (std::size_t i = batches.size(); i-- > 0;) {
        if (Join(batches[i], next)) return i;
        const auto isTouched = [&](const Batch* member) { return Overlap(member->area, next.area); };
        if (Overlap(batches[i].area, next.area) && std::ranges::any_of(members[i], isTouched)) break;
    }
    batches.push_back(next);
    return batches.size() - 1;
}

void SortedList::Sort() {
    std::vector<std::pair<std::uint64_t, std::uint64_t>> places;  // equal orders stay as they came
    places.reserve(items.size());
    // The second number holds the nearness above and the item's own number below. That number
    // settles ties in the order of arrival, and leads back to the item after sorting.
    for (const Item& item : items)
        places.emplace_back(item.order, std::uint64_t(Nearness(item.distance)) << 32 | places.size());
    std::ranges::sort(places);

    std::vector<Members> members;  // of each batch
    for (const auto& [order, place] : places) {
        const Batch& next = items[std::uint32_t(place)].batch;
        const std::size_t batch = FindBatch(next, members);
        // FindBatch reads the members of each batch, so this list must be as long as the batches
        // before it is called again.
        members.resize(batches.size());
        // Points into the items, which must therefore not change until the indices are written.
        members[batch].push_back(&next);
    }

    // Each part of an item or mask is copied once, so the unsorted size is enough for all.
    indices.reserve(unsortedIndices.size());
    const auto append = [&](const Part& part) {
        const auto from = unsortedIndices.begin() + std::ptrdiff_t(part.first);
        indices.insert(indices.end(), from, from + std::ptrdiff_t(part.count));
    };
    for (std::size_t i = 0; i < batches.size(); ++i) {
        const std::size_t first = indices.size();
        for (const Batch* member : members[i]) append(member->part);
        // Until here the batch holds the part of its first member, which counts in the unsorted
        // indices.
        batches[i].part = {first, indices.size() - first};
    }
    // Masks follow after all batches. Only the start of their part moves, the count stays.
    for (MaskShape& shape : masks) {
        const std::size_t first = indices.size();
        append(shape.part);
        shape.part.first = first;
    }
}

}
