/*
 * Gives names to the sound numbers that the first run plays, and lists the numbers that its scene
 * loads at the start and unloads with UnloadSE.
 */
#pragma once
#include <array>
#include <cstdint>

namespace Orbwell::SE_ID {

constexpr std::uint32_t CUT_IN_FRAME = 45;
constexpr std::uint32_t SHINE_LETTER = 46;
constexpr std::uint32_t DROP_LETTER_1 = 47;
constexpr std::uint32_t DROP_LETTER_2 = 48;
constexpr std::uint32_t POMM_BALLOON_QUESTION = 51;
constexpr std::uint32_t POMM_BALLOON_NOTE = 52;
constexpr std::uint32_t APPEAR_OPENING_UI = 88;

// Built-in sounds of the first-run scene.
constexpr std::array<std::uint32_t, 8> PREPARE_OPENING_SE_IDS{45, 46, 47, 48, 50, 51, 52, 88};

}
