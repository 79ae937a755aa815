#pragma once
#include "core/Game.h"
#include "model/chara/Chara.h"

namespace Engine {
class AnimatorController;
}

namespace Orbwell {

// Makes the model that a screen shows among its UI:
//
//     co_await creater->Create({this, &Panel::Place}, charaId);
class UIModelCreaterBase : public Behaviour {
public:
    // Calls once: with a new object, which is inactive and the screen's to place and to destroy, or with none where its
    // files can't be had.
    Routine Create(Action<Ref<GameObject>> onComplete, Argument param);
    const Argument& Param() const { return param; }

protected:
    virtual Routine Load(Action<Ref<GameObject>> onFinished) = 0;
    virtual bool NeedsPlayAnimator() const { return false; }
    virtual bool NeedsControlFace() const { return false; }
    virtual Routine GetAnimatorController(Action<Ref<AnimatorController>>) { return {}; }

private:
    Argument param;

    REFLECT(UIModelCreaterBase, Behaviour)
};

// Its parameter is the id of a character. The model has a face control, which the screen sets up.
class UICharaModelCreater : public UIModelCreaterBase {
public:
    Net::Chara::ModelQuality modelQuality = Net::Chara::ModelQuality::Middle;
    std::string animatorControllerAssetPath = "com_pomminfo_chara_ctrl";

private:
    Routine Load(Action<Ref<GameObject>> onFinished) override;
    bool NeedsPlayAnimator() const override { return true; }
    bool NeedsControlFace() const override { return true; }
    Routine GetAnimatorController(Action<Ref<AnimatorController>> onFinished) override;

    REFLECT(UICharaModelCreater, UIModelCreaterBase, modelQuality, animatorControllerAssetPath)
};

}
