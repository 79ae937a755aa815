#pragma once
#include <glm/gtc/quaternion.hpp>
#include <glm/mat4x4.hpp>
#include <glm/vec2.hpp>
#include <glm/vec3.hpp>
#include <glm/vec4.hpp>
#include <optional>
#include <string_view>
#include "engine/reflect/Field.h"

// x points right, y up and z away from the viewer. Angles are in degrees, counter-clockwise on the screen.
namespace Engine {

using Vec2 = glm::vec2;
using Vec3 = glm::vec3;
using Vec4 = glm::vec4;
using Quat = glm::quat;
using Mat4 = glm::mat4;

// Red, green, blue, alpha from 0 to 1, not premultiplied. Templates may write it as "#ff8800" or "#ff880080".
using Color = glm::vec4;

constexpr Color WHITE{1, 1, 1, 1};

// Rgb(0xff8800), with an alpha of its own.
constexpr Color Rgb(std::uint32_t hex, float alpha = 1) {
    return {float(hex >> 16 & 255) / 255, float(hex >> 8 & 255) / 255, float(hex & 255) / 255, alpha};
}

// From "#f80", "#f80c", "#ff8800", "#ff8800cc" or a name such as "red".
std::optional<Color> ReadColor(std::string_view text);

struct Rect {
    Vec2 min{0};
    Vec2 max{0};

    Vec2 Size() const { return max - min; }
    Vec2 Center() const { return (min + max) * 0.5f; }
    bool Contains(Vec2 point) const {
        return point.x >= min.x && point.y >= min.y && point.x < max.x && point.y < max.y;
    }
    friend bool operator==(const Rect&, const Rect&) = default;

    FIELDS(min, max)
};

// A box in space.
struct Rect3 {
    Vec3 min{0};
    Vec3 max{0};

    Vec3 Size() const { return max - min; }
    Vec3 Center() const { return (min + max) * 0.5f; }
};

// Turned about z first, then x, then y.
Quat FromEuler(Vec3 degrees);
Vec3 ToEuler(const Quat& rotation);  // each from 0 up to 360
inline Quat Turned(float degrees) { return glm::angleAxis(glm::radians(degrees), Vec3(0, 0, 1)); }

// Looks that way, as upright as it can. No way at all is straight ahead.
Quat LookRotation(Vec3 way);

template<class T>
constexpr FieldType DescribeNumbers() {
    FieldType type = DescribeAs<T>(FieldKind::List);
    type.listParts = [](void* value, Fields& parts) {
        for (int i = 0; i < T::length(); ++i) parts.Add({}, {(*static_cast<T*>(value))[i]});
    };
    return type;
}

constexpr FieldType DescribeField(TypeTag<Vec2>) { return DescribeNumbers<Vec2>(); }
constexpr FieldType DescribeField(TypeTag<Vec3>) { return DescribeNumbers<Vec3>(); }
constexpr FieldType DescribeField(TypeTag<Vec4>) { return DescribeNumbers<Vec4>(); }
constexpr FieldType DescribeField(TypeTag<Quat>) { return DescribeNumbers<Quat>(); }

}
