/*
 * At distance d the camera sees d * tan(fov / 2) above its axis, so the division gives the
 * distance for the wanted half height.
 */
#include "unneeded/ui/fit/FlexibleCanvas.h"
#include "engine/draw/Camera.h"
#include "engine/ui/Canvas.h"
#include "ui/fit/FlexibleScreen.h"

namespace Orbwell {

void FlexibleCanvas::Refresh() {
    if (!m_Camera) return;
    m_Canves->planeDistance = FlexibleHalfHeight(*m_Camera) / std::tan(glm::radians(m_Camera->fieldOfView) / 2);
}

}
