#pragma once
#include "core/Game.h"
#include "engine/base/Math.h"
#include "engine/tween/Tween.h"

namespace Engine {
class Camera;
}

namespace Orbwell {

class GaussBlur;
class TownCameraControl;

// The cameras of a scene of the town. One sees what can be blurred, when a screen opens above the town; what is on the
// other layer stays sharp.
class TownCameraManager : public Behaviour {
public:
    static constexpr int BlurLayer = 0;
    static constexpr int NonBlurLayer = 21;

    Ref<Camera> Main() const { return mainCamera; }
    Ref<Camera> UI() const { return uiCamera; }
    Ref<TownCameraControl> Control() const { return control; }

    // How many units of the world a pixel of the screen is wide, at that depth of the world.
    float ScreenToWorldWidthRate(float worldZ) const;
    bool IsPointInMainCamera(Vec3 point) const;  // between the left and right edge

    void ShowBlur(Action<> onComplete = {});
    void HideBlur(Action<> onComplete = {});
    bool IsBlur() const { return isBlur; }
    Event<bool> onBlur;  // begins, or ends

    // ---- Only other editions call these

    Vec3 GetWorld3DToUISpace(Vec3 point) const;  // where a widget over it belongs

protected:
    void OnWake() override;

private:
    void Blur(bool shown, float from, float to, float seconds, Action<> onComplete);

    Ref<Camera> mainCamera, uiCamera;
    Ref<TownCameraControl> control;
    Ref<GaussBlur> blur;
    float frustumHeightBase = 0;  // of the view, at a distance of 1
    bool isBlur = false;
    Tween blurring;

    REFLECT(TownCameraManager, Behaviour, mainCamera, uiCamera, Optional(control), Optional(blur))
};

}
