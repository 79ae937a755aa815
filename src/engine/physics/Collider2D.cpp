/*
 * Hangs a 2D collider on the body above it, or on a fixed one made for it alone, and works out its
 * outline for Box2D. Disabling it leaves that body, and a new parent causes a change only when the
 * body found is another one.
 */
#include "engine/physics/Machinery2D.h"

namespace Engine {

// Box2D can't have a box that is a line.
static constexpr float MIN_HALF_SIZE = 0.005f;

Ref<Body2D> Collider2D::Body() const { return Object().FindComponentAbove<Body2D>(); }

bool Collider2D::IsTouching(const Collider2D& other) const {
    return record && other.record && Physics2D::I().machinery->touches.AreTouching(*record, *other.record);
}

void Collider2D::OnEnable() {
    if (const Ref<Body2D> above = Body()) {
        // Makes the record if the body has none yet, since the next line takes it.
        above->Record();
        body = above->record;
    } else {
        body = std::make_shared<BodyRecord2D>(Object(), nullptr);
        body->SetOn(true);
    }
    body->Add(*this);
}

void Collider2D::OnDisable() {
    body->Remove(*this);
    body = nullptr;
}

void Collider2D::OnNewParent() {
    if (!body || body->owner == Body()) return;
    OnDisable();
    OnEnable();
}

void Collider2D::OnDestroy() { Physics2D::I().machinery->touches.TellEndOf(*this); }

// ---- Shapes

Outline2D CircleCollider2D::Outline(const Placement& place) const {
    // The outline has one radius for both axes, so the larger scale decides: radius 0.5 at scale
    // (2, -3) becomes 1.5.
    return {.center = PlaceIn(place, {.position = Vec3(offset, 0)}).position,
            .radius = radius * std::max(std::abs(place.scale.x), std::abs(place.scale.y))};
}

Outline2D BoxCollider2D::Outline(const Placement& place) const {
    return {.center = place.At(Vec3(offset, 0)),
            .right = place.rotation * Vec3(1, 0, 0),
            .halfSize = glm::max(glm::abs(size * Vec2(place.scale)) * 0.5f, MIN_HALF_SIZE)};
}

}
