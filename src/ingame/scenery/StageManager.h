#pragma once
#include "engine/draw/Renderer.h"
#include "engine/tween/Tween.h"
#include "ingame/stage/GameManager.h"

namespace Engine {
class Animator;
}

namespace Orbwell {

class WaveGateAnim;

// How the stages of one attraction look.
class AttractionPuzzleStage : public Asset {
public:
    Template<Animator> animatedGate;  // the scenery behind the field
    Ref<Sprite> headerSprite;
    Ref<Sprite> footerSprite;       // hides the places where new bubbles rise
    Ref<Sprite> footerStageSprite;  // the next pomm waits on it
    Ref<Sprite> launchPadBodySprite, launchPadArmSprite, launchPadStandSprite, launchPadRopeSprite;

    REFLECT(AttractionPuzzleStage, Asset, animatedGate, headerSprite, footerSprite, footerStageSprite,
            launchPadBodySprite, launchPadArmSprite, launchPadStandSprite, launchPadRopeSprite)
};

// Puts up the scenery of a stage, and dims it: for the end of the stage, and for skills.
class StageManager : public Singleton<StageManager>, public IStagePart {
public:
    static constexpr float FADE_ALPHA_MAX = 0.588f;

    Routine PrepareStage(Shared<InGameParam> param) override;
    Ref<Orbwell::AttractionPuzzleStage> AttractionPuzzleStage() const { return attractionPuzzleStage; }
    void ShowWaveGate();

    // Each begins at its own end of the scale, wherever the one before has got to.
    void FadeDarken(float duration) { Fade(*m_FadeSpRenderer, 0, FADE_ALPHA_MAX, duration); }
    void FadeLighten(float duration) { Fade(*m_FadeSpRenderer, FADE_ALPHA_MAX, 0, duration); }
    void SkillFadeDarken(float duration) { Fade(*skillFadeRenderer, 0, FADE_ALPHA_MAX, duration); }
    void SkillFadeLighten(float duration) { Fade(*skillFadeRenderer, FADE_ALPHA_MAX, 0, duration); }

private:
    static void Fade(SpriteRenderer& overlay, float from, float to, float duration);

    Ref<Orbwell::AttractionPuzzleStage> attractionPuzzleStage;  // the scene's serves where a stage names none
    Ref<SpriteRenderer> m_FadeSpRenderer, skillFadeRenderer, footerRenderer;
    Ref<WaveGateAnim> gateAnim;

    REFLECT(StageManager, Behaviour, attractionPuzzleStage, m_FadeSpRenderer, skillFadeRenderer, footerRenderer,
            Optional(gateAnim))
};

}
