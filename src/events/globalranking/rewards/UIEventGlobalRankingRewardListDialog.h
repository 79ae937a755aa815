/*
 * Declares the dialog that lists what each tier brings, the item that draws one row, and the
 * scroll view between them. The dialog owns the expanded rows, while an item keeps only its icons
 * and a mark of what it last drew.
 */
#pragma once
#include "events/framework/standby/UIAutoDisplayFooterHeaderDialogBase.h"
#include "events/reward/EventRewardsExpandData.h"
#include "model/event/ranking/FixedTermRankingEntryInfo.h"

namespace Orbwell {

class ItemIcon;

// A tier with its rewards, or what lies behind the many rewards of the row before.
class UIEventGlobalRankingRewardListItem : public UiBehaviour {
public:
    using Row = EventRewardsExpandData<Shared<Net::FixedTermRankingEventRank>>;
    // The dialog passes this to ExpandData as the limit for one row.
    static constexpr int RewardItemColumnLimit = 3;

    // Returns false if the row was shown already and nothing had to be drawn.
    bool Setup(const Row& row);

private:
    void ShowRewards(const Net::List<Net::Item>& items);

    Ref<Label> rankingText;
    Ref<RectTransform> rewardsRoot, underLine;

    // Grows to the largest number of rewards shown so far and doesn't shrink.
    std::vector<Ref<ItemIcon>> rewardIconPool;
    // Empty before the first Setup, so that one draws in any case.
    std::optional<std::pair<int, bool>> shown;

    REFLECT(UIEventGlobalRankingRewardListItem, UiBehaviour, rankingText, rewardsRoot, underLine)
};

class UIEventGlobalRankingRewardListScrollView : public ScrollViewBase<UIEventGlobalRankingRewardListItem> {
    REFLECT(UIEventGlobalRankingRewardListScrollView, ScrollViewBase)
};

// What each tier brings at the end.
class UIEventGlobalRankingRewardListDialog
    : public UIAutoDisplayFooterHeaderListDialogBase<UIEventGlobalRankingRewardListItem> {
public:
    void SetUp(const Zelkor::Net::List<Net::FixedTermRankingEventRank>& ranks, std::optional<DateTime> endAt);

private:
    std::vector<PoolItem> GetPoolItemList() const override { return rewardListScrollView->PoolItems(); }

    Ref<Label> expireText;
    Ref<UIEventGlobalRankingRewardListScrollView> rewardListScrollView;
    // The scroll view's callback reads from here by index, so the rows must stay in place as long
    // as it can ask.
    std::vector<UIEventGlobalRankingRewardListItem::Row> expandRewardDataArray;

    REFLECT(UIEventGlobalRankingRewardListDialog, UIAutoDisplayFooterHeaderListDialogBase, expireText,
            rewardListScrollView)
};

}
