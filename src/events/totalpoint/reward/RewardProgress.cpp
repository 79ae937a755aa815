/*
 * Turns a progress value into points gained and wanted, both counted from its MinValue. For an
 * answer about events it first picks the value to use, and stays unknown where there is none.
 */
#include "events/totalpoint/reward/RewardProgress.h"
#include "model/event/EventTop.h"
#include "model/event/adventure/AdventureEventResult.h"
#include "model/event/adventure/AdventureEventTop.h"
#include "model/event/totalpoint/ProgressValue.h"
#include "model/event/totalpoint/TotalPointEventTop.h"

namespace Orbwell {

static Shared<Net::ProgressValue> ProgressOf(const Net::EventTopResponse& response) {
    // An adventure event decides alone: without stage progress the result is null, and the point
    // event isn't asked.
    if (const auto adventure = response.AdventureEvent)
        return adventure->StageInfo ? adventure->StageInfo->CurrentStageProgress : nullptr;
    const auto points = response.TotalPointEvent;
    return points && !points->NextRewardProgressValues.empty() ? points->NextRewardProgressValues.Share(0) : nullptr;
}

RewardProgress RewardProgress::Of(const Net::EventTopResponse& response) {
    const auto value = ProgressOf(response);
    return value ? Of(*value) : RewardProgress();
}

RewardProgress RewardProgress::Of(const Net::ProgressValue& value) {
    // With a range of 100 to 300 and a current value of 350, gained is 300 - 100 = 200 and wanted
    // is 200, so Fill gives 1 and not more.
    return {.isKnown = true,
            .gained = std::min(value.CurrentValue, value.MaxValue) - value.MinValue,
            .wanted = value.MaxValue - value.MinValue};
}

}
