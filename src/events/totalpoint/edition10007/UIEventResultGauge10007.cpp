/*
 * Plays the results of a stage for an event whose rewards stand behind points or behind missions
 * that want items. ShowPointUp leads: a running mission comes first, counted condition by
 * condition, and then the points walk from reward to reward. Steps that can be cut short hand Play
 * a function that sets their final state. PrepareConditions fills conditionItems, which
 * CountConditions and ShowConditions then write to, so it has to run before them.
 */
#include "events/totalpoint/edition10007/UIEventResultGauge10007.h"
#include "core/sound/CountUpSound.h"
#include "core/util/Utility.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"
#include "events/framework/SE_ID.h"
#include "events/totalpoint/SE_ID.h"
#include "model/event/EventItemResult.h"
#include "model/event/totalpoint/ProgressValue.h"
#include "model/event/totalpoint/TotalPointEventResult.h"
#include "model/player/Item.h"
#include "model/stage/AttractionResult.h"
#include "result/UIResultControl.h"

namespace Orbwell {

constexpr float AFTER_ITEMS = 0.5f, AFTER_CONDITION = 0.1f, AFTER_CONDITIONS = 1;

std::vector<std::uint32_t> UIEventResultGauge10007::UsedSE() const {
    return {SE_ID::EVENT_RESULT_POMM_SCORE_CHARGE,
            SE_ID::EVENT_RESULT_SHOW_DETAIL,
            SE_ID::EVENT_RESULT_DETAIL_SCORE,
            SE_ID::EVENT_RESULT_SPECIAL_MISSION_GET,
            SE_ID::EVENT_WINTERVEIL_SPECIAL_MISSION_COUNT_UP,
            SE_ID::EVENT_WINTERVEIL_RESULT_SPECIAL_MISSION_START};
}

void UIEventResultGauge10007::HideGauge() {
    UIEventResultMissionGauge::HideGauge();
    detailSpecialPanel->Hide();
}

// The mission goes first because its outcome decides how the points begin: after a cleared one
// they skip the opening with the details and count rewards from 1. A mission still open, without
// new points, ends with EndShort.
Routine UIEventResultGauge10007::ShowPointUp() {
    const bool isInMission = !Result().ChallengeMissionProgressValues.empty();
    if (!Result().IsReward() || (!isInMission && Result().AcquiredPoints.empty())) co_return;
    if (isInMission) co_await ShowMission();
    const bool isCleared = isInMission && IsMissionCleared();
    // Outside a mission the check above has made sure of acquired points; within one the total
    // must have risen.
    const bool hasMore = !isInMission || Result().Point > Result().PreviousPoint;
    if (hasMore) co_await ShowPoints(isCleared ? 1 : 0);
    else if (isCleared) co_await WaitForTouch();
    else co_await EndShort();
    HideGauge();
}

// ---- From reward to reward

static std::string Points(const char* format, std::int64_t points) {
    return Format(format, Utility::FormatNumber(points));
}

Routine UIEventResultGauge10007::ShowPoints(std::size_t firstReward) {
    const auto ways = WalkPoints(Result());
    if (ways.empty()) co_return;
    if (firstReward == 0) {
        ShowCharge(ways[0], ways[0].from);
        gaugeGetPtText->text = Points("+{0}pt", Result().AcquirePoint);
        ShowGauge(false);
        co_await ShowDetail();
    }
    for (std::size_t i = 0; i < ways.size(); ++i) {
        const PointWalk way = ways[i];
        // Cut short, the count must look as if it had run out: the texts at their last value, and
        // neither key nor details left.
        co_await Play(Charge(way), {this, [=, this] {
                                        ShowCharge(way, way.to);
                                        HideOkButton();
                                        detailPanel->Hide();
                                    }});
        // After a cleared mission the first stretch stands for reward 1 and the second for 2;
        // without one they are 0 and 1.
        if (way.isReached) co_await GivePointReward(firstReward + i, "{0}pt达成报酬！");
    }
    if (!ways.back().isReached) co_return co_await EndShort();
    if (MissionBehind(ways.back())) co_await OccurSpecialMission(SE_ID::EVENT_WINTERVEIL_RESULT_SPECIAL_MISSION_START);
    co_await WaitForTouch();
}

// Who cuts the count short has seen enough: there is no key then.
Routine UIEventResultGauge10007::Charge(PointWalk way) {
    detailPanel->CloseSoon();
    co_await CountAloud(SE_ID::RESULT_SCORE_OR_COIN_COUNT, way.from, way.to,
                        [=, this](double points) { ShowCharge(way, points); });
    if (way.isReached) co_return;
    SetCanSkip(false);
    co_await AskForOk(0);
}

void UIEventResultGauge10007::ShowCharge(const PointWalk& way, double points) {
    gaugeRemainText->text = Points("{0}pt", way.width - int(points));
    gaugeGetPtText->text = Points("+{0}pt", way.rest + way.to - int(points));
    totalPointGetText->text = Points("{0}pt", way.start + int(points));
}

// ---- A mission, and the items that it wants

bool UIEventResultGauge10007::IsMissionCleared() const {
    // An empty list would count as cleared, since all_of is true for it; ShowPointUp therefore
    // asks first whether there is a mission.
    return std::ranges::all_of(Result().ChallengeMissionProgressValues,
                               [](const Net::ProgressValue& value) { return value.CurrentValue >= value.MaxValue; });
}

Routine UIEventResultGauge10007::ShowMission() {
    co_await Play(PrepareConditions(), {}, false);
    ShowGauge(true);
    const auto items = Stage().EventItemResult;
    co_await Play(detailSpecialPanel->Play(items ? items->Items : nullptr, EventId(), CountUpDuration()), {}, false);
    co_await Rest(AFTER_ITEMS);
    co_await Play(CountConditions(), {this, &UIEventResultGauge10007::ShowConditions});
    if (IsMissionCleared()) co_await GiveMissionReward();
}

// The mission is the first that the player hadn't won before.
Routine UIEventResultGauge10007::PrepareConditions() {
    const auto won = std::ranges::count(Result().Rewards, true, &Net::TotalPointEventReward::IsAcquired);
    // With 5 rewards won and 2 of them from this stage, row is 3, the fourth reward; this counts
    // on rewards being won in their order. Fewer won than listed as results would wrap the
    // unsigned difference to a huge number, which the next check turns away.
    const auto row = std::size_t(won) - Result().ResultRewards.size();
    if (row >= Result().Rewards.size()) co_return;
    const auto items = Result().Rewards[row].ConditionItems;
    const auto& values = Result().ChallengeMissionProgressValues;
    for (std::size_t i = 0; i < std::min(items.size(), values.size()); ++i) {
        UIEventResultGaugeChallengeItem& item = specialItemTemplate.Instantiate(*specialItemRoot);
        conditionItems.push_back(item);
        item.Setup(values[i].PreviousValue, values[i].MaxValue);
        co_await item.SetupIconSprite(EventId(), items[i].Attribute);
    }
}

Routine UIEventResultGauge10007::CountConditions() {
    SetCanSkip(true, CountUpDuration() / 2);
    detailSpecialPanel->CloseSoon();
    for (std::size_t i = 0; i < conditionItems.size(); ++i) {
        const auto value = Result().ChallengeMissionProgressValues.Share(i);
        {
            const bool isMore = value->CurrentValue > value->PreviousValue;
            // The guard lives to the end of the inner block and so is gone before the pause. A
            // condition that has gained nothing gets an empty one.
            const Guard ticking = isMore ? PlayCountUpSound(SE_ID::EVENT_WINTERVEIL_SPECIAL_MISSION_COUNT_UP) : Guard();
            // The conditions share one duration: with 2 seconds and 4 of them, each counts for
            // half a second.
            co_await RunNumber(this, value->PreviousValue, value->CurrentValue,
                               CountUpDuration() / float(conditionItems.size()),
                               [=, this](double amount) { conditionItems[i]->Setup(int(amount), value->MaxValue); });
        }
        co_await Seconds(AFTER_CONDITION);
    }
    co_await Seconds(AFTER_CONDITIONS);
}

void UIEventResultGauge10007::ShowConditions() {
    const auto& values = Result().ChallengeMissionProgressValues;
    for (std::size_t i = 0; i < conditionItems.size(); ++i)
        conditionItems[i]->Setup(values[i].CurrentValue, values[i].MaxValue);
}

}
