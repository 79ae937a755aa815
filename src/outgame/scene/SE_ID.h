#pragma once
#include <array>
#include <cstdint>

namespace Orbwell::SE_ID {

// The out-game scene.
constexpr std::array<std::uint32_t, 39> OUTGAME_SE_IDS{
    26, 81, 53,   54,   55,   56,   57,   58,   59,   60,   61,   72,   73,   76,     77,     78, 79, 2061, 69, 70,
    80, 71, 1000, 1001, 1002, 1003, 1006, 1004, 1005, 2019, 2020, 2022, 2057, 210026, 210027, 74, 75, 64,   65};

}
