/*
 * Sizes cameras so that a fixed area of the world stays in view, and places objects relative to
 * the screen's edges. FlexibleScreen.Refresh works out the view and then hands itself to the
 * origins below it, which read its `x`, `y` and `unit`. WholeWidthCamera does its own fitting in
 * each frame.
 */
#include "ui/fit/FlexibleScreen.h"
#include "engine/draw/Camera.h"

namespace Orbwell {

constexpr float CAMERA_PLACE = -800;

// Height for width, the inverse of the camera's own aspect.
static float AspectOf(const Camera& camera) { return std::max(1 / camera.Aspect(), FlexibleScreen::ASPECT_IPAD); }

float FlexibleHalfHeight(const Camera& camera) {
    const float aspect = AspectOf(camera);
    const bool isHigh = aspect > FlexibleScreen::ASPECT_IPHONE5;
    // An aspect of 2 gives 6.4 * 2 / 2 = 6.4, and one of 1.5 gives 11.36 / 2 = 5.68.
    return (isHigh ? FlexibleScreen::WIDTH * aspect : FlexibleScreen::HEIGHT) / 2;
}

void FlexibleScreen::Refresh() {
    if (!m_Camera) return;
    baseSize = FlexibleHalfHeight(*m_Camera);
    y = AspectOf(*m_Camera) * x;
    // For an aspect of 2, `y` is 200 and a unit 12.8 / 200 = 0.064 of the world.
    unit = 2 * baseSize / y;
    m_Camera->orthographicSize = baseSize;
    m_Camera->Object().Transform().SetLocalPosition({0, 0, CAMERA_PLACE});
    // Comes last because the origins need the new values. Inactive ones are included, so that they
    // are in place when they appear.
    for (const auto& origin : Object().FindComponents<FlexibleOrigin>(Inactive::Include)) origin->AdjustPosition(*this);
}

void FlexibleOrigin::AdjustPosition(const FlexibleScreen& screen) {
    Vec2 place = m_Position;
    // Positions count from the middle: 10 from the left edge is 10 - 50 = -40, and 10 from the
    // right edge is 40.
    if (originX == OriginX::Left) place.x -= screen.x / 2;
    if (originX == OriginX::Right) place.x = screen.x / 2 - place.x;
    if (originY == OriginY::Top) place.y = screen.y / 2 - place.y;
    if (originY == OriginY::Bottom) place.y -= screen.y / 2;
    Transform& transform = Object().Transform();
    transform.SetLocalPosition({place * screen.unit, transform.LocalPosition().z});
}

void WholeWidthCamera::OnWake() {
    // Taken before OnFrame first changes the size, as the least that it may shrink back to.
    usualSize = camera->orthographicSize;
    OnFrame();
}

void WholeWidthCamera::OnFrame() {
    const float size = std::max(usualSize, FlexibleScreen::WIDTH / camera->Aspect() / 2);
    // Moving up by what half the height gained keeps the lower edge where it was. From 5.68 to 6.4
    // that is 0.72, and it is taken back when the screen widens.
    const float growth = size - std::exchange(camera->orthographicSize, size);
    camera->Object().Transform().position.y += growth;
}

}
