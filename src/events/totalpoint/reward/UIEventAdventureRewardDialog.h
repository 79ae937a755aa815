#pragma once
#include "events/totalpoint/reward/EventRewardDialogBase.h"
#include "events/totalpoint/reward/EventRewardRow.h"

namespace Orbwell {

namespace Net {
struct AdventureEventStageReward;
}

// What a stage of an adventure brings. Editions derive from it for its number.
class UIEventAdventureRewardListItem : public EventRewardRow {
public:
    bool Set(const Net::AdventureEventStageReward& reward);

protected:
    virtual void SetRewartNoText(const Net::AdventureEventStageReward&) {}

private:
    std::vector<Ref<GameObject>> achievedObjects, unachieveObjects;

    REFLECT(UIEventAdventureRewardListItem, EventRewardRow, achievedObjects, unachieveObjects)
};

class UIEventAdventureRewardScrollView : public ScrollViewBase<UIEventAdventureRewardListItem> {
    REFLECT(UIEventAdventureRewardScrollView, ScrollViewBase)
};

// The rewards of all stages of an adventure.
class UIEventAdventureRewardDialog : public EventRewardDialogBase {
public:
    using Rewards = Zelkor::Net::List<Net::AdventureEventStageReward>;

    void Setup(const Rewards& stageRewards, Ref<UIEventAdventureRewardListItem> row = {});

    // Each gets its place among its neighbours of the same type.
    static void FillRunNumbers(const Rewards& rewards);

private:
    Ref<UIEventAdventureRewardScrollView> scrollView;
    Rewards rewards;

    REFLECT(UIEventAdventureRewardDialog, EventRewardDialogBase, scrollView)
};

}
