/*
 * Plays how the points of one play fill the gauge up to the next rewards. PrepareSync loads the
 * rice cake, SetPoint draws the gauge as it was before, and ShowPointUp lists the points and then
 * fills the gauge piece by piece. The pieces come from WalkPoints, one for each stretch between
 * two rewards, and SetPoint and ShowPointUp both ask for them from the same Result. A skip by the
 * owner shortens the counting but not the rewards.
 */
#include "events/totalpoint/edition10002/UIEventResultGauge.h"
#include "assets/AssetBundleLoader.h"
#include "core/sound/PlaySE.h"
#include "core/text/MessageManager.h"
#include "core/time/Time.h"
#include "core/util/Utility.h"
#include "engine/animation/Animator.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Label.h"
#include "events/totalpoint/SE_ID.h"
#include "model/event/totalpoint/ProgressValue.h"
#include "model/event/totalpoint/TotalPointEventResult.h"
#include "model/player/Item.h"
#include "result/SE_ID.h"
#include "result/UIResultControl.h"

namespace Orbwell {

constexpr float DIALOG_SECONDS = 0.2f, DIALOG_CLOSED = 0.01f, DIALOG_END_Y = -130;
constexpr float BEFORE_SEGMENT = 0.3f;
constexpr float EACH_POINT = 0.5f, BEFORE_SUM = 0.5f, AFTER_SUM = 2;
constexpr const char *RICE_CAKE_SHOW = "event_10002_result_mochi_get", *RICE_CAKE_SHOWN = "mochi_get";

// Of the event itself: others may be played the same way.
template<class... Values>
std::string UIEventResultGauge::EventText(std::string_view key, const Values&... values) const {
    return MessageManager::I()->GetSubMessage(EventId(), key, values...);
}

void UIEventResultPointListItem::SetPointDetail(const Net::TotalPointEventResultPointData& point) {
    captionText->text = point.Caption;
    pointText->text = Utility::FormatNumber(point.Point) + "pt";
    // Lines start hidden; ShowPointDialog reveals them in turn.
    SetShown(false);
}

void UIEventResultPointListItem::SetShown(bool isShown) {
    captionText->SetEnabled(isShown);
    pointText->SetEnabled(isShown);
}

// ---- The gauge as it was

std::vector<std::uint32_t> UIEventResultGauge::UsedSE() const {
    return {SE_ID::EVENT_RESULT_GET_ITEM, SE_ID::EVENT_RESULT_GET_EVENT_POINT};
}

Routine UIEventResultGauge::PrepareSync() {
    const auto pattern = co_await LoadOptional<GameObject>(RICE_CAKE_SHOW);
    // The rice cake is optional: if it couldn't be loaded, riceCakeObject stays empty and
    // GetRiceCake goes straight to the reward.
    if (pattern.value) riceCakeObject = Utility::InstantiateSceneObject(*pattern.value, riceCakeRoot, false);
}

void UIEventResultGauge::HideGauge() {
    pointObject->SetActive(false);
    pointDialogRect->SetActive(false);
}

void UIEventResultGauge::SetPoint() {
    pointObject->SetActive(true);
    const auto ways = WalkPoints(Result());
    // With no reward left to reach there is nothing to fill, so the full gauge is shown instead.
    if (!Result().IsReward() || ways.empty()) return CompleteView();
    completeImageObject->SetActive(false);
    // Draws the first stretch at its starting point. It writes pointText as well, so the zero has
    // to be set after it.
    ShowCharge(ways[0], ways[0].from);
    pointText->text = "0" + EventText("NEW_YEAR_POINT");
}

void UIEventResultGauge::CompleteView() {
    completeImageObject->SetActive(true);
    guageTextRoot->SetActive(false);
    guage->Complete();
}

// ---- What the play has brought

// These are no steps, which would use a touch up: one is enough for all that is still to be counted.
Routine UIEventResultGauge::ShowPointUp() {
    if (!Result().IsReward()) co_return;
    co_await ShowPointDialog();
    pointDialogRect->SetActive(false);
    // The dialog is shown even for a play without points; just the filling is left out.
    if (Result().AcquirePoint <= 0) co_return;
    const auto ways = WalkPoints(Result());
    for (std::size_t i = 0; i < ways.size(); ++i) {
        const PointWalk way = ways[i];
        co_await Charge(way);
        // Sets the exact end, as a skip can stop the count at any value or before it has begun.
        ShowCharge(way, way.to);
        // A stretch that isn't reached gives no reward, and the points end there.
        if (!way.isReached) co_return;
        // Done before the reward is shown, so the gauge behind it already stands at the next
        // stretch.
        BeginNext(way);
        co_await GetRiceCake(i, way.row);
        riceCakeImage->SetActive(true);
    }
}

// The items are all created hidden before the dialog opens, then shown one by one. With three of
// them it takes 0.2 + 3 * 0.5 + 0.5 + 2 + 0.2 = 4.4 seconds; IsSkip isn't asked here.
Routine UIEventResultGauge::ShowPointDialog() {
    Transform& dialog = pointDialogRect->Transform();
    dialog.scale = Vec3(DIALOG_CLOSED);
    sumPointText->text = "";
    pointDialogRect->SetActive(true);
    std::vector<Ref<UIEventResultPointListItem>> items;
    for (const auto& point : Result().AcquiredPoints) {
        items.push_back(eventResultPointListItemResource.Instantiate(*pointContentRoot));
        items.back()->SetPointDetail(point);
    }
    co_await ScaleTo(dialog, Vec3(1), DIALOG_SECONDS).SetEase(Ease::OutBack);
    for (const auto& item : items) {
        PlaySE(SE_ID::EVENT_RESULT_GET_EVENT_POINT);
        item->Show();
        co_await Seconds(EACH_POINT);
    }
    co_await Seconds(BEFORE_SUM);
    PlaySE(SE_ID::EVENT_RESULT_GET_EVENT_POINT);
    sumPointText->text = EventText("NEW_YEAR_RESULT_SUM_POINT", Utility::FormatNumber(Result().AcquirePoint));
    co_await Seconds(AFTER_SUM);
    // Not awaited, so that the dialog moves while it shrinks; both take the same time.
    AnchoredMoveTo(dialog, {dialog.position.x, DIALOG_END_Y}, DIALOG_SECONDS);
    co_await ScaleTo(dialog, Vec3(DIALOG_CLOSED), DIALOG_SECONDS);
}

// Waits briefly, then counts from one end of the stretch to the other. If the skip is there before
// the count starts, it returns without a sound.
Routine UIEventResultGauge::Charge(PointWalk way) {
    const double start = Time::Now() + BEFORE_SEGMENT;
    co_await Until([&] { return Time::Now() >= start || Owner().IsSkip(); });
    if (Owner().IsSkip()) co_return;
    const RoutineHandle counting = StartRoutine(CountAloud(SE_ID::RESULT_SCORE_OR_COIN_COUNT, way.from, way.to,
                                                           [=, this](double points) { ShowCharge(way, points); }));
    co_await Until([&] { return !counting.IsRunning() || Owner().IsSkip(); });
    // Needed after a skip: a count that ran on would overwrite the end value which ShowPointUp
    // sets next.
    counting.Stop();
    PlaySE(SE_ID::RESULT_FINISH_POP_COUNT);
}

void UIEventResultGauge::ShowCharge(const PointWalk& way, double points) {
    guage->Show(points, way.width);
    // Points count from the start of the stretch, while the text tells what this play has brought
    // so far. With a start of 1000, 500 points and 1200 before the play, it shows 1000 + 500 -
    // 1200 = 300.
    const int poured = way.start + int(points) - Result().PreviousPoint;
    pointText->text = Utility::FormatNumber(poured) + EventText("NEW_YEAR_POINT");
}

// Behind a full rice cake the next one is empty.
void UIEventResultGauge::BeginNext(const PointWalk& way) {
    // A stretch from 1000 with a width of 1000 ends at 2000; if the next reward is at 3000, the
    // new width is 1000. A width of 0 or less means that no reward follows, and the gauge is shown
    // as complete.
    const int place = way.start + way.width, width = Result().GetNextPoint(place) - place;
    width > 0 ? guage->Show(0, width) : CompleteView();
}

// ---- A reward

Routine UIEventResultGauge::GetRiceCake(std::size_t index, int row) {
    // Hidden while the reward is presented; ShowPointUp turns it on again afterwards.
    riceCakeImage->SetActive(false);
    if (riceCakeObject) co_await ShowRiceCake();
    // The row counts from 0, so the header adds 1: row 0 is announced as 1.
    co_await GiveReward(index, {.headerText = EventText("NEW_YEAR_REWARD_COMPLETE", row + 1),
                                .headerSprite = itemGetSprite,
                                .iconSprite = itemGetIconSprite});
}

Routine UIEventResultGauge::ShowRiceCake() {
    riceCakeObject->SetActive(true);
    PlaySE(SE_ID::EVENT_RESULT_GET_ITEM);
    if (const auto animator = riceCakeObject->FindComponent<Animator>()) co_await animator->PlayOnce(RICE_CAKE_SHOWN);
    // The one object serves for all rewards of this play, so it is put away for the next.
    riceCakeObject->SetActive(false);
}

}
