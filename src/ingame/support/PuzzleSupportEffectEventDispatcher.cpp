/*
 * Turns the progress of a stage into batches of support effects. The constructor copies the list
 * into stock and subscribes to the one source that the trigger type names: shots, combo or elapsed
 * seconds. All three end in Consume, which moves what is due out of stock and reports it through
 * OnConsumed.
 */
#include "ingame/support/PuzzleSupportEffectEventDispatcher.h"
#include "core/time/RoutineManager.h"
#include "ingame/field/FieldManager.h"
#include "ingame/record/InGameRecorder.h"
#include "model/puzzle/PuzzleStartDirection.h"

namespace Orbwell {

PuzzleSupportEffectEventDispatcher::PuzzleSupportEffectEventDispatcher(const Net::PuzzleSupportEffectList& list) {
    using enum Net::PuzzleSupportTriggerType;
    using Self = PuzzleSupportEffectEventDispatcher;
    // Stock has to be filled before the switch, as WatchSeconds ends as soon as it finds it empty.
    for (std::size_t i = 0; i < list.List.size(); ++i) stock.push_back(list.List.Share(i));
    switch (list.TriggerType) {
        case Shot: FieldManager::I()->SetOnUpdateShootingChara(this, &Self::OnUpdateShootingChara); break;
        case Combo: GameManager::I()->SetOnUpdateCombo(this, &Self::OnUpdateCombo); break;
        case TimeSec: RoutineManager::Start(WatchSeconds()); break;
        default: throw std::out_of_range(fmt::format("there is no trigger type {}", int(list.TriggerType)));
    }
}

// A shot is counted after it has left, so its effects come when it lands.
void PuzzleSupportEffectEventDispatcher::OnUpdateShootingChara(Ref<BubbleChara>) {
    Consume(GameManager::I()->Recorder().ShootCount());
}

Routine PuzzleSupportEffectEventDispatcher::WatchSeconds() {
    // Seconds are cut to whole ones: at 12.9 the count is 12, and an effect for 13 comes with the
    // first frame at or after 13.
    for (const auto game = GameManager::I(); game && !stock.empty(); co_await EndOfFrame())
        Consume(int(game->ElapsedTime()));
}

void PuzzleSupportEffectEventDispatcher::Consume(int count) {
    // The comparison is "at most", so a count that jumps misses nothing: from 2 to 5, effects for
    // 3 and 5 come in one batch.
    const auto isDue = [count](const auto& effect) { return effect->TriggerCount <= count; };
    SupportBatch batch;
    std::ranges::copy_if(stock, std::back_inserter(batch), isDue);
    // Removed before the report, so a combo that starts again from a low count can't bring an
    // effect twice.
    std::erase_if(stock, isDue);
    if (!batch.empty()) OnConsumed(batch);
}

}
