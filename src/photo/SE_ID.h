/*
 * Numbers of sound effects, as compile-time constants to be passed by name.
 */
#pragma once
#include <cstdint>

namespace Orbwell::SE_ID {

constexpr std::uint32_t CAMERA_POMM_DROP = 1004;
constexpr std::uint32_t CAMERA_POMM_LANDING = 1005;

}
