/*
 * Fades a picture by its alpha: FadeIn goes from 1 to 0 and then deactivates the object, FadeOut
 * goes from 0 to 1.
 */
#include "unneeded/ui/fade/UIFadeControl.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Graphic.h"

namespace Orbwell {

std::string UIFadeControl::TweenId() const { return std::to_string(fade->InstanceId()) + "_MissionPanelAnim"; }

// Hidden from the start, unless somebody has begun to show it.
void UIFadeControl::OnFirstFrame() {
    if (!IsTweening(TweenId())) Object().SetActive(false);
}

void UIFadeControl::FadeIn(float seconds) {
    // All fades of this picture share one id, so a new one replaces the one under way.
    KillTweens(TweenId());
    fade->color.a = 1;
    const Action<> hide(this, [this] { Object().SetActive(false); });
    FadeTo(fade->color, *fade, 0, seconds).SetEase(Ease::Linear).SetId(TweenId()).OnComplete(hide);
}

void UIFadeControl::FadeOut(float seconds) {
    KillTweens(TweenId());
    fade->color.a = 0;
    FadeTo(fade->color, *fade, 1, seconds).SetEase(Ease::Linear).SetId(TweenId());
}

}
