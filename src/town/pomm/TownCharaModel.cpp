/*
 * Drives the body of a pomm: it finds his joints, plays motions on his animator, and shows or
 * hides him with his crown effect. Initialize comes first, as the other methods use the animator,
 * the face control and the joints it finds. Motions go through PlayMotion, whose flag lets
 * IsPlayMotion answer rightly before the animator has caught up.
 */
#include "town/pomm/TownCharaModel.h"
#include "core/util/SceneObjects.h"
#include "core/util/Utility.h"
#include "engine/animation/Animator.h"
#include "engine/base/Random.h"
#include "engine/draw/Model.h"
#include "engine/draw/Renderer.h"
#include "ui/model/CharaModelFaceControl.h"

namespace Orbwell {

using namespace TownMotion;

// More than once is more often.
constexpr const char* IDLE_MOTIONS[] = {MotionIdle,
                                        MotionIdle,
                                        MotionIdle,
                                        MotionIdleShake,
                                        MotionIdleShake,
                                        MotionIdleShakeMirror,
                                        MotionIdleShakeMirror,
                                        MotionIdleRotate,
                                        MotionIdleReactionShake};
constexpr Vec3 EffectLocalPosition{0, 0.1f, 0};
constexpr float EffectLocalScale = 0.5f;

void TownCharaModel::Initialize(Ref<AnimatorController> motions, bool enableFacial) {
    GameObject& model = Object();
    baseJoint = FindRecursively(model, "Spine1Bottom");
    followJoint = FindRecursively(model, "Spine1Top");
    shopItemRoot = FindRecursively(model, "ShopItemRoot");
    // Each joint falls back on the one before it, so the order counts: the model stands in for the
    // base, the base for the top, the top for the goods. None of them is null afterwards.
    if (!baseJoint) baseJoint = model;
    if (!followJoint) followJoint = baseJoint;
    if (!shopItemRoot) shopItemRoot = followJoint;

    animator = model.FindComponent<Animator>(Inactive::Include);
    if (!animator) animator = model.AddComponent<Animator>();
    animator->SetController(motions);
    charaRenderer = model.FindComponent<SkinnedMeshRenderer>(Inactive::Include);
    faceControl = AddComponentIfNotExists<CharaModelFaceControl>(model);
    if (enableFacial) faceControl->SetUp();
}

// ---- Motions and faces

void TownCharaModel::PlayMotion(std::string_view motion, float normalizedTime) {
    isPlayFrame = true;
    animator->Play(motion, 0, normalizedTime);
}

bool TownCharaModel::IsPlayMotion() {
    // Just after PlayMotion the animator may still report the former motion, perhaps a finished
    // one, so the first question is answered yes. Asking uses the flag up; later answers come from
    // the animator, where 1 is the end of the motion.
    return std::exchange(isPlayFrame, false) || animator->CurrentState().normalizedTime < 1;
}

void TownCharaModel::EndMiniGameClear() { animator->SetBool("MiniGameClearEnd", true); }

void TownCharaModel::RandomPlayIdle() {
    int next = GameRandom().Range(0, int(std::size(IDLE_MOTIONS)) - 1);
    // Skips the index used last: after 3, a draw of 3 becomes 4 and 7 becomes 8, while 2 stays 2.
    // Only the index has to differ; MotionIdle stands at 0, 1 and 2 and may follow itself.
    if (next >= prevIdleMotion && prevIdleMotion >= 0) ++next;
    prevIdleMotion = next;
    PlayMotion(IDLE_MOTIONS[next]);
}

void TownCharaModel::SetMotionSpeed(float speed) { animator->speed = speed; }

void TownCharaModel::ChangeFace(Net::CharaModelFaceType face) {
    // The face animation is stopped first, so that it doesn't overwrite the chosen face.
    faceControl->EnableFaceAnimation = false;
    faceControl->ChangeFace(face);
}

void TownCharaModel::ChangeFaceEnd() { faceControl->EnableFaceAnimation = true; }

// ---- What else is seen

void TownCharaModel::CreateEffect(Ref<GameObject> crown) {
    if (!crown) return;
    Utility::DestroySceneObject(stackEffect, true);
    stackEffect = Utility::InstantiateSceneObject(*crown, baseJoint);
    stackEffect->Transform().position = EffectLocalPosition;
    stackEffect->Transform().scale = Vec3(EffectLocalScale);
    stackEffect->SetLayerOfAll(Object().layer);
    // A crown won while he is hidden must not appear alone.
    stackEffect->SetActive(IsShow());
}

bool TownCharaModel::IsShow() const { return charaRenderer && charaRenderer->IsEnabled(); }

// With whatever he wears.
void TownCharaModel::SetShown(bool shown) {
    // Inactive parts are included, so one that is switched on later agrees with the rest.
    for (const auto& part : Object().FindComponents<Renderer>(Inactive::Include)) part->SetEnabled(shown);
    if (stackEffect) stackEffect->SetActive(shown);
}

}
