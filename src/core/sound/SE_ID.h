#pragma once
#include <array>
#include <cstdint>

// Sound effects. Some places share a sound, so these are numbers and no enumeration.
namespace Orbwell::SE_ID {

constexpr std::uint32_t APPEAR_MENU_WINDOW = 13;
constexpr std::uint32_t TAP_FOOTER_MENU = 15;
constexpr std::uint32_t TAP_CLOSE = 18;
constexpr std::uint32_t TOBBIN_MASK_FADE = 26;
constexpr std::uint32_t EVENT_MASK_FADE = 27;
constexpr std::uint32_t CUT_IN_FRAME = 45;
constexpr std::uint32_t SHINE_LETTER = 46;
constexpr std::uint32_t DROP_LETTER_1 = 47;
constexpr std::uint32_t DROP_LETTER_2 = 48;
constexpr std::uint32_t POMM_FOOTSTEP = 50;
constexpr std::uint32_t POMM_BALLOON_QUESTION = 51;
constexpr std::uint32_t POMM_BALLOON_NOTE = 52;
constexpr std::uint32_t BUILDING_GRADE_UP = 53;
constexpr std::uint32_t GUIDE_MAP_SELECT = 54;
constexpr std::uint32_t GUIDE_MAP_TAP = 55;
constexpr std::uint32_t GUIDE_MAP_OPEN = 56;
constexpr std::uint32_t GUIDE_MAP_OPEN_2 = 57;
constexpr std::uint32_t FALL_ATTRACTION = 58;
constexpr std::uint32_t OPEN_NEXT_STAGE = 59;
constexpr std::uint32_t OPEN_NEXT_ATTRACTION = 60;
constexpr std::uint32_t GET_SHOP = 61;
constexpr std::uint32_t BUBBLES_APPEAR = 62;
constexpr std::uint32_t NOTIFICATION_OPEN = 64;
constexpr std::uint32_t NOTIFICATION_CLOSE = 65;
constexpr std::uint32_t CASTLE_RELEASE = 69;
constexpr std::uint32_t CASTLE_RELEASE_FIREWORKS = 70;
constexpr std::uint32_t ATTRACTION_COMPLETE = 71;
constexpr std::uint32_t NEW_MAP_OPEN = 72;
constexpr std::uint32_t NEW_MAP_OPEN_OVER = 73;
constexpr std::uint32_t TICKET_MOVE_TO_START_BUTTON = 74;
constexpr std::uint32_t TICKET_DROP_START_BUTTON = 75;
constexpr std::uint32_t CHARGE_DIAMOND_1 = 76;
constexpr std::uint32_t CHARGE_DIAMOND_2 = 77;
constexpr std::uint32_t CHARGE_DIAMOND_3 = 78;
constexpr std::uint32_t CHARGE_DIAMOND_EFFECT = 79;
constexpr std::uint32_t APPEAR_OPENING_UI = 88;
constexpr std::uint32_t CHARGE_DIAMOND_PACK_1 = 2061;
constexpr std::uint32_t SCOREATTACK_POMM_DROP = 80;
constexpr std::uint32_t PRESENT_RECEIVE = 81;
constexpr std::uint32_t SELECT_MYPOMMU = 1000;
constexpr std::uint32_t SORT_MYPOMMU = 1001;
constexpr std::uint32_t CHANGE_MYPOMMU_CHARACTER = 1002;
constexpr std::uint32_t SCROLL_MYPOMMU_LIST = 1003;
constexpr std::uint32_t CAMERA_POMM_DROP = 1004;
constexpr std::uint32_t CAMERA_POMM_LANDING = 1005;
constexpr std::uint32_t SLIDE_MYPOMM_LIST = 1006;
constexpr std::uint32_t GACHA_BREAK_BUBBLE = 2012;
constexpr std::uint32_t GACHA_CHARA_RARITY_OTHER = 2014;
constexpr std::uint32_t GACHA_CHARA_RARITY_S = 2016;
constexpr std::uint32_t DRUM_ROLL = 2017;
constexpr std::uint32_t COIN_GET_JINGLE = 2018;
constexpr std::uint32_t GACHA_RESET = 2019;
constexpr std::uint32_t GACHA_FULL_OPEN = 2020;
constexpr std::uint32_t GACHA_FIREWORKS = 2021;
constexpr std::uint32_t GACHA_CUTSCEEN_UP = 2022;
constexpr std::uint32_t GACHA_BUBBLE_UP = 2030;
constexpr std::uint32_t GACHA_SKILL_LEVEL_UP = 2031;
constexpr std::uint32_t COIN_BIG_GET_JINGLE = 2039;
constexpr std::uint32_t TICKET_GET_JINGLE = 2040;
constexpr std::uint32_t GACHA_CHARA_MAX = 2041;
constexpr std::uint32_t GACHA_NEW_CHARA_GET_N = 2043;
constexpr std::uint32_t GACHA_NEW_CHARA_GET_A = 2044;
constexpr std::uint32_t GACHA_NEW_CHARA_GET_S = 2045;
constexpr std::uint32_t GACHA_ALREADY_CHARA_A = 2046;
constexpr std::uint32_t GACHA_ALREADY_CHARA_S = 2047;
constexpr std::uint32_t GACHA_CHARA_APPEAR_EFFECT = 2057;
constexpr std::uint32_t GACHA_SCORE_UP = 201008;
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
constexpr std::uint32_t TOWN_POMM_LEVEL_UP = 5036;
constexpr std::uint32_t TOWN_POMM_FRIENDQUEST_ROTATION = 5037;
constexpr std::uint32_t PARADE_BUBBLE_APPEAR = 5038;
constexpr std::uint32_t PARADE_BUBBLE_BREAK_A = 5039;
constexpr std::uint32_t PARADE_BUBBLE_BREAK_S = 5040;
constexpr std::uint32_t USE_COIN = 5041;
constexpr std::uint32_t TOWN_POMM_BUBBLE_BREAK = 5042;
constexpr std::uint32_t PARADE_START_LOGO = 5043;
constexpr std::uint32_t TOWN_POMM_BOUND = 5044;
constexpr std::uint32_t TOWN_MINI_GAME_READY = 5045;
constexpr std::uint32_t TOWN_MINI_GAME_GO = 5046;
constexpr std::uint32_t TOWN_MINI_GAME_FINISH = 5047;
constexpr std::uint32_t TOWN_MINI_GAME_CORRECT = 5048;
constexpr std::uint32_t TOWN_MINI_GAME_INCORRECT = 5049;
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
constexpr std::uint32_t PARADE_COIN_GET = 5066;
constexpr std::uint32_t COLLECTION_ROOM_POMM_REWARD = 201252;
constexpr std::uint32_t DECO_VIEWER_TRANSITION = 201250;
constexpr std::uint32_t DECO_VIEWER_DECO_REWARD = 201249;
constexpr std::uint32_t MEDAL_ROOM_DOOR = 201293;
constexpr std::uint32_t MEDAL_ROOM_PAGE = 201294;
constexpr std::uint32_t MEDAL_ROOM_PAGE_ARROW = 201238;
constexpr std::uint32_t BREAK_EMPTY_BUBBLE = 200001;
constexpr std::uint32_t BREAK_EMPTY_BUBBLE_3 = 200004;
constexpr std::uint32_t CHANGE_SHOTABLE_BUBBLE = 200008;
constexpr std::uint32_t FULL_SKILL_GAUGE = 200009;
constexpr std::uint32_t CONTACT_TO_CEILING_OR_WALL = 200011;
constexpr std::uint32_t CONTACT_TO_FLOOR = 200012;
constexpr std::uint32_t SHOOT = 200021;
constexpr std::uint32_t PUZZLE_START_LETSGO = 200024;
constexpr std::uint32_t CONTACT_TO_BUBBLE = 200029;
constexpr std::uint32_t GET_ITEM_BUBBLE_REPAIR = 200040;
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
constexpr std::uint32_t SCOREATTACK_INGAME_HIGHSCORE = 200131;
constexpr std::uint32_t SUPPORT_ITEM_SHOT_COUNT_UP = 200135;
constexpr std::uint32_t EVENT_RESULT_POINT_UP = 201001;
constexpr std::uint32_t EVENT_RESULT_CHANCE_TIME = 201002;
constexpr std::uint32_t EVENT_RESULT_GET_STAMP = 201003;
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
constexpr std::uint32_t EVENT_RESULT_DETAIL_SCORE = 201059;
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
constexpr std::uint32_t EVENT_ATTRACTION_OPEN_BUTTON = 201116;
constexpr std::uint32_t EVENT_ATTRACTION_OPEN_BANNER = 201117;
constexpr std::uint32_t EVENT_TEAM_STANDBY_EFFECT = 201118;
constexpr std::uint32_t EVENT_TEAM_RESULT_MEMBER_POMM = 201121;
constexpr std::uint32_t EVENT_SUB_CLEARSTAR_COMPLETE = 201122;
constexpr std::uint32_t EVENT_START_BATTLE = 201196;
constexpr std::uint32_t BINGO_CARD_CHANGE = 201225;
constexpr std::uint32_t BINGO_TAP = 201238;
constexpr std::uint32_t BINGO_LINE_EFFECT = 201247;
constexpr std::uint32_t BINGO_BADGE = 201374;
constexpr std::uint32_t EVENT_RESULT_PARADE_CHARA_MOVE = 201314;
constexpr std::uint32_t EVENT_RESULT_DIALOG_CUT_IN1 = 201315;
constexpr std::uint32_t EVENT_RESULT_DIALOG_CUT_IN2 = 201324;
constexpr std::uint32_t EVENT_RESULT_PIECE_CHARGE_UI_APPEAR = 201521;
constexpr std::uint32_t EVENT_RESULT_PIECE_APPEAR = 201522;
constexpr std::uint32_t EVENT_RESULT_PIECE_CHARGE = 201512;
constexpr std::uint32_t EVENT_RESULT_PIECE_COMPLETE = 201513;
constexpr std::uint32_t EVENT_ENTRY_TEAMMATCH_JOIN_COMPLETE = 201624;
constexpr std::uint32_t EVENT_ENTRY_TEAMMATCH_CAMERA_SCROLL = 201602;
constexpr std::uint32_t EVENT_ENTRY_TEAMMATCH_BALLOON_UP = 201603;
constexpr std::uint32_t EVENT_TOPRESULT_TEAMMATCH_SHOW_RANKUSER = 201605;
constexpr std::uint32_t EVENT_TOPRESULT_TEAMMATCH_MY_RANKING_FIXED = 201606;
constexpr std::uint32_t EVENT_TOPRESULT_TEAMMATCH_SHOW_RANKING = 201615;
constexpr std::uint32_t EVENT_RESULT_TEAMMATCH_SHOW_CHALLENGE_BOARD = 201618;
constexpr std::uint32_t EVENT_RESULT_TEAMMATCH_SHOW_REMAIN_CHALLENGE_VALUE = 201619;
constexpr std::uint32_t EVENT_TOPRESULT_TEAMMATCH_MOVE_MY_RANKING = 201625;
constexpr std::uint32_t EVENT_TOP_TEAMMATCH_SHOW_PLUS_TOTALPOINT = 201626;
constexpr std::uint32_t RESULT_SCORE_OR_COIN_COUNT = 210015;
constexpr std::uint32_t RESULT_CLEAR_STAR = 210016;
constexpr std::uint32_t RESULT_CHARA_LEVEL_UP = 210021;
constexpr std::uint32_t RESULT_FINISH_SCORE_COUNT = 210023;
constexpr std::uint32_t RESULT_FINISH_POP_COUNT = 210024;
constexpr std::uint32_t RESULT_FINISH_COIN_COUNT = 210025;
constexpr std::uint32_t STAGE_FIRST_CLEAR_STAR = 210026;
constexpr std::uint32_t STAGE_COMPLTE = 210027;
constexpr std::uint32_t POMM_SLING_PULL = 210032;
constexpr std::uint32_t POMM_SLING_SHOOT = 210033;
constexpr std::uint32_t POMM_SLING_HIT = 210034;
constexpr std::uint32_t RESULT_BLIGHT_BUBBLE = 210035;
constexpr std::uint32_t RESULT_TAKEDOWN_STRAP = 210036;
constexpr std::uint32_t RESULT_RIDE_POMM0 = 210037;
constexpr std::uint32_t RESULT_POMM_CHARGE = 210038;
constexpr std::uint32_t RESULT_BUBBLE_MOVE_KIRA = 210041;
constexpr std::uint32_t SCOREATTACK_COIN_GET_EFFECT = 210042;
constexpr std::uint32_t SCOREATTACK_RESULT_HIGHSCORE = 210043;
constexpr std::uint32_t SCOREATTACK_GRADE_UP = 210044;
constexpr std::uint32_t RESULT_REWARD = 210045;
constexpr std::uint32_t SCOREATTACK_RANKING_CHANGE = 210047;
constexpr std::uint32_t RESULT_POMM_CHANCE_CUTIN = 210048;
constexpr std::uint32_t RESULT_BRAVE_STAR = 201074;
constexpr std::uint32_t RESULT_CHARA_CORVIN = 201075;
constexpr std::uint32_t RESULT_CHARA_GRIMHELDA = 201083;
constexpr std::uint32_t VOICE_1 = 900001;
constexpr std::uint32_t VOICE_2 = 900002;
constexpr std::uint32_t VOICE_3 = 900003;
constexpr std::uint32_t VOICE_4 = 900004;
constexpr std::uint32_t VOICE_5 = 900005;
constexpr std::uint32_t VOICE_6 = 900006;
constexpr std::uint32_t VOICE_7 = 900007;
constexpr std::uint32_t VOICE_8 = 900008;
constexpr std::uint32_t VOICE_9 = 900009;
constexpr std::uint32_t VOICE_10 = 900010;
constexpr std::uint32_t VOICE_11 = 900011;
constexpr std::uint32_t VOICE_12 = 900012;
constexpr std::uint32_t VOICE_13 = 900013;
constexpr std::uint32_t VOICE_101 = 900101;
constexpr std::uint32_t JIGSAW_PUT = 201514;
constexpr std::uint32_t JIGSAW_SHINE_SINGLE_PIECE = 201516;
constexpr std::uint32_t JIGSAW_JOY = 201517;

// Built-in sounds of the first-run scene.
constexpr std::array<std::uint32_t, 8> PREPARE_OPENING_SE_IDS{45, 46, 47, 48, 50, 51, 52, 88};

// The out-game scene.
constexpr std::array<std::uint32_t, 39> OUTGAME_SE_IDS{
    26, 81, 53,   54,   55,   56,   57,   58,   59,   60,   61,   72,   73,   76,     77,     78, 79, 2061, 69, 70,
    80, 71, 1000, 1001, 1002, 1003, 1006, 1004, 1005, 2019, 2020, 2022, 2057, 210026, 210027, 74, 75, 64,   65};

// Built into the application, loaded at start and never unloaded.
constexpr std::array<std::uint32_t, 2> RESOURCES_COMMON_SE_IDS{13, 18};

// Loaded once after start and never unloaded.
constexpr std::array<std::uint32_t, 28> COMMON_SE_IDS{
    15,   2012, 2014, 2016, 2021, 2031,   210032, 210033, 210034, 2017,   2018,   2039,   2040,   2041,
    2043, 2044, 2045, 2046, 2047, 201008, 210035, 210036, 210037, 210038, 210021, 210015, 210041, 5041};

// The street, collection room, decoration viewer and medal room scenes; the map, event and event top scenes unload
// them.
constexpr std::array<std::uint32_t, 36> TOWN_SE_IDS{5001, 5003, 5005, 5008,   5012,   5027,   5030,   5031,   5060,
                                                    5061, 5058, 5035, 5036,   5037,   5042,   5044,   5062,   5064,
                                                    5065, 5045, 5046, 5047,   5048,   5049,   5052,   5053,   5055,
                                                    5056, 5054, 5050, 201252, 201250, 201249, 201293, 201294, 201238};

// A puzzle stage.
constexpr std::array<std::uint32_t, 58> INGAME_SE_IDS{
    200001, 200004, 200008, 200009, 200011, 200012, 200115, 200021, 200024, 200045, 200046, 200047,
    200048, 200049, 200050, 200051, 200052, 200053, 200054, 200055, 200056, 200057, 200058, 200059,
    200060, 200061, 200062, 200063, 200064, 200065, 200066, 200067, 200068, 200092, 200098, 200102,
    200106, 200107, 200111, 200112, 200117, 200118, 200119, 200122, 200123, 200125, 200128, 210042,
    210043, 200131, 210044, 210047, 210016, 210023, 210024, 210025, 210045, 210048};

// A puzzle stage of a total-point event.
constexpr std::array<std::uint32_t, 4> INGAME_TOTAL_POINTEVENT_SE_IDS{201001, 201002, 201003, 1003};

// The parade scene.
constexpr std::array<std::uint32_t, 7> PARADE_SE_IDS{5038, 5039, 5040, 5043, 5051, 5066, 5036};

}
