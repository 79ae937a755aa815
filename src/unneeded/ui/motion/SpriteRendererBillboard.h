#pragma once
#include "core/Game.h"

namespace Orbwell {

// Turns flat pictures of the world towards somebody, mostly a camera.
class SpriteRendererBillboard : public Behaviour {
public:
    void SetTarget(Ref<Transform> target) { targetTrans = target; }
    const std::vector<Ref<Transform>>& GetChildren();  // those with pictures, looked for once
    void UpdateLook();

protected:
    void OnLateFrame() override;

private:
    Ref<Transform> targetTrans;
    float interval = 0.1f;      // seconds between two turns
    bool childrenOnly = false;  // each picture for itself
    bool oneShot = false;

    double prevTime = 0;
    std::vector<Ref<Transform>> children;

    REFLECT(SpriteRendererBillboard, Behaviour, Optional(targetTrans), interval, childrenOnly, oneShot)
};

}
