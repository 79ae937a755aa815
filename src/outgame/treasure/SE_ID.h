/*
 * Gives names to the numbers of the sounds around treasure bubbles. The shooter passes its sounds
 * to PlaySE, while the opening show passes DRUM_ROLL to PlayJingle, because it has to stop that
 * one itself.
 */
#pragma once
#include <cstdint>

namespace Orbwell::SE_ID {

constexpr std::uint32_t GACHA_BREAK_BUBBLE = 2012;
constexpr std::uint32_t DRUM_ROLL = 2017;
constexpr std::uint32_t COIN_GET_JINGLE = 2018;
constexpr std::uint32_t GACHA_RESET = 2019;
constexpr std::uint32_t COIN_BIG_GET_JINGLE = 2039;
constexpr std::uint32_t TICKET_GET_JINGLE = 2040;
constexpr std::uint32_t POMM_SLING_PULL = 210032;
constexpr std::uint32_t POMM_SLING_SHOOT = 210033;
constexpr std::uint32_t POMM_SLING_HIT = 210034;
constexpr std::uint32_t RESULT_TAKEDOWN_STRAP = 210036;
constexpr std::uint32_t RESULT_POMM_CHARGE = 210038;
constexpr std::uint32_t RESULT_BUBBLE_MOVE_KIRA = 210041;
constexpr std::uint32_t RESULT_POMM_CHANCE_CUTIN = 210048;

}
