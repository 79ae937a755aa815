#pragma once

// How far the lessons have led the player: his TutorialStep.
namespace Orbwell::LessonStep {

inline constexpr int FIRST = 10;
inline constexpr int FIRST_WIN = 20;
inline constexpr int TOWN = 30;         // which is open from here on
inline constexpr int FIRST_HOUSE = 41;  // the last one

}
