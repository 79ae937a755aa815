/*
 * Queues the batches that its dispatcher reports, until the owner performs them. The owner asks
 * IsReady each frame, starts an animation with Perform, and calls Take when that animation gives
 * the cue.
 */
#include "ingame/support/Supporter.h"
#include "engine/animation/Animator.h"

namespace Orbwell {

Supporter::Supporter(const Net::PuzzleSupportEffectList& list, Pace pace, Ref<Animator> animator, std::string idleState)
    : dispatcher(list), pace(pace), animator(animator), idleState(std::move(idleState)) {
    dispatcher.OnConsumed.Add(this, &Supporter::OnConsumed);
}

void Supporter::OnConsumed(const SupportBatch& batch) {
    // Three effects due together make one entry with Batch, but three entries with Single, each
    // needing its own animation and cue.
    if (pace == Pace::Batch) return queue.push_back(batch);
    for (const auto& effect : batch) queue.push_back({effect});
}

bool Supporter::IsReady() const {
    // A disabled or inactive animator couldn't play through to a cue, so the queue is held until
    // it is active and back in the idle state.
    return !queue.empty() && animator->IsEnabled() && animator->Object().IsActiveInHierarchy() &&
           animator->CurrentState().IsName(idleState);
}

void Supporter::Perform(const std::string& state) { animator->Play(state); }

SupportBatch Supporter::Take() {
    // A cue with nothing queued yields an empty batch, so the caller's loop simply does nothing.
    if (queue.empty()) return {};
    SupportBatch batch = std::move(queue.front());
    queue.pop_front();
    return batch;
}

}
