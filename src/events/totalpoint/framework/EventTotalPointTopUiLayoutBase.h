#pragma once
#include "events/framework/top/EventTopUiLayoutBase.h"

namespace Orbwell {

// What a total-point top can have beside the parts of every event. Editions with others derive from it for their names.
ENUM(EventTotalPointUiPartsType, int, BackToMap, GameStart, StandByPomms, MyPomm, Help, MissionList, Hide, RewardList,
     NextRewards, CollectedPoint, SpecialMission, ExchangeList)

class EventTotalPointTopUiLayoutBase : public EventTopUiLayoutBase {
public:
    const EnumInfo& EventTopUiPartsEnumType() const override { return InfoOf(EventTotalPointUiPartsType()); }

private:
    REFLECT(EventTotalPointTopUiLayoutBase, EventTopUiLayoutBase)
};

// A screen that differs from others only in its parts. They stand in the order of its template's roots:
//
//     EVENT_TOP_LAYOUT(Event10013UiLayout_End, BackToMap, Help, RewardList)
#define EVENT_TOP_LAYOUT(Name, ...)                                                                \
    class Name : public EventTotalPointTopUiLayoutBase {                                           \
        MEMBER_ENUM(UiPartsType, int, __VA_ARGS__)                                                 \
        const EnumInfo& EventTopUiPartsEnumType() const override { return InfoOf(UiPartsType()); } \
        REFLECT(Name, EventTotalPointTopUiLayoutBase)                                              \
    };

}
