/*
 * Runs the result of a party play as a fixed sequence of panels. Setup must have finished before
 * Play, because it hands the resources and the result to the widgets that Play then shows. Each
 * step plays an animator state and waits for its widget, for a click on the one shared button, or
 * for both. A panel is switched off only after the animation that leads to its successor, so that
 * both can be seen during the change.
 */
#include "events/party/result/UIPartyEventResult.h"
#include "engine/animation/Animator.h"
#include "events/party/result/EventPartyResultResource.h"
#include "events/party/result/FriendRequestWidget.h"
#include "events/party/result/MissionEffect.h"
#include "model/event/party/PartyEventResult.h"
#include "result/UIResultControl.h"

namespace Orbwell {

Routine GoToNextButton::WaitForClick() {
    // The button is shown only for the length of the wait, so it can't be clicked while the next
    // panel is still coming in.
    ShowOkButton();
    co_await WaitOkButtonClick();
    HideOkButton();
}

Routine UIPartyEventResult::Setup(Ref<EventPartyResultResource> resource, Shared<Net::PartyEventResult> result,
                                  Ref<UIResultControl> screen) {
    // Hidden until the last widget is prepared, since two of the steps are awaited and a
    // half-filled layout would show meanwhile.
    uiRoot->SetActive(false);
    co_await avatarGroup->Prepare(resource->avatarCharaGroupResource, result);
    totalResultWidget->Prepare(resource->totalResultWidgetResource, *result);
    resultJudgePerformance->Prepare(resource->resultJudgePerformanceResource, result->GetMissionStep());
    co_await missionEffectWidget->Prepare(result);
    eachUserResultWidget->Prepare(resource->eachUserResultWidgetResource, *result);
    earnedEventPointWidget->Prepare(resource->earnedEventPointWidgetResource, result, screen);
    friendRequestWidget->Prepare(*result);
    uiRoot->SetActive(true);
}

// ---- One thing after the other

Routine UIPartyEventResult::Play() {
    co_await ShowTotalResult();
    co_await ShowEachUserResult();
    co_await ShowEarnedPoint();
    // Without friends to ask, the player clicks twice in all, otherwise three times.
    if (friendRequestWidget->HasFriends()) co_await ShowFriendRequest();
    HideAllWithoutTotalResultWidget();
}

Routine UIPartyEventResult::ShowTotalResult() {
    avatarGroup->PlayAnimationAll("PoseStart");
    co_await PlayUIAnimation(AnimationState::ShowTotalResultAndAvatars);
    // The gauge must come to its end before the avatars and the judgement react, or they would
    // give away the outcome.
    co_await totalResultWidget->ProgressGauge();
    avatarGroup->PlaySuccessGradeAnimation();
    co_await resultJudgePerformance->Perform();
    co_await PlayUIAnimation(AnimationState::ShowMissionEffect);
    co_await missionEffectWidget->Perform();
}

Routine UIPartyEventResult::ShowEachUserResult() {
    // Activated before the animation starts, as the panel has to be there while it is brought in.
    eachUserResultWidget->Object().SetActive(true);
    co_await PlayUIAnimation(AnimationState::ShowEachUserResult);
    avatarGroup->ApplauseMvpPlayer();
    co_await goToNextButton->WaitForClick();
}

Routine UIPartyEventResult::ShowEarnedPoint() {
    earnedEventPointWidget->Object().SetActive(true);
    co_await PlayUIAnimation(AnimationState::SwitchToEarnedPoint);
    // Only now is the former panel covered by the switch and free to go.
    eachUserResultWidget->Object().SetActive(false);
    avatarGroup->ApplauseMyChara();
    co_await earnedEventPointWidget->Perform();
    co_await goToNextButton->WaitForClick();
}

Routine UIPartyEventResult::ShowFriendRequest() {
    friendRequestWidget->Show();
    co_await PlayUIAnimation(AnimationState::SwitchToFriendRequest);
    earnedEventPointWidget->Object().SetActive(false);
    co_await goToNextButton->WaitForClick();
}

void UIPartyEventResult::HideAllWithoutTotalResultWidget() {
    // This also clears the earned points, which are still up when the friend request was left out.
    const Ref<Behaviour> others[] = {resultJudgePerformance, missionEffectWidget, eachUserResultWidget,
                                     earnedEventPointWidget, avatarGroup,         friendRequestWidget};
    for (const Ref<Behaviour>& widget : others) widget->Object().SetActive(false);
}

// The enum member's name is used as the animator state's name, so the two must be renamed
// together.
Routine UIPartyEventResult::PlayUIAnimation(AnimationState state) { co_await uiAnimator->PlayOnce(NameOf(state)); }

}
