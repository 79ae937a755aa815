#pragma once
#include "core/Game.h"

namespace Engine {
class Image;
class ParticleSystem;
}

namespace Orbwell {

// How long the combo lasts: an arc that empties, with a spark at its tip. Its colour beats faster as the end comes
// near.
class ComboGauge : public Behaviour {
protected:
    void OnEnable() override;
    void OnDisable() override;
    void OnFrame() override;

private:
    void OnUpdateComboExpireTime(float currentComboGaugeRate) { expireTargetRate = currentComboGaugeRate; }
    void UpdateComboExpireBar();
    void UpdateColor();

    Ref<Image> track, expireBar, expireBarTip;
    Ref<ParticleSystem> baseEffect, expireTipEffect, expireTipTrailEffect;
    std::array<Color, 3> comboExpireColors{Rgb(0xabff08), Rgb(0xf0c808), Rgb(0xff088e)};  // from full to empty

    float expireRate = 0;
    float expireTargetRate = 0;

    REFLECT(ComboGauge, Behaviour, track, expireBar, expireBarTip, baseEffect, expireTipEffect, expireTipTrailEffect,
            comboExpireColors)
};

}
