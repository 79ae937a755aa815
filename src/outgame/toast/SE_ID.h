/*
 * Numbers the sounds for a toast's opening and its icon's flight.
 */
#pragma once
#include <cstdint>

namespace Orbwell::SE_ID {

constexpr std::uint32_t NOTIFICATION_OPEN = 64;
constexpr std::uint32_t NOTIFICATION_CLOSE = 65;

}
