/*
 * Shows the rewards for a jigsaw piece that this play has filled, for two kinds of events. Both
 * steps ask the JigsawCharge state which piece is full, pick the rewards whose Stage matches and
 * show them one by one through the result screen. The charge step therefore has to come earlier in
 * the graph; if it is absent or its piece isn't full, nothing is shown.
 */
#include "events/framework/result/JigsawRewards.h"
#include "core/text/InChinese.h"
#include "core/text/MessageManager.h"
#include "engine/base/Format.h"
#include "model/event/EventItemResult.h"
#include "model/event/adventure/AdventureEventResult.h"
#include "model/event/jigsaw/JigsawEventResult.h"
#include "model/event/jigsaw/JigsawEventStageGroupReward.h"
#include "model/player/Item.h"
#include "model/player/RewardData.h"
#include "result/UIResultControl.h"

namespace Orbwell {

// The piece that has just become full.
static std::optional<int> FullPiece(const EventResultManagerBase& manager) {
    // Found by its type, so each event can give the state its own name and class. Null if none was
    // loaded.
    const auto charge = manager.GetTargetState<JigsawCharge>();
    if (!charge || !charge->isCompleted()) return {};
    return charge->GetCurrentChargedStage();
}

Routine ResultStateJigsawEventShowGetReward::OnExecuting() {
    const EventResultManagerBase& manager = OwnerManager();
    const auto jigsaw = EventResult()->JigsawEventResult;
    const std::optional<int> stage = FullPiece(manager);
    if (!stage || !jigsaw || !jigsaw->AcquiredReward) co_return;

    std::vector<Shared<Net::JigsawEventReward>> rewards;
    // Keeps only what belongs to this piece: with stage 3, an entry for stage 2 is passed over.
    for (const Net::JigsawEventStageReward& reward : jigsaw->AcquiredReward->StageRewards)
        if (reward.Stage == stage && reward.Reward) rewards.push_back(reward.Reward);
    const auto& whole = jigsaw->AcquiredReward->GroupReward;
    // The group's reward is shown only if the piece brought none of its own. The charge state
    // needs no check here, since FullPiece has given a stage only by finding it.
    if (rewards.empty() && whole && manager.GetTargetState<JigsawCharge>()->IsLastPieceCharged())
        rewards.push_back(whole);

    const std::string header =
        MessageManager::I()->GetSubMessage("80000_JIGSAW_PUZZLE_RESULT_COMPLETE_REWARD", std::to_string(*stage));
    for (const auto& reward : rewards)
        for (const Net::Item& item : reward->Items)
            co_await manager.Owner().GetRewardEffect(item, reward->ResultRewardCharas,
                                                     {.headerText = header, .headerSprite = itemGetSprite});
}

Routine ResultStateTotalPointJigsawEventShowGetReward::OnExecuting() {
    const EventResultManagerBase& manager = OwnerManager();
    const auto adventure = EventResult()->AdventureEventResult;
    const std::optional<int> stage = FullPiece(manager);
    if (!stage || !adventure) co_return;
    const std::string header = Format(InChinese("{0}ピース目達成報酬"), *stage);
    // Each entry holds at most one item here; one without an item is passed over.
    for (const Net::AdventureEventStageReward& reward : adventure->AcquiredRewards)
        if (reward.Stage == stage && reward.Item)
            co_await manager.Owner().GetRewardEffect(*reward.Item, reward.ResultRewardCharas,
                                                     {.headerText = header, .headerSprite = itemGetSprite});
}

}
