#pragma once
#include "events/totalpoint/reward/EventRewardDialogBase.h"
#include "events/totalpoint/reward/EventRewardRow.h"
#include "model/event/totalpoint/ProgressValue.h"

namespace Orbwell {

// A reward of the track. Editions differ in how they show its types: their templates say that, without a class.
class UIEventTotalPointRewardListItem : public EventRewardRow {
public:
    // None is for the types that have no look of their own.
    struct RewardLook {
        Net::TotalPointEventRewardType type{};
        std::vector<Ref<GameObject>> objects, achievedObjects, unachieveObjects;
        Ref<Label> rewardNoText;     // with its order, as in
        std::string rewardNoFormat;  // this; empty: in what the event says of a reward
        Ref<Label> needPointText;
        std::string needPointFormat = "{0}";
        bool showsTotalPoint = false;  // else the points from the row before
        Color nameOutline{0};          // none: as it is
        Ref<GameObject> itemsRoot;     // for all that it brings, where that is more than one
        FIELDS(type, objects, achievedObjects, unachieveObjects, Optional(rewardNoText), rewardNoFormat,
               Optional(needPointText), needPointFormat, showsTotalPoint, nameOutline, Optional(itemsRoot))
    };

    bool Set(const Net::TotalPointEventReward& reward);

private:
    const RewardLook* LookFor(Net::TotalPointEventRewardType type) const;
    void Show(const RewardLook& look, const Net::TotalPointEventReward& reward);

    std::vector<RewardLook> looks;
    Ref<Label> rewardDescription;
    std::vector<Ref<GameObject>> normalObjects, pickupObjects;

    REFLECT(UIEventTotalPointRewardListItem, EventRewardRow, looks, Optional(rewardDescription), normalObjects,
            pickupObjects)
};

class UIEventTotalPointScrollView : public ScrollViewBase<UIEventTotalPointRewardListItem> {
    REFLECT(UIEventTotalPointScrollView, ScrollViewBase)
};

// All rewards of the track, in the order in which the server sends them.
class UIEventTotalPointRewardDialog : public EventRewardDialogBase {
public:
    // An edition may have rows of its own. Without rewards the list stays as it is.
    void Setup(const Zelkor::Net::List<Net::TotalPointEventReward>& newRewards,
               Ref<UIEventTotalPointRewardListItem> row = {});

    // Each counts from the one before.
    template<class Rewards>
    static void FillLevelPoints(Rewards& rewards) {
        int before = 0;
        for (Net::TotalPointEventReward& reward : rewards)
            reward.LevelPoint = reward.Point - std::exchange(before, reward.Point);
    }

private:
    Ref<UIEventTotalPointScrollView> scrollView;
    Zelkor::Net::List<Net::TotalPointEventReward> rewards;

    REFLECT(UIEventTotalPointRewardDialog, EventRewardDialogBase, scrollView)
};

}
