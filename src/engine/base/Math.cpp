/*
 * Converts between angles, quaternions and directions, and reads colors from text. ToEuler takes
 * the angles off the matrix that FromEuler's order of turns leads to, so a change of order in one
 * needs the same in the other. Several sets of angles can mean one rotation, so other angles may
 * come back than went in.
 */
#include "engine/base/Math.h"
#include <map>
#include "engine/base/Text.h"

namespace Engine {

Quat FromEuler(Vec3 degrees) {
    const Vec3 angles = glm::radians(degrees);
    return glm::angleAxis(angles.y, Vec3(0, 1, 0)) * glm::angleAxis(angles.x, Vec3(1, 0, 0)) *
           glm::angleAxis(angles.z, Vec3(0, 0, 1));
}

Vec3 ToEuler(const Quat& rotation) {
    const Mat4 matrix = glm::mat4_cast(rotation);
    // Rounding can push the sine just past 1, where asin gives no number.
    const float sinX = glm::clamp(-matrix[2][1], -1.f, 1.f);
    Vec3 angles{std::asin(sinX), 0, 0};
    if (std::abs(sinX) < 0.99999f) {
        angles.y = std::atan2(matrix[2][0], matrix[2][2]);
        angles.z = std::atan2(matrix[0][1], matrix[1][1]);
    } else {  // looking straight up or down, y and z turn about the same axis
        // Here z stays 0 and y takes the whole turn: (90, 30, 10) comes back as about (90, 20, 0).
        angles.y = std::atan2(-matrix[0][2], matrix[0][0]);
    }
    Vec3 degrees = glm::degrees(angles);
    // atan2 and asin give negative angles as well, so -90 becomes 270.
    for (int i = 0; i < 3; ++i)
        if (degrees[i] < 0) degrees[i] += 360;
    return degrees;
}

Quat LookRotation(Vec3 way) {
    const float length = glm::length(way);
    if (length == 0) return {1, 0, 0, 0};
    way /= length;
    const bool isSteep = std::abs(way.y) > 0.99999f;
    // An upward direction parallel to the way would leave the sideways axis undefined. Looking
    // straight up, the top points to -z, as if tilted back from straight ahead.
    return glm::quatLookAtLH(way, isSteep ? Vec3(0, 0, -way.y) : Vec3(0, 1, 0));
}

std::optional<Color> ReadColor(std::string_view text) {
    static const std::map<std::string_view, std::uint32_t> NAMED = {
        {"aqua", 0x00ffff},   {"black", 0x000000},     {"blue", 0x0000ff},    {"brown", 0xa52a2a},
        {"cyan", 0x00ffff},   {"darkblue", 0x0000a0},  {"fuchsia", 0xff00ff}, {"green", 0x008000},
        {"grey", 0x808080},   {"lightblue", 0xadd8e6}, {"lime", 0x00ff00},    {"magenta", 0xff00ff},
        {"maroon", 0x800000}, {"navy", 0x000080},      {"olive", 0x808000},   {"orange", 0xffa500},
        {"purple", 0x800080}, {"red", 0xff0000},       {"silver", 0xc0c0c0},  {"teal", 0x008080},
        {"white", 0xffffff},  {"yellow", 0xffff00}};
    if (const auto named = NAMED.find(text); named != NAMED.end()) return Rgb(named->second);

    if (!text.starts_with('#')) return std::nullopt;
    std::string digits(text.substr(1));
    // Short forms double each digit: "f80c" becomes "ff8800cc", with an alpha of 204 / 255 = 0.8.
    if (digits.size() == 3 || digits.size() == 4) {
        const std::string single = std::exchange(digits, "");
        for (const char digit : single) digits.append(2, digit);
    }
    if (digits.size() == 6) digits += "ff";
    const auto hex = digits.size() == 8 ? ReadNumber<std::uint32_t>(digits, 16) : std::nullopt;
    return hex ? std::optional(Rgb(*hex >> 8, float(*hex & 255) / 255)) : std::nullopt;
}

}
