#pragma once
#include "core/Game.h"

namespace Engine {
class Animator;
class AnimatorController;
}

namespace Orbwell {

// The leader on the button of its skill, who shows how things stand.
class SkillCharaModel : public Behaviour {
public:
    MEMBER_ENUM(Mode, int, Normal, AvailableSkill, UseSkill, EndSkill, Finish, LastBonus, Failed, Clear, Max)

    bool isMirror = false;  // the button sits on the other side

    void SetModelTransform(Ref<Transform> model) { modelTransform = model; }
    void Initialize(Ref<AnimatorController> animatorController);
    Ref<Transform> BaseJoint() const { return baseJoint; }

    void SetMode(Mode newMode);

protected:
    void OnFrame() override;

private:
    bool IsPlayMotion();

    Ref<Transform> modelTransform, baseJoint;
    Ref<Animator> animator;
    Mode mode = Mode::Normal;
    int sortingOrder = 0;     // of the model, among the canvases
    bool isPlayFrame = true;  // the animator doesn't know of the new motion yet

    REFLECT(SkillCharaModel, Behaviour, sortingOrder)
};

}
