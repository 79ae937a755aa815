#pragma once
#include "core/Game.h"
#include "core/sound/SE_ID.h"
#include "engine/tween/Tween.h"

namespace Engine {
class Label;
}

namespace Orbwell {

struct CountUpLook {
    std::string format = "{0}";                               // around the number
    std::uint32_t runSE = SE_ID::RESULT_SCORE_OR_COIN_COUNT;  // while it counts; 0 for none
    std::uint32_t finishSE = SE_ID::RESULT_FINISH_SCORE_COUNT;
};

// A number that counts up in its label. `co_await` the tween, or complete it to hurry: the closing sound plays all the
// same. What is killed leaves the number where it was, and falls silent.
constexpr const char* COUNT_UP_TWEEN = "AnimCountUp";
Tween AnimCountUp(Ref<Label> label, int start, int target, float seconds, const CountUpLook& look = {});
void StopCountUp();

// The same after a moment with the first number. Nothing counts towards 0.
Routine CommonCountUp(Ref<Label> label, int start, int target, float seconds, CountUpLook look = {},
                      Action<> onStart = {});

}
