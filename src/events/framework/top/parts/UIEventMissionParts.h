#pragma once
#include "events/framework/top/EventTopUiPartsBase.h"

namespace Orbwell {

class CountBadge;

// The way to the event's missions, with the count of those whose reward waits.
class UIEventMissionParts : public EventTopUiPartsBase {
public:
    static constexpr const char* UpdateBadgeFuncName = "OnMissionBadgeUpdate";
    static constexpr const char* AddBadgeFuncName = "OnAddMissionBadge";  // a key of its own, with how many more

    Routine SetUp(Ref<RectTransform>, Shared<Net::EventTopResponse> response, Ref<EventTopDataBase>) override;
    void Invoke(const UiEventNotification& notification) override;
    void SetMissionCount(int count);

protected:
    void OnClick(const UiEventNotification& notification) override;

private:
    void AddMissionCount(const UiEventNotification& notification);

    Ref<CountBadge> missionBadge;
    int missionCount = 0;

    REFLECT(UIEventMissionParts, EventTopUiPartsBase, missionBadge)
};

}
