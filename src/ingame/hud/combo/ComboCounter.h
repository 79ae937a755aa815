/*
 * Declares the counter that listens to UIManager while enabled and animates each change of the
 * combo.
 */
#pragma once
#include "core/Game.h"

namespace Engine {
class Animator;
class FontMaterial;
class RichLabel;
}

namespace Orbwell {

// The running combo. Its colour changes with every five.
class ComboCounter : public Behaviour {
protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    void OnUpdateCombo(int currentCombo, int);

    Ref<RichLabel> comboText;
    Ref<Animator> comboAnimator;
    std::vector<Ref<FontMaterial>> comboFontMaterials;
    // The value last handled; a report of the same value is dropped, so nothing restarts.
    int combo = 0;

    REFLECT(ComboCounter, Behaviour, comboText, Own(comboAnimator), comboFontMaterials)
};

}
