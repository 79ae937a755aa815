/*
 * Two sound effect ids as unsigned constants, usable at compile time.
 */
#pragma once
#include <cstdint>

namespace Orbwell::SE_ID {

constexpr std::uint32_t EVENT_ATTRACTION_OPEN_BUTTON = 201116;
constexpr std::uint32_t EVENT_ATTRACTION_OPEN_BANNER = 201117;

}
