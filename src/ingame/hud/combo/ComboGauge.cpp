/*
 * Draws the time left of a combo as an arc. GameManager's event sets only the target rate; each
 * frame moves the shown rate towards it, then places the tip and picks the colours from the shown
 * rate.
 */
#include "ingame/hud/combo/ComboGauge.h"
#include "core/time/Time.h"
#include "engine/particles/ParticleSystem.h"
#include "engine/ui/Graphic.h"
#include "ingame/hud/UIManager.h"

namespace Orbwell {

constexpr float expireBarRepairAnimationSpeed = 1;  // of the whole arc, in a second
constexpr float tipMinRate = 0.01f, tipMaxRate = 0.995f;
constexpr float FADE_RATE = 0.05f;  // below it the track fades: without a combo there is no arc
constexpr float xDistance = 600, xOffset = -1;
constexpr float yRadius = 635, yOriginPoint = -603.5f, yLimitedArcValue = 0.9142035f;

constexpr float HIGH = 0.6f, LOW = 0.3f;
// How fast the sine runs in each band, from full to empty.
constexpr float BEATS[] = {6, 10, 14};
constexpr Color SLOWED{0.259f, 0.863f, 1, 1};

void ComboGauge::OnEnable() {
    const auto game = GameManager::I();
    if (!game) return SetEnabled(false);
    game->SetOnUpdateComboExpireTime(this, &ComboGauge::OnUpdateComboExpireTime);
    if (const auto manager = UIManager::I()) manager->ComboExpireBarTransform = Object().Transform();
}

void ComboGauge::OnDisable() {
    if (const auto game = GameManager::I())
        game->UnsetOnUpdateComboExpireTime(this, &ComboGauge::OnUpdateComboExpireTime);
}

void ComboGauge::OnFrame() {
    UpdateComboExpireBar();
    UpdateColor();
}

static void SetEmitting(ParticleSystem& effect, bool emits) {
    if (emits && !effect.IsEmitting()) effect.Play();
    else if (!emits && effect.IsEmitting()) effect.StopEmitting();
}

// It falls at once, and takes its time to rise.
void ComboGauge::UpdateComboExpireBar() {
    const bool isMoving = expireRate != expireTargetRate;
    SetEmitting(*baseEffect, expireRate < expireTargetRate);
    SetEmitting(*expireTipEffect, isMoving);
    SetEmitting(*expireTipTrailEffect, isMoving);
    // Sparks left over at rest are removed at once instead of fading out.
    if (!isMoving) expireTipEffect->Clear();

    // The min lands exactly on the target, so the comparison above comes to rest. From 0.2 to 0.5
    // takes 0.3 seconds; from 0.5 to 0.2, one frame.
    expireRate = std::min(expireTargetRate, expireRate + Time::DeltaTime() * expireBarRepairAnimationSpeed);
    track->color.a = std::min(1.f, expireRate / FADE_RATE);
    expireBar->fillAmount = expireRate;
    expireBarTip->fillAmount = std::min(1.f, expireRate / tipMinRate);
    // Measured from the middle of the arc. At rate 0.5 the place is 0 and the tip stands at x -1,
    // y 31.5; at rate 1 it is held at 0.495, giving x 296 and y about -32.4.
    const float place = std::clamp(expireRate, tipMinRate, tipMaxRate) - 0.5f;
    expireBarTip->Rectangle().SetLocalPosition(
        {place * xDistance + xOffset, std::cos(place * yLimitedArcValue) * yRadius + yOriginPoint, 0});
}

void ComboGauge::UpdateColor() {
    // The limits belong to the lower band: exactly 0.6 is band 1, and exactly 0.3 is band 2.
    const int band = expireRate > HIGH ? 0 : expireRate > LOW ? 1 : 2;
    // Brings the sine from -1..1 to 0..1, the share of the band's colour in the mix.
    const auto beat = float(std::sin(Time::Now() * BEATS[band])) * 0.5f + 0.5f;
    const bool isSlowed = GameManager::I()->DecreaseComboExpireTimePerSecOnSelectCharaRate() < 1;
    expireBar->color = expireBarTip->color = isSlowed ? SLOWED : glm::mix(WHITE, comboExpireColors[band], beat);
    expireTipEffect->startColor = expireTipTrailEffect->startColor =
        isSlowed ? SLOWED : glm::mix(WHITE, comboExpireColors[band], 0.5f);
}

}
