#pragma once
#include "core/Game.h"
#include "engine/draw/Renderer.h"
#include "engine/tween/Tween.h"

namespace Engine {
class Animator;
}

namespace Orbwell {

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

}
