#pragma once
#include "engine/base/Math.h"
#include "engine/object/Component.h"

namespace Engine {

struct Placement {
    Vec3 position{0};
    Quat rotation{1, 0, 0, 0};
    Vec3 scale{1};

    // A point or placement given relative to this one.
    Vec3 At(Vec3 point) const { return position + rotation * (scale * point); }
    Placement At(const Placement& inner) const {
        return {At(inner.position), rotation * inner.rotation, scale * inner.scale};
    }

    // The inverse: where a point of the world lies as seen from here.
    Vec3 Inside(Vec3 point) const { return glm::inverse(rotation) * (point - position) / scale; }
    Mat4 Matrix() const;

    friend bool operator==(const Placement&, const Placement&) = default;
};

class RectTransform;

// Where an object is. Every object has one from the start.
class Transform : public Component {
public:
    // Relative to the parent; for a RectTransform, to its anchors.
    Vec3 position{0};
    Quat rotation{1, 0, 0, 0};
    Vec3 scale{1};

    // Relative to the parent whatever the anchors are.
    Vec3 LocalPosition() const { return Origin() + position; }
    void SetLocalPosition(Vec3 place) { position = place - Origin(); }

    Vec3 EulerAngles() const { return ToEuler(rotation); }
    void SetEulerAngles(Vec3 degrees) { rotation = FromEuler(degrees); }

    Placement LocalPlacement() const { return {LocalPosition(), rotation, scale}; }
    Placement PlacementWithin(const GameObject& above) const;  // as seen from an object above
    Placement WorldPlacement() const;
    void SetWorldPlacement(const Placement& placement);

    // Leaves the scale alone.
    void SetWorldPose(Vec3 place, const Quat& turn);

    Vec3 WorldPosition() const { return WorldPlacement().position; }
    void SetWorldPosition(Vec3 place);

    virtual const RectTransform* AsRect() const { return nullptr; }

protected:
    // The point that `position` is measured from, in the parent's space.
    virtual Vec3 Origin() const { return Vec3(0); }

    // Whether something else gives it its place in the world, as a camera does for a canvas.
    virtual bool IsHeld() const { return false; }
    virtual Placement HeldPlacement() const { return {}; }

private:
    Placement ParentPlacement() const;
    Placement PlacementBelow(const GameObject* top) const;

    REFLECT(Transform, Component, position, rotation, scale)
};

}
