/*
 * Wraps one thing that an animation can move in two functions, which read and write it as a Vec4,
 * and adds its owner and the way two values blend. Find takes a path of class, field and parts,
 * and throws where it leads nowhere, while the joint functions go straight to a Transform. The
 * search is done once, and the functions can then be called repeatedly without it.
 */
#include "engine/animation/AnimatedValue.h"
#include <stdexcept>
#include "engine/base/Text.h"
#include "engine/object/Behaviour.h"
#include "engine/object/Transform.h"

namespace Engine {

namespace {

// The Quat constructor takes w first, while the Vec4 has it last, as From writes it.
Quat ToRotation(const Vec4& value) { return Quat(value.w, value.x, value.y, value.z); }

AnimatedValue Activity(GameObject& object) {
    return {&object, AnimatedValue::Blending::Jumping, [&object] { return Vec4(object.IsActive()); },
            [&object](const Vec4& value) {
                // SetActive is called only for a real change, so writing the same state again does
                // nothing.
                if (object.IsActive() != (value.x != 0)) object.SetActive(value.x != 0);
            }};
}

AnimatedValue Enabling(Behaviour& behaviour) {
    return {&behaviour, AnimatedValue::Blending::Jumping, [&behaviour] { return Vec4(behaviour.IsEnabled()); },
            [&behaviour](const Vec4& value) {
                if (behaviour.IsEnabled() != (value.x != 0)) behaviour.SetEnabled(value.x != 0);
            }};
}

AnimatedValue Angles(Transform& transform) {
    return {&transform, AnimatedValue::Blending::Even, [&transform] { return Vec4(transform.EulerAngles(), 0); },
            [&transform](const Vec4& value) { transform.SetEulerAngles(value); }};
}

// "x" and "r" are the first part of a vector or colour, "0" of another list.
Field PartOf(const Field& field, std::string_view name) {
    if (field.type->kind == FieldKind::Record) return field.Parts().Get(name);
    // The Field is kept for later reads and writes, and by then such a list might have lost the
    // part.
    if (field.type->resize) throw std::invalid_argument("what is in a list of changing size can't be animated");
    // "g" is at place 1 of "rgba" and gives the second part. The size is tested because find would
    // also accept "xy", as x. Where the value has too few parts, at() throws.
    for (const std::string_view names : {"xyzw", "rgba", "0123"})
        if (const auto place = names.find(name); name.size() == 1 && place != names.npos)
            return field.Parts().all.at(place);
    throw std::invalid_argument("there is no part " + std::string(name));
}

AnimatedValue Number(Referable& owner, const Field& field) {
    // Kinds other than these two jump, since a blend could give them a value in between that they
    // can't hold.
    const bool isSmooth = field.type->kind == FieldKind::Float || field.type->kind == FieldKind::Double;
    field.GetNumber();  // throws now what it would throw in each frame
    return {&owner, isSmooth ? AnimatedValue::Blending::Even : AnimatedValue::Blending::Jumping,
            [field] { return Vec4(float(field.GetNumber())); },
            [field](const Vec4& value) { field.SetNumber(value.x); }};
}

}

Vec4 AnimatedValue::Blend(const Vec4& from, const Vec4& to, float share) const {
    // A share of exactly 0.5 already gives the second value.
    if (blending == Blending::Jumping) return share < 0.5f ? from : to;
    // Mixing the four numbers one by one would not keep the rotation at length 1.
    if (blending == Blending::Turning) return From(glm::slerp(ToRotation(from), ToRotation(to), share));
    return glm::mix(from, to, share);
}

AnimatedValue AnimatedValue::Find(GameObject& object, std::string_view path) {
    // Each cut takes the first item off the path: "Lamp.colour.g" gives "Lamp" and "colour", and
    // leaves "g" for PartOf.
    const std::string_view className = CutItem(path, '.');
    const std::string_view name = CutItem(path, '.');
    if (className == "GameObject" && name == "active") return Activity(object);
    if (className == "Transform" && name == "angles") return Angles(object.Transform());

    const ClassInfo* info = FindClass(className);
    const RefBase component = info ? object.FindPart(*info) : nullptr;
    // An unknown class and a component that the object lacks both end here.
    if (!component) throw std::invalid_argument(object.name + " has no " + std::string(className));
    // The cast throws std::bad_cast for a component that is no Behaviour.
    if (name == "isEnabled") return Enabling(dynamic_cast<Behaviour&>(*component.Target()));

    Field field = FieldsOf(*component.Target()).Get(name);
    while (!path.empty()) field = PartOf(field, CutItem(path, '.'));
    return Number(*component.Target(), field);
}

// ---- Joints

AnimatedValue AnimatedValue::PositionOf(GameObject& joint) {
    Transform& transform = joint.Transform();
    // The 0 only fills up the Vec4, and writing drops it again.
    return {&transform, AnimatedValue::Blending::Even, [&transform] { return Vec4(transform.position, 0); },
            [&transform](const Vec4& value) { transform.position = value; }};
}

AnimatedValue AnimatedValue::RotationOf(GameObject& joint) {
    Transform& transform = joint.Transform();
    return {&transform, AnimatedValue::Blending::Turning, [&transform] { return From(transform.rotation); },
            [&transform](const Vec4& value) { transform.rotation = ToRotation(value); }};
}

AnimatedValue AnimatedValue::ScaleOf(GameObject& joint) {
    Transform& transform = joint.Transform();
    return {&transform, AnimatedValue::Blending::Even, [&transform] { return Vec4(transform.scale, 0); },
            [&transform](const Vec4& value) { transform.scale = value; }};
}

Vec4 AnimatedValue::From(const Quat& rotation) { return {rotation.x, rotation.y, rotation.z, rotation.w}; }

}
