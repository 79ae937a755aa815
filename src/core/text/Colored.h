/*
 * Wraps a text in a color tag, red first and alpha last.
 */
#pragma once
#include "core/Game.h"
#include "engine/base/Math.h"

namespace Orbwell {

// For a label that reads tags.
inline std::string Colored(Color color, std::string_view text) {
    // Clamped so that two hex digits suffice: 0.5 becomes 80, 1.7 becomes ff.
    const auto byte = [](float part) { return int(std::lround(std::clamp(part, 0.f, 1.f) * 255)); };
    return fmt::format("<color=#{:02x}{:02x}{:02x}{:02x}>{}</color>", byte(color.r), byte(color.g), byte(color.b),
                       byte(color.a), text);
}

}
