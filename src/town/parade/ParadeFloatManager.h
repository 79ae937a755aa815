#pragma once
#include "engine/template/Templates.h"
#include "town/parade/ParadeFloat.h"

namespace Engine {
class Animator;
}

namespace Orbwell {

// The procession: floats in a row, which one motion carries along the street. How long that takes, and where they are
// meanwhile, is for the motion to say.
class ParadeFloatManager : public Behaviour {
public:
    struct FloatObj {
        Ref<ParadeFloat> paradeFloat;
        Ref<GameObject> floatObj;
        float floatLength = 0;
    };

    // Ends when all are there. One without a model is left out.
    Routine CreateFloatObj(int count, std::string nameFormat, bool isSpecial);
    const std::vector<FloatObj>& Floats() const { return floats; }
    float AllFloatLength() const { return allFloatLength; }
    bool IsInSight(const FloatObj& item, float viewX) const;

    void MoveFloatAnim();
    float MoveDuration() const;  // from the next frame on
    bool IsMoving() const;

    Routine PlayCharge();  // of the last one, which gathers strength

private:
    void CreateCharge();

    Ref<GameObject> floatRoot;
    Ref<Animator> floatRootAnimator;
    std::vector<Ref<AnimatorController>> floatAnimations;  // of a parade for points, and of a special one
    Template<ParadeFloat> floatBaseTemplate;
    Template<Animator> chargeAnimTemplate;  // its "Float" carries the model, its "Effect" is seen while it plays

    std::vector<FloatObj> floats;
    float allFloatLength = 0;
    Ref<Animator> chargeAnimator;

    REFLECT(ParadeFloatManager, Behaviour, floatRoot, floatRootAnimator, floatAnimations, floatBaseTemplate,
            chargeAnimTemplate)
};

}
