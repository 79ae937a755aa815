#pragma once
#include "events/totalpoint/reward/EventRewardDialogBase.h"
#include "events/totalpoint/reward/EventRewardRow.h"
#include "model/event/adventure/AdventureEventResult.h"

namespace Orbwell {

// What a stage of an adventure brings. Editions differ in how they show its types: their templates say that, without a
// class.
class UIEventAdventureRewardListItem : public EventRewardRow {
public:
    // Beside what all types share.
    struct StageLook {
        Net::AdventureEventStageRewardType type{};
        std::vector<Ref<GameObject>> achievedObjects, unachieveObjects;
        Ref<Label> missionText;  // with the points that it takes, or the number of a special mission in its run
        std::string missionFormat = "{0}";
        Color nameOutline{0};  // none: as it is
        FIELDS(type, achievedObjects, unachieveObjects, Optional(missionText), missionFormat, nameOutline)
    };

    bool Set(const Net::AdventureEventStageReward& reward);

private:
    void Show(const StageLook& look, const Net::AdventureEventStageReward& reward);

    std::vector<Ref<GameObject>> achievedObjects, unachieveObjects;
    std::vector<StageLook> looks;

    REFLECT(UIEventAdventureRewardListItem, EventRewardRow, achievedObjects, unachieveObjects, looks)
};

class UIEventAdventureRewardScrollView : public ScrollViewBase<UIEventAdventureRewardListItem> {
    REFLECT(UIEventAdventureRewardScrollView, ScrollViewBase)
};

// The rewards of all stages of an adventure. Each time it opens at the first one that waits.
class UIEventAdventureRewardDialog : public EventRewardDialogBase {
public:
    using Rewards = Zelkor::Net::List<Net::AdventureEventStageReward>;

    void Setup(const Rewards& stageRewards, Ref<UIEventAdventureRewardListItem> row = {});

    // Each gets its place among its neighbours of the same type.
    static void FillRunNumbers(const Rewards& rewards);

protected:
    void OnOpen() override;

private:
    Ref<UIEventAdventureRewardScrollView> scrollView;
    Rewards rewards;

    REFLECT(UIEventAdventureRewardDialog, EventRewardDialogBase, scrollView)
};

}
