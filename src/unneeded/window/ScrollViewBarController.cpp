/*
 * Passes the content's position to the bar in each late frame, and shows the bar for its hiding
 * time whenever Follow answers true.
 */
#include "unneeded/window/ScrollViewBarController.h"
#include "core/time/Time.h"
#include "engine/ui/control/ScrollView.h"

namespace Orbwell {

void ScrollViewBarController::OnFirstFrame() {
    if (m_ScrollRect) bar.Take(*m_ScrollRect, m_Axis);
}

void ScrollViewBarController::ToggleShowSetting(bool show) {
    bar.Enable(show);
    bar.KeepFor(m_ScrollbarHideTime);
}

float ScrollViewBarController::GetContentPosition() const {
    const Vec2 place = m_ScrollRect && m_ScrollRect->content ? m_ScrollRect->content->AnchoredPosition() : Vec2(0);
    // Scrolling on raises y but lowers x, so x is negated and the position grows either way.
    // Without a view or content it is 0.
    return m_Axis == Axis::Vertical ? place.y : -place.x;
}

void ScrollViewBarController::OnLateFrame() {
    if (m_ScrollRect && bar.Follow(GetContentPosition(), Time::DeltaTime())) ToggleShowSetting(true);
}

}
