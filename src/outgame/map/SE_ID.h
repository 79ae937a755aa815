/*
 * Names the sound effects and voices of the map by the number that the sound manager loads and
 * plays them under. They are unsigned 32-bit values, as LoadSESync takes them. The numbers have
 * gaps and are not an index into a table.
 */
#pragma once
#include <cstdint>

namespace Orbwell::SE_ID {

constexpr std::uint32_t GUIDE_MAP_SELECT = 54;
constexpr std::uint32_t GUIDE_MAP_TAP = 55;
constexpr std::uint32_t GUIDE_MAP_OPEN = 56;
constexpr std::uint32_t GUIDE_MAP_OPEN_2 = 57;
constexpr std::uint32_t FALL_ATTRACTION = 58;
constexpr std::uint32_t OPEN_NEXT_STAGE = 59;
constexpr std::uint32_t OPEN_NEXT_ATTRACTION = 60;
constexpr std::uint32_t GET_SHOP = 61;
constexpr std::uint32_t CASTLE_RELEASE = 69;
constexpr std::uint32_t CASTLE_RELEASE_FIREWORKS = 70;
constexpr std::uint32_t ATTRACTION_COMPLETE = 71;
constexpr std::uint32_t NEW_MAP_OPEN = 72;
constexpr std::uint32_t NEW_MAP_OPEN_OVER = 73;
constexpr std::uint32_t STAGE_FIRST_CLEAR_STAR = 210026;
constexpr std::uint32_t STAGE_COMPLTE = 210027;
/* The voices are numbered from 900000 by the number in their name, so VOICE_12 is 900012 and
   VOICE_101 is 900101. */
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
/* PrepareLoadAssetBundles loads this one and waits for it before it requests the bundles. */
constexpr std::uint32_t VOICE_13 = 900013;
constexpr std::uint32_t VOICE_101 = 900101;

}
