#include "engine/draw/Model.h"
#include "engine/GameObject.h"
#include "engine/Transform.h"
#include "engine/draw/Drawing.h"

namespace Engine {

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
