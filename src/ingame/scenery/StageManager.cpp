/*
 * Dresses the stage with its attraction's sprites and gate, and fades the dark overlays.
 * PrepareStage prefers the loaded look to the scene's own, and reads the footer and the gate from
 * whichever it has settled on.
 */
#include "ingame/scenery/StageManager.h"
#include "engine/animation/Animator.h"
#include "ingame/resource/InGameResourceManager.h"
#include "ingame/scenery/WaveBackground.h"

namespace Orbwell {

Routine StageManager::PrepareStage(Shared<InGameParam>) {
    if (const auto resources = InGameResourceManager::I(); resources && resources->AttractionPuzzleStage())
        attractionPuzzleStage = resources->AttractionPuzzleStage();
    footerRenderer->sprite = attractionPuzzleStage->footerSprite;
    if (const auto gate = attractionPuzzleStage->animatedGate; gate && gateAnim)
        gateAnim->SetObj(gate.Instantiate(gateAnim->Object()).Object());
    ShowWaveGate();
    co_return;
}

void StageManager::ShowWaveGate() {
    if (gateAnim) gateAnim->Show();
}

void StageManager::Fade(SpriteRenderer& overlay, float from, float to, float duration) {
    // The overlay serves as the tween's id, so a new fade ends the one still running on it, and
    // the two don't both write its alpha.
    const Ref<SpriteRenderer> id(overlay);
    KillTweens(id);
    overlay.color.a = from;
    FadeTo(overlay.color, overlay, to, duration).SetEase(Ease::Linear).SetId(id);
}

}
