#pragma once
#include <array>
#include "engine/base/DateTime.h"
#include "engine/base/Math.h"

// What the whole game agrees on.
namespace Orbwell::Constant {

using Engine::Color;
using Engine::Quat;
using Engine::Vec2;
using Engine::Vec3;

// ---- The screen

constexpr Vec2 SCREEN_SIZE_BASE{640, 1136};  // what the UI is designed for, in its units

// In pixels, as the screen was when first asked for.
float SCREEN_WIDTH();
float SCREEN_HEIGHT();

// ---- Places, and anchors and pivots of the UI

constexpr Vec2 VECTOR2_ZERO{0, 0};
constexpr Vec2 VECTOR2_ZERO_HALF{0, 0.5f};
constexpr Vec2 VECTOR2_ZERO_ONE{0, 1};
constexpr Vec2 VECTOR2_ONE{1, 1};
constexpr Vec2 VECTOR2_ONE_ZERO{1, 0};
constexpr Vec2 VECTOR2_ONE_HALF{1, 0.5f};
constexpr Vec2 VECTOR2_HALF{0.5f, 0.5f};
constexpr Vec2 VECTOR2_HALF_ZERO{0.5f, 0};
constexpr Vec2 VECTOR2_HALF_ONE{0.5f, 1};

constexpr Vec2 OFFSET_ZERO_ZERO{0, 0};
constexpr Vec2 OFFSET_ZERO_HALF{0, 0.5f};
constexpr Vec2 OFFSET_HALF_ZERO{0.5f, 0};
constexpr Vec2 OFFSET_HALF_HALF{0.5f, 0.5f};

constexpr Vec3 VECTOR3_ZERO{0, 0, 0};
constexpr Vec3 VECTOR3_ONE{1, 1, 1};
constexpr Vec3 VECTOR3_UP{0, 1, 0};
constexpr Vec3 VECTOR3_RIGHT{1, 0, 0};
constexpr Vec3 VECTOR3_FORWARD{0, 0, 1};
constexpr Vec3 VECTOR3_SMALL{0.001f, 0.001f, 0.001f};  // a scale that hides
constexpr Vec3 VECTOR3_SMALL_UI{0.001f, 0.001f, 1};
constexpr Quat QUATERNION_IDENTITY{1, 0, 0, 0};

// ---- Layers and tags of objects

constexpr int LAYER_MASK_UI = 5;
constexpr int LAYER_MASK_FIELD = 8;
constexpr int LAYER_MASK_GROUND = 9;
constexpr int LAYER_MASK_GROUND_CHARA = 11;
constexpr int LAYER_MASK_DETECT_STUCK = 12;
constexpr int LAYER_MASK_MAP = 16;
constexpr int LAYER_MASK_3D = 21;
constexpr int LAYER_MASK_EVENT_CHARA = 22;
constexpr int LAYER_GACHA = 23;  // the scenery of a draw's show

constexpr std::string_view TAG_NAME_CEIL = "Ceil";
constexpr std::string_view TAG_NAME_BLOCK = "Block";
constexpr std::string_view TAG_NAME_WALL = "Wall";
constexpr std::string_view TAG_NAME_GROUND = "Ground";
constexpr std::string_view TAG_NAME_CHARA = "Chara";
constexpr std::string_view TAG_NAME_MULTI_CHARA = "MultiChara";
constexpr std::string_view TAG_NAME_ITEM = "Item";
constexpr std::string_view TAG_NAME_HEADER = "Header";
constexpr std::string_view TAG_NAME_SIDE_MARGIN = "SideMargin";
constexpr std::string_view TAG_NAME_SKILL_BUTTON = "SkillButton";
constexpr std::string_view TAG_NAME_TOUCH_PLAYER = "TouchPlayer";
constexpr std::string_view TAG_NAME_TOUCH_BENCH = "TouchBench";
constexpr std::string_view TAG_NAME_PLAYER = "Player";
constexpr std::string_view TAG_NAME_GIMMICK = "Gimmick";
constexpr std::string_view TAG_NAME_CONNECT_CHARA = "ConnectChara";
constexpr std::string_view TAG_NAME_BUBBLE = "Bubble";
constexpr std::string_view TAG_NAME_SCREEN_MASK = "ScreenMask";

// ---- Limits and ids

constexpr int MISSION_MAX_COUNT = 5;
constexpr int INGAME_PLAYER_CONTROL_NUM = 4;
constexpr int MAX_TICKET_COUNT = 5;         // up to here tickets come back with time
constexpr int EXTRA_MAX_TICKET_COUNT = 15;  // up to here friends can send some
constexpr int MAX_TREASURE_BUBBLE_COUNT = 50;
constexpr int TUTORIAL_POMM_ID = 167;
constexpr int DEFAULT_GUIDE_ID = 1;      // on the map
constexpr int DEFAULT_LOCATION_ID = 11;  // on the map
constexpr int AllowedCharaNameLengthOnUI = 11;

// ---- Values of flags in the local save

constexpr int OpeningSceneMoviePlayed = 1;
constexpr int ShowTitle = 1;

// ---- Texts

constexpr std::string_view MAX_TICKET_COUNT_TIME_TEXT = "FULL";     // in place of the time until the next ticket
constexpr std::string_view INTRODUCTION_DEFAULT_TEXT = "请多指教";  // of a player who has written none
constexpr std::string_view INSTRUCTION_VERSION = "v1_3_3";          // ends the names of tutorial scripts

// ---- Colors

constexpr Color COLOR_WHITE{1, 1, 1, 1};
constexpr Color COLOR_BLACK{0, 0, 0, 1};
constexpr Color COLOR_BLACK_ALPHA_ZERO{0, 0, 0, 0};
constexpr Color COLOR_WHITE_ALPHA_ZERO{1, 1, 1, 0};
constexpr Color COLOR_WHITE_ALPHA_HALF{1, 1, 1, 0.2f};

// ---- The photo studio

constexpr int PHOTO_STUDIO_NEED_SHARE_LEVEL = 70;
constexpr int FACETYPE_NORMAL = 0;
constexpr int FACETYPE_SAD = 1;
constexpr int FACETYPE_HAPPY = 2;
constexpr std::array<int, 3> PHOTO_STUDIO_NEED_FACE_LEVELS{0, 0, 0};  // by face type
std::array<std::string, 3> PhotoStudioFaceNames();                    // by face type

// ---- Time

const Engine::DateTime UNIX_EPOCH{1970, 1, 1};

}

// What texts are written in.
namespace Orbwell::ColorPreset {

constexpr Engine::Color NormalTextColor = Engine::Rgb(0x193da5);
constexpr Engine::Color HighlightedColor = Engine::Rgb(0xfe3c93);
constexpr Engine::Color PositiveColor = Engine::Rgb(0x00da61);
constexpr Engine::Color NegativeColor = Engine::Rgb(0xff3e55);

}
