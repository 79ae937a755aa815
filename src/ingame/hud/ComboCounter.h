#pragma once
#include "core/Game.h"

namespace Engine {
class Image;
class Label;
}

namespace Orbwell {

// The running combo.
class ComboCounter : public Behaviour {
protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    void OnUpdateCombo(int currentCombo, int);

    Ref<Label> comboText;
    Ref<GameObject> counter;  // shown while there is a combo
    int combo = 0;

    REFLECT(ComboCounter, Behaviour, comboText, counter)
};

// How long it lasts: an arc that empties. Its colour beats faster as the end comes near.
class ComboGauge : public Behaviour {
protected:
    void OnEnable() override;
    void OnFrame() override;

private:
    void OnUpdateComboExpireTime(float rate) { expireTargetRate = rate; }

    Ref<Image> expireBar, expireBarTip;
    float expireRate = 0;
    float expireTargetRate = 0;

    REFLECT(ComboGauge, Behaviour, expireBar, expireBarTip)
};

}
