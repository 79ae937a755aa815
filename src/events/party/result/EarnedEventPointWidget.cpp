/*
 * Shows where the event points of a play came from and then lets them fill a gauge. The outer
 * widget passes resources and result down in Prepare and runs both parts in order in Perform. The
 * detail window reports a growing sum to the gauge, which draws it as the remaining points. After
 * that the gauge fills segment by segment, counts the remaining points down and plays the reward
 * effects of each segment that gets full.
 */
#include "events/party/result/EarnedEventPointWidget.h"
#include "core/sound/AudioData.h"
#include "core/sound/CountUpSound.h"
#include "core/sound/PlaySE.h"
#include "core/text/Colored.h"
#include "core/util/Utility.h"
#include "engine/animation/Animator.h"
#include "engine/base/Format.h"
#include "engine/device/Input.h"
#include "engine/ui/Label.h"
#include "model/event/party/UserPartyEventStatus.h"
#include "model/player/Item.h"
#include "result/UIResultControl.h"
#include "ui/shape/SlicedImageFill.h"
#include "ui/widget/ItemIcon.h"

namespace Orbwell {

// These and the two below are in seconds. A count is shorter than the pause between two lines, so
// it normally ends before the next line comes.
constexpr float showWidgetDelay = 0.2f, showListItemInterval = 0.4f, COUNT_SECONDS = 0.3f;
constexpr float detailToGaugeProgressInterval = 1, gaugeFillDuration = 1;
constexpr float itemIconSize = 120;
constexpr float REWARD_PLANE_DISTANCE = 90;

void EarnedEventPointWidget::Prepare(const Resource& resource, Shared<Net::PartyEventResult> result,
                                     Ref<UIResultControl> screen) {
    resultData = result;
    frameImage->sprite = resource.FrameSprite;
    detailWidget->Prepare(resource.DetailWidgetResource, result->PointResults);
    gauge->Prepare(resource.GaugeResource, result, screen);
}

Routine EarnedEventPointWidget::Perform() {
    // Without earned points the window stays hidden and the gauge stays as Prepare left it.
    if (resultData->TotalEarnedPoint() == 0) co_return;
    // The window gets the gauge's method as a callback, so it can report its sum without knowing
    // the gauge.
    co_await detailWidget->Show({gauge.Get(), &EarnedEventPointCountDownGauge::UpdateOnlyRemainingEarnedPointText});
    co_await Seconds(detailToGaugeProgressInterval);
    co_await gauge->Progress();
    // The window closes only after the gauge and the rewards are through, so the sources can be
    // read while the points are filled in.
    co_await detailWidget->Hide();
}

// ---- Line by line

void EarnedEventPointDetailWidget::Prepare(const Resource& resource,
                                           const Net::List<Net::PartyEventPointResult>& sources) {
    windowImage->sprite = resource.WindowSprite;
    for (const Net::PartyEventPointResult& source : sources) {
        // A source that gave nothing gets no line; the sum is the same without it.
        if (source.Point == 0) continue;
        cachedListItems.push_back(detailListItemTemplate.Instantiate(*detailListItemRoot));
        cachedListItems.back()->Prepare(resource.WidgetListItemResouce, source);
    }
    Object().SetActive(false);
}

Routine EarnedEventPointDetailWidget::Show(Action<int> onTotal) {
    co_await Seconds(showWidgetDelay);
    Object().SetActive(true);
    co_await widgetAnimator->PlayOnce("Open");
    for (int total = 0; const auto& line : cachedListItems) {
        line->Show();
        // The line's points are added before the sum is reported: lines of 100, 50 and 30 report
        // 100, 150 and 180.
        onTotal(total += line->EarnedPoint());
        co_await Seconds(showListItemInterval);
    }
}

Routine EarnedEventPointDetailWidget::Hide() {
    co_await widgetAnimator->PlayOnce("Close");
    Object().SetActive(false);
}

void EarnedEventPointDetailWidgetListItem::Prepare(const Resource& resource, const Net::PartyEventPointResult& source) {
    earnedPoint = source.Point;
    showListItemSe = resource.ShowListItemSe;
    caption->text = source.Caption;
    caption->color = resource.CaptionTextColor;
    pointCountText->text = Format("{0:N0}", source.Point);
    pointCountText->color = resource.PointTextColor;
    // If no color can be read from the source, the image keeps its own.
    if (const auto color = ReadColor(source.BackgroundColor)) backgroundImage->color = *color;
    // Only the texts are hidden, so the empty line already has its place in the window when it
    // opens.
    SetTextsActive(false);
}

void EarnedEventPointDetailWidgetListItem::Show() {
    SetTextsActive(true);
    if (showListItemSe) PlaySE(showListItemSe->id);
}

void EarnedEventPointDetailWidgetListItem::SetTextsActive(bool active) {
    for (const auto& text : {caption, pointCountText}) text->Object().SetActive(active);
}

// ---- From reward to reward

void EarnedEventPointCountDownGauge::Prepare(const Resource& newResource, Shared<Net::PartyEventResult> result,
                                             Ref<UIResultControl> screen) {
    // Copied because the text colors are read again whenever the gauge moves.
    resource = newResource;
    resultData = std::move(result);
    uiResultControl = screen;
    gaugeBaseImage->sprite = resource.GaugeBaseSprite;
    gaugeFillImage->sprite = resource.GaugeFillSprite;
    completeImage->sprite = resource.CompleteSprite;
    // No segments means that there is nothing to fill, and the complete image takes the place of
    // the bar.
    segments = resultData->CreateGaugeDirectionParams();
    barRoot->SetActive(!segments.empty());
    completeImage->Object().SetActive(segments.empty());
    if (!segments.empty()) ShowSegment(segments.front());
    // ShowSegment has just written remaining points of its own. They are set back to 0 here,
    // because the count up starts from there.
    ShowRemaining(0);
}

void EarnedEventPointCountDownGauge::UpdateOnlyRemainingEarnedPointText(int total) {
    // The running count is brought to its end first, so the next one starts at the full former
    // sum: after 100, a sum of 150 counts from 100 to 150.
    counting.Kill(true);
    counting = TweenFromTo(this, counted, total, COUNT_SECONDS,
                           [this](const int& points) { ShowRemaining(counted = points); });
}

Routine EarnedEventPointCountDownGauge::Progress() {
    // The count up writes to the same label as the filling, so it has to be finished before the
    // first segment starts.
    counting.Kill(true);
    for (const Segment& segment : segments) co_await ProgressGauge(segment);
}

// A touch completes the filling.
Routine EarnedEventPointCountDownGauge::ProgressGauge(Segment segment) {
    ShowSegment(segment);
    Guard ticking = PlayCountUpSound();
    // The callback captures its own copy of the segment and doesn't depend on the parameter of
    // this routine.
    Tween filling = TweenFromTo(this, segment.PreviousValue, segment.CurrentValue, gaugeFillDuration,
                                [=, this](const int& points) { ApplyEarnedEventPoint(segment, points); });
    co_await Until([&] { return !filling.IsActive() || Input::I().IsPointerDown(); });
    filling.Kill(true);
    // The ticking ends with the filling and must not go on under the reward effects.
    ticking.GiveBack();

    // A segment that isn't full gives no reward yet: with a maximum of 300, a current value of 250
    // ends here and 300 goes on.
    if (segment.CurrentValue < segment.MaxValue) co_return;
    for (const Net::Item& item : segment.rewards)
        co_await uiResultControl->GetRewardEffect(item, resultData->ResultCharas,
                                                  {.planeDistance = REWARD_PLANE_DISTANCE});
}

void EarnedEventPointCountDownGauge::ShowSegment(const Segment& segment) {
    // The icon shows only the first reward, although the effects are played for each of them.
    if (segment.rewards.empty()) nextRewardItemIcon->Reset();
    else nextRewardItemIcon->SetItem(segment.rewards[0], itemIconSize, false);
    ApplyEarnedEventPoint(segment, segment.PreviousValue);
}

void EarnedEventPointCountDownGauge::ApplyEarnedEventPoint(const Segment& segment, int points) {
    // The points are on the same scale as the segment's limits. With limits of 100 and 300, 150
    // points show as 50/200 and fill a quarter of the bar.
    const int inSegment = points - segment.MinValue, length = segment.MaxValue - segment.MinValue;
    // A segment without length counts as full, which also avoids a division by zero.
    gaugeFill->SetFillAmount(length > 0 ? float(inSegment) / float(length) : 1);
    progressValueText->text = Colored(resource.CurrentPointColor, Utility::FormatNumber(inSegment)) +
                              Colored(resource.GaugeMaxPointColor, "/" + Utility::FormatNumber(length));
    // What remains is the distance to the user's point total: with a total of 500, filling from
    // 420 to 500 counts from 80 down to 0.
    ShowRemaining(resultData->UserPartyEventStatus->Point - points);
}

void EarnedEventPointCountDownGauge::ShowRemaining(int points) {
    remainingEarnedPointText->text = Format("+{0:N0}", points);
}

}
