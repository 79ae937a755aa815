/*
 * Declares the screens of the event's top as layouts over one shared base. Each lists its parts in
 * an enum of its own and hands that enum's description to the base through
 * EventTopUiPartsEnumType, so the base can work with parts it doesn't know by type. Only three of
 * them add behaviour beyond that list.
 */
#pragma once
#include "events/totalpoint/framework/EventTotalPointTopUiLayoutBase.h"

namespace Engine {
class CanvasGroup;
}

// The screens of the parade's top, which mostly differ in their parts.
namespace Orbwell {

class Event10010UiLayout_March : public EventTotalPointTopUiLayoutBase {
    MEMBER_ENUM(UiPartsType, int, BackToMap, GameStart, MyPomm, StandByPomms, Help, RewardList, TotalPoint,
                NextRewardList, MissionList)
    const EnumInfo& EventTopUiPartsEnumType() const override { return InfoOf(UiPartsType()); }

    REFLECT(Event10010UiLayout_March, EventTotalPointTopUiLayoutBase)
};

// Unlike the march, this has the special mission and its own list of next rewards in place of the
// points, and a part for acquired treasure bubbles.
class Event10010UiLayout_Performance : public EventTotalPointTopUiLayoutBase {
    MEMBER_ENUM(UiPartsType, int, BackToMap, GameStart, MyPomm, StandByPomms, Help, RewardList, SpecialMission,
                NextRewardListSpecial, MissionList, AcquiredTresureBubble)
    const EnumInfo& EventTopUiPartsEnumType() const override { return InfoOf(UiPartsType()); }
    void OnUpdateCharacter() override;

    REFLECT(Event10010UiLayout_Performance, EventTotalPointTopUiLayoutBase)
};

// All is ready: the scenery is seen alone for a moment, and then what the parade will bring.
class Event10010UiLayout_ParadePrepare : public EventTotalPointTopUiLayoutBase {
    MEMBER_ENUM(UiPartsType, int, BackToMap, ParadeBubbleInfo, StartParade)
    const EnumInfo& EventTopUiPartsEnumType() const override { return InfoOf(UiPartsType()); }
    Routine OnSetUp() override;
    Routine FadeInPanel();

    // In seconds, one after the other: with these values the panel is fully seen 3 seconds after
    // the UI has opened.
    float fadeInParadePanelWaitTime = 1.5f, fadeInParadePanelTime = 1.5f;
    // Inactive and at alpha 0 from OnSetUp until FadeInPanel has waited.
    Ref<CanvasGroup> fadeCanvasGroup;

    REFLECT(Event10010UiLayout_ParadePrepare, EventTotalPointTopUiLayoutBase, fadeInParadePanelWaitTime,
            fadeInParadePanelTime, fadeCanvasGroup)
};

// Nobody leaves in the middle of it.
class Event10010UiLayout_Parade : public EventTotalPointTopUiLayoutBase {
    MEMBER_ENUM(UiPartsType, int, Skip, Result)
    const EnumInfo& EventTopUiPartsEnumType() const override { return InfoOf(UiPartsType()); }
    // Empty on purpose, so that the base's way of closing doesn't run. The parts above offer no
    // way back to the map either.
    void EscapeClose() override {}

    REFLECT(Event10010UiLayout_Parade, EventTotalPointTopUiLayoutBase)
};

class Event10010UiLayout_Complete : public EventTotalPointTopUiLayoutBase {
    MEMBER_ENUM(UiPartsType, int, BackToMap, GameStart, MyPomm, StandByPomms, Help, RewardList, MissionList, HideButton)
    const EnumInfo& EventTopUiPartsEnumType() const override { return InfoOf(UiPartsType()); }

    REFLECT(Event10010UiLayout_Complete, EventTotalPointTopUiLayoutBase)
};

// No part for starting a game or for the Pomms is listed here, while the rewards and missions can
// still be looked up.
class Event10010UiLayout_End : public EventTotalPointTopUiLayoutBase {
    MEMBER_ENUM(UiPartsType, int, BackToMap, HideButton, Help, RewardList, MissionList, EndHeader)
    const EnumInfo& EventTopUiPartsEnumType() const override { return InfoOf(UiPartsType()); }

    REFLECT(Event10010UiLayout_End, EventTotalPointTopUiLayoutBase)
};

}
