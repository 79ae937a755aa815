/*
 * Unpacks mesh files, fills meshes with them and passes models to the draw list. MeshFile checks
 * everything while reading, before a Mesh is touched; MoveInto then hands the contents over and
 * registers the mesh with HeavyAssets, together with a way to drop its vertices and indices. The
 * renderers add placement and material, the skinned one also a matrix for each bone. Lights list
 * themselves in Drawing.
 */
#include "engine/draw/Model.h"
#include <glm/gtx/component_wise.hpp>
#include "engine/content/HeavyAssets.h"
#include "engine/draw/Drawing.h"
#include "engine/draw/MeshFile.h"
#include "engine/draw/gles/Buffers.h"
#include "engine/draw/gles/Program.h"
#include "engine/draw/gles/TextureStore.h"
#include "engine/object/GameObject.h"
#include "engine/object/Transform.h"

namespace Engine {

namespace {

// The file's bytes are copied straight into this, so the order and types of the fields are the
// file's format.
struct PackedVertex {
    Vec3 position;
    Vec2 uv;
    glm::i16vec4 normal;
    glm::u8vec4 color, line, weights;
    std::array<std::uint8_t, 4> bones;
};
// 12 + 8 + 8 + 3 * 4 + 4.
static_assert(sizeof(PackedVertex) == 44);  // no gaps

template<class T>
std::vector<T> Take(std::span<const std::uint8_t>& left, std::size_t count) {
    // Divides what is left instead of multiplying the count, which could overflow with a huge
    // number.
    if (count > left.size() / sizeof(T)) throw std::invalid_argument("the mesh is incomplete");
    std::vector<T> list(count);
    if (count) std::memcpy(list.data(), left.data(), count * sizeof(T));
    left = left.subspan(count * sizeof(T));
    return list;
}

}

// The numbers of vertices, indices and bind poses, then these themselves. A scenery has 100 000 of them, so each kind
// is read in one go.
MeshFile::MeshFile(std::span<const std::uint8_t> left) {
    const auto counts = Take<std::uint32_t>(left, 3);
    if (counts[2] > MAX_JOINTS) throw std::invalid_argument("the mesh has more bones than can be drawn");
    const auto packed = Take<PackedVertex>(left, counts[0]);
    indices = Take<std::uint32_t>(left, counts[1]);
    bindPoses = Take<Mat4>(left, counts[2]);

    vertices.reserve(packed.size());
    for (const auto& [position, uv, normal, color, line, weights, bones] : packed) {
        // All four bones must exist, even those with a weight of 0.
        if (!bindPoses.empty() && std::ranges::max(bones) >= bindPoses.size())
            throw std::invalid_argument("the mesh has no bone for a vertex");
        // Makes the weights add up to 1: 100, 100, 0, 0 become 0.5, 0.5, 0, 0. The lower limit of
        // 1 keeps a vertex without weights from dividing by zero.
        const float all = std::max(1.f, glm::compAdd(Vec4(weights)));
        vertices.push_back({position, Vec3(normal) / 32767.f, uv, color, line, bones, Vec4(weights) / all});
    }
    // From here on each index can be used on the vertices without a check.
    if (!indices.empty() && std::ranges::max(indices) >= vertices.size())
        throw std::invalid_argument("the mesh has no vertex for a triangle");
}

// Leaves this object empty, so it serves one mesh only.
void MeshFile::MoveInto(Mesh& mesh) {
    mesh.vertices = std::move(vertices);
    mesh.indices = std::move(indices);
    mesh.bindPoses = std::move(bindPoses);
    mesh.Changed();
    TextureStore::Receive(mesh);

    // Twice, for the graphics library has them, too. The bones stay: they are asked for before anything is drawn.
    const auto bytes = 2 * (std::span(mesh.vertices).size_bytes() + std::span(mesh.indices).size_bytes());
    HeavyAssets::I().Add(mesh, bytes, [&mesh] {
        // Must come before the vertices go, as it is worked out from them.
        mesh.Bounds();                              // stay known
        mesh.vertices = std::vector<MeshVertex>();  // {} would keep their memory
        mesh.indices = std::vector<std::uint32_t>();
        MeshBuffers::LetGo(mesh);
    });
}

// Wrong bytes throw in the constructor, so the mesh then keeps what it had.
void Mesh::Unpack(std::vector<std::uint8_t> bytes) { MeshFile(bytes).MoveInto(*this); }

// A small pyramid.
void Mesh::BecomePlaceholder() {
    vertices.clear();
    for (const Vec3 corner : {Vec3(-0.5f, 0, -0.5f), Vec3(0.5f, 0, -0.5f), Vec3(0, 0, 0.5f), Vec3(0, 1, 0)})
        vertices.push_back({.position = corner, .color = {255, 0, 255, 255}});
    // Three sides that meet in the tip, vertex 3, and then the base.
    indices = {0, 3, 1, 1, 3, 2, 2, 3, 0, 0, 1, 2};
    bindPoses.clear();
    Changed();
}

// Worked out at the first request and then kept.
const Rect3& Mesh::Bounds() const {
    if (bounds) return *bounds;
    bounds.emplace();
    // Starts at a vertex rather than at zero, or a mesh far from the origin would seem to reach
    // back to it.
    if (!vertices.empty()) bounds->min = bounds->max = vertices.front().position;
    for (const MeshVertex& vertex : vertices) {
        bounds->min = glm::min(bounds->min, vertex.position);
        bounds->max = glm::max(bounds->max, vertex.position);
    }
    return *bounds;
}

void MeshRenderer::Draw(DrawList& list) {
    if (mesh) list.Model(Order(list), *mesh, MaterialInUse(), Object().Transform().WorldPlacement().Matrix(), {});
}

void SkinnedMeshRenderer::Draw(DrawList& list) {
    if (!mesh) return;
    std::vector<Mat4> joints;
    for (std::size_t i = 0; i < mesh->bindPoses.size(); ++i) {
        // Where a bone is missing, its vertices follow the renderer's own object.
        const bool isThere = i < bones.size() && bones[i];
        const Engine::Transform& bone = (isThere ? *bones[i] : Object()).Transform();
        // Read from right to left: the bind pose leads from the mesh to the bone, the bone's
        // placement on to the world. There is one joint for each bind pose, which the vertices'
        // bone numbers rely on.
        joints.push_back(bone.WorldPlacement().Matrix() * mesh->bindPoses[i]);
    }
    list.Model(Order(list), *mesh, MaterialInUse(), Object().Transform().WorldPlacement().Matrix(), joints);
}

// Appended at the end, so the light in use stays the same until it is disabled; then the next in
// the list takes over.
void Light::OnEnable() { Drawing::I().lights.push_back(this); }
void Light::OnDisable() { std::erase(Drawing::I().lights, Ref(this)); }

}
