#pragma once
#include "core/Game.h"
#include "engine/base/Math.h"

namespace Engine {
class SpriteRenderer;
}

namespace Orbwell {

// A spot on the ground below somebody. It shrinks as he rises.
class TownCharaModelShadow : public Behaviour {
public:
    void SetUp(Ref<Transform> ownerTrans, Ref<Transform> followTarget, float heightToScaleRate);

    // Whether he has one at all, and whether he himself is seen.
    void Show() { SetShown(true, isOwnerShown); }
    void Hide() { SetShown(false, isOwnerShown); }
    void OwnerShow() { SetShown(isShow, true); }
    void OwnerHide() { SetShown(isShow, false); }
    void UpdateTransform();

protected:
    void OnWake() override;
    void OnLateFrame() override;

private:
    void SetShown(bool shown, bool ownerShown);

    Ref<SpriteRenderer> shadowRenderer;
    Ref<Transform> ownerTrans, followTarget;
    float heightToScaleRate = 0;
    Vec3 baseScale{1};
    bool isShow = false;
    bool isOwnerShown = true;

    REFLECT(TownCharaModelShadow, Behaviour, shadowRenderer)
};

}
