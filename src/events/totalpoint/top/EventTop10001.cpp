/*
 * Adds a row of coming rewards to the top while the event isn't over, made during setup and
 * animated once the screen is shown, if IsRewardChanged says so.
 */
#include "events/totalpoint/top/EventTop10001.h"
#include "events/framework/data/TotalPointEventData.h"
#include "events/totalpoint/reward/UIEventTotalPointTopRewardList.h"
#include "events/totalpoint/top/UIEventTop10001.h"
#include "model/event/totalpoint/ProgressValue.h"
#include "model/event/totalpoint/TotalPointEventTop.h"

namespace Orbwell {

Routine EventTop10001::OnSetup() {
    if (!IsOver())
        rewardList = Make<UIEventTotalPointTopRewardList>(Resource()->EventTopRewardListUI, *Screen()->GetUIRoot());
    // Given the last accepted id, the row stands as before the win, ready for OnShown.
    if (rewardList) rewardList->Setup(Top().Rewards, Resource(), FlagData().LastAcceptedRewardId);
    co_await TotalPointTopBase::OnSetup();
}

Routine EventTop10001::OnShown() {
    if (rewardList && IsRewardChanged()) co_await rewardList->PlayNextRewardShowAnimation(Resource());
}

}
