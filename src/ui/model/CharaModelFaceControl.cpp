/*
 * Changes a model's expression by moving the texture of its face material to another quarter of
 * the sheet. SetUp looks for the skin and for the material by the end of its name, and keeps both
 * for ChangeFace. ChangeFaceByMotion does the set-up itself when needed, but obeys
 * EnableFaceAnimation, which ChangeFace ignores.
 */
#include "ui/model/CharaModelFaceControl.h"
#include "engine/draw/Model.h"

namespace Orbwell {

constexpr std::string_view FACE_MATERIAL_SUFFIX = "_facial";
constexpr std::pair<CharaModelFaceType, Vec2> SHEET[] = {{CharaModelFaceType::Normal, {0, 0}},
                                                         {CharaModelFaceType::Sleep, {0.5f, 0}},
                                                         {CharaModelFaceType::Unique, {0, 0.5f}},
                                                         {CharaModelFaceType::Glad, {0.5f, 0.5f}}};

void CharaModelFaceControl::SetUp(bool enableFaceAnimation) {
    EnableFaceAnimation = enableFaceAnimation;
    // A repeated call changes only the flag above. If no skin was found, the next call searches
    // again.
    if (skin) return;
    skin = Object().FindComponent<SkinnedMeshRenderer>(Inactive::Include);
    if (!skin) return;
    const auto& materials = skin->sharedMaterials;
    const auto face = std::ranges::find_if(
        materials, [](const Ref<Material>& each) { return each && each->name.ends_with(FACE_MATERIAL_SUFFIX); });
    // -1 stands for a skin without a face material. ChangeFace then returns silently, as the error
    // is logged here.
    faceMaterialIdx = face == materials.end() ? -1 : int(face - materials.begin());
    if (faceMaterialIdx < 0) LogError("MaterialFace is not exist!!!");
}

void CharaModelFaceControl::ChangeFace(CharaModelFaceType face) {
    if (!skin) return LogError("[CharaModelFaceControl] Not initialized face material.");
    if (faceMaterialIdx < 0) return;
    // Offsets are shares of the texture: Glad at {0.5, 0.5} lies diagonally across from Normal at
    // {0, 0}. A type that isn't listed changes nothing.
    for (const auto& [type, offset] : SHEET)
        if (type == face) skin->OwnMaterial(faceMaterialIdx).textureOffset = offset;
}

void CharaModelFaceControl::ChangeFaceByMotion(CharaModelFaceType face) {
    if (!EnableFaceAnimation) return;
    // Its default argument keeps the flag true, as it already is at this point.
    SetUp();
    if (skin) ChangeFace(face);
}

}
