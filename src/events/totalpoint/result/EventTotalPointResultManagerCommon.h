#pragma once
#include "events/framework/result/EventResultManagerBase.h"

namespace Orbwell {

// The base of managers for events whose points add up.
class EventTotalPointResultManagerBase : public EventResultManagerBase {
    REFLECT(EventTotalPointResultManagerBase, EventResultManagerBase)
};

// For those that show only the play itself.
class EventTotalPointResultManagerCommon : public EventTotalPointResultManagerBase {
    MEMBER_ENUM(ResultManagerState, int, None = -1, ShowIngameResult, Max)
    const EnumInfo& EventResultManagerStateType() const override { return InfoOf(ResultManagerState()); }

    REFLECT(EventTotalPointResultManagerCommon, EventTotalPointResultManagerBase)
};

}
