/*
 * Gives names to the sound numbers for jigsaw pieces, on the result and on the board, as 32-bit
 * constants fixed at compile time.
 */
#pragma once
#include <cstdint>

namespace Orbwell::SE_ID {

constexpr std::uint32_t EVENT_RESULT_PIECE_CHARGE_UI_APPEAR = 201521;
constexpr std::uint32_t EVENT_RESULT_PIECE_APPEAR = 201522;
constexpr std::uint32_t EVENT_RESULT_PIECE_CHARGE = 201512;
constexpr std::uint32_t EVENT_RESULT_PIECE_COMPLETE = 201513;
constexpr std::uint32_t JIGSAW_PUT = 201514;
constexpr std::uint32_t JIGSAW_SHINE_SINGLE_PIECE = 201516;
constexpr std::uint32_t JIGSAW_JOY = 201517;

}
