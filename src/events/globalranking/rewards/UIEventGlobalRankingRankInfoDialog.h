/*
 * Declares the dialog that explains the tiers: a gauge for the player's own, a border score for
 * each, and a hint about the next. SetUp does all the filling, so it has to be called again for
 * newer data.
 */
#pragma once
#include "engine/base/DateTime.h"
#include "events/framework/standby/UIAutoDisplayFooterHeaderDialogBase.h"
#include "events/globalranking/rewards/UIEventGlobalRankingRankGauge.h"

namespace Orbwell {

// The player's tier, and what each of them asks for.
class UIEventGlobalRankingRankInfoDialog : public UIAutoDisplayFooterHeaderDialogBase {
public:
    // The status may be null, and then there is no hint. An empty updateCycleTime hides the update
    // info.
    void SetUp(const Shared<Net::UserFixedTermRankingEventStatus>& status,
               const Zelkor::Net::List<Net::FixedTermRankingEventRank>& ranks, DateTime lastUpdateTime,
               const std::string& updateCycleTime);

private:
    void ShowNextRank(const Shared<Net::UserFixedTermRankingEventStatus>& status,
                      const Zelkor::Net::List<Net::FixedTermRankingEventRank>& ranks);

    Ref<Label> currentTimeText;
    Ref<UIEventGlobalRankingRankGauge> rankGauge;
    std::vector<Ref<Label>> eventRankScoreTexts;  // from the best tier on, each in its colour
    // Shown just when a better tier is found and its border lies above the player's total.
    Ref<GameObject> nextRankRoot;
    Ref<Label> nextRankInfoText;
    Ref<GameObject> updateInfoRoot;
    Ref<Label> updateInfoText;

    REFLECT(UIEventGlobalRankingRankInfoDialog, UIAutoDisplayFooterHeaderDialogBase, currentTimeText, rankGauge,
            eventRankScoreTexts, nextRankRoot, nextRankInfoText, updateInfoRoot, updateInfoText)
};

}
