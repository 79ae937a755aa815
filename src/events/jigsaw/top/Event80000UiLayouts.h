#pragma once
#include "events/framework/top/EventTopUiLayoutBase.h"

// The screens of the jigsaws' top, which only differ in their parts and in what comes first.
namespace Orbwell {

class Event80000UiLayout_Normal : public EventTopUiLayoutBase {
    MEMBER_ENUM(UiPartsType, int, BackToMap, GameStart, StandByPomms, MyPomm, Help, RewardList, Piece, MissionList,
                Hide, PommName, SupportFriend, ReceiveFriendsPresent)
    const EnumInfo& EventTopUiPartsEnumType() const override { return InfoOf(UiPartsType()); }
    Routine PlayOpenDirection() override;

    REFLECT(Event80000UiLayout_Normal, EventTopUiLayoutBase)
};

// A picture has just been finished. Once the player has seen all about it, the top is built anew.
class Event80000UiLayout_JigsawComplete : public EventTopUiLayoutBase {
    MEMBER_ENUM(UiPartsType, int, FriendsSupport)
    const EnumInfo& EventTopUiPartsEnumType() const override { return InfoOf(UiPartsType()); }
    std::string BackToMapPartsTypeName() const override { return {}; }
    Routine OnSetUp() override;
    Routine Celebrate();

    REFLECT(Event80000UiLayout_JigsawComplete, EventTopUiLayoutBase)
};

class Event80000UiLayout_End : public EventTopUiLayoutBase {
    MEMBER_ENUM(UiPartsType, int, BackToMap, RewardList, JigsawWindow, Hide, History, MissionList, FinishRibon)
    const EnumInfo& EventTopUiPartsEnumType() const override { return InfoOf(UiPartsType()); }

    REFLECT(Event80000UiLayout_End, EventTopUiLayoutBase)
};

}
