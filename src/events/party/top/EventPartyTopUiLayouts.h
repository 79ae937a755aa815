/*
 * Declares one layout for the running event and one for its end. Each names its own set of parts
 * through an enum, which the base class gets by an override.
 */
#pragma once
#include "events/framework/top/EventTopUiLayoutBase.h"

// The screens of the party's top.
namespace Orbwell {

class EventPartyTopUiLayout_Normal : public EventTopUiLayoutBase {
public:
    MEMBER_ENUM(EventPartyTopUiPartsType, int, BackToMap, Help, ShowStandBy, RandomMatching, FriendMatch, PlayerName,
                StartGameTimeLimit, InviteFriend, MyPomm, TotalPoint, PartyMission, RewardList, InviteOtherPlayer,
                Mission, StandByBonus, Hide)

    // The pomm in that role is one whom the event expects. Its sign may appear again.
    void SetStandByBonus(int role, bool isActive, bool isReplay);

    // The routine outlives this call, so the callback is moved into it and runs when the ticket
    // has been shown.
    void PlayGameStartAnimation(Action<> onComplete) override { StartRoutine(UseTicket(std::move(onComplete))); }
    void OnUpdateCharacter() override;

private:
    const EnumInfo& EventTopUiPartsEnumType() const override { return InfoOf(EventPartyTopUiPartsType()); }
    Routine UseTicket(Action<> onComplete);

    REFLECT(EventPartyTopUiLayout_Normal, EventTopUiLayoutBase)
};

// Has no parts for gathering a party, such as RandomMatching or InviteFriend, and adds EndRibbon.
class EventPartyTopUiLayout_End : public EventTopUiLayoutBase {
    MEMBER_ENUM(EventPartyTopUiPartsType, int, BackToMap, TotalPoint, RewardList, Mission, Hide, EndRibbon)
    const EnumInfo& EventTopUiPartsEnumType() const override { return InfoOf(EventPartyTopUiPartsType()); }

    REFLECT(EventPartyTopUiLayout_End, EventTopUiLayoutBase)
};

}
