#pragma once
#include "town/view/TownPlayer.h"

namespace Orbwell {

// The viewpoint of the street, which has moves of its own.
class StreetPlayer : public TownPlayer {
public:
    // As long as the road and the row of decorations beside it.
    void CalcLimits(int buildMaxCount, int decoMaxCount);

    // On arrival: from close by, or out of the collection room that stands there.
    void StartAnimation(std::optional<Vec3> collectionRoom, Action<> onComplete);
    void MoveToRoadPosition(Action<> onComplete) { MoveAlong(0, std::move(onComplete)); }  // to its start

    void MoveToDoor(Vec3 house, float seconds);  // before going in

    // To a pose of the camera from which a screen above the street shows something, and back to the road. A depth of 0
    // is that of the arrival.
    void FixedMove(Vec3 place, const Quat& rotation, float seconds, Action<> onComplete = {});
    void FixedMoveEnd(float seconds, Ease ease, Action<> onComplete = {}, float endDepth = 0);
    void GoBack(float seconds, Action<> onComplete);  // from wherever it is; at once, where it is on the road

    // The same, and then beside somebody who walks.
    void StartTransformTrackingMove(Ref<Transform> target, const Quat& rotation, Vec3 offset, float seconds,
                                    Action<> onComplete = {});
    void EndTransformTrackingMove();

    // ---- Only other editions call these

    bool IsTracking() const { return isTracking; }

protected:
    void OnUpdate() override;

private:
    Vec3 doorCameraOffset{0, 2.2f, -11};
    Ref<Transform> targetTransform;
    bool isTracking = false;
    bool isFixed = false;

    REFLECT(StreetPlayer, TownPlayer, doorCameraOffset)
};

}
