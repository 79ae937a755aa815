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

}
