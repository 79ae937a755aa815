/*
 * Chooses one advice in three steps: drop what has expired or needs stars, narrow the rest down to
 * the scene, then draw by weight. Advice on success or failure goes first for a player who comes
 * from a stage, and the common ones step in only if none of those fit.
 */
#include "ui/loading/screen/AdviceChoice.h"

namespace Orbwell {

using Net::Advice;
using Net::AdviceSceneType;

// From a stage to the map, those about the very place come first, then those about none.
static std::vector<Advice> ForScene(const std::vector<Advice>& advices, AdviceSceneType scene, const AdviceHint& hint) {
    const bool isAboutAPlace = hint.isFromInGame && hint.mapTargets;
    std::vector<Advice> here, anywhere, all;
    for (const Advice& advice : advices) {
        if (advice.SceneType != scene) continue;
        all.push_back(advice);
        if (!isAboutAPlace) continue;
        if (std::ranges::find(*hint.mapTargets, advice.SceneTargetId) != hint.mapTargets->end()) here.push_back(advice);
        if (advice.SceneTargetId == 0) anywhere.push_back(advice);
    }
    if (!isAboutAPlace) return all;
    // Both can be empty; ChooseAdvice then turns to the common ones or returns nothing.
    return here.empty() ? anywhere : here;
}

std::optional<Advice> ChooseAdvice(const Net::List<Advice>& advices, const AdviceHint& hint, DateTime now,
                                   int clearStars, Random& random) {
    std::vector<Advice> valid;
    for (const Advice& advice : advices)
        if (advice.EndAt > now && (clearStars > 0 || advice.Type != Net::AdviceType::Chara)) valid.push_back(advice);

    std::vector<Advice> fitting;
    if (hint.isFromInGame)
        fitting = ForScene(valid, hint.isClearStage ? AdviceSceneType::OnSuccess : AdviceSceneType::OnFail, hint);
    if (fitting.empty()) fitting = ForScene(valid, AdviceSceneType::Common, hint);

    int total = 0;
    for (const Advice& advice : fitting) total += std::max(advice.Weight, 0);
    // Each weight is taken off until the draw falls below 0. With weights 1 and 3 the draw is 0 to
    // 3: 0 picks the first, 1 to 3 the second. A negative weight counts as 0 and is never picked.
    int draw = random.Range(0, total);
    for (const Advice& advice : fitting)
        if ((draw -= std::max(advice.Weight, 0)) < 0) return advice;
    return std::nullopt;
}

}
