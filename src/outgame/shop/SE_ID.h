/*
 * Names the sound effect numbers for charging diamonds as typed constants, fixed at compile time.
 */
#pragma once
#include <cstdint>

namespace Orbwell::SE_ID {

constexpr std::uint32_t CHARGE_DIAMOND_1 = 76;
constexpr std::uint32_t CHARGE_DIAMOND_2 = 77;
constexpr std::uint32_t CHARGE_DIAMOND_3 = 78;
constexpr std::uint32_t CHARGE_DIAMOND_EFFECT = 79;
constexpr std::uint32_t CHARGE_DIAMOND_PACK_1 = 2061;

}
