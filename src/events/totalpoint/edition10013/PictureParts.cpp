/*
 * Shows how far the player is from his next piece, and what the stages bring, both out of the
 * adventure's StageInfo. The panel works in two steps: SetUp computes the ratio, and SetPiece
 * hands it on with the piece, so SetUp has to run first. The response must already carry an
 * adventure with StageInfo, as neither is checked here.
 */
#include "events/totalpoint/edition10013/PictureParts.h"
#include "core/util/Utility.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"
#include "events/jigsaw/board/JigsawController.h"
#include "events/jigsaw/board/UIJigsawPiece.h"
#include "model/event/EventTop.h"
#include "model/event/adventure/AdventureEventResult.h"
#include "model/event/adventure/AdventureEventTop.h"
#include "model/event/totalpoint/ProgressValue.h"
#include "model/player/Item.h"

namespace Orbwell {

// ---- The next piece

Routine UIEventTotalPoint10013CollectedPointParts::SetUp(Ref<RectTransform>, Shared<Net::EventTopResponse> response,
                                                         Ref<EventTopDataBase>) {
    const Net::AdventureEventTop& adventure = *response->AdventureEvent;
    const bool isComplete = adventure.IsComplete();
    completeImage->SetActive(isComplete);
    headerImgae->SetActive(!isComplete);
    const auto progress = adventure.StageInfo->CurrentStageProgress;
    if (!progress) return {};
    // For a stage from 100 to 300 and 250 points, 50 of 200 are missing, so the ratio is 0.25. A
    // stage without width gets 0 instead of a division by zero.
    const int missing = progress->MaxValue - progress->CurrentValue, full = progress->MaxValue - progress->MinValue;
    remainingPointText->text = Format(adventure.StageInfo->StageProgressText, Utility::FormatNumber(missing));
    ratio = full > 0 ? float(missing) / float(full) : 0;
    return {};
}

void UIEventTotalPoint10013CollectedPointParts::SetPiece(Ref<UIJigsawPiece> piece) { piece->ShowIn(*pieceRoot, ratio); }

// ---- The rewards

void UIEventJigsaw10013RewardDialog::InitilizeReward(const Net::EventTopResponse& response) {
    const Net::AdventureEventStageInfo& stages = *response.AdventureEvent->StageInfo;
    const int stage = stages.CurrentStage;
    // The current stage is still being worked on, so at stage 4 the text says 3. Stage 0 gives 0,
    // not -1.
    totalPointText->text = Utility::FormatNumber(std::max(stage - 1, 0));
    scrollView->Init(int(stages.Rewards.size()),
                     [rewards = stages.Rewards, stage](int index, UIEventJigsawRewardListItem& row) {
                         const Net::AdventureEventStageReward& reward = rewards[std::size_t(index)];
                         Net::JigsawEventReward gift{.IsAcquired = reward.Stage < stage};
                         if (reward.Item) gift.Items.Add(reward.Item);
                         row.Setup({.Stage = reward.Stage, .Reward = std::make_shared<Net::JigsawEventReward>(gift)});
                         return true;
                     });
    // Scrolls to the first reward that isn't behind the player: with rewards for stages 1, 2 and 5
    // at stage 3, that is index 2. When all are behind him, the list starts at its top.
    int next = 0;
    while (std::size_t(next) < stages.Rewards.size() && stages.Rewards[std::size_t(next)].Stage < stage) ++next;
    scrollView->SetContentPositionByIndex(std::size_t(next) < stages.Rewards.size() ? next : 0);
}

}
