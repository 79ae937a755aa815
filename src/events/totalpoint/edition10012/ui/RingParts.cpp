/*
 * Fills the parts around the ring from the event's response and moves them when something changes.
 * The gauges show how far the current stage progress is between its least and greatest value. The
 * balloon button reads its badge from a counter of the manager, and renews it after a balloon has
 * flown in or a present was received in its dialog. The notices fade in and out, and can be
 * touched only while they are meant to be seen.
 */
#include "events/totalpoint/edition10012/ui/RingParts.h"
#include "engine/base/Format.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "events/framework/kit/EventFollowers.h"
#include "events/totalpoint/edition10012/EventTotalPointTopManager10012.h"
#include "model/event/EventCommunicate.h"
#include "model/event/EventTop.h"
#include "model/event/adventure/AdventureEventResult.h"
#include "model/event/adventure/AdventureEventTop.h"
#include "model/event/totalpoint/ProgressValue.h"
#include "outgame/hub/bar/CountBadge.h"
#include "town/SE_ID.h"
#include "ui/shape/SlicedImageFill.h"

namespace Orbwell {

// For a gauge that fills from empty to full; a smaller gain takes its share of that.
constexpr float FULL_GAUGE_SECONDS = 3;
constexpr float BALLOON_SECONDS = 1;

// Those that can't be touched aren't to be seen either.
static void FadeNotice(Ref<CanvasGroup> notice, bool isShown, float seconds) {
    // The same answer comes again and again from the ring's updates; without this check each would
    // start the fade anew. A group that isn't set is passed over.
    if (!notice || notice->isInteractable == isShown) return;
    notice->isInteractable = notice->blocksTouches = isShown;
    // A fade still under way has to go first, or two tweens would write the same alpha. It is
    // found by the id given below.
    KillTweens(RefBase(notice));
    TweenField(*notice, notice->alpha, isShown ? 1 : 0, seconds).SetId(RefBase(notice));
}

// From 100 to 300 with 150 reached it is 50 / 200 = 0.25. A range of zero or less counts as full,
// which also avoids the division.
static float ShareOf(const Net::ProgressValue& progress) {
    const int range = progress.MaxValue - progress.MinValue;
    return range > 0 ? float(progress.CurrentValue - progress.MinValue) / float(range) : 1;
}

// ---- Points

Routine UIEventTotalPoint10012CollectedPointParts::SetUp(Ref<RectTransform>, Shared<Net::EventTopResponse> response,
                                                         Ref<EventTopDataBase>) {
    const Net::AdventureEventStageInfo& stages = *response->AdventureEvent->StageInfo;
    stageProgressFormatText = stages.StageProgressText;
    nextRewardProgressValue = stages.CurrentStageProgress;
    // Sets the value it already has, to bring label and gauge in line with it.
    SetCurrentPoint(CurrentPoint());
    return {};
}

int UIEventTotalPoint10012CollectedPointParts::CurrentPoint() const {
    return nextRewardProgressValue ? nextRewardProgressValue->CurrentValue : 0;
}

void UIEventTotalPoint10012CollectedPointParts::SetCurrentPoint(int point) {
    if (!nextRewardProgressValue) return;
    // The held value itself moves, so CurrentPoint answers with what the gauge shows, also in the
    // middle of a tween. It stops at the maximum, so what remains doesn't fall below zero.
    nextRewardProgressValue->CurrentValue = std::min(point, nextRewardProgressValue->MaxValue);
    remainingPointText->text = Format(stageProgressFormatText, nextRewardProgressValue->MaxValue - CurrentPoint());
    collectedPointGauge->SetFillAmount(ShareOf(*nextRewardProgressValue));
}

Routine UIEventTotalPoint10012CollectedPointParts::PlayTweenGrowCurrentPoint(int point) {
    if (!nextRewardProgressValue) co_return;
    const int range = nextRewardProgressValue->MaxValue - nextRewardProgressValue->MinValue;
    // The point given is the new total, not the gain. With 100 to 300, 150 reached and 400 given,
    // the gain is 300 - 150 = 150, and the tween takes 150 / 200 * 3 = 2.25 seconds.
    const int gain = std::min(point, nextRewardProgressValue->MaxValue) - CurrentPoint();
    if (range <= 0 || gain <= 0) co_return;
    const auto show = [this](const int& now) { SetCurrentPoint(now); };
    co_await TweenFromTo(this, CurrentPoint(), CurrentPoint() + gain, float(gain) / float(range) * FULL_GAUGE_SECONDS,
                         show)
        .SetEase(Ease::InOutSine);
}

Routine UIEventTotalPoint10012SpecialMissionParts::SetUp(Ref<RectTransform>, Shared<Net::EventTopResponse> response,
                                                         Ref<EventTopDataBase>) {
    using Manager = EventTotalPointTopModelManager10012;
    const Manager::Scene now(response->AdventureEvent->CutScene->CurrentParams);
    const bool isMission = now.direction == Manager::DirectionEnum::Special;
    // At most one number is on, and the progress goes round among them: with 4 numbers, progress 6
    // shows index 2. Outside a mission all are off.
    for (std::size_t i = 0; i < missionNumbers.size(); ++i)
        missionNumbers[i]->SetActive(isMission && std::size_t(now.progress) % missionNumbers.size() == i);
    const Net::AdventureEventStageInfo& stages = *response->AdventureEvent->StageInfo;
    const auto progress = stages.CurrentStageProgress;
    if (!progress) return {};
    const int range = progress->MaxValue - progress->MinValue;
    missionGauge->SetFillAmount(ShareOf(*progress));
    // The description names the whole stretch, the progress what is left of it: from 100 to 300
    // with 150 reached, that is 200 here, then 150 and 200.
    missionDescriptionText->text = Format(stages.StageMissionText, range);
    missionProgressText->text = Format(stages.StageProgressText, progress->MaxValue - progress->CurrentValue, range);
    return {};
}

// ---- Balloons

Routine UIEventTotalPoint10012ExchangeListButtonParts::SetUp(Ref<RectTransform>, Shared<Net::EventTopResponse>,
                                                             Ref<EventTopDataBase>) {
    UpdateBadge();
    return {};
}

void UIEventTotalPoint10012ExchangeListButtonParts::UpdateBadge() {
    badge->Show(EventTotalPointTopManager10012::I()->Count(EventTotalPointTopManager10012::WaitingPresents));
}

Routine UIEventTotalPoint10012ExchangeListButtonParts::SetUpDialog(UiEventNotification) {
    // Set before the missions load, so that the badge follows from the first present taken.
    dialog->onReceived = {this, &UIEventTotalPoint10012ExchangeListButtonParts::UpdateBadge};
    return dialog->LoadMissions();
}

Routine UIEventTotalPoint10012ExchangeListButtonParts::TakeBalloon(Vec2 screen) {
    PlaySE(SE_ID::PARADE_BUBBLE_BREAK_A);
    // The balloon is placed among its parent's coordinates, so the screen point is converted
    // first. The flight ends at the anchored zero.
    balloon->SetAnchoredPosition(ScreenToLocal(RectOf(*balloon->Object().Parent()), screen));
    balloon->Object().SetActive(true);
    co_await AnchoredMoveTo(*balloon, Vec2(0), BALLOON_SECONDS).SetEase(Ease::InOutSine);
    balloon->Object().SetActive(false);
    // Off and on again, so that the effect starts over even if it is still on from the last
    // balloon.
    getEffect->SetActive(false);
    getEffect->SetActive(true);
    UpdateBadge();
}

// ---- Notices

void UIEventTotalPoint10012NoticeParts::SetShown(bool isLeft, bool isRight) {
    FadeNotice(leftCanvasGroup, isLeft, fadeDuration);
    FadeNotice(rightCanvasGroup, isRight, fadeDuration);
}

void UIEventTotalPoint10012NoticeParts::OnClick(const UiEventNotification& notification) {
    if (!notification.sender) return;
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    EventTopUiManagerBase::OpenOnce(notification.sender->CreateDialog(noticeDialogTemplate));
}

void UIEventTotalPoint10012HiddenMarkNoticeParts::Setup(Ref<Camera> camera, Ref<Transform> target) {
    follower->SetUpFollowObject(camera, target);
}

// Answers by the touch flag, not by alpha: the flag turns at once, while alpha is still on its
// way.
bool UIEventTotalPoint10012HiddenMarkNoticeParts::IsShow() const { return canvasGroup->isInteractable; }
void UIEventTotalPoint10012HiddenMarkNoticeParts::SetShown(bool isShown) {
    FadeNotice(canvasGroup, isShown, fadeDuration);
}

}
