/*
 * Shows the points of a whole match and what they have earned. The base class plays the animation,
 * and PlaySounds() runs beside it by waits of its own, so the two must keep the same times.
 */
#include "events/teammatch/rewards/UIEventTeamMatchOverallRewardDialog.h"
#include "core/sound/CountUpSound.h"
#include "core/sound/PlaySE.h"
#include "engine/ui/Canvas.h"
#include "model/player/Item.h"
#include "result/SE_ID.h"

namespace Orbwell {

void UIEventTeamMatchOverallRewardDialog::SetImpl(const Net::TeamMatchEventReceivedTotalReward& reward) {
    totalPoint = reward.Point;
    rewardsRoot->SetActive(bool(reward.Reward));
    if (reward.Reward) AddReward(reward.Reward->RewardText, reward.Reward->Items);
}

void UIEventTeamMatchOverallRewardDialog::PlayAnimation() {
    UIEventOverallRewardDialog::PlayAnimation();
    StartRoutine(PlaySounds());
}

Routine UIEventTeamMatchOverallRewardDialog::PlaySounds() {
    co_await Seconds(COUNT_AT);
    Guard ticking = PlayCountUpSound();
    co_await Seconds(COUNT_SECONDS);
    // The ticking has to stop with the count, before the pop, and not when the routine ends.
    ticking.GiveBack();
    co_await Seconds(POP_SECONDS);
    PlaySE(SE_ID::RESULT_FINISH_SCORE_COUNT);
}

void UIEventTeamMatchOverallRewardDialog::OnClickOk() {
    if (buttonCanvasGroup->isInteractable) CloseOnce();
}

}
