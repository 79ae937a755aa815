#pragma once
#include "events/framework/top/EventTopUiPartsBase.h"

namespace Engine {
class Image;
class Label;
}

// What the player sees before he has joined a team for the day.
namespace Orbwell {

// Joins one. The scenery tells beforehand what is to happen then.
class UIEventTeamMatchEntryButtonParts : public EventTopUiPartsBase {
public:
    static constexpr const char* TeamMatchEntrySetCallBackKey = "TeamMatchEntrySetCallBack";
    Routine SetUp(Ref<RectTransform>, Shared<Net::EventTopResponse>, Ref<EventTopDataBase>) override;

private:
    void OnClick(const UiEventNotification& notification) override;
    Routine EntryRequest(UiEventNotification notification);

    Action<> onEntryCallBack;
    RoutineHandle entering;

    REFLECT(UIEventTeamMatchEntryButtonParts, EventTopUiPartsBase)
};

class UIEventTeamMatchDailyTitleParts : public EventTopUiPartsBase {
public:
    Routine SetUp(Ref<RectTransform>, Shared<Net::EventTopResponse> response, Ref<EventTopDataBase> resource) override;

private:
    Ref<Image> logoImage;
    Ref<Label> dailyText;

    REFLECT(UIEventTeamMatchDailyTitleParts, EventTopUiPartsBase, logoImage, dailyText)
};

}
