#pragma once
#include "core/Game.h"

namespace Orbwell {

// A page that is pulled by its lower left corner, and folds. This object is where that corner lay, with the page on it.
// It stands below the mask, which shows only what is on the far side of the fold, and stays put while the mask moves.
class GuidePageTurn : public Behaviour {
public:
    void SetPosition(Vec3 worldPosition);  // lying flat
    Ref<Transform> TargetTrans() const { return targetTrans; }

protected:
    void OnLateFrame() override;

private:
    void PlaceFold(Vec3 worldPosition, float degrees);

    Ref<Transform> targetTrans;  // which the page follows
    Ref<Transform> frontTrans;   // the corner where it is now, with the back of the page on it
    Ref<Transform> bgTrans;      // what lies below the page
    Ref<Transform> maskTrans;
    Ref<Transform> outterTrans;  // the shade along the fold

    REFLECT(GuidePageTurn, Behaviour, targetTrans, frontTrans, bgTrans, maskTrans, outterTrans)
};

}
