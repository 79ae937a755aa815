/*
 * Shows the running combo as a number and its remaining time as an arc. The counter hears of new
 * values through UIManager and lends it the place that combo popups fly to. The gauge just stores
 * the rate that GameManager reports and moves toward it frame by frame.
 */
#include "ingame/hud/ComboCounter.h"
#include "core/sound/PlaySE.h"
#include "core/time/Time.h"
#include "engine/animation/Tween.h"
#include "engine/ui/Label.h"
#include "ingame/hud/UIManager.h"

namespace Orbwell {

constexpr float PUNCH = 0.35f;
constexpr float PUNCH_SECONDS = 0.3f;

void ComboCounter::OnEnable() {
    const auto manager = UIManager::I();
    if (!manager) return;
    manager->comboAnchor = comboText->Object();
    manager->SetOnUpdateCombo(this, &ComboCounter::OnUpdateCombo);
    counter->SetActive(combo > 0);
}

void ComboCounter::OnDisable() {
    const auto manager = UIManager::I();
    if (!manager) return;
    manager->UnsetOnUpdateCombo(this, &ComboCounter::OnUpdateCombo);
    // Cleared just if it still points at this counter's own text, so that another's anchor
    // survives.
    if (comboText && manager->comboAnchor == &comboText->Object()) manager->comboAnchor = nullptr;
}

void ComboCounter::OnUpdateCombo(int currentCombo, int) {
    // A repeated value ends here, without a second punch or sound.
    if (std::exchange(combo, currentCombo) == currentCombo) return;
    counter->SetActive(combo > 0);
    if (combo < 1) return;
    comboText->text = std::to_string(combo);
    KillTweens(Ref<ComboCounter>(this), true);
    PunchScale(counter->Transform(), Vec3(PUNCH), PUNCH_SECONDS, 1).SetId(Ref<ComboCounter>(this));
    if (GameManager::I()->IsPlayingMode()) PlaySE(SE_ID::ADD_COMBO);
}

// ---- The gauge

constexpr float expireBarRepairAnimationSpeed = 1;  // of the whole arc, in a second
constexpr float tipMinRate = 0.01f, tipMaxRate = 0.995f;
constexpr float xDistance = 600, xOffset = -1;
constexpr float yRadius = 635, yOriginPoint = -603.5f, yLimitedArcValue = 0.9142035f;

struct Band {
    float from;
    Color color;
    float beat;
};
constexpr Band BANDS[] = {{0.6f, {171 / 255.f, 1, 8 / 255.f, 1}, 6},
                          {0.3f, {240 / 255.f, 200 / 255.f, 8 / 255.f, 1}, 10},
                          {-1, {1, 8 / 255.f, 142 / 255.f, 1}, 14}};

void ComboGauge::OnEnable() {
    GameManager::I()->SetOnUpdateComboExpireTime(this, &ComboGauge::OnUpdateComboExpireTime);
}

void ComboGauge::OnFrame() {
    // A fall shows at once, but a rise takes time: from 0.2 to a target of 0.7, half a second.
    expireRate = std::min(expireTargetRate, expireRate + Time::DeltaTime() * expireBarRepairAnimationSpeed);
    expireBar->fillAmount = expireRate;

    // The tip follows a circle of radius 635. At a rate of 0.5 it stands at (-1, 31.5), at 0.01
    // near (-295, -31).
    const float place = std::clamp(expireRate, tipMinRate, tipMaxRate) - 0.5f;
    expireBarTip->Rectangle().SetAnchoredPosition(
        {place * xDistance + xOffset, std::cos(place * yLimitedArcValue) * yRadius + yOriginPoint});
    expireBarTip->color.a = std::min(1.f, expireRate / tipMinRate);

    // The last band starts at -1, so a rate of 0 still finds one and the result can be
    // dereferenced.
    const Band& band = *std::ranges::find_if(BANDS, [this](const Band& band) { return expireRate > band.from; });
    const auto beat = float(std::sin(Time::Now() * band.beat)) * 0.5f + 0.5f;
    expireBar->color = glm::mix(WHITE, band.color, beat);
}

}
