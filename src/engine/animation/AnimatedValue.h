#pragma once
#include <functional>
#include "engine/base/Math.h"
#include "engine/object/GameObject.h"

namespace Engine {

// Something that clips move: a number, which stands in x, or a place of a joint. Found once, written in each frame.
struct AnimatedValue {
    enum class Blending { Even, Jumping, Turning };

    RefBase owner;
    Blending blending = Blending::Even;
    std::function<Vec4()> read;
    std::function<void(const Vec4&)> write;

    Vec4 Blend(const Vec4& from, const Vec4& to, float share) const;

    // As "Transform.position.x"; all three of "Transform.angles" are one value. Throws where the object has no such
    // thing.
    static AnimatedValue Find(GameObject& object, std::string_view field);

    static AnimatedValue PositionOf(GameObject& joint);
    static AnimatedValue RotationOf(GameObject& joint);
    static AnimatedValue ScaleOf(GameObject& joint);
    static Vec4 From(const Quat& rotation);
};

}
