#include "engine/draw/Model.h"
#include "engine/draw/Drawing.h"
#include "engine/draw/gles/Program.h"
#include "engine/object/GameObject.h"
#include "engine/object/Transform.h"

namespace Engine {

// The numbers of vertices, indices and bind poses, then these themselves.
void Mesh::Unpack(std::vector<std::uint8_t> bytes) {
    std::span<const std::uint8_t> left = bytes;
    const auto read = [&](auto& value) {
        if (left.size() < sizeof(value)) throw std::invalid_argument("the mesh is incomplete");
        std::memcpy(&value, left.data(), sizeof(value));
        left = left.subspan(sizeof(value));
    };
    std::array<std::uint32_t, 3> counts{};
    read(counts);
    if (std::ranges::max(counts) > left.size()) throw std::invalid_argument("the mesh is incomplete");
    if (counts[2] > MAX_JOINTS) throw std::invalid_argument("the mesh has more bones than can be drawn");
    vertices.resize(counts[0]);
    indices.resize(counts[1]);
    bindPoses.resize(counts[2]);
    for (MeshVertex& vertex : vertices) {
        read(vertex.position), read(vertex.normal), read(vertex.uv), read(vertex.bones), read(vertex.weights);
        if (!bindPoses.empty() && std::ranges::max(vertex.bones) >= bindPoses.size())
            throw std::invalid_argument("the mesh has no bone for a vertex");
    }
    for (std::uint32_t& index : indices) {
        read(index);
        if (index >= vertices.size()) throw std::invalid_argument("the mesh has no vertex for a triangle");
    }
    for (Mat4& pose : bindPoses) read(pose);
    Changed();
}

// A small pyramid.
void Mesh::BecomePlaceholder() {
    vertices.clear();
    for (const Vec3 corner : {Vec3(-0.5f, 0, -0.5f), Vec3(0.5f, 0, -0.5f), Vec3(0, 0, 0.5f), Vec3(0, 1, 0)})
        vertices.push_back({.position = corner, .color = {1, 0, 1, 1}});
    indices = {0, 3, 1, 1, 3, 2, 2, 3, 0, 0, 1, 2};
    bindPoses.clear();
    Changed();
}

const Rect3& Mesh::Bounds() const {
    if (bounds) return *bounds;
    bounds.emplace();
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
        const bool isThere = i < bones.size() && bones[i];
        const Engine::Transform& bone = (isThere ? *bones[i] : Object()).Transform();
        joints.push_back(bone.WorldPlacement().Matrix() * mesh->bindPoses[i]);
    }
    list.Model(Order(list), *mesh, MaterialInUse(), Object().Transform().WorldPlacement().Matrix(), joints);
}

void Light::OnEnable() { Drawing::I().lights.push_back(this); }
void Light::OnDisable() { std::erase(Drawing::I().lights, Ref(this)); }

}
