#pragma once
#include "core/Game.h"
#include "engine/tween/Tween.h"

namespace Engine {
class Collider3D;
class SpriteRenderer;
}

namespace Orbwell {

// Somebody who hides in the scenery. He flashes now and then, until he is found.
class HideTobbin : public Behaviour {
public:
    Action<HideTobbin&> onFound;  // whoever hears it calls Leave in the end

    void SetTapEnable(bool enable);
    void Leave();

protected:
    void OnWake() override;
    void OnFrame() override;

private:
    void RandomFlash();
    void OnTapAction();

    Ref<Collider3D> collider;
    Ref<SpriteRenderer> renderer;
    Ref<SpriteRenderer> addRenderer;  // the same picture as light above it
    Tween flash;
    double lastFlashTime = 0;
    float checkTime = 0;
    bool isFound = false;

    REFLECT(HideTobbin, Behaviour)
};

}
