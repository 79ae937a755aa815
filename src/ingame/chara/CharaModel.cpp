/*
 * Shows a character's 3D model over a bubble and keeps it there. Initialize loads the model and
 * leaves it hidden, FollowInField shows it on a target, and Idle hides it again. Each late frame
 * moves the model to its target, then either turns it to the camera or spins it. Facing and tilt
 * act on modelRoot, the spin on the loaded model beneath it, so Initialize must come before
 * FollowInField.
 */
#include "ingame/chara/CharaModel.h"
#include "assets/binding/AssetBundleContext.h"
#include "core/time/Time.h"
#include "core/util/SceneObjects.h"
#include "engine/animation/Animator.h"
#include "engine/base/Random.h"
#include "engine/base/Text.h"
#include "engine/draw/Camera.h"
#include "ingame/field/FieldManager.h"
#include "model/chara/Chara.h"
#include "model/puzzle/BubbleCharaData.h"
#include "ui/model/CharaManager.h"
#include "ui/model/CharaModelFaceControl.h"

namespace Orbwell {

constexpr float DEPTH = -780;
constexpr float HALF_TURN_SECONDS = 2;
constexpr float MAX_TILT = 30;
constexpr Vec3 MODEL_PLACE{0, -0.016f, 0};
constexpr float SPIN_DEGREES_A_SECOND = 90;

void CharaModel::Initialize(const BubbleCharaData& chara, int index) {
    // Gives each model a depth of its own: Index 3 with index 2 gives 30.2, so it stands at -780 +
    // 30.2 = -749.8.
    depth = float(chara.Index) * 10 + float(index) * 0.1f;
    GameObject& model = Engine::Instantiate(
        Net::Chara::GetModelAssetName(chara.CharaAssetSuffix, Net::Chara::ModelQuality::Low), *modelRoot);
    model.SetLayerOfAll(Object().layer);
    rotationTransform = model.Transform();
    rotationTransform->SetLocalPosition(MODEL_PLACE);
    CharaModelFaceControl& face = *AddComponentIfNotExists<CharaModelFaceControl>(model);
    face.SetUp(false);
    face.ChangeFace(CharaModelFaceType::Glad);
    animator = model.FindComponent<Animator>(Inactive::Include);
    if (animator)
        animator->SetController(
            Assets::I().Find<AnimatorController>(CharaManager::InGameCharaAnimatorPathById(chara.CharaId)));
    // A missing context, binder or readable number leaves maxScale as it was.
    if (const auto context = model.GetComponent<AssetBundleContext>())
        if (const auto parameters = context->TryGetBinder("Parameters"))
            maxScale = ReadNumber<float>(parameters->GetString("maxScale")).value_or(maxScale);
    Idle();
}

void CharaModel::Idle() {
    followTarget = nullptr;
    ResumeAnim();
    modelRoot->SetActive(false);
}

// ---- Motions

void CharaModel::PlayAnim(std::string_view motion) {
    // Does nothing while the model is hidden, so a motion has to be played after FollowInField.
    if (animator && animator->Object().IsActiveInHierarchy()) animator->Play(motion);
}

void CharaModel::SetAnimSpeed(float speed) {
    if (animator) animator->speed = speed;
}

// ---- Following

void CharaModel::FollowInField(Ref<Engine::Transform> target) {
    followTarget = target;
    modelRoot->SetActive(true);
    modelRoot->Transform().scale = Vec3(std::min(maxScale, target->scale.x));
    // The place must be set before the angle is worked out, because ToCamera measures from it.
    Object().Transform().SetWorldPosition(FollowedPlace(DEPTH));
    rotationTransform->SetEulerAngles(Vec3(0));
    startRotation = modelRoot->Transform().WorldPlacement().rotation;
    const float angle = glm::degrees(glm::angle(glm::inverse(startRotation) * ToCamera()));
    // The angle can come out above 180, so the shorter way round is taken: 90 and 270 degrees both
    // give 1 second, 180 gives 2.
    rotateTimer = std::min(angle, 360 - angle) / 180 * HALF_TURN_SECONDS;
    tilt = 0;
    maxTilt = GameRandom().Range(-MAX_TILT, MAX_TILT);
}

Vec3 CharaModel::FollowedPlace(float z) const {
    const Vec3 place = FieldManager::I()->GetWorldPos(followTarget->WorldPosition());
    return {place.x, place.y, z};
}

Quat CharaModel::ToCamera() const {
    const auto camera = GameManager::I()->Camera3D();
    // Without a camera there is no turn at all: this is the identity, with w first.
    if (!camera) return {1, 0, 0, 0};
    return LookRotation(modelRoot->Transform().WorldPosition() - camera->Object().Transform().WorldPosition());
}

void CharaModel::OnLateFrame() {
    if (IsIdle()) return;
    Object().Transform().SetWorldPosition(FollowedPlace(DEPTH + depth));
    if (rotateMode == RotateMode::LookCamera) LookAtCamera();
    else rotationTransform->rotation *= FromEuler({0, SPIN_DEGREES_A_SECOND * Time::DeltaTime(), 0});
}

// Turns its face to the player first, and then leans to one side.
void CharaModel::LookAtCamera() {
    Placement placement = modelRoot->Transform().WorldPlacement();
    if (rotateTimer > 0) {
        placement.rotation =
            glm::slerp(startRotation, ToCamera(), (HALF_TURN_SECONDS - rotateTimer) / HALF_TURN_SECONDS);
        rotateTimer = std::max(0.f, rotateTimer - Time::DeltaTime());
    } else {
        // Covers a part of the remaining way each frame, so the lean slows down as it nears
        // maxTilt. ToCamera is asked again each time, so the face follows a moving camera.
        tilt = glm::mix(tilt, maxTilt, Time::DeltaTime() * 0.5f);
        placement.rotation = ToCamera() * Turned(tilt);
    }
    modelRoot->Transform().SetWorldPlacement(placement);
}

}
