#pragma once
#include <deque>
#include "ingame/support/PuzzleSupportEffectEventDispatcher.h"

namespace Engine {
class Animator;
}

namespace Orbwell {

// Somebody who acts on the field. What becomes due waits here until the animation of that one gives its cue.
class Supporter : public Referable {
public:
    // One at a time, or all that became due together.
    enum class Pace { Single, Batch };

    Supporter(const Net::PuzzleSupportEffectList& list, Pace pace, Ref<Animator> animator, std::string idleState);

    // The animation is idle, and something waits.
    bool IsReady() const;
    const SupportBatch& Next() const { return queue.front(); }
    void Perform(const std::string& state);

    SupportBatch Take();  // at the cue

private:
    void OnConsumed(const SupportBatch& batch);

    PuzzleSupportEffectEventDispatcher dispatcher;
    const Pace pace;
    const Ref<Animator> animator;
    const std::string idleState;
    std::deque<SupportBatch> queue;
};

}
