#include "events/framework/result/PointDetail.h"
#include "core/sound/PlaySE.h"
#include "core/util/Utility.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"
#include "events/framework/result/JigsawRewards.h"
#include "events/framework/result/TotalPointStates.h"
#include "model/event/EventItemResult.h"
#include "model/event/adventure/AdventureEventResult.h"
#include "model/event/jigsaw/JigsawEventResult.h"

namespace Orbwell {

constexpr float AFTER_CHARGE_STATE = 1, BEFORE_EACH_ROW = 0.3f, AFTER_ROWS = 1;

std::vector<std::uint32_t> PointDetail::UseSeArray() const { return {SE_ID::EVENT_RESULT_DETAIL_SCORE}; }

void PointDetail::ShowPanel() { detailPanel->SetActive(true); }
void PointDetail::HidePanel() { detailPanel->SetActive(false); }

void PointDetail::UpdatePointGetText(std::int64_t points) {
    pointGetText->text = Format(GetPointFormat, Utility::FormatNumber(points));
}

void PointDetail::PrepareExecute() {
    acquiredPoints = AcquiredPoints();
    const std::size_t count = acquiredPoints ? acquiredPoints->size() : 0;
    for (std::size_t i = 0; i < pointDetailUiSetting.size(); ++i) {
        const PointDetailUiSetting& row = pointDetailUiSetting[i];
        row.root->SetActive(false);
        if (i >= count) continue;
        row.discriptionText->text = (*acquiredPoints)[i].Caption;
        row.valueText->text = Utility::FormatNumber((*acquiredPoints)[i].Point);
    }
    UpdatePointGetText(0);
    HidePanel();
}

Routine PointDetail::OnExecuting() {
    if (const auto charge = ChargeState()) {
        co_await Seconds(BeforeChargeState());
        charge->ShowUI();
        co_await Seconds(AFTER_CHARGE_STATE);
    }
    if (!acquiredPoints) co_return;

    ShowPanel();
    PlayStartAnimations();
    const std::size_t rows = std::min(acquiredPoints->size(), pointDetailUiSetting.size());
    std::int64_t total = 0;
    for (std::size_t i = 0; i < rows; ++i) {
        co_await Seconds(BEFORE_EACH_ROW);
        pointDetailUiSetting[i].root->SetActive(true);
        PlaySE(SE_ID::EVENT_RESULT_DETAIL_SCORE);
        const std::int64_t before = total;
        total += (*acquiredPoints)[i].Point;
        co_await TweenFromTo(this, before, total, countUpDuration / float(rows), [this](const std::int64_t& points) {
            UpdatePointGetText(points);
        }).SetEase(Ease::Linear);
    }
    co_await Seconds(AFTER_ROWS);
}

// ---- Whose points they are

template<class Info, class Result>
static std::optional<std::vector<Info>> PointsOf(const Shared<Result>& result) {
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
