/*
 * Names the sound effects of the town by number and lists in two arrays which of them belong to
 * which scenes. A sound is played by its constant, as DecoViewerDecoManager does with PlaySE,
 * while the arrays hold the same numbers in plain figures. So a new constant is in no array until
 * its number is written there too. The size of an array has to follow: one number too many doesn't
 * compile, and one too few leaves a zero at the end.
 */
#pragma once
#include <array>
#include <cstdint>

namespace Orbwell::SE_ID {

// In neither array, like 5006 and 5007 below.
constexpr std::uint32_t BUILDING_GRADE_UP = 53;
constexpr std::uint32_t BUILD_TOWN_SHOP = 5001;
constexpr std::uint32_t PUT_AWAY_TOWN_SHOP = 5003;
constexpr std::uint32_t CLOSE_TOWN_DIALOG = 5005;
constexpr std::uint32_t TOWN_POMMU_FOOTSTEPS = 5006;
constexpr std::uint32_t TOWN_POMMU_SHOPPING = 5007;
constexpr std::uint32_t TAP_TOWN_POMMU_MESSAGE_ICON = 5008;
constexpr std::uint32_t TOWN_EXTEND = 5012;
constexpr std::uint32_t TOWN_POMM_GRAD = 5027;
constexpr std::uint32_t TOWN_POMM_NOT_GOODS = 5030;
constexpr std::uint32_t TOWN_POMM_SEND_FLY = 5031;
constexpr std::uint32_t TOWN_POMM_BUY_PLUS = 5035;
constexpr std::uint32_t TOWN_POMM_FRIENDQUEST_ROTATION = 5037;
// The bubbles from 5038 to 5040 are in PARADE_SE_IDS alone, but 5042 is in TOWN_SE_IDS.
constexpr std::uint32_t PARADE_BUBBLE_APPEAR = 5038;
constexpr std::uint32_t PARADE_BUBBLE_BREAK_A = 5039;
constexpr std::uint32_t PARADE_BUBBLE_BREAK_S = 5040;
constexpr std::uint32_t TOWN_POMM_BUBBLE_BREAK = 5042;
constexpr std::uint32_t PARADE_START_LOGO = 5043;
constexpr std::uint32_t TOWN_POMM_BOUND = 5044;
constexpr std::uint32_t TOWN_MINI_GAME_READY = 5045;
constexpr std::uint32_t TOWN_MINI_GAME_GO = 5046;
constexpr std::uint32_t TOWN_MINI_GAME_FINISH = 5047;
constexpr std::uint32_t TOWN_MINI_GAME_CORRECT = 5048;
constexpr std::uint32_t TOWN_MINI_GAME_INCORRECT = 5049;
// Despite the word in their names, this one, 5054 and 5058 are in TOWN_SE_IDS and not in that of
// the parade.
constexpr std::uint32_t TOWN_ACCEPT_PARADE_EFFECT = 5050;
constexpr std::uint32_t PARADE_FIREWORK = 5051;
constexpr std::uint32_t TOWN_HIDE_TOBBIN_FIND = 5052;
constexpr std::uint32_t TOWN_HIDE_TOBBIN_FIND_EFFECT = 5053;
constexpr std::uint32_t TOWN_PARADE_POINT_MAX = 5054;
constexpr std::uint32_t TOWN_MINI_GAME_ENLARGE = 5055;
constexpr std::uint32_t TOWN_MINI_GAME_SHRIVEL = 5056;
constexpr std::uint32_t TOWN_POMM_PARADEPOINT_UP = 5058;
constexpr std::uint32_t TOWN_POMM_COMEBACK_AIR_DROP = 5060;
constexpr std::uint32_t TOWN_POMM_COMEBACK_RELEASE = 5061;
constexpr std::uint32_t TOWN_POMM_EXP_BONUS_POP = 5062;
constexpr std::uint32_t TOWN_POMM_EXP_BONUS_IN = 5064;
constexpr std::uint32_t TOWN_POMM_EXP = 5065;
// The neighbour 5065 is in TOWN_SE_IDS, this one in PARADE_SE_IDS: the numbers don't tell the
// scene.
constexpr std::uint32_t PARADE_COIN_GET = 5066;
// From here on the numbers are of another range and in no order, yet all six are in TOWN_SE_IDS.
constexpr std::uint32_t COLLECTION_ROOM_POMM_REWARD = 201252;
constexpr std::uint32_t DECO_VIEWER_TRANSITION = 201250;
constexpr std::uint32_t DECO_VIEWER_DECO_REWARD = 201249;
constexpr std::uint32_t MEDAL_ROOM_DOOR = 201293;
constexpr std::uint32_t MEDAL_ROOM_PAGE = 201294;
constexpr std::uint32_t MEDAL_ROOM_PAGE_ARROW = 201238;

// The street, collection room, decoration viewer and medal room scenes; the map, event and event top scenes unload
// them.
constexpr std::array<std::uint32_t, 36> TOWN_SE_IDS{5001, 5003, 5005, 5008,   5012,   5027,   5030,   5031,   5060,
                                                    5061, 5058, 5035, 5036,   5037,   5042,   5044,   5062,   5064,
                                                    5065, 5045, 5046, 5047,   5048,   5049,   5052,   5053,   5055,
                                                    5056, 5054, 5050, 201252, 201250, 201249, 201293, 201294, 201238};

// The parade scene.
constexpr std::array<std::uint32_t, 7> PARADE_SE_IDS{5038, 5039, 5040, 5043, 5051, 5066, 5036};

}
