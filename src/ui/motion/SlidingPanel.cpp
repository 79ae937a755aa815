#include "ui/motion/SlidingPanel.h"

namespace Orbwell {

constexpr float PANEL_TIME = 0.2f;

void SlidingPanel::Hide() {
    const bool isAbove = Rectangle().anchorMin.y > 0.5f;
    Slide(isAbove ? Rectangle().Size().y : -Rectangle().Size().y);
}

void SlidingPanel::Slide(float y) {
    slide.Kill();
    slide = AnchoredMoveTo(Rectangle(), {Rectangle().AnchoredPosition().x, y}, PANEL_TIME);
}

}
