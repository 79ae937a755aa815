/*
 * Plays the rewards one after another, the daily ones before those of the whole match, waiting for
 * each to finish.
 */
#include "events/teammatch/ui/TeamMatchRewards.h"
#include "model/event/teammatch/TeamMatchEventReceivedDailyReward.h"
#include "model/event/teammatch/TeamMatchEventTop.h"
#include "outgame/hub/ReceivedRewards.h"

namespace Orbwell {

Routine ShowTeamMatchRewards(Shared<Net::TeamMatchEventTop> event) {
    for (const auto& reward : SharesOf(event->ReceivedDailyRewards))
        co_await PerformReceivingCharaItems(reward->ResultRewardCharas);
    // Cleared after the loop, not during it, as the loop still walks over the list.
    event->ReceivedDailyRewards = {};
    for (const auto& reward : SharesOf(event->ReceivedTotalRewards))
        co_await PerformReceivingCharaItems(reward->ResultRewardCharas);
    event->ReceivedTotalRewards = {};
}

}
