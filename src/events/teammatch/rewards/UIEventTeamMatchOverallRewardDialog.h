/*
 * Declares the reward dialog for a whole match, which fills in the overall reward dialog of the
 * framework and adds sounds to its animation.
 */
#pragma once
#include "events/framework/result/UIEventOverallRewardDialog.h"
#include "model/event/teammatch/TeamMatchEventReceivedDailyReward.h"

namespace Orbwell {

// What the event points of all days have earned.
class UIEventTeamMatchOverallRewardDialog
    : public UIEventResultRewardDialogBase<Net::TeamMatchEventReceivedTotalReward, UIEventOverallRewardDialog> {
public:
    void OnClickOk() override;

private:
    void SetImpl(const Net::TeamMatchEventReceivedTotalReward& reward) override;
    // Runs the base's animation and starts PlaySounds() beside it.
    void PlayAnimation() override;
    Routine PlaySounds();

    REFLECT(UIEventTeamMatchOverallRewardDialog, UIEventOverallRewardDialog)
};

}
