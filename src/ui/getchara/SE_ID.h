/*
 * Numbers of the sounds that the card of a pomm and its skill gauge play; for a new pomm the card
 * picks the N, A or S one by rarity.
 */
#pragma once
#include <cstdint>

namespace Orbwell::SE_ID {

constexpr std::uint32_t GACHA_CHARA_RARITY_OTHER = 2014;
constexpr std::uint32_t GACHA_CHARA_RARITY_S = 2016;
constexpr std::uint32_t GACHA_SKILL_LEVEL_UP = 2031;
constexpr std::uint32_t GACHA_CHARA_MAX = 2041;
constexpr std::uint32_t GACHA_NEW_CHARA_GET_N = 2043;
constexpr std::uint32_t GACHA_NEW_CHARA_GET_A = 2044;
constexpr std::uint32_t GACHA_NEW_CHARA_GET_S = 2045;
constexpr std::uint32_t GACHA_ALREADY_CHARA_A = 2046;
constexpr std::uint32_t GACHA_ALREADY_CHARA_S = 2047;
constexpr std::uint32_t GACHA_SCORE_UP = 201008;

}
