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
