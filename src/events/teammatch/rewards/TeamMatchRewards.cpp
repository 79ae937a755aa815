/*
 * Shows the rewards of ended days and then those of whole matches, both through one template that
 * loads the sounds and opens a dialog of the given type. The second list waits until the first has
 * been dealt with.
 */
#include "events/teammatch/rewards/TeamMatchRewards.h"
#include "data/GlobalDataManager.h"
#include "events/teammatch/rewards/UIEventTeamMatchDailyRewardDialog.h"
#include "events/teammatch/rewards/UIEventTeamMatchOverallRewardDialog.h"
#include "outgame/hub/ReceivedRewards.h"
#include "result/SE_ID.h"

namespace Orbwell {

template<class T, class Reward>
static Routine ShowRewardsIn(Zelkor::Net::List<Reward> rewards) {
    static constexpr std::uint32_t SOUNDS[] = {SE_ID::RESULT_SCORE_OR_COIN_COUNT, SE_ID::RESULT_FINISH_SCORE_COUNT};
    // An empty list loads no sounds and opens no dialog.
    if (rewards.empty()) co_return;
    if (const auto sounds = SoundManager::I()) co_await sounds->LoadSEsSync(SOUNDS);
    co_await ShowResultRewardDialog<T>("teammatch_dialogs", rewards);
}

Routine ShowTeamMatchRewards() {
    co_await ShowRewardsIn<UIEventTeamMatchDailyRewardDialog>(Data<UntoldNews>().MatchDays);
    co_await ShowRewardsIn<UIEventTeamMatchOverallRewardDialog>(Data<UntoldNews>().Matches);
}

}
