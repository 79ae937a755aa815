/*
 * Rewrites the label with a changing number of dots every half second, until the label is gone.
 */
#include "ui/loading/WaitingDots.h"
#include "engine/ui/Label.h"

namespace Orbwell {

constexpr int DOT_COUNT = 3;
constexpr float DOT_SECONDS = 0.5f;

Routine PlayWaitingDots(Ref<Label> label, std::string text, int firstCount) {
    // Without an ellipsis, find gives npos and min keeps the full length.
    text.resize(std::min(text.find("…"), text.size()));  // these dots move
    for (int count = firstCount; label; count = (count + 1) % (DOT_COUNT + 1)) {
        label->text = text + std::string(count, '.');
        co_await RealSeconds(DOT_SECONDS);
    }
}

}
