/*
 * Shows the points earned in a party event, first as a list of their sources and then as a gauge
 * that fills segment by segment. Prepare must come first, since it stores the result and derives
 * the segments that Perform runs through. The counter beside them rises with the list, falls while
 * the gauge takes up the points, and ends on the total.
 */
#include "events/party/EarnedEventPointWidget.h"
#include "core/sound/CountUpSound.h"
#include "core/sound/PlaySE.h"
#include "core/util/Utility.h"
#include "engine/base/Format.h"
#include "engine/device/Input.h"
#include "engine/ui/Label.h"
#include "model/event/party/UserPartyEventStatus.h"
#include "model/player/Item.h"
#include "result/UIResultControl.h"
#include "ui/shape/SlicedImageFill.h"
#include "ui/widget/ItemIcon.h"

namespace Orbwell {

constexpr float showWidgetDelay = 0.4f, showListItemInterval = 0.4f, COUNT_SECONDS = 0.3f;
constexpr float detailToGaugeProgressInterval = 1, gaugeFillDuration = 1;
constexpr float itemIconSize = 120;
constexpr float REWARD_PLANE_DISTANCE = 90;

void EarnedEventPointDetailWidgetListItem::Prepare(const Net::PartyEventPointResult& source) {
    caption->text = source.Caption;
    pointCountText->text = Format("{0:N0}", source.Point);
    if (!source.BackgroundColor.empty()) backgroundImage->color = Utility::StringToColor(source.BackgroundColor);
}

void EarnedEventPointWidget::Prepare(Shared<Net::PartyEventResult> result, Ref<UIResultControl> screen) {
    resultData = std::move(result);
    uiResultControl = screen;
    segments = resultData->CreateGaugeDirectionParams();
    // No segments means there is nothing left to fill, so the complete image takes the bar's
    // place.
    barRoot->SetActive(!segments.empty());
    completeImage->SetActive(segments.empty());
}

Routine EarnedEventPointWidget::Perform() {
    if (!segments.empty()) ShowSegment(segments.front());
    // ShowSegment has also written the remaining points, so the counter is set back to 0 after it.
    ShowRemaining(0);
    if (resultData->TotalEarnedPoint() == 0) co_return;
    co_await ShowPointDetail();
    co_await Seconds(detailToGaugeProgressInterval);
    for (const Segment& segment : segments) co_await ProgressGauge(segment);
    ShowRemaining(resultData->TotalEarnedPoint());  // the panel stays, and "+0" would belie its lines
}

Routine EarnedEventPointWidget::ShowPointDetail() {
    co_await Seconds(showWidgetDelay);
    for (int total = 0; const Net::PartyEventPointResult& source : resultData->PointResults) {
        // A source without points gets neither a line nor a pause.
        if (source.Point == 0) continue;
        detailListItemTemplate.Instantiate(*detailListItemRoot).Prepare(source);
        PlaySE(SE_ID::RESULT_FINISH_POP_COUNT);
        // Each count starts where the last one ended: 100 and then 50 points run from 0 to 100 and
        // from 100 to 150. The pause is longer than the count, so two don't overlap.
        TweenFromTo(this, total, total + source.Point, COUNT_SECONDS,
                    [this](const int& points) { ShowRemaining(points); });
        total += source.Point;
        co_await Seconds(showListItemInterval);
    }
}

// A touch completes the filling.
Routine EarnedEventPointWidget::ProgressGauge(Segment segment) {
    ShowSegment(segment);
    Guard ticking = PlayCountUpSound();
    Tween filling = TweenFromTo(this, segment.PreviousValue, segment.CurrentValue, gaugeFillDuration,
                                [=, this](const int& points) { ApplyEarnedEventPoint(segment, points); });
    co_await Until([&] { return !filling.IsActive() || Input::I().IsPointerDown(); });
    // Brings a filling cut short by a touch to its end value, so the gauge is right before any
    // reward appears.
    filling.Kill(true);
    ticking.GiveBack();

    // Rewards are only for a segment filled to its end; they are shown one after another.
    if (segment.CurrentValue < segment.MaxValue) co_return;
    for (const Net::Item& item : segment.rewards)
        co_await uiResultControl->GetRewardEffect(item, resultData->ResultCharas,
                                                  {.planeDistance = REWARD_PLANE_DISTANCE});
}

void EarnedEventPointWidget::ShowSegment(const Segment& segment) {
    if (segment.rewards.empty()) nextRewardItemIcon->Reset();
    else nextRewardItemIcon->SetItem(segment.rewards[0], itemIconSize, false);
    ApplyEarnedEventPoint(segment, segment.PreviousValue);
}

void EarnedEventPointWidget::ApplyEarnedEventPoint(const Segment& segment, int points) {
    // Points are totals, not counted from the segment's start: 1,200 between 1,000 and 1,500 gives
    // 200/500 and a fill of 0.4. A segment of no length shows as full.
    const int inSegment = points - segment.MinValue, length = segment.MaxValue - segment.MinValue;
    gaugeFill->SetFillAmount(length > 0 ? float(inSegment) / float(length) : 1);
    progressValueText->text = Format("{0:N0}/{1:N0}", inSegment, length);
    // What the gauge has yet to take up: with a status of 1,300 and the gauge at 1,200 it reads
    // +100.
    ShowRemaining(resultData->UserPartyEventStatus->Point - points);
}

void EarnedEventPointWidget::ShowRemaining(int points) { remainingEarnedPointText->text = Format("+{0:N0}", points); }

}
