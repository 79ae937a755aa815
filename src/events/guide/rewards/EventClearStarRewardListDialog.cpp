/*
 * Fills and opens a single list of an event's star rewards. Load fetches answer and look together,
 * dresses the window, orders the rows and only then opens the dialog. The rows stay in a member
 * because the scroll view's callback reads them after Load has finished.
 */
#include "events/guide/rewards/EventClearStarRewardListDialog.h"
#include "engine/ui/Label.h"
#include "events/framework/data/EventClearStarRewardListData.h"

namespace Orbwell {

Routine EventClearStarRewardListDialog::Load(int eventId) {
    const auto rewards = std::make_shared<GuidRewards>();
    co_await LoadGuidRewards(eventId, rewards);
    const Net::EventGuideRewardsResponse& answer = rewards->answer;
    // Checked after the wait, so a dialog that has been opened meanwhile keeps its rows.
    if (answer.GuideRewards.empty() || IsOpen()) co_return;

    DressRewardDialog(*rewards, *dialogBg, *headerBg);
    const int stars = answer.CurrentClearStarAmount;
    rows.clear();
    // With 12 stars, a reward at 10 counts as acquired and one at 15 does not.
    for (std::size_t i = 0; i < answer.GuideRewards.size(); ++i)
        rows.push_back(
            {.Reward = answer.GuideRewards.Share(i), .IsAcquired = stars >= answer.GuideRewards[i].ClearStarAmount});
    // No titles are asked for, so each row has a Reward that the callback below can dereference.
    rows = OrderRewards(rows, ClearRewardPutPosition::Bottom, false);
    currentStars->text = fmt::format("{}/{}", stars, answer.TotalClearStarAmount);
    if (rewards->look && rewards->look->MainRewardNodeData().clearStar)
        star->sprite = rewards->look->MainRewardNodeData().clearStar;
    scrollView->Init(int(rows.size()), [this, stars](int index, EventClearStarRewardNode& row) {
        return row.SetRewardData(*rows[index].Reward, stars);
    });
    // The event's look goes to the pooled rows, so this has to follow Init.
    if (rewards->look)
        for (const PoolItem& item : scrollView->PoolItems())
            item.Item->SetEventData(rewards->look->MainRewardNodeData());
    scrollView->ResetContentPosition();
    OpenDialogPopUp();
}

void EventClearStarRewardListDialog::OnBack() {
    if (!IsOpened()) return;
    PlayCloseSE();
    CloseDialogPopDown();
}

}
