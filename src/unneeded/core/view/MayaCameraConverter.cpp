/*
 * Copies this object's scale into the lens of a camera looked up on waking; without a camera it
 * does nothing.
 */
#include "unneeded/core/view/MayaCameraConverter.h"
#include "engine/draw/Camera.h"

namespace Orbwell {

void MayaCameraConverter::OnWake() { m_camera = Object().FindComponent<Camera>(); }

void MayaCameraConverter::OnLateFrame() {
    if (!m_camera) return;
    const Vec3 lens = Object().Transform().scale;
    m_camera->nearPlane = lens.x;
    m_camera->farPlane = lens.y;
    m_camera->fieldOfView = lens.z;
}

}
