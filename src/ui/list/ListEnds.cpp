/*
 * Measures how far a list is pulled past its ends, narrows the bar accordingly, and lets the
 * content glide on when it hits an end. Pull's result is meant for ShrinkBar, while Bounce works
 * from the bar's value and keeps its state in currentBarPos.
 */
#include "ui/list/ListEnds.h"
#include "engine/tween/Tween.h"
#include "engine/ui/control/ScrollView.h"

namespace Orbwell {

float ListEnds::Pull(const Engine::ScrollView& view, Vec2 normalizedPosition) {
    const float place = view.isVertical ? normalizedPosition.y : normalizedPosition.x;
    // Inside the list the place runs from 0 to 1, so 1.2 gives 0.2, -0.1 gives 0.1, and 0.5 gives
    // 0.
    return std::max({place - 1, -place, 0.f});
}

void ListEnds::ShrinkBar(Scrollbar& bar, float pull, float leastPull, float longestPull, float minSize) {
    const float range = longestPull - leastPull;
    // An empty range would divide by zero, so it leaves the bar's size alone.
    const float part = range > 0 ? std::clamp((pull - leastPull) / range, 0.f, 1.f) : 0;
    bar.SetSize(glm::mix(bar.Size(), minSize, part));
}

void ListEnds::Bounce(Engine::ScrollView& view, float barValue, Ease ease, float velocityCoef, float moveDuration) {
    if (!view.content || IsTweening(SCROLL_VIEW_TWEEN_ID)) return;
    const auto [high, low] =
        view.isVertical ? std::pair(BarPos::Top, BarPos::Bottom) : std::pair(BarPos::Right, BarPos::Left);
    const BarPos end = barValue >= 1 ? high : barValue <= 0 ? low : BarPos::None;
    if (end == BarPos::None || end == currentBarPos || view.IsDragged()) {
        currentBarPos = BarPos::None;
        return;
    }
    currentBarPos = end;
    const Vec2 axis = view.isVertical ? Vec2(0, 1) : Vec2(1, 0);
    // With a coefficient of 0.04, a velocity of 500 carries the content 20 further.
    const Vec2 target = view.content->AnchoredPosition() + view.velocity * axis * velocityCoef;
    AnchoredMoveTo(view.content, target, moveDuration).SetEase(ease).SetId(SCROLL_VIEW_TWEEN_ID);
}

}
