#pragma once
#include "core/Game.h"

namespace Engine {
class Graphic;
class ParticleSystem;
}

namespace Orbwell {

// The large button that starts a stage, in a bubble that forms when its screen opens and bursts when the stage begins.
class UIFooterButton : public Behaviour {
public:
    struct CreateEffectInfo {
        float delay = 0.4f;
        float duration = 0.3f;  // in which the bubble fades in
        FIELDS(delay, duration)
    };
    struct BreakEffectInfo {
        float delay = 1.4f;
        float duration = 0.1f;
        float rebirthStartTime = 1;  // after the burst
        FIELDS(delay, duration, rebirthStartTime)
    };

    void PlayCreateEffect();
    void PlayCreateUIAlphaAnimation(float delay = 0);  // without particles
    void PlayBreakEffect(bool withRebirth);            // the bubble comes back in any case; with this, as it came first

    void DisableBubbleSprite() { SetBubbleAlpha(0); }
    void HideEffect();
    void SetCreateEffectEnabled(bool enabled) { createEffectEnabled = enabled; }

    // ---- Only other editions call these

    void SetSelectedRootObject(bool active);
    void EnableBubbleSprite() { SetBubbleAlpha(1); }

protected:
    void OnWake() override;

private:
    Ref<ParticleSystem> MakeEffect(const Template<ParticleSystem>& original);
    void Burst(bool withRebirth);
    void SetBubbleAlpha(float alpha);
    float FormingTime() const;

    Template<ParticleSystem> createEffectTemplate;
    Template<ParticleSystem> breakEffectTemplate;
    Ref<Graphic> bubbleBgRenderers;
    Ref<Graphic> bubbleHighlightRenderers;
    CreateEffectInfo createEffectInfo;
    BreakEffectInfo breakEffectInfo;

    Ref<ParticleSystem> createEffect;
    Ref<ParticleSystem> breakEffect;
    Ref<GameObject> selectedObjectRoot;  // holds what is hidden while the button is locked
    std::string tweenId;
    bool createEffectEnabled = true;

    REFLECT(UIFooterButton, Behaviour, Optional(createEffectTemplate), Optional(breakEffectTemplate), bubbleBgRenderers,
            bubbleHighlightRenderers, createEffectInfo, breakEffectInfo)
};

}
