/*
 * Converts between rotations and Euler angles in degrees.
 */
#include "engine/Math.h"

namespace Engine {

// Turns about z first, then x, then y. ToEuler relies on this order.
Quat FromEuler(Vec3 degrees) {
    const Vec3 angles = glm::radians(degrees);
    return glm::angleAxis(angles.y, Vec3(0, 1, 0)) * glm::angleAxis(angles.x, Vec3(1, 0, 0)) *
           glm::angleAxis(angles.z, Vec3(0, 0, 1));
}

Vec3 ToEuler(const Quat& rotation) {
    const Mat4 matrix = glm::mat4_cast(rotation);
    // Rounding can go slightly past 1, where asin gives NaN.
    const float sinX = glm::clamp(-matrix[2][1], -1.f, 1.f);
    Vec3 angles{std::asin(sinX), 0, 0};
    if (std::abs(sinX) < 0.99999f) {
        angles.y = std::atan2(matrix[2][0], matrix[2][2]);
        angles.z = std::atan2(matrix[0][1], matrix[1][1]);
    } else {  // looking straight up or down, y and z turn about the same axis
        // Here z stays 0 and y takes the whole turn.
        angles.y = std::atan2(-matrix[0][2], matrix[0][0]);
    }
    Vec3 degrees = glm::degrees(angles);
    // -90 becomes 270.
    for (int i = 0; i < 3; ++i)
        if (degrees[i] < 0) degrees[i] += 360;
    return degrees;
}

}
