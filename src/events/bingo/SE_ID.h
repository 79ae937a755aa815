/*
 * Ids of the bingo card's sounds, to be given to PlaySE.
 */
#pragma once
#include <cstdint>

namespace Orbwell::SE_ID {

constexpr std::uint32_t BINGO_CARD_CHANGE = 201225;
constexpr std::uint32_t BINGO_TAP = 201238;
constexpr std::uint32_t BINGO_LINE_EFFECT = 201247;

}
