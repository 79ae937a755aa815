/*
 * Slides a panel between its place inside the safe area and one panel size beyond its edge, with
 * one tween for both directions.
 */
#include "ui/motion/SlidingPanel.h"
#include "core/util/Utility.h"

namespace Orbwell {

constexpr float PANEL_TIME = 0.2f;

void SlidingPanel::OnWake() { Rectangle().position.y = ShownY(); }

float SlidingPanel::ShownY() const { return IsAbove() ? -Utility::SafeArea().top : Utility::SafeArea().bottom; }

void SlidingPanel::Hide() { Slide(IsAbove() ? Rectangle().Size().y : -Rectangle().Size().y); }

void SlidingPanel::Slide(float y) {
    // Two slides at once would pull the panel apart.
    slide.Kill();
    slide = AnchoredMoveTo(Rectangle(), {Rectangle().AnchoredPosition().x, y}, PANEL_TIME);
}

}
