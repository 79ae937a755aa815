/*
 * Moves a panel between height 0 and 400 by a tween, except on the first call, which puts it there
 * at once, and ignores a call that repeats the last wish.
 */
#include "events/party/parts/PartyPanelSlide.h"
#include "engine/ui/RectTransform.h"

namespace Orbwell {

constexpr float ABOVE_THE_SCREEN = 400;
constexpr float SLIDE_SECONDS = 0.3f, BEFORE_SLIDE = 0.3f;

void PartyPanelSlide::Show(UiBehaviour& panel, bool isShown) {
    if (isNow == isShown) return;
    const bool isFirst = !std::exchange(isNow, isShown);
    slide.Kill();
    RectTransform& place = panel.Rectangle();
    const Vec2 end{place.position.x, isShown ? 0 : ABOVE_THE_SCREEN};
    const Ref<GameObject> object = panel.Object();
    if (isFirst) {
        place.SetAnchoredPosition(end);
        object->SetActive(isShown);
        return;
    }
    slide = AnchoredMoveTo(place, end, SLIDE_SECONDS);
    const Action<> wakeOrSleep = {object.Get(), [object, isShown] { object->SetActive(isShown); }};
    // A coming panel wakes when its delay is over, a leaving one sleeps only at the top.
    if (isShown) slide.SetDelay(BEFORE_SLIDE).OnStart(wakeOrSleep);
    else slide.OnComplete(wakeOrSleep);
}

}
