/*
 * Moves a shadow sprite below a bone of the model in every late frame, and makes it smaller and
 * fainter the higher the bone is. Size and colour are always worked out from the base values taken
 * in SetShadowRenderer, never from the last frame, so the changes don't add up.
 */
#include "ui/model/CharaModelShadowControl.h"
#include "core/util/SceneObjects.h"
#include "engine/draw/Renderer.h"

namespace Orbwell {

constexpr std::string_view MoveTransformJointName = "Spine1Bottom";
constexpr float HeightRate = 1000;

void CharaModelShadowControl::OnWake() {
    // The bone must be known first: SetShadowRenderer may measure its height for DefaultChaseY.
    moveTransformTarget = FindRecursively(Object(), MoveTransformJointName);
    SetShadowRenderer(shadowRenderer);
}

void CharaModelShadowControl::SetShadowRenderer(Ref<SpriteRenderer> renderer) {
    shadowRenderer = renderer;
    if (!renderer) return;
    BaseColor = renderer->color;
    BaseScale = renderer->Object().Transform().scale;
    if (IsChaseY) SetDefaultChaseY();
}

void CharaModelShadowControl::Rebind(GameObject& root) {
    // The base values and DefaultChaseY stay those of before. For a model of another height, call
    // SetDefaultChaseY as well.
    moveTransformTarget = FindRecursively(root, MoveTransformJointName);
    UpdateShadow();
}

void CharaModelShadowControl::ShowShadow() { SetEnableCheck(shadowRenderer, true); }
void CharaModelShadowControl::HideShadow() { SetEnableCheck(shadowRenderer, false); }

void CharaModelShadowControl::SetDefaultChaseY() {
    if (moveTransformTarget) DefaultChaseY = moveTransformTarget->Transform().WorldPosition().y;
}

void CharaModelShadowControl::UpdateShadow() {
    if (!shadowRenderer || !moveTransformTarget) return;
    const Placement bone = moveTransformTarget->Transform().WorldPlacement();
    Transform& shadow = shadowRenderer->Object().Transform();
    // When it chases, a bone at 3 with DefaultChaseY 2 puts the shadow at 1. Otherwise the shadow
    // keeps its own height.
    const float ground = IsChaseY ? bone.position.y - DefaultChaseY : shadow.WorldPosition().y;
    shadow.SetWorldPosition({bone.position.x, ground, bone.position.z});

    // A model that pops up begins without any size.
    const float lift = bone.scale.x == 0 ? 0 : std::max((bone.position.y - ground) / bone.scale.x, 0.f);
    // The lift is measured in units of the model's own scale, so large and small models act alike.
    // A lift of 0.05 gives 0.0025 * 1000 = 2.5, and with the default rate of 0.5 size and alpha
    // are divided by 2.25.
    const float distance = lift * lift * HeightRate;
    shadow.scale = Vec3(Vec2(BaseScale) / (distance * HeightToScaleDown + 1), BaseScale.z);
    shadowRenderer->color = Color(Vec3(BaseColor), BaseColor.a / (distance * HeightToAlphaDown + 1));
}

}
