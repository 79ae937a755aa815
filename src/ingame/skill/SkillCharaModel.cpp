/*
 * Plays the motion that belongs to the state of the skill on the leader's model. SetModelTransform
 * has to come before Initialize, which finds or adds the animator and puts the whole model on the
 * UI layer. SetMode picks the motion from a table by mode and side, and OnFrame returns from the
 * end of a skill to the normal motion.
 */
#include "ingame/skill/SkillCharaModel.h"
#include "core/Constant.h"
#include "core/util/SceneObjects.h"
#include "engine/animation/Animator.h"
#include "engine/draw/Renderer.h"
#include "ui/model/CharaModelFaceControl.h"

namespace Orbwell {

constexpr std::string_view BaseJointName = "Spine1Bottom";

// By mode.
constexpr struct {
    // The rows stand in the order of Mode, which is used as the index. This column is for isMirror
    // being false, though some of its motions have Mirror in their names.
    const char* plain;
    const char* mirrored;
    const char* property = nullptr;
} MOTIONS[] = {
    {"SkillChargeA", "SkillChargeA"},      {"SkillChargeB", "SkillChargeB_Mirror"},
    {"SkillStart", "SkillStart"},          {"SkillEnd", "SkillEnd_Mirror"},
    {"Finish_Mirror", "Finish"},           {"LastBonus_Mirror", "LastBonus"},
    {"Finish_Mirror", "Finish", "Failed"}, {"Finish_Mirror", "Finish", "Clear"},
};

void SkillCharaModel::Initialize(Ref<AnimatorController> animatorController) {
    GameObject& model = modelTransform->Object();
    animator = AddComponentIfNotExists<Animator>(model);
    animator->SetController(animatorController);
    for (const auto& joint : model.FindComponents<Transform>(Inactive::Include))
        if (joint->Object().name == BaseJointName) baseJoint = joint;
    Object().SetLayerOfAll(Constant::LAYER_MASK_UI);
    for (const auto& renderer : model.FindComponents<Renderer>(Inactive::Include))
        renderer->sortingOrder = sortingOrder;
    AddComponentIfNotExists<CharaModelFaceControl>(model)->SetUp(true);
}

void SkillCharaModel::SetMode(Mode newMode) {
    mode = newMode;
    // Max and beyond have no row: the mode is kept, but no motion starts.
    if (!animator || std::size_t(mode) >= std::size(MOTIONS)) return;
    const auto& motion = MOTIONS[std::size_t(mode)];
    animator->Play(isMirror ? motion.mirrored : motion.plain);
    if (motion.property) animator->SetBool(motion.property, true);
    isPlayFrame = true;
}

bool SkillCharaModel::IsPlayMotion() {
    // The first question after SetMode is answered with yes, since the animator may still report
    // the old motion as ended. Later ones go by its time, where 1 is the end.
    return std::exchange(isPlayFrame, false) || animator->CurrentState().normalizedTime < 1;
}

void SkillCharaModel::OnFrame() {
    if (animator && mode == Mode::EndSkill && !IsPlayMotion()) SetMode(Mode::Normal);
}

}
