/*
 * Builds and places the soft shapes that join tied bubbles, one kind for pairs and one for
 * triples. Init stores the bubbles, lets Rejoint build the mesh from their sizes or places, and
 * then calls Pose, which runs again in each late frame to follow them. Release drops the bubbles,
 * and Pose then does nothing until the next Init. The meshes belong to the sprite and are refilled
 * in place, so the renderers keep the pointers from OnWake.
 */
#include "ingame/chara/JointSprites.h"
#include "ingame/bubble/BubbleManager.h"
#include "ingame/chara/BubbleChara.h"

namespace Orbwell {

constexpr float SPRITE_DEPTH = 5;
// A gap of a tenth of the summed radii gives a scale of 1.25, and an overlap of a tenth gives
// 0.75.
constexpr float STRETCH = 2.5f;  // along the tie, for each part of a gap

// In degrees, counted from the x axis; z plays no part.
static float AngleOf(Vec3 direction) { return glm::degrees(std::atan2(direction.y, direction.x)); }

// ---- Two

void PairJointSprite::OnWake() {
    maskRenderer->mesh = maskMesh.get();
    meshRenderer->mesh = mesh.get();
    meshRenderer->sharedMaterials = {BubbleManager::I()->bubbleConnectMaterial};
}

void PairJointSprite::Init(Ref<BubbleChara> first, Ref<BubbleChara> second) {
    chara1 = first;
    chara2 = second;
    // Reads both bubbles without a check, so neither may be null here.
    Rejoint();
    Pose();
}

// Eight triangles around the middle. Each end has its half width and its distance from there.
static void BuildFan(Mesh& mesh, Vec2 top, Vec2 bottom) {
    // The sides pass the middle at the mean of both half widths.
    const float waist = (top.x + bottom.x) / 2;
    const Vec2 points[] = {{0, 0},         {0, top.y}, top,         {waist, 0},     {bottom.x, -bottom.y},
                           {0, -bottom.y}, -bottom,    {-waist, 0}, {-top.x, top.y}};
    constexpr Vec2 UVS[] = {{0.5f, 0.5f}, {1, 0.5f}, {1, 0}, {0.5f, 0}, {0, 0}, {0, 0.5f}, {0, 1}, {0.5f, 1}, {1, 1}};
    mesh.vertices.clear();
    mesh.indices.clear();
    for (int i = 0; i < 9; ++i) mesh.vertices.push_back({.position = {points[i], 0}, .uv = UVS[i]});
    // The last triangle closes the ring: for i = 8, i % 8 + 1 is 1 again.
    for (std::uint32_t i = 1; i < 9; ++i) mesh.indices.insert(mesh.indices.end(), {0, i, i % 8 + 1});
    mesh.Changed();
}

// The mask is as wide at each end as the bubble there. The bridge is shorter, and its sides slant as the mask's do.
void PairJointSprite::Rejoint() {
    const float r1 = chara1->CalcColliderRealRadius();
    const float r2 = chara2->CalcColliderRealRadius();
    const Vec2 maskScale(XMaskScale, YMaskScale), scale(XConnectScale, YConnectScale);
    BuildFan(*maskMesh, r1 * maskScale, r2 * maskScale);
    const float middle = (r1 + r2) / 2;
    // Zero for equal bubbles. With radii 0.6 and 0.4 and the default scales it is about 0.064, so
    // the half widths are 0.564 and 0.436 before scaling.
    const float lean = (r1 - r2) / 2 * YConnectScale / YMaskScale;
    BuildFan(*mesh, Vec2(middle + lean, r1) * scale, Vec2(middle - lean, r2) * scale);
}

bool PairJointSprite::IsJointWith(const BubbleChara& chara) const { return chara1 == &chara || chara2 == &chara; }

void PairJointSprite::Pose() {
    if (!chara1 || !chara2) return;
    const Vec3 p1 = chara1->CachedTransform().LocalPosition();
    const Vec3 p2 = chara2->CachedTransform().LocalPosition();
    const float r1 = chara1->CalcColliderRealRadius();
    const float r2 = chara2->CalcColliderRealRadius();
    // Divides the line between the centres in the ratio of the radii: with 0.6 and 0.4 at distance
    // 1, the point lies 0.6 away from the first bubble. Positions are local, so sprite and bubbles
    // need the same parent space.
    const Vec3 touch = (p1 * r2 + p2 * r1) / (r1 + r2);
    Engine::Transform& transform = Object().Transform();
    transform.SetLocalPosition({touch.x, touch.y, SPRITE_DEPTH});
    // The mesh has its first end along +y, hence the 90 degrees: with the first bubble straight
    // above the second, the turn is 0.
    transform.rotation = Turned(AngleOf(p1 - p2) - 90);
    transform.scale = {1, (glm::distance(p1, p2) / (r1 + r2) - 1) * STRETCH + 1, 1};
}

void PairJointSprite::Release() {
    chara1 = chara2 = nullptr;
    Object().Transform().SetLocalPosition(Vec3(0));
}

// ---- Three

void TripleJointSprite::OnWake() {
    meshRenderer->mesh = mesh.get();
    meshRenderer->sharedMaterials = {BubbleManager::I()->bubbleConnectMaterial};
}

void TripleJointSprite::Init(Ref<BubbleChara> first, Ref<BubbleChara> second, Ref<BubbleChara> third) {
    jointCharaList = {first, second, third};
    Rejoint();
    Pose();
}

// Needs exactly three bubbles, none of them null, as the divisor is fixed.
Vec3 TripleJointSprite::Center() const {
    Vec3 sum(0);
    for (const auto& chara : jointCharaList) sum += chara->CachedTransform().LocalPosition();
    return sum / 3.f;
}

void TripleJointSprite::Rejoint() {
    constexpr Vec2 UVS[3] = {{0.5f, 1}, {1, 0}, {0, 0}};
    const Vec3 center = Center();
    mesh->vertices.clear();
    for (int i = 0; i < 3; ++i)
        mesh->vertices.push_back(
            {.position = jointCharaList[i]->CachedTransform().LocalPosition() - center, .uv = UVS[i]});
    mesh->indices = {0, 1, 2};
    mesh->Changed();
    // The angle of the first corner as built is the zero mark for later turns.
    initAngle = AngleOf(mesh->vertices[0].position);
}

void TripleJointSprite::Pose() {
    // The list is empty after Release, and late frames go on calling this.
    if (jointCharaList.size() != 3 || std::ranges::any_of(jointCharaList, [](const auto& chara) { return !chara; }))
        return;
    const Vec3 center = Center();
    Object().Transform().SetLocalPosition(center);
    // Only the first bubble sets the turn: built with it at 90 degrees and now seeing it at 120,
    // the sprite turns by 30.
    Object().Transform().rotation =
        Turned(AngleOf(jointCharaList[0]->CachedTransform().LocalPosition() - center) - initAngle);
}

bool TripleJointSprite::IsJointedWith(const BubbleChara& chara) const {
    return std::ranges::any_of(jointCharaList, [&](const auto& jointed) { return jointed == &chara; });
}

void TripleJointSprite::Release() {
    jointCharaList.clear();
    Object().Transform().SetLocalPosition(Vec3(0));
}

}
