/*
 * Fits the reward list into the general dialog with tabs, which calls the overrides here for its
 * tab names, its scroll view and its rows. Two pieces of state link these calls: the index that
 * OnInitScrollView leaves for SetScrollPosition, and the guard that lasts from OnOpen to OnClose.
 */
#pragma once
#include "events/totalpoint/reward/UIEventTotalPointRewardDialog.h"
#include "ui/screen/UIListWithTabDialogBase.h"

namespace Orbwell {

// The rewards by their types, behind a tab with all of them. Header and footer are away while it is open.
class UIEventTotalPointRewardDialog10005
    : public UIListWithHeaderTabDialogBase<UIEventTotalPointRewardListItem, Net::TotalPointEventReward> {
public:
    void SetRewards(const Zelkor::Net::List<Net::TotalPointEventReward>& rewards);

protected:
    using Rewards = std::vector<Net::TotalPointEventReward>;

    // The default value serves just to tell InfoOf which enum is meant.
    const EnumInfo& TabTypeEnum() const override { return InfoOf(Net::TotalPointEventRewardType()); }
    ScrollViewBase<UIEventTotalPointRewardListItem>& ScrollView() override { return *scrollView; }
    void OnInitScrollView(Rewards& rewards) override;
    bool OnListUpdate(const Net::TotalPointEventReward& reward, UIEventTotalPointRewardListItem& row) override;
    // Needs OnInitScrollView to have run for the present rewards, or the index is that of an
    // earlier list.
    void SetScrollPosition() override { scrollView->SetContentPositionByIndex(firstWaiting); }

    void OnOpen() override;
    void OnClose() override { view.reset(); }

private:
    Ref<UIEventTotalPointScrollView> scrollView;
    int firstWaiting = 0;
    std::optional<Guard> view;

    REFLECT(UIEventTotalPointRewardDialog10005, UIListWithHeaderTabDialogBase, scrollView)
};

}
