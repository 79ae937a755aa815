#pragma once
#include "core/sound/CountUpSound.h"
#include "engine/tween/Tween.h"

namespace Engine {
class Label;
}

namespace Orbwell {

// A number that runs up in a text while it ticks, and ends with a sound of its own.
struct CountUp {
    int from = 0, to = 0;
    float seconds = 1.5f;
    std::uint32_t finishSEId = 0;
    std::uint32_t tickingSEId = SE_ID::RESULT_SCORE_OR_COIN_COUNT;  // 0: it runs in silence
    std::string format = "{0}";
    bool isCutSilently = false;  // who cuts it short only sees where it ends
};

// By which all numbers that run are found. One that is killed stays where it is, and says nothing.
inline constexpr const char* CountUpTweenId = "AnimCountUp";

// The ticking ends with it, however it ends. A later one takes it over.
Tween AnimCountUp(Ref<Label> text, const CountUp& count);
inline void StopCountUp() { KillTweens(CountUpTweenId); }

// Shows where the number begins, and lets it run after a moment. Nothing runs to 0. Once it is cut short, the text says
// where it would have ended.
Routine CommonCountUp(Ref<Label> text, CountUp count, std::function<bool()> isCutShort);

}
