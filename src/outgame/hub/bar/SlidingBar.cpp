/*
 * Moves one root between its place and an offset from it, by tween or at once, with isShow set
 * before Target() reads it.
 */
#include "outgame/hub/bar/SlidingBar.h"
#include "engine/ui/RectTransform.h"

namespace Orbwell {

constexpr float SLIDE_TIME = 0.2f;

void SlidingBar::InitBar(float inset, float way) {
    backgroundRootOriginPosition = backgroundRoot->AnchoredPosition() + Vec2(0, inset);
    hideOffset = way;
    Place(true);
    Active(true);
}

// A later caller shares the first one's guard, so the first `slidesBack` decides. The bar keeps
// only a weak reference, or its own share would hold it away.
Shared<Guard> SlidingBar::PutAway(bool slidesBack) {
    if (!isShow) return away.lock();
    const Action<> comeBack(this, slidesBack ? &SlidingBar::Show : &SlidingBar::ShowImmediate);
    const auto hold = std::make_shared<Guard>(comeBack);
    away = hold;
    Hide();
    return hold;
}

void SlidingBar::Slide(bool show) {
    if (std::exchange(isShow, show) == show) return;
    slide.Kill();
    slide = AnchoredMoveTo(backgroundRoot, Target(), SLIDE_TIME);
    (show ? onShow : onHide)();
}

void SlidingBar::Place(bool show) {
    isShow = show;
    slide.Kill();
    backgroundRoot->SetAnchoredPosition(Target());
    if (show) onShow();
}

}
