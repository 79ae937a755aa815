#pragma once
#include "events/framework/result/UIWithOkKey.h"

namespace Engine {
class Animator;
}

namespace Orbwell {

namespace Net {
struct PartyEventResult;
}

class AvatarCharaGroup;
class EachUserResultWidget;
class EarnedEventPointWidget;
class EventPartyResultResource;
class FriendRequestWidget;
class MissionEffectWidget;
class ResultJudgePerformance;
class TotalResultWidget;
class UIResultControl;

// Leads from one panel to the next, when the player has seen enough.
class GoToNextButton : public UIWithOkKey {
public:
    Routine WaitForClick();

    REFLECT(GoToNextButton, UIWithOkKey)
};

// The layout of a party's result: how far they came together, what each gave, what points that brings the player, and
// whom he might want to meet again.
class UIPartyEventResult : public Behaviour {
public:
    // The states of its animator.
    MEMBER_ENUM(AnimationState, int, ShowTotalResultAndAvatars, ShowMissionEffect, ShowEachUserResult,
                SwitchToEarnedPoint, SwitchToFriendRequest)

    Routine Setup(Ref<EventPartyResultResource> resource, Shared<Net::PartyEventResult> gameResult,
                  Ref<UIResultControl> screen);
    Routine Play();

private:
    Routine ShowTotalResult();
    Routine ShowEachUserResult();
    Routine ShowEarnedPoint();
    Routine ShowFriendRequest();
    void HideAllWithoutTotalResultWidget();
    Routine PlayUIAnimation(AnimationState state);

    Ref<GameObject> uiRoot;
    Ref<Animator> uiAnimator;
    Ref<TotalResultWidget> totalResultWidget;
    Ref<ResultJudgePerformance> resultJudgePerformance;
    Ref<MissionEffectWidget> missionEffectWidget;
    Ref<EachUserResultWidget> eachUserResultWidget;
    Ref<EarnedEventPointWidget> earnedEventPointWidget;
    Ref<FriendRequestWidget> friendRequestWidget;
    Ref<AvatarCharaGroup> avatarGroup;
    Ref<GoToNextButton> goToNextButton;

    REFLECT(UIPartyEventResult, Behaviour, uiRoot, uiAnimator, totalResultWidget, resultJudgePerformance,
            missionEffectWidget, eachUserResultWidget, earnedEventPointWidget, friendRequestWidget, avatarGroup,
            goToNextButton)
};

}
