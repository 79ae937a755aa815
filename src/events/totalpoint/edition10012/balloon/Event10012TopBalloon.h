#pragma once
#include "core/Game.h"
#include "engine/base/Math.h"

namespace Engine {
class LineRenderer;
}

namespace Orbwell {

// A balloon from which a pomm hangs. It drifts after him, sways, and always wants to rise.
class Event10012TopBalloon : public Behaviour {
public:
    void Reset();  // to where it rests above him

private:
    void OnEnable() override { origin = nullptr; }
    void OnLateFrame() override;
    bool FindOrigin();
    Vec3 Anchor() const;
    void Drift();
    void DrawRope() const;

    Ref<GameObject> rider;  // the place of the pomm, who may change
    Ref<LineRenderer> rope;
    Vec3 offset{0};                 // from what it is tied to
    Vec3 range{0.5f}, limit{0.9f};  // boxes around that for where it wants to be, and where it is
    Vec3 positionDamping{0.9f};     // 0 follows at once, 1 not at all
    float rotationDamping = 0.9f;
    float buoyancy = 0.4f;
    float heightThreshold = 0.041f, dropRangeRate = 0.5f;  // below that height the rope hangs through

    Ref<Transform> origin;
    Vec3 target{0};

    REFLECT(Event10012TopBalloon, Behaviour, rider, rope, offset, range, limit, positionDamping, rotationDamping,
            buoyancy, heightThreshold, dropRangeRate)
};

}
