/*
 * Lists what the pieces of a jigsaw event bring, one tab per picture, along with the reward for
 * the whole picture. InitilizeReward stores the rewards, opens the player's tab and scrolls to his
 * place. UpdateView does the drawing for it and for taps on a tab, and keeps currentTab in step.
 */
#include "events/jigsaw/pictures/UIEventJigsawRewardDialog.h"
#include "core/sound/PlaySE.h"
#include "core/text/MessageManager.h"
#include "core/util/Utility.h"
#include "engine/ui/Label.h"
#include "model/player/Item.h"
#include "ui/select/WindowTab.h"
#include "ui/widget/ItemIcon.h"

namespace Orbwell {

constexpr float REWARD_SIZE = 70, PICTURE_REWARD_SIZE = 100;

void UIEventJigsawRewardListItem::Setup(const Net::JigsawEventStageReward& reward) {
    needCountText->text = Utility::FormatNumber(reward.Stage);
    acquired->SetActive(reward.Reward && reward.Reward->IsAcquired);
    // A row can be set up again for another index, so the icons of its former use go first, even
    // if nothing replaces them.
    Utility::DestroyChildren(*rewardRoot);
    if (!reward.Reward) return;
    for (const Net::Item& item : reward.Reward->Items) ItemIcon::Create(*rewardRoot).SetItem(item, REWARD_SIZE);
}

// ---- The dialog

void UIEventJigsawRewardDialog::InitilizeReward(const Net::JigsawEventTop& event) {
    rewards = event.Rewards;
    // Tabs beyond the number of pictures are hidden.
    for (std::size_t i = 0; i < tabs.size(); ++i) tabs[i]->Object().SetActive(i < rewards.size());
    // StageGroup counts from 1 and tabs from 0: group 3 opens tab 2.
    UpdateView(event.UserJigsawEventStatus->StageGroup - 1);
    // The cast turns a negative tab into a huge number, so this one check covers both ends.
    if (std::size_t(currentTab) >= rewards.size()) return;
    int row = 0;
    const auto& pieces = rewards[std::size_t(currentTab)].StageRewards;
    // Finds the first row whose stage the player has reached or not yet passed. With rows for
    // stages 1 to 10 and the player at stage 4, it stops at row 3, and the list is scrolled to row
    // 2 so that the one before stays in view.
    while (std::size_t(row) < pieces.size() && pieces[std::size_t(row)].Stage < event.UserJigsawEventStatus->Stage)
        ++row;
    scrollView->SetContentPositionByIndex(std::max(row - 1, 0));
}

void UIEventJigsawRewardDialog::UpdateView(int tab) {
    currentTab = tab;
    for (std::size_t i = 0; i < tabs.size(); ++i) tabs[i]->Select(int(i) == tab);
    if (std::size_t(tab) >= rewards.size()) return;
    const Net::JigsawEventStageGroupReward& picture = rewards[std::size_t(tab)];
    rewardJigsawNumberText->text = MessageManager::I()->GetSubMessage("80000_JIGSAW_PUZZLE_COMPLETE_REWARD", tab + 1);
    const auto& whole = picture.GroupReward;
    const bool hasReward = whole && !whole->Items.empty();
    completeImage->SetActive(whole && whole->IsAcquired);
    // The label and icon show just the first item of a picture's reward.
    rewardItemText->text = hasReward ? whole->Items[0].Name : "";
    if (hasReward) itemIcon->SetItem(whole->Items[0], PICTURE_REWARD_SIZE);
    else itemIcon->Reset();
    scrollView->Init(int(picture.StageRewards.size()),
                     [pieces = picture.StageRewards](int index, UIEventJigsawRewardListItem& row) {
                         row.Setup(pieces[std::size_t(index)]);
                         return true;
                     });
}

void UIEventJigsawRewardDialog::OnClickTab(int tab) {
    if (tab == currentTab) return;
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    UpdateView(tab);
}

}
