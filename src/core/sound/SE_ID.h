#pragma once
#include <array>
#include <cstdint>

// Sound effects that several features play. What only one plays is named in its folder, in a file called like this one,
// and clips name any of them by its number. Some places share a sound, so these are numbers and no enumeration.
namespace Orbwell::SE_ID {

constexpr std::uint32_t APPEAR_MENU_WINDOW = 13;
constexpr std::uint32_t TAP_FOOTER_MENU = 15;
constexpr std::uint32_t TAP_CLOSE = 18;
constexpr std::uint32_t TOBBIN_MASK_FADE = 26;
constexpr std::uint32_t POMM_FOOTSTEP = 50;
constexpr std::uint32_t BUBBLES_APPEAR = 62;
constexpr std::uint32_t PRESENT_RECEIVE = 81;
constexpr std::uint32_t SCROLL_MYPOMMU_LIST = 1003;
constexpr std::uint32_t SLIDE_MYPOMM_LIST = 1006;
constexpr std::uint32_t TOWN_POMM_LEVEL_UP = 5036;
constexpr std::uint32_t USE_COIN = 5041;
constexpr std::uint32_t RESULT_SCORE_OR_COIN_COUNT = 210015;
constexpr std::uint32_t RESULT_CHARA_LEVEL_UP = 210021;

// Built into the application, loaded at start and never unloaded.
constexpr std::array<std::uint32_t, 2> RESOURCES_COMMON_SE_IDS{13, 18};

// Loaded once after start and never unloaded.
constexpr std::array<std::uint32_t, 28> COMMON_SE_IDS{
    15,   2012, 2014, 2016, 2021, 2031,   210032, 210033, 210034, 2017,   2018,   2039,   2040,   2041,
    2043, 2044, 2045, 2046, 2047, 201008, 210035, 210036, 210037, 210038, 210021, 210015, 210041, 5041};

}
