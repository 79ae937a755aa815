#pragma once
#include "engine/draw/Picture.h"

namespace Engine {

// Cameras store what their sensor sees, however they are held, and say in the file where its top is.
Picture Upright(Picture photo, std::span<const std::uint8_t> jpeg);

}
