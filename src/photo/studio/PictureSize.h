#pragma once
#include <optional>
#include "core/Game.h"
#include "engine/base/Math.h"

namespace Orbwell {

// How a photo is held. The player turns the phone for a wide one, and the layout with it.
ENUM(PhotoShape, int, Portrait, LandScape, Square)

// The pixels that a photo takes from the middle of the screen. A picture of the album fills its width or its height,
// and has so many times its short side along the screen's height.
inline glm::ivec2 PictureSizeOn(glm::ivec2 screen, PhotoShape shape, std::optional<float> albumAspect = {}) {
    if (!albumAspect) return shape == PhotoShape::Square ? glm::ivec2(std::min(screen.x, screen.y)) : screen;
    const bool fillsWidth = float(screen.y) / float(screen.x) > *albumAspect;
    return fillsWidth ? glm::ivec2(screen.x, int(*albumAspect * float(screen.x)))
                      : glm::ivec2(int(float(screen.y) / *albumAspect), screen.y);
}

}
