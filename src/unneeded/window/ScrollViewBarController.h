/*
 * Ties a scroll view to a bar that hides itself; the bar is taken over in the first frame, and the
 * position is followed from then on.
 */
#pragma once
#include "ui/list/AutoHidingBar.h"

namespace Orbwell {

// Lets the bar of any scroll view show while its content moves.
class ScrollViewBarController : public Behaviour {
public:
    // Leaves the hiding time alone, which ToggleShowSetting starts anew.
    void ScrollBarEnable(bool show) { bar.Enable(show); }
    void ToggleShowSetting(bool show);
    float GetContentPosition() const;

protected:
    void OnFirstFrame() override;
    void OnLateFrame() override;

private:
    Ref<Engine::ScrollView> m_ScrollRect;
    // Handed over at each toggle, so a change counts from the next one.
    float m_ScrollbarHideTime = 1;
    Axis m_Axis = Axis::Horizontal;

    AutoHidingBar bar;

    REFLECT(ScrollViewBarController, Behaviour, m_ScrollRect, m_ScrollbarHideTime, m_Axis)
    METHODS(ToggleShowSetting)
};

}
