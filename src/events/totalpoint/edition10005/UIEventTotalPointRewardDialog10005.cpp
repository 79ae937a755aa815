/*
 * Sorts the rewards into tabs by their type and remembers where the list should start. SetRewards
 * hands the sorted contents to the base, and OnInitScrollView prepares the rewards that it is
 * given and notes the index to scroll to.
 */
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
    // The tab count ends right after Challenge, so a type with a higher number gets no tab of its
    // own.
    SetUp(std::move(contents), int(TabOf::None), 0, int(TabOf::Challenge) + 1);
}

void UIEventTotalPointRewardDialog10005::OnInitScrollView(Rewards& rewards) {
    UIEventTotalPointRewardDialog::FillLevelPoints(rewards);
    firstWaiting = FirstWaiting(rewards);
}

bool UIEventTotalPointRewardDialog10005::OnListUpdate(const Net::TotalPointEventReward& reward,
                                                      UIEventTotalPointRewardListItem& row) {
    return row.Set(reward);
}

void UIEventTotalPointRewardDialog10005::OnOpen() {
    // A guard that is still held is kept, so opening again doesn't hide the view twice.
    if (!view) view = OutGameView{.dim = false}.Hide();
}

}
