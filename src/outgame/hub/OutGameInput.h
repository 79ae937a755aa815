#pragma once
#include "core/Game.h"

namespace Engine {
class Camera;
class ParticleSystem;
}

namespace Orbwell {

class EffectControl;

// Sparkles where a finger touches the out-game, and behind one that moves.
class OutGameInput : public Behaviour {
private:
    void OnFrame() override;
    void OnDisable() override;
    Vec3 PointAt(Vec2 screen) const;
    void PlayTapEffect(Vec3 place);

    Ref<Camera> targetCamera;
    Template<EffectControl> tapEffectTemplate;
    Ref<ParticleSystem> swipeEffect;
    std::vector<Ref<EffectControl>> poolTapEffectList;

    REFLECT(OutGameInput, Behaviour, targetCamera, tapEffectTemplate, swipeEffect)
};

}
