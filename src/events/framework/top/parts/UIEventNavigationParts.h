#pragma once
#include "events/framework/top/EventTopUiPartsBase.h"

// Buttons of a top that only lead somewhere.
namespace Orbwell {

class UIEventHelpParts : public EventTopUiPartsBase {
    void OnClick(const UiEventNotification&) override;
    REFLECT(UIEventHelpParts, EventTopUiPartsBase)
};

class UIEventBackToMapParts : public EventTopUiPartsBase {
protected:
    void OnClick(const UiEventNotification&) override;

private:
    REFLECT(UIEventBackToMapParts, EventTopUiPartsBase)
};

// Shows the scenery alone, until the next touch.
class UIEventHideUiParts : public EventTopUiPartsBase {
    void OnClick(const UiEventNotification& notification) override;

    RoutineHandle waiToTap;

    REFLECT(UIEventHideUiParts, EventTopUiPartsBase)
};

}
