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
    void SetTapEnable(bool enable);

protected:
    void OnWake() override;
    void OnFrame() override;

private:
    void RandomFlash();
    void OnTapAction();
    void Leave();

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
