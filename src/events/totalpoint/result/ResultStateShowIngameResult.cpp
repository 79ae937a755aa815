/*
 * Shows the score, turns it into event points, and then hands out the rewards. `OnSetUp` clears
 * the panel, the base's `OnExecuting` counts the score, and `ShowPoints` lets the total climb.
 * Without a total-point result it stops after the score.
 */
#include "events/totalpoint/result/ResultStateShowIngameResult.h"
#include "core/sound/CountUpSound.h"
#include "core/sound/PlaySE.h"
#include "events/totalpoint/result/GaugeParts.h"
#include "events/totalpoint/result/UIEventTotalPointResult.h"
#include "model/event/EventItemResult.h"
#include "model/event/totalpoint/ProgressValue.h"
#include "model/event/totalpoint/TotalPointEventResult.h"
#include "model/player/Item.h"
#include "model/stage/AttractionResult.h"
#include "result/SE_ID.h"
#include "result/UIResultControl.h"

namespace Orbwell {

constexpr float POINTS_RUN_FOR = 1;

Routine ResultStateShowIngameResult::OnSetUp() {
    OwnerManager().Owner().totalpointUI = Object();
    panel->Clean();
    panel->SetTotalScoreCanvasAlpha(1);
    return {};
}

Routine ResultStateShowIngameResult::OnExecuting() {
    co_await ResultStateShowScoreCommon::OnExecuting();
    const auto points = EventResult() ? EventResult()->TotalPointEventResult : nullptr;
    if (!points) co_return;
    panel->SetEventFinished(EventResult()->IsEnd);
    // Once the event has ended the points aren't counted up; the total's canvas just appears.
    // Rewards still follow.
    if (EventResult()->IsEnd) panel->SetTotalPointCanvasAlpha(1);
    else co_await ShowPoints(points->PreviousPoint, points->AcquirePoint, points->Point);
    // Awaited one by one, so their effects don't overlap. Entries without a reward or an item are
    // passed over.
    for (const Net::ResultTotalPointEventReward& won : points->ResultRewards)
        if (won.Reward && won.Reward->Item)
            co_await OwnerManager().Owner().GetRewardEffect(*won.Reward->Item, won.ResultCharas, {});
}

Routine ResultStateShowIngameResult::ShowPoints(int before, int gained, int now) {
    // Set to the old total first, as the canvas appears before the count starts.
    panel->SetTotalPointText(before);
    panel->SetMoveScoreText(ResultData().BaseScore);
    panel->PlayMoveScoreAnim();
    co_await Until([this] { return panel->IsEndMoveAnim(); });
    panel->SetTotalPointCanvasAlpha(1);
    panel->SetBackEffect(true);
    panel->SetGetPointText(gained);
    panel->PlayPointAnim();
    {
        // The block ends the ticking before the finishing sound plays.
        const Guard ticking = PlayCountUpSound();
        co_await RunNumber(this, before, now, POINTS_RUN_FOR,
                           [this](double points) { panel->SetTotalPointText(std::int64_t(points)); });
    }
    PlaySE(SE_ID::RESULT_FINISH_SCORE_COUNT);
    co_await Until([this] { return panel->IsFinishAnim(); });
}

}
