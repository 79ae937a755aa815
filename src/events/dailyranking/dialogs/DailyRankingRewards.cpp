/*
 * Turns the unseen rewards held in UntoldNews into dialogs by giving ShowResultRewards a function
 * that picks a dialog by the reward's Type.
 */
#include "events/dailyranking/dialogs/DailyRankingRewards.h"
#include "data/GlobalDataManager.h"
#include "events/dailyranking/dialogs/UIEventRankingDailyResultDialog.h"
#include "events/dailyranking/dialogs/UIEventRankingOverallRewardDialog.h"
#include "outgame/hub/ReceivedRewards.h"

namespace Orbwell {

constexpr const char* DIALOGS = "dailyranking_dialogs";
constexpr int OF_A_DAY = 1, OF_THE_EVENT = 2;

Routine ShowDailyRankingRewards() {
    const auto& rewards = Data<UntoldNews>().Days;
    return ShowResultRewards(rewards, [](const Net::DailyRankingReceivedReward& reward) -> Routine {
        if (reward.Type == OF_A_DAY) return OpenEventRewardDialog<UIEventRankingDailyResultDialog>(DIALOGS, reward);
        if (reward.Type == OF_THE_EVENT)
            return OpenEventRewardDialog<UIEventRankingOverallRewardDialog>(DIALOGS, reward);
        // A reward of neither type opens no dialog; an empty routine stands in for it.
        return {};
    });
}

}
