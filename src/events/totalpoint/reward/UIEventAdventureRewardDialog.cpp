#include "events/totalpoint/reward/UIEventAdventureRewardDialog.h"
#include "model/event/adventure/AdventureEventResult.h"
#include "model/player/Item.h"

namespace Orbwell {

bool UIEventAdventureRewardListItem::Set(const Net::AdventureEventStageReward& reward) {
    if (!Takes(reward.Id)) return false;
    SetRewartNoText(reward);
    SetActive(achievedObjects, reward.IsAcquired);
    SetActive(unachieveObjects, !reward.IsAcquired);
    ShowItem(reward.Item, true);
    return true;
}

// The second one is only counted on where it is a normal one.
void UIEventAdventureRewardDialog::FillRunNumbers(const Rewards& rewards) {
    for (std::size_t i = 1; i < rewards.size(); ++i) {
        const auto before = i == 1 ? Net::AdventureEventStageRewardType::Normal
                                   : rewards[i - 1].AdventureEventStageRewardType;
        rewards[i].MissionIndexOfContinuousType = rewards[i].AdventureEventStageRewardType == before
                                                      ? rewards[i - 1].MissionIndexOfContinuousType + 1
                                                      : 0;
    }
}

void UIEventAdventureRewardDialog::Setup(const Rewards& stageRewards, Ref<UIEventAdventureRewardListItem> row) {
    if (row) scrollView->ChangeResource(row);
    if (stageRewards.empty()) return;
    rewards = stageRewards;
    FillRunNumbers(rewards);
    scrollView->Init(int(rewards.size()), [this](int index, UIEventAdventureRewardListItem& item) {
        return item.Set(rewards[std::size_t(index)]);
    });
    ScrollToNext(*scrollView, rewards);
}

}
