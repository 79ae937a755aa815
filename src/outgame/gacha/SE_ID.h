/*
 * Names the sounds of the draw by number, the form in which PlaySE takes them.
 */
#pragma once
#include <cstdint>

namespace Orbwell::SE_ID {

constexpr std::uint32_t GACHA_FULL_OPEN = 2020;
constexpr std::uint32_t GACHA_FIREWORKS = 2021;
constexpr std::uint32_t GACHA_CUTSCEEN_UP = 2022;
constexpr std::uint32_t GACHA_BUBBLE_UP = 2030;
constexpr std::uint32_t GACHA_CHARA_APPEAR_EFFECT = 2057;

}
