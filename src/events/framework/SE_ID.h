/*
 * Names sound ids for the event screens, in the same 32-bit unsigned type that the lists of sounds
 * to load use.
 */
#pragma once
#include <cstdint>

namespace Orbwell::SE_ID {

constexpr std::uint32_t EVENT_MASK_FADE = 27;
constexpr std::uint32_t EVENT_RESULT_DETAIL_SCORE = 201059;
constexpr std::uint32_t EVENT_TEAM_STANDBY_EFFECT = 201118;
constexpr std::uint32_t EVENT_SUB_CLEARSTAR_COMPLETE = 201122;
constexpr std::uint32_t EVENT_RESULT_TEAMMATCH_SHOW_CHALLENGE_BOARD = 201618;
constexpr std::uint32_t EVENT_RESULT_TEAMMATCH_SHOW_REMAIN_CHALLENGE_VALUE = 201619;

}
