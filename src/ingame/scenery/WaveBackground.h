#pragma once
#include "core/Game.h"
#include "engine/draw/Renderer.h"
#include "engine/tween/Tween.h"

namespace Engine {
class Animator;
}

// What stands behind the field, before a camera of its own.
namespace Orbwell {

// Shows the scenery of an attraction and plays its motion.
class WaveGateAnim : public Behaviour {
public:
    static constexpr float FADE_DURATION = 0.5f;

    void SetObj(GameObject& gate);  // hidden, and standing still
    void Show();                    // what has no motion stays hidden
    Routine FadeOut();

private:
    void SetAlpha(float factor);
    void SetMoving(bool isMoving);

    std::vector<std::pair<Ref<SpriteRenderer>, float>> cachedSprites;  // each with its own alpha
    Ref<Animator> cachedAnimator;
    float fadeBaseAlpha = 0;
    Tween fade;

    REFLECT(WaveGateAnim, Behaviour)
};

// On a screen that is taller than the design the camera steps back and up: the foot of the scenery stays in its place.
class FlexibleWaveCamera : public Behaviour {
    void OnWake() override;
    void OnFrame() override;

    Vec3 usualPlace{0};

    REFLECT(FlexibleWaveCamera, Behaviour)
};

}
