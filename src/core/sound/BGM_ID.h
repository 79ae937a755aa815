#pragma once

// Music that the game chooses itself. Other pieces are named by what the server sends.
namespace Orbwell::BGM_ID {

constexpr int WORLD_MAP = 0;
constexpr int TITLE = 1;
constexpr int PREPARE_OPENING = 4;  // comes with the program
constexpr int TOWN_DAY = 100;
constexpr int TOWN_NIGHT = 101;
constexpr int TOWN_MINIGAME = 2101;
constexpr int MYPOMMU_MENU = 300;
constexpr int TICKET_MENU = 400;
constexpr int COSMIC_MENU = 402;
constexpr int GACHA_NORMAL = 403;
constexpr int GACHA_PREMIUM = 404;
constexpr int GACHA_TOP_BGM_ID = 405;
constexpr int GACHA_BGM_ID = 406;
constexpr int PARADE = 1101;
constexpr int CASTLE_ENTRANCE = 1214;
constexpr int PUZZLE_FEVER = 201;
constexpr int PUZZLE_CLEAR = 202;
constexpr int PUZZLE_FAILED = 213;
constexpr int SCORE_ATTACK_CLEAR = 215;
constexpr int FERVER_BGM = 206;

// The same pieces once more, to go on where a cut scene interrupted them.
constexpr int PUZZLE_CLEAR_2 = 9998;
constexpr int SCORE_ATTACK_CLEAR_2 = 9999;

}
