/*
 * Brings the viewpoint close to a place on the wall and back, with the camera control taking the
 * pose and PlayPose the way along the wall.
 */
#include "town/rooms/RoomPlayer.h"
#include "town/view/TownCameraControl.h"
#include "town/view/TownCameraManager.h"

namespace Orbwell {

// The camera's farther pose tells how it looks at a place from close by.
void RoomPlayer::ZoomIn(Vec3 place, float seconds, Action<> onComplete) {
    const auto camera = townCamera->Control();
    // The place gives only x and y; the distance comes from the pose. A pose at (0, 1, -9) and a
    // place at (12, 2, 5) make (12, 3, -9).
    camera->MoveToFixedPos(camera->MaxDepthPos() + Vec3(place.x, place.y, 0), camera->MaxDepthRot(),
                           camera->MaxDepthFov());
    EnableOverflow = true;
    PlayPose(place.x, seconds, Ease::InOutSine, std::move(onComplete));
}

void RoomPlayer::ZoomOut(float seconds, Action<> onComplete) {
    townCamera->Control()->MoveToAutoControl(0);
    // The goal is brought within the limits first, and overflow ends only on arrival, when the
    // position is a permitted one again.
    PlayPose(InLimits(Position), seconds, Ease::InOutSine, {this, [=, this] {
                                                                SetDepth(0, true);
                                                                townCamera->Control()->StartAutoControl();
                                                                EnableOverflow = false;
                                                                onComplete();
                                                            }});
}

}
