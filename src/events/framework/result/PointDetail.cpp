/*
 * Shows the points of a play row by row while their sum counts up. PrepareExecute fetches the
 * points, fills the hidden rows and sets the sum to 0; OnExecuting first brings the charge step
 * into view, then opens the panel and lets ShowPointRows do the counting. The classes at the end
 * only choose which result the points come from and which step is the charge step.
 */
#include "events/framework/result/PointDetail.h"
#include "core/util/Utility.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"
#include "events/framework/SE_ID.h"
#include "events/framework/result/JigsawRewards.h"
#include "events/framework/result/TotalPointStates.h"
#include "model/event/EventItemResult.h"
#include "model/event/adventure/AdventureEventResult.h"
#include "model/event/jigsaw/JigsawEventResult.h"

namespace Orbwell {

constexpr float AFTER_CHARGE_STATE = 1, AFTER_ROWS = 1;

std::vector<std::uint32_t> PointDetail::UseSeArray() const { return {SE_ID::EVENT_RESULT_DETAIL_SCORE}; }

void PointDetail::ShowPanel() { detailPanel->SetActive(true); }
void PointDetail::HidePanel() { detailPanel->SetActive(false); }

void PointDetail::UpdatePointGetText(std::int64_t points) {
    pointGetText->text = Format(GetPointFormat, Utility::FormatNumber(points));
}

void PointDetail::PrepareExecute() {
    acquiredPoints = AcquiredPoints();
    // Without points the empty list still hides all rows, which may be left from an earlier turn.
    FillPointRows(pointDetailUiSetting, acquiredPoints.value_or(std::vector<PointInfo>()));
    UpdatePointGetText(0);
    HidePanel();
}

Routine PointDetail::OnExecuting() {
    if (const auto charge = ChargeState()) {
        co_await Seconds(BeforeChargeState());
        // Only makes it visible. Its own OnEnter, with PrepareExecute, comes when the graph gets
        // to it.
        charge->ShowUI();
        co_await Seconds(AFTER_CHARGE_STATE);
    }
    // Only a missing result ends here; an empty list still opens the panel, without rows.
    if (!acquiredPoints) co_return;

    ShowPanel();
    PlayStartAnimations();
    // The time is shared among the rows that really appear: 6 infos and 4 rows give 4, so a
    // countUpDuration of 1 leaves 0.25 seconds for each.
    const auto shown = std::min(acquiredPoints->size(), pointDetailUiSetting.size());
    co_await ShowPointRows(this, pointDetailUiSetting, *acquiredPoints, countUpDuration / float(shown),
                           [this](std::int64_t points) { UpdatePointGetText(points); });
    co_await Seconds(AFTER_ROWS);
}

// ---- Whose points they are

template<class Info, class Result>
static std::optional<std::vector<Info>> PointsOf(const Shared<Result>& result) {
    // Null becomes no value, not an empty list, and OnExecuting treats the two differently.
    if (!result) return {};
    std::vector<Info> infos;
    for (const auto& info : result->AcquiredPointInfoList) infos.push_back({info.Caption, info.Point});
    return infos;
}

PointDetail::PointInfos ResultStateTotalPointEventShowGetPointDetail::AcquiredPoints() const {
    return PointsOf<PointInfo>(EventResult()->AdventureEventResult);
}
Ref<EventResultManagerStateBase> ResultStateTotalPointEventShowGetPointDetail::ChargeState() const {
    return OwnerManager().GetTargetState<ResultStateTotalPointEventShowPointCharge>();
}

// The points come from the adventure result, though the charge step is that of a jigsaw.
PointDetail::PointInfos ResultStateTotalPointJigsawEventShowGetPointDetail::AcquiredPoints() const {
    return PointsOf<PointInfo>(EventResult()->AdventureEventResult);
}
Ref<EventResultManagerStateBase> ResultStateTotalPointJigsawEventShowGetPointDetail::ChargeState() const {
    return OwnerManager().GetTargetState<JigsawCharge>();
}

PointDetail::PointInfos ResultStateJigsawEventShowGetPointDetail::AcquiredPoints() const {
    return PointsOf<PointInfo>(EventResult()->JigsawEventResult);
}
Ref<EventResultManagerStateBase> ResultStateJigsawEventShowGetPointDetail::ChargeState() const {
    return OwnerManager().GetTargetState<JigsawCharge>();
}

}
