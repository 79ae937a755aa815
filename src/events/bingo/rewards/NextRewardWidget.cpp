/*
 * Works out the next reward for full cards and for lines, and shows one of the two on a panel that
 * the player can flip. Setup computes both from the record and keeps the results, so later changes
 * to the record show only after another Setup. OnToggle changes the index, and Refresh draws from
 * the chosen entry. ShowItems also serves the rows of the reward dialog.
 */
#include "events/bingo/rewards/NextRewardWidget.h"
#include "core/sound/PlaySE.h"
#include "core/text/MessageManager.h"
#include "core/util/Utility.h"
#include "engine/ui/Label.h"
#include "events/framework/data/BingoEventData.h"
#include "model/event/bingo/BingoEventResult.h"
#include "model/event/bingo/BingoEventTop.h"
#include "model/player/Item.h"
#include "ui/widget/ItemIcon.h"

namespace Orbwell {

using RewardType = Net::BingoEventRewardType;

constexpr float ICON_SIZE = 75;

// ---- Which one is next

UserNextReward OfNextCardCompleteReward(const Net::BingoEventTop& top) {
    const auto rewards = top.RewardsOf(RewardType::CompleteCount);
    UserNextReward next{
        .summary = "全通张数报酬", .achievedCount = top.CompleteCount, .maxRewardCount = int(rewards.size())};
    // The count of full cards is used as an index, which relies on one reward per card, in order.
    // With 2 cards full and 5 rewards, index 2, the third, is next; at 5 there is none left.
    if (top.CompleteCount >= int(rewards.size())) return next;
    next.reward = rewards.Share(std::size_t(top.CompleteCount));
    next.description = "下一报酬";
    return next;
}

UserNextReward OfNextBingoReward(const Net::BingoEventTop& top) {
    UserNextReward next{.summary = "宾果列数报酬", .achievedCount = top.LineAchievedCount};
    // The list may be in any order. With rewards at 3, 8 and 12 lines, the first one achieved and
    // 5 lines done, 8 is next, 12 is the maximum and 3 lines are still to go.
    for (const auto& reward : SharesOf(top.RewardsOf(RewardType::LineCount))) {
        next.maxRewardCount = std::max(next.maxRewardCount, reward->RequireCount);
        if (!reward->IsAchieved && (!next.reward || reward->RequireCount < next.reward->RequireCount))
            next.reward = reward;
    }
    if (next.reward) next.description = Format("还剩{0}列可得", next.reward->RequireCount - top.LineAchievedCount);
    return next;
}

void ShowItems(GameObject& row, const Zelkor::Net::List<Net::Item>& items, float size, std::size_t most) {
    Utility::DestroyChildren(row);
    for (std::size_t i = 0; i < std::min(items.size(), most); ++i) ItemIcon::Create(row).SetItem(items[i], size);
}

// ---- The panel

void NextRewardWidget::Setup(const Net::BingoEventTop& top, bool isExpired) {
    nextRewardGroup = {OfNextCardCompleteReward(top), OfNextBingoReward(top)};
    isEventExpired = isExpired;
    currentIndex = 0;
    toggle->SetActive(!isExpired);
    Refresh();
}

void NextRewardWidget::OnToggle() {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    currentIndex = 1 - currentIndex;
    Refresh();
}

void NextRewardWidget::Refresh() {
    const UserNextReward& shown = nextRewardGroup[currentIndex];
    summary->text = shown.summary;
    progress->text = MessageManager::I()->GetSubMessage("50000_BINGO_COMPLETE_DESCRIPTION", shown.achievedCount,
                                                        shown.maxRewardCount);
    description->text = isEventExpired ? "" : shown.description;
    eventExpiredImage->SetEnabled(isEventExpired);
    // An expired event takes precedence, so the two images are never enabled together.
    allAchievedImage->SetEnabled(!isEventExpired && !shown.reward);
    iconRoot->SetActive(!isEventExpired && shown.reward);
    if (shown.reward) ShowItems(*iconRoot, shown.reward->Items, ICON_SIZE);
}

void NextRewardWidget::SetAssetBundleUI(const BingoEventOutGameData& data) {
    if (data.congratulationsSprite) allAchievedImage->sprite = data.congratulationsSprite;
    if (data.eventFinishSprite) eventExpiredImage->sprite = data.eventFinishSprite;
}

}
