/*
 * Shows the combo that UIManager reports, choosing animation, font and sound by comparing it with
 * the last value. While enabled, it is also the anchor for effects that fly to the combo.
 */
#include "ingame/hud/combo/ComboCounter.h"
#include "core/sound/PlaySE.h"
#include "engine/animation/Animator.h"
#include "engine/ui/Label.h"
#include "ingame/SE_ID.h"
#include "ingame/effect/EffectManager.h"
#include "ingame/hud/UIManager.h"
#include "ingame/hud/popup/ComboPopups.h"

namespace Orbwell {

void ComboCounter::OnEnable() {
    const auto manager = UIManager::I();
    if (!manager) return SetEnabled(false);
    manager->ComboTransform = comboText->Rectangle();
    manager->SetOnUpdateCombo(this, &ComboCounter::OnUpdateCombo);
}

void ComboCounter::OnDisable() {
    const auto manager = UIManager::I();
    if (!manager) return;
    manager->UnsetOnUpdateCombo(this, &ComboCounter::OnUpdateCombo);
    // The anchor is cleared only if it is still this counter's own, so one entered by another
    // widget stays.
    if (comboText && manager->ComboTransform == &comboText->Rectangle()) manager->ComboTransform = nullptr;
}

void ComboCounter::OnUpdateCombo(int currentCombo, int) {
    if (currentCombo == combo) return;
    // True if a combo was already on show: 3 to 4 plays CountUp, 0 to 1 plays Appear.
    const bool isAppear = std::exchange(combo, currentCombo) > 0;
    const bool isPlaying = GameManager::I()->IsPlayingMode();
    if (combo < 1) {
        comboAnimator->Play(isPlaying ? "Disappear" : "Invisible");
        if (isPlaying) EffectManager::I()->PlayLapseComboEffect(Object().Transform().WorldPosition());
        return;
    }
    comboText->text = std::to_string(combo);
    comboText->fontMaterial = ForCombo(comboFontMaterials, combo);
    comboAnimator->Play(isAppear ? "CountUp" : "Appear");
    if (isPlaying) PlaySE(SE_ID::ADD_COMBO);
}

}
