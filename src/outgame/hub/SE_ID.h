/*
 * Gives two sound numbers names, as constants fixed at compile time.
 */
#pragma once
#include <cstdint>

namespace Orbwell::SE_ID {

constexpr std::uint32_t TICKET_MOVE_TO_START_BUTTON = 74;
constexpr std::uint32_t TICKET_DROP_START_BUTTON = 75;

}
