/*
 * Adapts the general overall reward dialog to the daily ranking's reward type, adding no views of
 * its own.
 */
#pragma once
#include "events/framework/result/UIEventOverallRewardDialog.h"
#include "model/event/ranking/DailyRankingReceivedReward.h"

namespace Orbwell {

// What the points of all days have earned.
class UIEventRankingOverallRewardDialog
    : public UIEventResultRewardDialogBase<Net::DailyRankingReceivedReward, UIEventOverallRewardDialog> {
    void SetImpl(const Net::DailyRankingReceivedReward& reward) override;
    // Depends on the total that SetImpl stores, so its answer counts only after that.
    bool IsKoloShare() const override;

    REFLECT(UIEventRankingOverallRewardDialog, UIEventOverallRewardDialog)
};

}
