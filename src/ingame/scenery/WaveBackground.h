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

// The parts of a gate that its template names: one of moving pictures, and one of models.
class WaveGateAnimObj : public Behaviour {
public:
    std::vector<Ref<SpriteRenderer>> CachedSprites;
    Ref<Animator> CachedAnimator;

    REFLECT(WaveGateAnimObj, Behaviour, CachedSprites, Optional(CachedAnimator))
};

class WaveGateObj : public Behaviour {
public:
    Ref<Animator> GateAnimator;
    Ref<Renderer> GateObjRender, BrightObjRender, BrightEffRender, RoadRender;

    REFLECT(WaveGateObj, Behaviour, Optional(GateAnimator), Optional(GateObjRender), Optional(BrightObjRender),
            Optional(BrightEffRender), Optional(RoadRender))
};

// The parts of a background that its template names.
class WaveBgObj : public Behaviour {
public:
    Ref<Renderer> RoadRender;
    Ref<Animator> PartsAnimator;

    REFLECT(WaveBgObj, Behaviour, Optional(RoadRender), Optional(PartsAnimator))
};

// A background with a road that rolls by.
class WaveBg : public Behaviour {
public:
    void SetWaveObj(WaveBgObj& background);
    Ref<Renderer> RoadRender() const { return cachedObj ? cachedObj->RoadRender : nullptr; }
    Ref<Animator> PartsAnimator() const { return cachedObj ? cachedObj->PartsAnimator : nullptr; }

    // In lengths of its texture a frame.
    void TweenRoadSpeed(float speed, float duration, Ease ease);

    void SetActiveRoad(bool isActive);
    void SetRoadParent(GameObject& parent);
    void ClearRoadTransform();  // back to where it was

    void PlayBgPartsAnimator(bool plays);  // from the start, or frozen

protected:
    void OnFrame() override;

private:
    Ref<WaveBgObj> cachedObj;
    Ref<Material> roadMat;
    float roadScrolSpeed = 0;
    Vec3 roadLocalPos{0};
    Tween acceleration;

    REFLECT(WaveBg, Behaviour, roadScrolSpeed)
};

// On a screen that is taller than the design the camera steps back and up: the foot of the scenery stays in its place.
class FlexibleWaveCamera : public Behaviour {
    void OnWake() override;
    void OnFrame() override;

    Vec3 usualPlace{0};

    REFLECT(FlexibleWaveCamera, Behaviour)
};

}
