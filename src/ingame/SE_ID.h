/*
 * Gives names to sound numbers of the puzzle stages and gathers numbers into two lists, one for a
 * stage and one for a stage of a total-point event. The lists hold plain numbers, not the names,
 * so a changed constant has to be changed there by hand as well. Their sizes are written out: one
 * entry too many doesn't compile, but one too few leaves a 0 at the end.
 */
#pragma once
#include <array>
#include <cstdint>

namespace Orbwell::SE_ID {

constexpr std::uint32_t BREAK_EMPTY_BUBBLE = 200001;
// The suffix is part of the name, not a step to count with: no _1 or _2 stands beside it.
constexpr std::uint32_t BREAK_EMPTY_BUBBLE_3 = 200004;
constexpr std::uint32_t CHANGE_SHOTABLE_BUBBLE = 200008;
constexpr std::uint32_t FULL_SKILL_GAUGE = 200009;
constexpr std::uint32_t CONTACT_TO_CEILING_OR_WALL = 200011;
constexpr std::uint32_t CONTACT_TO_FLOOR = 200012;
constexpr std::uint32_t SHOOT = 200021;
constexpr std::uint32_t PUZZLE_START_LETSGO = 200024;
// A name here doesn't put a sound into INGAME_SE_IDS: 200011 and 200012 are in it, 200029 is not.
constexpr std::uint32_t CONTACT_TO_BUBBLE = 200029;
constexpr std::uint32_t GET_ITEM_BUBBLE_REPAIR = 200040;
// The twelve numbers run without a gap, so effect n is 200044 + n: the fifth is 200049, the
// twelfth 200056. Keep them in a row if one is ever renumbered.
constexpr std::uint32_t BUBBLE_BREAK_EFFECT_1 = 200045;
constexpr std::uint32_t BUBBLE_BREAK_EFFECT_2 = 200046;
constexpr std::uint32_t BUBBLE_BREAK_EFFECT_3 = 200047;
constexpr std::uint32_t BUBBLE_BREAK_EFFECT_4 = 200048;
constexpr std::uint32_t BUBBLE_BREAK_EFFECT_5 = 200049;
constexpr std::uint32_t BUBBLE_BREAK_EFFECT_6 = 200050;
constexpr std::uint32_t BUBBLE_BREAK_EFFECT_7 = 200051;
constexpr std::uint32_t BUBBLE_BREAK_EFFECT_8 = 200052;
constexpr std::uint32_t BUBBLE_BREAK_EFFECT_9 = 200053;
constexpr std::uint32_t BUBBLE_BREAK_EFFECT_10 = 200054;
constexpr std::uint32_t BUBBLE_BREAK_EFFECT_11 = 200055;
constexpr std::uint32_t BUBBLE_BREAK_EFFECT_12 = 200056;
// Also a row without a gap, 12 above the effect of the same place in the row before: the fifth is
// 200049 + 12 = 200061. Both rows are in INGAME_SE_IDS in full.
constexpr std::uint32_t BUBBLE_GATHER_BREAK_EFFECT_1 = 200057;
constexpr std::uint32_t BUBBLE_GATHER_BREAK_EFFECT_2 = 200058;
constexpr std::uint32_t BUBBLE_GATHER_BREAK_EFFECT_3 = 200059;
constexpr std::uint32_t BUBBLE_GATHER_BREAK_EFFECT_4 = 200060;
constexpr std::uint32_t BUBBLE_GATHER_BREAK_EFFECT_5 = 200061;
constexpr std::uint32_t BUBBLE_GATHER_BREAK_EFFECT_6 = 200062;
constexpr std::uint32_t BUBBLE_GATHER_BREAK_EFFECT_7 = 200063;
constexpr std::uint32_t BUBBLE_GATHER_BREAK_EFFECT_8 = 200064;
constexpr std::uint32_t BUBBLE_GATHER_BREAK_EFFECT_9 = 200065;
constexpr std::uint32_t BUBBLE_GATHER_BREAK_EFFECT_10 = 200066;
constexpr std::uint32_t BUBBLE_GATHER_BREAK_EFFECT_11 = 200067;
constexpr std::uint32_t BUBBLE_GATHER_BREAK_EFFECT_12 = 200068;
// From here on the numbers have gaps, so one can't be reckoned from its neighbour.
constexpr std::uint32_t ADD_REST_SHOOT_COUNT = 200090;
constexpr std::uint32_t MISSION_CLEAR = 200092;
constexpr std::uint32_t BREAK_BOMB = 200097;
constexpr std::uint32_t POP_LOST = 200098;
constexpr std::uint32_t POP_RECOVER_MAX = 200102;
constexpr std::uint32_t CRACK_HARD_BUBBLE = 200103;
constexpr std::uint32_t BREAK_HARD_BUBBLE = 200105;
constexpr std::uint32_t RESCUE_PICK_UP_CHARA = 200106;
constexpr std::uint32_t HIT_ARROW_BUBBLE = 200107;
constexpr std::uint32_t HIT_BALLOON_BUBBLE = 200110;
constexpr std::uint32_t FILL_BOMB = 200111;
constexpr std::uint32_t ADD_COMBO = 200112;
constexpr std::uint32_t BREAK_SPECIFY_TARGET_BOMB = 200113;
// In INGAME_SE_IDS this one stands between 200012 and 200021. The list is not sorted, so a binary
// search in it would miss entries.
constexpr std::uint32_t SHOT_BUFF = 200115;
constexpr std::uint32_t BREAK_BLOCK_BUBBLE = 200116;
constexpr std::uint32_t CLEARSTAR_PROGRESS_COMPLETE = 200117;
constexpr std::uint32_t CLEARSTAR_COLLECT = 200118;
constexpr std::uint32_t CLEARSTAR_PROGRESS_COMMENT = 200119;
constexpr std::uint32_t HIT_CHANGE_DIRECTION_GIMMICK = 200120;
constexpr std::uint32_t GET_COMBO_GAUGE_RECOVER = 200121;
constexpr std::uint32_t PULL_LAUNCH_PAD = 200122;
constexpr std::uint32_t HIT_SAME_CHARA_BOMB = 200123;
constexpr std::uint32_t HIT_SUBSPECIFIC_BOMB = 200124;
constexpr std::uint32_t ROTATE_GIMMICK = 200125;
constexpr std::uint32_t HIT_ADD_SCORE_GIMMICK = 200127;
constexpr std::uint32_t SCOREATTACK_SCORE_UPDATE = 200128;
// In the list, too, but among the numbers from 210042 on, which have no names here.
constexpr std::uint32_t SCOREATTACK_INGAME_HIGHSCORE = 200131;
constexpr std::uint32_t SUPPORT_ITEM_SHOT_COUNT_UP = 200135;
// This and the next are in neither list; the one for total-point events has only 201001 to 201003
// and 1003.
constexpr std::uint32_t EVENT_START_BATTLE = 201196;
constexpr std::uint32_t BINGO_BADGE = 201374;

// A puzzle stage.
constexpr std::array<std::uint32_t, 58> INGAME_SE_IDS{
    200001, 200004, 200008, 200009, 200011, 200012, 200115, 200021, 200024, 200045, 200046, 200047,
    200048, 200049, 200050, 200051, 200052, 200053, 200054, 200055, 200056, 200057, 200058, 200059,
    200060, 200061, 200062, 200063, 200064, 200065, 200066, 200067, 200068, 200092, 200098, 200102,
    200106, 200107, 200111, 200112, 200117, 200118, 200119, 200122, 200123, 200125, 200128, 210042,
    210043, 200131, 210044, 210047, 210016, 210023, 210024, 210025, 210045, 210048};

// A puzzle stage of a total-point event.
constexpr std::array<std::uint32_t, 4> INGAME_TOTAL_POINTEVENT_SE_IDS{201001, 201002, 201003, 1003};

}
