/*
 * Shows or hides a part at once or by fading its canvas group, with one tween kept so that each
 * new order ends the one before.
 */
#include "events/teammatch/top/EventTeamMatchFadingParts.h"
#include "engine/ui/Canvas.h"

namespace Orbwell {

constexpr float PART_FADE_SECONDS = 0.5f;

void EventTeamMatchFadingParts::Show(bool isShown) {
    fade.Kill();
    canvasGroup->alpha = 1;
    Object().SetActive(isShown);
}

void EventTeamMatchFadingParts::FadeIn() {
    Show(true);
    canvasGroup->alpha = 0;
    fade = TweenField(*canvasGroup, canvasGroup->alpha, 1, PART_FADE_SECONDS);
}

void EventTeamMatchFadingParts::FadeOut() {
    fade.Kill();
    // Starts from the alpha of the moment, so a fade in cut short at 0.4 goes down from there. The
    // object stays active until the tween completes.
    fade = TweenField(*canvasGroup, canvasGroup->alpha, 0, PART_FADE_SECONDS).OnComplete({this, [this] {
                                                                                              Object().SetActive(false);
                                                                                          }});
}

}
