/*
 * Shows what a stage has brought: points on the way to rewards or the progress of a mission, and
 * then the items won. ShowPointUp chooses by the type of the next reward, so one result runs
 * either ShowPoints or ShowMission, not both. Both count up on a gauge, and each count comes with
 * a function that sets the end state if it is cut short.
 */
#include "events/totalpoint/edition10008/UIEventResultGauge10008.h"
#include "core/sound/PlaySE.h"
#include "core/util/Utility.h"
#include "engine/animation/Animator.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"
#include "events/framework/SE_ID.h"
#include "events/framework/result/NextMember.h"
#include "events/totalpoint/SE_ID.h"
#include "model/event/EventItemResult.h"
#include "model/event/totalpoint/ProgressValue.h"
#include "model/event/totalpoint/TotalPointEventResult.h"
#include "model/player/Item.h"
#include "model/stage/AttractionResult.h"
#include "result/UIResultControl.h"

namespace Orbwell {

constexpr std::uint32_t EVENT_RESULT_LANTERN_EFFECT = 201190;
constexpr float AFTER_SOURCES = 1, AFTER_MISSION = 1, AFTER_NOTICE = 1, BEFORE_OK = 0.65f, BEFORE_END = 0.2f;
// COMPLETE plays before the mission's reward is given, COMPLETED after it.
constexpr const char *COMPLETE = "CompleteAnimation", *COMPLETED = "CompleteFinish";

std::vector<std::uint32_t> UIEventResultGauge10008::UsedSE() const {
    return {SE_ID::EVENT_RESULT_SHOW_DETAIL, SE_ID::EVENT_RESULT_DETAIL_SCORE, SE_ID::EVENT_RESULT_SPECIAL_MISSION_GET,
            SE_ID::EVENT_WINTERVEIL_RESULT_SPECIAL_MISSION_START, EVENT_RESULT_LANTERN_EFFECT};
}

void UIEventResultGauge10008::HideGauge() {
    UIEventResultMissionGauge::HideGauge();
    detailAquireItemPanel->Hide();
}

Routine UIEventResultGauge10008::ShowPointUp() {
    // A result that belongs to rewards but can't be acquired ends here; one without rewards goes
    // on, since it may still have items to show.
    if (Result().IsReward() && !Stage().EventResult->CanAcquire) co_return;
    OfferNextMember(Owner(), Result().NextCharaId);
    const auto next = NextReward();
    if (next) specialMissionText->text = next->ActionTitleText;
    const bool isMission = next && next->RewardType == Net::TotalPointEventRewardType::Challenge;
    if (Result().IsReward()) co_await (isMission ? ShowMission() : ShowPoints());
    if (const auto items = Stage().EventItemResult; items && !items->Items.empty())
        co_await Play(ShowItems(), {}, false);
    co_await Rest(BEFORE_END);
    HideGauge();
}

// ---- From reward to reward

Routine UIEventResultGauge10008::ShowPoints() {
    const auto ways = WalkPoints(Result());
    if (ways.empty()) co_return;
    ShowCharge(ways[0], ways[0].from);
    // ShowCharge has just written this label too, so the whole sum has to come after it.
    gaugeGetPtText->text = Format(gaugePointFormat, Utility::FormatNumber(Result().AcquirePoint));
    ShowGauge(false);
    co_await ShowDetail(AFTER_SOURCES);
    for (std::size_t i = 0; i < ways.size(); ++i) {
        const PointWalk way = ways[i];
        ShowCharge(way, way.from);
        if (normalGaugeAnimator) co_await Play(normalGaugeAnimator->PlayOnce("Show"), {}, false);
        // The key follows in a Play of its own, so cutting the count short doesn't pass over it.
        co_await Play(Charge(way), {this, [=, this] { ShowCharge(way, way.to), detailPanel->Hide(); }});
        if (way.isReached && normalGaugeAnimator) co_await Play(normalGaugeAnimator->PlayOnce("Hide"), {}, false);
        if (way.isReached) co_await GivePointReward(i, pointRewardFormat);
        else co_await Play(AskForOk(BEFORE_OK), {this, &UIEventResultGauge10008::HideOkButton}, false);
    }
    if (MissionBehind(ways.back())) co_await AnnounceMission();
}

Routine UIEventResultGauge10008::AnnounceMission() {
    co_await OccurSpecialMission(SE_ID::EVENT_WINTERVEIL_RESULT_SPECIAL_MISSION_START);
    co_await Rest(AFTER_NOTICE);
}

Routine UIEventResultGauge10008::Charge(PointWalk way) {
    detailPanel->CloseSoon();
    co_await CountAloud(SE_ID::RESULT_SCORE_OR_COIN_COUNT, way.from, way.to,
                        [=, this](double points) { ShowCharge(way, points); });
}

// With width 100, to 80 and rest 0, points at 30.5 are passed to the gauge as 30.5 of 100 and show
// +50pt: the label drops the fraction before it subtracts.
void UIEventResultGauge10008::ShowCharge(const PointWalk& way, double points) {
    normalGauge->Show(points, way.width);
    gaugeGetPtText->text = Format(gaugePointFormat, Utility::FormatNumber(way.rest + way.to - int(points)));
}

// ---- A mission in the way

Routine UIEventResultGauge10008::ShowMission() {
    ShowMissionAt(Result().PreviousPoint);
    ShowGauge(true);
    co_await Play(FillMission(), {this, [this] { ShowMissionAt(Result().Point); }});
    // A mission still short of its goal asks for the key; a reached one is celebrated if the
    // result carries a reward.
    if (Result().Point < Result().NextPoint)
        co_return co_await Play(AskForOk(BEFORE_OK), {this, &UIEventResultGauge10008::HideOkButton}, false);
    if (Result().HasReward()) co_await CelebrateMission();
}

Routine UIEventResultGauge10008::CelebrateMission() {
    PlaySE(EVENT_RESULT_LANTERN_EFFECT);
    co_await Play(specialGaugeAnimator->PlayOnce(COMPLETE), {}, false);
    co_await GiveMissionReward(false);
    co_await Play(specialGaugeAnimator->PlayOnce(COMPLETED), {}, false);
}

// Counts through ShowMissionAt, which can be overridden, so a later edition can keep this timing
// with another picture.
Routine UIEventResultGauge10008::FillMission() {
    co_await CountChange(Result().PreviousPoint, std::min(Result().Point, Result().NextPoint),
                         [this](double points) { ShowMissionAt(points); });
    co_await Seconds(AFTER_MISSION);
}

void UIEventResultGauge10008::ShowMissionAt(double points) {
    // Held at the goal: with NextPoint 500 and Point 620 it shows 500 of 500. The count stops
    // there by itself, but the function for cutting it short passes the full Point.
    specialGauge->Show(std::min(points, double(Result().NextPoint)), Result().NextPoint);
}

// ---- What it has brought besides

Routine UIEventResultGauge10008::ShowItems() {
    // Comes first because HideGauge hides the item panel too; the panel then stays until
    // ShowPointUp ends with the same call.
    HideGauge();
    co_await detailAquireItemPanel->Play(Stage().EventItemResult->Items, EventId(), CountUpDuration());
    co_await AskForOk();
    HideOkButton();
}

}
