/*
 * Lists the stage rewards of an adventure event in a scroll view. Setup keeps the rewards, numbers
 * those of the same type in a row, and gives the scroll view a callback that fills a row by its
 * index. Opening the dialog then scrolls to the first reward not yet received.
 */
#include "events/totalpoint/reward/UIEventAdventureRewardDialog.h"
#include "core/util/Utility.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"
#include "model/player/Item.h"

namespace Orbwell {

bool UIEventAdventureRewardListItem::Set(const Net::AdventureEventStageReward& reward) {
    // False tells the caller that the row shows this reward already and was left as it is.
    if (!Takes(reward.Id)) return false;
    SetActive(achievedObjects, reward.IsAcquired);
    SetActive(unachieveObjects, !reward.IsAcquired);
    // Every look is cleared before one is shown. In a single loop, a later look that shares an
    // object with the matching one would hide it again.
    for (const StageLook& look : looks) {
        SetActive(look.achievedObjects, false);
        SetActive(look.unachieveObjects, false);
        if (look.missionText) look.missionText->Object().SetActive(false);
    }
    for (const StageLook& look : looks)
        if (look.type == reward.AdventureEventStageRewardType) Show(look, reward);
    ShowItem(reward.Item, true);
    return true;
}

void UIEventAdventureRewardListItem::Show(const StageLook& look, const Net::AdventureEventStageReward& reward) {
    SetActive(reward.IsAcquired ? look.achievedObjects : look.unachieveObjects, true);
    SetNameOutline(look.nameOutline);
    if (!look.missionText) return;
    const bool isSpecial = look.type == Net::AdventureEventStageRewardType::Special;
    look.missionText->Object().SetActive(true);
    // The index counts from 0 but is shown from 1, so the first special mission of a run reads 1.
    // Other types show the points they need.
    look.missionText->text =
        Format(look.missionFormat,
               Utility::FormatNumber(isSpecial ? reward.MissionIndexOfContinuousType + 1 : reward.RequirePoints));
}

// The second one is only counted on where it is a normal one.
void UIEventAdventureRewardDialog::FillRunNumbers(const Rewards& rewards) {
    for (std::size_t i = 1; i < rewards.size(); ++i) {
        const auto before =
            i == 1 ? Net::AdventureEventStageRewardType::Normal : rewards[i - 1].AdventureEventStageRewardType;
        // Normal, Normal, Special, Special, Normal gives 0, 1, 0, 1, 0 when the first record comes
        // with 0, as the loop doesn't set that one.
        rewards[i].MissionIndexOfContinuousType =
            rewards[i].AdventureEventStageRewardType == before ? rewards[i - 1].MissionIndexOfContinuousType + 1 : 0;
    }
}

void UIEventAdventureRewardDialog::Setup(const Rewards& stageRewards, Ref<UIEventAdventureRewardListItem> row) {
    if (row) scrollView->ChangeResource(row);
    // An empty list leaves the earlier rewards and rows as they are.
    if (stageRewards.empty()) return;
    rewards = stageRewards;
    FillRunNumbers(rewards);
    // The callback reads the member, not the argument, which may be gone when a row is filled
    // later.
    scrollView->Init(int(rewards.size()), [this](int index, UIEventAdventureRewardListItem& item) {
        return item.Set(rewards[std::size_t(index)]);
    });
}

void UIEventAdventureRewardDialog::OnOpen() {
    EventRewardDialogBase::OnOpen();
    // Where all are received, FirstWaiting gives 0 and the list opens at its top.
    if (!rewards.empty()) scrollView->SetContentPositionByIndex(FirstWaiting(rewards));
}

}
