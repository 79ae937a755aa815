/*
 * Names the numbers of sounds for the result steps as plain 32-bit constants, not an enum, so they
 * pass without a cast wherever a sound id is taken, such as the `finishSEId` of
 * `ResultState::AnimCountUp`.
 */
#pragma once
#include <cstdint>

namespace Orbwell::SE_ID {

constexpr std::uint32_t EVENT_TEAM_RESULT_MEMBER_POMM = 201121;
constexpr std::uint32_t RESULT_CLEAR_STAR = 210016;
constexpr std::uint32_t RESULT_FINISH_SCORE_COUNT = 210023;
constexpr std::uint32_t RESULT_FINISH_POP_COUNT = 210024;
constexpr std::uint32_t RESULT_FINISH_COIN_COUNT = 210025;
constexpr std::uint32_t RESULT_BLIGHT_BUBBLE = 210035;
constexpr std::uint32_t RESULT_RIDE_POMM0 = 210037;
constexpr std::uint32_t SCOREATTACK_COIN_GET_EFFECT = 210042;
constexpr std::uint32_t SCOREATTACK_RESULT_HIGHSCORE = 210043;
constexpr std::uint32_t SCOREATTACK_GRADE_UP = 210044;
constexpr std::uint32_t RESULT_REWARD = 210045;
constexpr std::uint32_t SCOREATTACK_RANKING_CHANGE = 210047;

}
