#pragma once
#include "events/framework/top/EventTopModelManagerBase.h"
#include "events/framework/top/EventTopUiManagerBase.h"

// What the ring shows at a visit: the server names the direction, and the one from before the last play, if there is a change
// to be seen.
namespace Orbwell {

class EventTotalPointTopModelManager10012 : public EventTopModelManagerBase {
public:
    MEMBER_ENUM(DirectionEnum, int, Opening, Normal, Special, Ending)

private:
    const EnumInfo& EventTopDirectionEnumType() const override { return InfoOf(DirectionEnum()); }
    void Prepare() override;
    bool IsOpeningDue() const override;
    DirectionOrder PrepareDirectionOrder() const override;

    REFLECT(EventTotalPointTopModelManager10012, EventTopModelManagerBase)
};

class EventTotalPointTopUiManager10012 : public EventTopUiManagerBase {
public:
    MEMBER_ENUM(LayoutEnum, int, Normal, Special, Complete, End)

private:
    const EnumInfo& EventTopUiLayoutEnumType() const override { return InfoOf(LayoutEnum()); }
    int PrepareLayoutData() override;

    REFLECT(EventTotalPointTopUiManager10012, EventTopUiManagerBase)
};

}
