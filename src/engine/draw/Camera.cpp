/*
 * Converts points between the world, the viewport and the screen, and keeps the enabled cameras
 * listed in Drawing. Matrices are worked out anew at each call from the object's placement and the
 * fields, so changes count at once. Screen points go through viewport points, shifted and scaled
 * by the camera's part of the screen or target.
 */
#include "engine/draw/Camera.h"
#include <glm/ext/matrix_clip_space.hpp>
#include "engine/device/Device.h"
#include "engine/draw/Drawing.h"
#include "engine/object/GameObject.h"
#include "engine/object/Transform.h"

namespace Engine {

void Camera::OnEnable() { Drawing::I().cameras.push_back(this); }
void Camera::OnDisable() { std::erase(Drawing::I().cameras, Ref(this)); }

Ref<Camera> Camera::Main() {
    for (const Ref<Camera>& camera : Drawing::I().Cameras())
        if (camera->Object().tag == "MainCamera") return camera;
    return nullptr;
}

// ---- What it sees

Mat4 Camera::View() const {
    // Without its scale, or a scaled object would shrink or stretch all that the camera sees.
    Placement eye = Object().Transform().WorldPlacement();
    eye.scale = Vec3(1);
    return glm::inverse(eye.Matrix());
}

Mat4 Camera::Projection() const {
    if (!isOrthographic) return glm::perspectiveLH_NO(glm::radians(fieldOfView), Aspect(), nearPlane, farPlane);
    const float width = orthographicSize * Aspect();
    return glm::orthoLH_NO(-width, width, -orthographicSize, orthographicSize, nearPlane, farPlane);
}

Vec2 Camera::PixelSize() const {
    const Vec2 whole = target ? Vec2(target->Width(), target->Height()) : Device::I().screenSize;
    return whole * viewport.Size();
}

float Camera::Aspect() const {
    const Vec2 size = PixelSize();
    // A target without height would otherwise divide by zero.
    return size.y > 0 ? size.x / size.y : 1;
}

// ---- Between the screen and the world

Vec3 Camera::WorldToViewport(Vec3 point) const {
    const Vec4 seen = View() * Vec4(point, 1);
    const Vec4 place = Projection() * seen;
    return {place.x / place.w * 0.5f + 0.5f, place.y / place.w * 0.5f + 0.5f, seen.z};
}

Vec3 Camera::ViewportToWorld(Vec3 point) const {
    const Mat4 projection = Projection();
    const Vec2 place = Vec2(point) * 2.f - 1.f;
    // Undoes the perspective division, which divided by the depth; an orthographic view has none.
    // With a projection[0][0] of 1, the right edge (x = 1) at depth 10 lies 10 units to the side.
    const float depth = isOrthographic ? 1 : point.z;
    const Vec4 seen(place.x * depth / projection[0][0], place.y * depth / projection[1][1], point.z, 1);
    return glm::inverse(View()) * seen;
}

Vec3 Camera::WorldToScreen(Vec3 point) const {
    const Vec3 place = WorldToViewport(point);
    return {Vec2(place) * PixelSize() + PixelCorner(), place.z};
}

Vec3 Camera::ScreenToWorld(Vec3 point) const {
    return ViewportToWorld({(Vec2(point) - PixelCorner()) / PixelSize(), point.z});
}

// Two points one unit of depth apart give the direction. This suits both projections: orthographic
// rays come out parallel, perspective ones spread.
Ray Camera::ScreenRay(Vec2 point) const {
    const Vec3 start = ScreenToWorld({point, nearPlane});
    return {start, glm::normalize(ScreenToWorld({point, nearPlane + 1}) - start)};
}

// Dividing by the viewport's size gives back the whole screen or target, of which viewport.min is
// a fraction.
Vec2 Camera::PixelCorner() const { return PixelSize() / viewport.Size() * viewport.min; }

// ---- Drawing

void Camera::Render() { Drawing::I().Render(*this); }

}
