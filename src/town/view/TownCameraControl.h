#pragma once
#include "core/Game.h"
#include "engine/base/Math.h"

namespace Engine {
class Camera;
}

namespace Orbwell {

class TownPlayer;

// Moves the cameras of the town with the viewpoint. From near to far they rise and tilt; or they go to a fixed pose and
// back, and the viewpoint's depth says how far on the way they are.
class TownCameraControl : public Behaviour {
public:
    // Once a frame, after the viewpoint.
    void OnExecute();

    void StartAutoControl() { moveType = MoveType::AUTO_CONTROL; }
    void MoveToFixedPos(Vec3 place, const Quat& rotation, float fov);
    void MoveToAutoControl(float depth);

    void SetTransformParam(Vec3 place, const Quat& rotation);
    void SetFov(float fov);

    Vec3 MaxDepthPos() const { return maxDepthPos; }
    Quat MinDepthRot() const { return TurnedDown(minDepthTilt); }
    Quat MaxDepthRot() const { return TurnedDown(maxDepthTilt); }
    float MaxDepthFov() const { return maxDepthFov; }

    // ---- Only other editions call these

    void SetDirectParam(Vec3 place, const Quat& rotation, float fov);
    float MinDepthFov() const { return minDepthFov; }

protected:
    void OnWake() override { AdjustMaxFov(); }

private:
    MEMBER_ENUM(MoveType, int, AUTO_CONTROL, MOVE_TO_FIXED, MOVE_TO_AUTO_CONTROL)

    struct Pose {
        Vec3 place{0};
        Quat rotation{1, 0, 0, 0};
        float fov = 0;
    };

    static Quat TurnedDown(float degrees) { return FromEuler({degrees, 0, 0}); }
    void AdjustMaxFov();
    Pose PoseAt(float depth) const;
    Pose PresentPose() const;

    Ref<TownPlayer> player;
    std::vector<Ref<Camera>> targetCameras;
    Vec3 minDepthPos{0};
    Vec3 maxDepthPos{0};
    float minDepthTilt = 0;
    float maxDepthTilt = 0;
    float minDepthFov = 0;
    float maxDepthFov = 0;

    MoveType moveType = MoveType::AUTO_CONTROL;
    Pose start, end;

    REFLECT(TownCameraControl, Behaviour, player, targetCameras, minDepthPos, maxDepthPos, minDepthTilt, maxDepthTilt,
            minDepthFov, maxDepthFov)
};

}
