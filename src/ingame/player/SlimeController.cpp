/*
 * Deforms a plane like a jelly: while the target vector is long enough the vertices follow it, and
 * afterwards they ease back to the shape stored in the first frame. Main feeds such a jelly from
 * the pointer, turning it towards the drag and setting its length.
 */
#include "ingame/player/SlimeController.h"
#include "core/mesh/ParametricPrimitives.h"
#include "engine/device/Input.h"
#include "engine/draw/Camera.h"

namespace Orbwell {

constexpr float LEAST_PULL = 0.5f;
constexpr float RELAXATION = 0.075f;  // more in each frame
constexpr std::string_view PROPERTY_KEY_CENTER = "_Center";
constexpr std::string_view PROPERTY_KEY_MAX = "_Max";

void SlimeController::SetTip(Vec2 position) {
    if (tipTrans) tipTrans->SetWorldPosition({position, tipTrans->WorldPosition().z});
}

void SlimeController::OnFirstFrame() {
    cachedPlane->CreateMesh();
    for (const MeshVertex& vertex : cachedPlane->Mesh().vertices) m_FirstVectors.push_back(vertex.position);
}

// Ten subdivisions make 11 columns, and 11 / 2 gives index 5, the middle of the first row.
std::size_t SlimeController::Grabbed() const { return std::size_t(cachedPlane->subdivisionsWidth + 1) / 2; }

void SlimeController::OnLateFrame() {
    const bool isPulled = glm::length(m_TargetVector) > LEAST_PULL;
    // Once dt has passed 1 the shape is at rest, and the mesh is left alone until the next pull.
    if (m_FirstVectors.empty() || (!isPulled && dt > 1)) return;
    if (isPulled) Pull();
    else Relax();
    dt += RELAXATION;
    cachedPlane->Mesh().Changed();

    MeshRenderer& renderer = cachedPlane->Renderer();
    if (renderer.sharedMaterials.empty()) return;
    const float pullLength = cachedPlane->Mesh().vertices[Grabbed()].position.y;
    renderer.OwnMaterial().SetColor(PROPERTY_KEY_CENTER, {Object().Transform().WorldPosition(), 0});
    renderer.OwnMaterial().SetFloat(PROPERTY_KEY_MAX, pullLength * pullLength);
}

void SlimeController::Pull() {
    auto& vertices = cachedPlane->Mesh().vertices;
    const auto columns = std::size_t(cachedPlane->subdivisionsWidth + 1);
    const float way = m_TargetVector.y - m_FirstVectors[Grabbed()].y;
    for (std::size_t i = 0; i < vertices.size(); ++i) {
        const Vec2 cells(float(i % columns) - float(Grabbed()), i / columns);
        // The grabbed vertex goes the whole way, one two rows behind it half of it. The least
        // divisor of 1 avoids dividing by zero at the grabbed vertex itself.
        vertices[i].position.y = m_FirstVectors[i].y + way / std::max(1.f, glm::length(cells));
    }
    dt = 0;
}

// The last step would overshoot: it ends on the shape at rest.
void SlimeController::Relax() {
    auto& vertices = cachedPlane->Mesh().vertices;
    // After a pull the shares are 0.075, 0.15 and so on; at 0.975 the next would exceed 1, so this
    // step takes the whole rest.
    const float share = dt + RELAXATION > 1 ? 1 : dt;
    for (std::size_t i = 0; i < vertices.size(); ++i)
        vertices[i].position = glm::mix(vertices[i].position, m_FirstVectors[i], share);
}

void Main::OnFrame() {
    const Input& input = Input::I();
    const Camera& camera = *Camera::Main();
    const Vec3 own = Object().Transform().WorldPosition();
    // The pointer has no depth of its own, so it borrows that of this object.
    const Vec3 pointer = camera.ScreenToWorld({input.PointerPosition(), camera.WorldToScreen(own).z});
    Engine::Transform& jelly = Plane1->Object().Transform();
    if (input.IsPointerDown()) {
        // With this object at the origin, a press at (2, 1) dragged to (2, 4) gives a pull of (0,
        // 3).
        offset = own - pointer;
        jelly.SetLocalPosition(pointer);
    }
    isDrag = (isDrag || input.IsPointerDown()) && !input.IsPointerUp();
    const Vec3 pull = pointer + offset;
    Plane1->m_TargetVector = {0, isDrag ? glm::length(pull) : 0, 0};
    if (isDrag) jelly.SetEulerAngles({0, 0, -glm::degrees(std::atan2(pull.x, pull.y))});
}

}
