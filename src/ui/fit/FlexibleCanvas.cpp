/*
 * Puts a canvas at the distance where a perspective camera sees just the height that
 * FlexibleScreen's sizes ask for.
 */
#include "ui/fit/FlexibleCanvas.h"
#include "engine/draw/Camera.h"
#include "engine/ui/Canvas.h"
#include "ui/fit/FlexibleScreen.h"

namespace Orbwell {

void FlexibleCanvas::Refresh() {
    if (!m_Camera) return;
    const float aspect = FlexibleAspect(*m_Camera);
    const bool isHigh = aspect > FlexibleScreen::ASPECT_IPHONE5;
    const float halfHeight = (isHigh ? FlexibleScreen::WIDTH * aspect : FlexibleScreen::HEIGHT) / 2;
    // Half the height over the distance is the tangent of half the angle: at 90 degrees, both are
    // equal.
    m_Canves->planeDistance = halfHeight / std::tan(glm::radians(m_Camera->fieldOfView) / 2);
}

}
