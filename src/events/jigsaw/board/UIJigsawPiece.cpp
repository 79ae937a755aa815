/*
 * Changes how one piece looks by giving its renderer a material of the board and setting shader
 * values on it. The board must have called SetUp first, which its GetPiece does, because the
 * materials, the scales and the effect's template come from there. The particles belong to the
 * piece itself and last until SetDefault.
 */
#include "events/jigsaw/board/UIJigsawPiece.h"
#include "core/util/SceneObjects.h"
#include "core/util/Utility.h"
#include "engine/content/HeavyAssets.h"
#include "engine/draw/Model.h"
#include "engine/particles/ParticleSystem.h"
#include "events/jigsaw/board/JigsawController.h"
#include "ui/effect/DrawAboveCanvas.h"

namespace Orbwell {

MeshRenderer& UIJigsawPiece::Renderer() const { return *Object().GetComponent<MeshRenderer>(); }

void UIJigsawPiece::SetDefault() {
    owner->SetDefaultMaterial(Renderer());
    // The pointer has to become null as well, since Shine starts no new effect while it is set.
    Utility::DestroySceneObject(std::exchange(effect, nullptr));
}

// 1 is the empty end of the ratio, as in SetRatio. Grey has a material of its own, so filling one
// piece leaves the grey ones alone.
void UIJigsawPiece::SetGray() { owner->SetGrayMaterial(Renderer()).SetFloat("_SeparateRatio", 1); }

// The shader has to know where on the picture the piece begins and ends.
void UIJigsawPiece::SetRatio(float empty) {
    Material& material = owner->SetSeparateMaterial(Renderer());
    const Mesh& mesh = *Renderer().mesh;
    HeavyAssets::I().Need(mesh);  // its vertices go while nobody draws it
    // Vertices with uv.y of 0.25, 0.4 and 0.5 give the ends 0.25 and 0.5. The mesh needs at least
    // one vertex, as both results are dereferenced.
    const auto& [lowest, highest] =
        std::ranges::minmax_element(mesh.vertices, {}, [](const MeshVertex& vertex) { return vertex.uv.y; });
    material.SetColor("_Ends", {lowest->uv.y, highest->uv.y, 0, 0});
    material.SetFloat("_SeparateRatio", empty);
}

// Particles come from a box as large as the piece.
void UIJigsawPiece::Shine(bool isColored) {
    if (isColored) owner->SetAddColorMaterial(Renderer()).SetColor("_AddColor", owner->Config()->PieceBloomColor);
    const auto& original = owner->Config()->PieceBollomEffect;
    // A second call may still change the colour above, but never adds a second effect.
    if (effect || !original) return;
    effect = original.Instantiate(Object()).Object();
    effect->SetLayerOfAll(Object().layer);
    // The world scale counts, not just the mesh: 0.2 wide at a scale of 500 makes a box 100 wide.
    const Vec3 size = Renderer().mesh->Bounds().Size() * Object().Transform().WorldPlacement().scale;
    for (const auto& particles : effect->FindComponents<ParticleSystem>(Inactive::Include)) {
        particles->shape = ParticleSystem::Shape::Box;
        particles->shapeSize = size;
    }
}

void UIJigsawPiece::SetLocalScale(JigsawScaleType type) {
    Object().Transform().scale = Vec3(owner->Config()->GetScale(type));
}

void UIJigsawPiece::ShowIn(GameObject& panel, float empty) {
    SetRatio(empty);
    Object().SetActive(true);
    Object().SetParent(panel, Keep::LocalValues);
    Initialize(Object().Transform());
    // Set after Initialize, so that the UI scale is the one that stays.
    SetLocalScale(JigsawScaleType::UI);
    AddComponentIfNotExists<DrawAboveCanvas>(Object());
}

}
