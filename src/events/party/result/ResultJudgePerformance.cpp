/*
 * Finds the effects for the party's grade in a table and plays them. Prepare copies the matching
 * entry, so the table isn't needed afterwards; without a match Perform does nothing.
 */
#include "events/party/result/ResultJudgePerformance.h"
#include "core/sound/PlaySE.h"
#include "core/util/Utility.h"
#include "result/SE_ID.h"

namespace Orbwell {

void ResultJudgePerformance::Prepare(const Resource& resource, Net::MissionStep grade) {
    const auto found = std::ranges::find(resource.EffectTable, grade, &EffectTableItem::missionStep);
    if (found != resource.EffectTable.end()) targetEffectTableItem = *found;
}

Routine ResultJudgePerformance::Perform() {
    if (!targetEffectTableItem) co_return;
    const auto& [grade, effect, permanentEffect, seconds] = *targetEffectTableItem;
    if (permanentEffect) Utility::InstantiateSceneObject(*permanentEffect, Object());
    const Ref<GameObject> shown = effect ? &Utility::InstantiateSceneObject(*effect, Object()) : nullptr;
    if (grade != Net::MissionStep::Fail) PlaySE(SE_ID::SCOREATTACK_RESULT_HIGHSCORE);
    // The time is waited out even if the entry has no effect to show.
    co_await Seconds(seconds);
    if (shown) shown->SetActive(false);
}

}
