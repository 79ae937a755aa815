/*
 * Shows a tier by the angle of a needle and by the one area that is active, both from the tier's
 * index in the list. While the tiers are being counted, a notice takes the place of all that. The
 * climb is an animation whose state is found by the ids of the two tiers.
 */
#include "events/globalranking/rewards/UIEventGlobalRankingRankGauge.h"
#include "core/util/Utility.h"
#include "engine/animation/Animator.h"
#include "engine/ui/Graphic.h"
#include "model/event/ranking/FixedTermRankingEntryInfo.h"

namespace Orbwell {

// Who has no tier yet is at the lowest. One that isn't known lies off the scale.
static int TierIndex(const Shared<Net::UserFixedTermRankingEventStatus>& status,
                     const Net::List<Net::FixedTermRankingEventRank>& ranks) {
    // With an empty list this gives -1 too.
    if (!status || !status->Rank) return int(ranks.size()) - 1;
    for (std::size_t i = 0; i < ranks.size(); ++i)
        if (ranks[i].RankId == status->Rank->RankId) return int(i);
    return -1;
}

void UIEventGlobalRankingRankGauge::SetUp(const Shared<Net::UserFixedTermRankingEventStatus>& status,
                                          const Net::List<Net::FixedTermRankingEventRank>& ranks, bool isAggregate) {
    SetAggregate(isAggregate);
    if (isAggregate) return;
    const int index = TierIndex(status, ranks);
    // From 0 at the best tier to 1 at the lowest. With five tiers, index 1 gives 1/4, and between
    // 30 and 150 degrees that is 60. The divisor is at least 1, so a single tier doesn't divide by
    // zero.
    const float share = float(index) / float(std::max<std::size_t>(ranks.size(), 2) - 1);
    needleRectTrans->SetEulerAngles({0, 0, std::lerp(needleEndRotationZ, needleStartRotationZ, share)});
    for (int i = 0; i < int(gaugeAreaObjects.size()); ++i) gaugeAreaObjects[std::size_t(i)]->SetActive(i == index);
}

void UIEventGlobalRankingRankGauge::SetAggregate(bool isAggregate) {
    Utility::SetActiveSceneObject(aggregateObj, isAggregate);
    if (normalBgImage) normalBgImage->SetEnabled(!isAggregate);
    // Switches all areas alike. SetUp afterwards leaves just the one of the tier active.
    Utility::SetActiveAllSceneObject(gaugeAreaObjects, !isAggregate);
    needleRectTrans->Object().SetActive(!isAggregate);
    Utility::SetActiveSceneObject(letters, !isAggregate);
}

std::string UIEventGlobalRankingRankGauge::RankupStateName(const Net::FixedTermRankingEventRank& before,
                                                           const Net::FixedTermRankingEventRank& after) {
    // From tier 4 to tier 3 the state is "4to3".
    return fmt::format("{}to{}", before.RankId, after.RankId);
}

Routine UIEventGlobalRankingRankGauge::RankupProc(Net::FixedTermRankingEventRank before,
                                                  Net::FixedTermRankingEventRank after) {
    // A smaller id is a better tier, so an equal or larger one is no climb.
    if (!rankupAnimator || after.RankId >= before.RankId) co_return;
    const std::string state = RankupStateName(before, after);
    if (!rankupAnimator->HasState(state)) co_return;
    rankupAnimator->SetEnabled(true);
    co_await rankupAnimator->PlayOnce(state);
}

}
