/*
 * Lists the tiers of a ranking with their rewards and the time it ends. SetUp has each tier split
 * into rows of limited width, gathers the rows of all tiers in one array, and gives the scroll
 * view their number and a callback. The callback fills an item from the row at the asked index,
 * and the item redraws only where that row differs from the one it shows.
 */
#include "events/globalranking/rewards/UIEventGlobalRankingRewardListDialog.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"
#include "ui/widget/ItemIcon.h"

namespace Orbwell {

constexpr float REWARD_SIZE = 75;
constexpr const char* EndTimeFormart = "期限     {0}月{1}日  {2}:{3:D2}结束";

bool UIEventGlobalRankingRewardListItem::Setup(const Row& row) {
    // Both the index and whether the row names a tier must match for the redraw to be skipped.
    const std::pair now(row.index, bool(row.originData));
    if (shown == now) return false;
    shown = now;
    rankingText->SetEnabled(bool(row.originData));
    if (row.originData) rankingText->text = row.originData->Name;

    // Under the last row of the tier.
    underLine->Object().SetActive(bool(row.originData));
    // With 3 rows of height 100 the line goes to -(3 - 0.5) * 100 = -250.
    underLine->SetAnchoredPosition({0, -(float(row.count) - 0.5f) * Rectangle().Size().y});
    ShowRewards(row.items);
    return true;
}

void UIEventGlobalRankingRewardListItem::ShowRewards(const Net::List<Net::Item>& items) {
    while (rewardIconPool.size() < items.size()) rewardIconPool.push_back(ItemIcon::Create(rewardsRoot->Object()));
    // Icons are kept for later rows: after 3 rewards, a row with 1 hides the other two instead of
    // destroying them.
    for (std::size_t i = 0; i < rewardIconPool.size(); ++i) {
        rewardIconPool[i]->Object().SetActive(i < items.size());
        if (i < items.size()) rewardIconPool[i]->SetItem(items[i], REWARD_SIZE);
    }
}

void UIEventGlobalRankingRewardListDialog::SetUp(const Net::List<Net::FixedTermRankingEventRank>& ranks,
                                                 std::optional<DateTime> endAt) {
    using Row = UIEventGlobalRankingRewardListItem::Row;
    expireText->SetEnabled(endAt.has_value());
    // The condition is endAt itself, so the default DateTime is never written out. Minutes get two
    // digits, as in 21:05.
    if (const auto end = endAt ? endAt->ToLocal() : DateTime(); endAt)
        expireText->text = Format(EndTimeFormart, end.Month(), end.Day(), end.Hour(), end.Minute());
    // The size before appending is where this tier's rows begin in the common array.
    for (std::size_t i = 0; i < ranks.size(); ++i)
        std::ranges::move(Row::ExpandData(int(expandRewardDataArray.size()), ranks.Share(i), ranks[i].Items,
                                          UIEventGlobalRankingRewardListItem::RewardItemColumnLimit),
                          std::back_inserter(expandRewardDataArray));
    rewardListScrollView->Init(int(expandRewardDataArray.size()),
                               [this](int index, UIEventGlobalRankingRewardListItem& item) {
                                   return item.Setup(expandRewardDataArray[std::size_t(index)]);
                               });
}

}
