/*
 * Adds the sound number of the score attack to the SE_ID names.
 */
#pragma once
#include <cstdint>

namespace Orbwell::SE_ID {

constexpr std::uint32_t SCOREATTACK_POMM_DROP = 80;

}
