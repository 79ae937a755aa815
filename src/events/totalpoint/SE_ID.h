/*
 * Gives names to the numbers of sounds, so that code can pass them to PlaySE or list them as used.
 * The numbers are keys into the sound data: a changed one selects another sound and doesn't fail
 * to compile. The namespace SE_ID is shared with other headers, such as the one in result, so a
 * name must not be defined again in a header that is included beside this one.
 */
#pragma once
#include <cstdint>

namespace Orbwell::SE_ID {

/* The numbers mostly rise but have gaps, such as the one from 201004 to 201017, so a new one can't
   be found by counting on. */
constexpr std::uint32_t EVENT_RESULT_POINT_UP = 201001;
constexpr std::uint32_t EVENT_RESULT_CHANCE_TIME = 201002;
constexpr std::uint32_t EVENT_RESULT_GET_STAMP = 201003;
/* Stands outside the 201 thousands of the other sounds here. */
constexpr std::uint32_t EVENT_RESULT_GET_LIST = 1003;
constexpr std::uint32_t EVENT_START_EFFECT_INVITE1 = 201004;
constexpr std::uint32_t EVENT_RESULT_GET_RICE_CAKE = 201017;
constexpr std::uint32_t EVENT_RESULT_GET_ITEM = 201023;
constexpr std::uint32_t EVENT_RESULT_GET_EVENT_POINT = 201026;
constexpr std::uint32_t EVENT_UPDATE_REWARD_LIST = 201027;
constexpr std::uint32_t EVENT_RESULT_SCORE_TO_POINT = 201030;
constexpr std::uint32_t EVENT_RESULT_TANK_MAX = 201031;
constexpr std::uint32_t EVENT_RESULT_TANK_CHARGE = 201032;
constexpr std::uint32_t EVENT_RESULT_TANK_STATE = 201036;
constexpr std::uint32_t EVENT_RESULT_BONUS_SHOW = 201043;
constexpr std::uint32_t EVENT_RESULT_POINT_TO_TANK = 201045;
constexpr std::uint32_t EVENT_RESULT_POMM_SCORE_CHARGE = 201056;
constexpr std::uint32_t EVENT_RESULT_POMM_SCORE_MAX = 201057;
constexpr std::uint32_t EVENT_RESULT_SHOW_DETAIL = 201058;
constexpr std::uint32_t EVENT_RESULT_DETAIL_GETSCORE = 201060;
constexpr std::uint32_t EVENT_RESULT_SPECIAL_MISSION_START = 201061;
constexpr std::uint32_t EVENT_RESULT_SPECIAL_MISSION_GET = 201062;
constexpr std::uint32_t EVENT_START_EFFECT_INVITE2 = 201071;
constexpr std::uint32_t EVENT_REWARD_CHANGE = 201072;
constexpr std::uint32_t EVENT_STOPPER_FIGHT = 201073;
constexpr std::uint32_t EVENT_THUNDER = 201076;
constexpr std::uint32_t EVENT_ENEMY_LEAVE = 201077;
constexpr std::uint32_t EVENT_TARGET_APPEAR = 201078;
constexpr std::uint32_t EVENT_FIRWORK = 201079;
constexpr std::uint32_t EVENT_POMM_RUN = 201080;
constexpr std::uint32_t EVENT_STOPPER_APPEAR = 201081;
constexpr std::uint32_t EVENT_COMPLETE = 201082;
constexpr std::uint32_t EVENT_ENEMY_APPEAR = 201083;
constexpr std::uint32_t EVENT_WINTERVEIL_SPECIAL_MISSION_COUNT_UP = 201102;
constexpr std::uint32_t EVENT_WINTERVEIL_RESULT_SPECIAL_MISSION_START = 201103;
constexpr std::uint32_t EVENT_RESULT_PARADE_CHARA_MOVE = 201314;
constexpr std::uint32_t EVENT_RESULT_DIALOG_CUT_IN1 = 201315;
constexpr std::uint32_t EVENT_RESULT_DIALOG_CUT_IN2 = 201324;
/* From here on the names lack the EVENT prefix, and the numbers start again below those above. */
constexpr std::uint32_t RESULT_BRAVE_STAR = 201074;
constexpr std::uint32_t RESULT_CHARA_CORVIN = 201075;
/* The same number as EVENT_ENEMY_APPEAR: both names play one sound, and they can't both be case
   labels in one switch. */
constexpr std::uint32_t RESULT_CHARA_GRIMHELDA = 201083;

}
