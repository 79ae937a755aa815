#include "ui/fit/FlexibleScreen.h"
#include "engine/draw/Camera.h"

namespace Orbwell {

constexpr float CAMERA_PLACE = -800;

float FlexibleAspect(const Camera& camera) { return std::max(1 / camera.Aspect(), FlexibleScreen::ASPECT_IPAD); }

void FlexibleScreen::Refresh() {
    if (!m_Camera) return;
    const float aspect = FlexibleAspect(*m_Camera);
    const bool isHigh = aspect > ASPECT_IPHONE5;
    y = aspect * x;
    unit = (isHigh ? WIDTH : HEIGHT / aspect) / x;
    baseSize = (isHigh ? WIDTH * aspect : HEIGHT) / 2;
    m_Camera->orthographicSize = baseSize;
    m_Camera->Object().Transform().SetLocalPosition({0, 0, CAMERA_PLACE});
    for (const auto& origin : Object().FindComponents<FlexibleOrigin>(Inactive::Include)) origin->AdjustPosition(*this);
}

void FlexibleOrigin::AdjustPosition(const FlexibleScreen& screen) {
    Vec2 place = m_Position;
    if (originX == OriginX::Left) place.x -= screen.x / 2;
    if (originX == OriginX::Right) place.x = screen.x / 2 - place.x;
    if (originY == OriginY::Top) place.y = screen.y / 2 - place.y;
    if (originY == OriginY::Bottom) place.y -= screen.y / 2;
    Transform& transform = Object().Transform();
    transform.SetLocalPosition({place * screen.unit, transform.LocalPosition().z});
}

}
