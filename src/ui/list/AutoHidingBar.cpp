/*
 * Drives the visibility of a scroll bar through the alpha of its canvas group. Take comes first,
 * since Enable does nothing without a group. The owner then calls Follow each frame and, when that
 * reports movement, sets the time again and shows the bar.
 */
#include "ui/list/AutoHidingBar.h"
#include "core/util/SceneObjects.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/control/ScrollView.h"

namespace Orbwell {

constexpr float FADE_TIME = 1;
constexpr float LEAST_MOVE = 10;  // in a frame

void AutoHidingBar::Take(Engine::ScrollView& view, Axis axis) {
    view.isHorizontal = axis == Axis::Horizontal;
    view.isVertical = axis == Axis::Vertical;
    const Ref<Scrollbar> bar = view.isVertical ? view.verticalBar : view.horizontalBar;
    group = bar ? AddComponentIfNotExists<CanvasGroup>(bar->Object()) : nullptr;
    if (group) {
        KillTweens(group);
        group->alpha = 0;
    }
    isShown = false;
}

void AutoHidingBar::Enable(bool show) {
    if (!group || isShown == show) return;
    isShown = show;
    // A fade still running would go on lowering the alpha of a bar that has just been shown again.
    KillTweens(group);
    if (show) group->alpha = 1;
    else TweenField(*group, group->alpha, 0, FADE_TIME);
}

bool AutoHidingBar::Follow(float offset, float step, bool mayHide) {
    if (hideTime > 0 && mayHide) {
        hideTime -= step;
        if (hideTime <= 0) Enable(false);
    }
    // Compares with the last call only, so a slow drift of 10 or less a frame never counts,
    // however far it goes.
    return std::abs(std::exchange(offsetBefore, offset) - offset) > LEAST_MOVE;
}

}
