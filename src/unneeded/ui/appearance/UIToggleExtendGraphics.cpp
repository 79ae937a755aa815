/*
 * Fades graphics in and out with a toggle.
 */
#include "unneeded/ui/appearance/UIToggleExtendGraphics.h"
#include "engine/tween/Tween.h"
#include "engine/ui/control/Toggle.h"

namespace Orbwell {

constexpr float FADE_TIME = 0.1f;  // as long as that of a toggle's tick

void UIToggleExtendGraphics::OnWake() { toggle->onValueChanged.Add(this, &UIToggleExtendGraphics::OnValueChanged); }

// Brings the graphics in line with the toggle whenever this is enabled, without waiting for a
// change.
void UIToggleExtendGraphics::OnEnable() { OnValueChanged(toggle->IsOn()); }

void UIToggleExtendGraphics::OnValueChanged(bool isOn) {
    const std::string tweenId = "ToggleExtendGraphics_" + std::to_string(InstanceId());
    // Ends a fade still under way, which would otherwise write the same alpha as the new one.
    KillTweens(tweenId);
    for (const Ref<Graphic>& graphic : graphics) {
        if (!graphic) continue;
        const float alpha = isOn ? 1 : 0;
        if (toggleTransition == ToggleTransition::None) graphic->rendererAlpha = alpha;
        else TweenField(*graphic, graphic->rendererAlpha, alpha, FADE_TIME).SetUnscaled().SetId(tweenId);
    }
}

}
