#pragma once
#include "core/Game.h"

namespace Engine {
class Image;
}

namespace Orbwell {

// How full the material of a picture shows it. The material is shared, so it is left full.
class BubbleMachine : public Behaviour {
public:
    float gauge() const;
    void SetGauge(float rate);

protected:
    void OnDestroy() override { SetGauge(1); }

private:
    Ref<Image> targetRenderer;

    REFLECT(BubbleMachine, Behaviour, targetRenderer)
};

}
