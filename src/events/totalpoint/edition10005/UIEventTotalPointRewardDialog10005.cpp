#include "events/totalpoint/edition10005/UIEventTotalPointRewardDialog10005.h"
#include "model/player/Item.h"
#include "outgame/hub/OutGameView.h"

namespace Orbwell {

using TabOf = Net::TotalPointEventRewardType;

// The tab of none has all. What is neither points nor a mission is only there.
void UIEventTotalPointRewardDialog10005::SetRewards(const Net::List<Net::TotalPointEventReward>& rewards) {
    Contents contents;
    for (const Net::TotalPointEventReward& reward : rewards) {
        contents[int(TabOf::None)].push_back(reward);
        contents[int(reward.RewardType)].push_back(reward);
    }
    SetUp(std::move(contents), int(TabOf::None), 0, int(TabOf::Challenge) + 1);
}

// Points count from the row before it, whichever tab that is in. The first that the player hasn't got stands at the
// top.
void UIEventTotalPointRewardDialog10005::OnInitScrollView(Rewards& rewards) {
    int before = 0;
    for (Net::TotalPointEventReward& reward : rewards)
        reward.LevelPoint = reward.Point - std::exchange(before, reward.Point);
    const auto waiting = std::ranges::find(rewards, false, &Net::TotalPointEventReward::IsAcquired);
    firstWaiting = waiting == rewards.end() ? 0 : int(waiting - rewards.begin());
}

bool UIEventTotalPointRewardDialog10005::OnListUpdate(const Net::TotalPointEventReward& reward,
                                                      UIEventTotalPointRewardListItem& row) {
    return row.Set(reward);
}

void UIEventTotalPointRewardDialog10005::OnOpen() {
    if (!view) view = OutGameView{.dim = false}.Hide();
}

}
