#pragma once
#include "events/guide/rewards/EventClearStarRewardNode.h"
#include "events/guide/rewards/GuideRewards.h"
#include "ui/screen/ListDialogBase.h"

namespace Orbwell {

class EventClearStarRewardList : public ScrollViewBase<EventClearStarRewardNode> {
    REFLECT(EventClearStarRewardList, ScrollViewBase)
};

// What all the stars of an event bring: first what is still to be won.
class EventClearStarRewardListDialog : public ListDialogBase<EventClearStarRewardNode> {
public:
    void SetupDialog(int eventId) { RestartRoutine(loading, Load(eventId)); }  // it stays closed without rewards

    void OnBack();
    void EscapeClose() override { OnBack(); }

private:
    Routine Load(int eventId);
    std::vector<PoolItem> GetPoolItemList() const override { return scrollView->PoolItems(); }

    Ref<Label> currentStars;
    Ref<Image> star, dialogBg, headerBg;
    Ref<EventClearStarRewardList> scrollView;

    std::vector<GuidRewardNodeData> rows;
    RoutineHandle loading;

    REFLECT(EventClearStarRewardListDialog, ListDialogBase, currentStars, star, dialogBg, headerBg, scrollView)
    METHODS(OnBack)
};

}
