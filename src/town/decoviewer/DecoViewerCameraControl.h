#pragma once
#include <map>
#include "core/Game.h"
#include "engine/base/Math.h"
#include "engine/flow/Guard.h"

namespace Engine {
class Camera;
}

namespace Orbwell {

// On the camera that looks at a decoration: one finger turns it or lifts the view, two bring it nearer. All that glides
// on for a moment.
class DecoViewerCameraControl : public Behaviour {
public:
    bool ControlEnabled = false;  // not before all have arrived

    // Where a point of the screen lies, as seen from the camera, at the depth of the decoration.
    Vec2 ScreenToLocalPoint(Vec2 screen) const;

private:
    void OnFrame() override;
    void OnEnable() override;
    void OnDisable() override;

    struct Way {
        Vec2 from{0}, to{0};
    };
    std::vector<Way> FollowFingers();
    void Feel(const std::vector<Way>& fingers);
    void Glide();

    Ref<GameObject> stage;    // what fingers meet where no screen is
    Ref<Transform> decoRoot;  // turns
    float minY = 0, maxY = 0, minZ = 0, maxZ = 0;

    std::map<int, Vec2> lastPlaces;  // of fingers, by their ids
    bool isOnStage = false;          // they began there
    bool isPinching = false;
    Guard pinch;      // which the screens don't feel
    Guard bothHands;  // are heard

    Vec2 totalAbsDeltaPosition{0};  // of one finger, which decides between turning and lifting
    float translatingAmount = 0, rotatingAmount = 0, scalingAmount = 0;  // that is still to come

    REFLECT(DecoViewerCameraControl, Behaviour, stage, decoRoot, minY, maxY, minZ, maxZ)
};

}
