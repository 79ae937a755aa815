/*
 * Lists the rewards of one kind, for lines or for full cards, and marks those that have been
 * earned. OpenRewardDialog stores the record, and OnClickTab switches the kind. Both lead to
 * ChangeTabType, which reads the record and therefore needs it stored first.
 */
#include "events/bingo/rewards/UIBingoEventRewardDialog.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"
#include "events/bingo/rewards/NextRewardWidget.h"
#include "model/event/bingo/BingoEventResult.h"
#include "model/event/bingo/BingoEventTop.h"
#include "model/player/Item.h"
#include "ui/select/WindowTab.h"

namespace Orbwell {

constexpr float ITEM_ICON_SIZE = 75;
// Items beyond this number get no icon in a row.
constexpr std::size_t REWARD_MAX = 3;

void UIBingoEventRewardListItem::Setup(const Net::BingoEventReward& reward) {
    const bool isForLines = reward.Type == Net::BingoEventRewardType::LineCount;
    rewardText->text = Format(isForLines ? "{0}列" : "{0}张", reward.RequireCount);
    getImage->SetActive(reward.IsAchieved);
    ShowItems(*rewardRoot, reward.Items, ITEM_ICON_SIZE, REWARD_MAX);
}

void UIBingoEventRewardDialog::OpenRewardDialog(Shared<Net::BingoEventTop> top) {
    bingo = top;
    // Called directly, because OnClickTab would return early for the tab that is already current
    // and leave the old rows in place.
    ChangeTabType(currentTabType);
    PlayOpenSE();
    OpenDialog();
}

void UIBingoEventRewardDialog::OnClickTab(int tab) {
    if (tab == currentTabType) return;
    PlayOpenSE();
    ChangeTabType(tab);
}

// The last one that has been earned stays in view.
void UIBingoEventRewardDialog::ChangeTabType(int tab) {
    currentTabType = tab;
    for (std::size_t i = 0; i < tabs.size(); ++i) tabs[i]->Select(int(i) == tab);
    const bool isForLines = tab == int(RewardTabType::Bingo);
    scrollLeftLabelText->text = isForLines ? "宾果数" : "完成数";
    currentAchievedText->text = std::to_string(isForLines ? bingo->LineAchievedCount : bingo->CompleteCount);
    const auto rewards =
        bingo->RewardsOf(isForLines ? Net::BingoEventRewardType::LineCount : Net::BingoEventRewardType::CompleteCount);
    scrollView->Init(int(rewards.size()), [rewards](int index, UIBingoEventRewardListItem& row) {
        row.Setup(rewards[std::size_t(index)]);
        return true;
    });
    // Counts the earned rewards at the head of the list. With 3 earned out of 8, `next` is 3 and
    // the view starts at index 2. With none earned, max keeps the index at 0, and with all earned
    // the view goes back to the top.
    int next = 0;
    while (std::size_t(next) < rewards.size() && rewards[std::size_t(next)].IsAchieved) ++next;
    scrollView->SetContentPositionByIndex(std::size_t(next) < rewards.size() ? std::max(next - 1, 0) : 0);
}

}
