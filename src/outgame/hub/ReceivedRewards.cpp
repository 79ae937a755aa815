/*
 * Shows received characters one after another, each in a fresh dialog over a dimmed screen, and
 * waits until it is closed.
 */
#include "outgame/hub/ReceivedRewards.h"
#include "events/reward/UIEventItemGetDialog.h"
#include "model/player/Item.h"

namespace Orbwell {

Routine OpenEventCharaGetDialog(Shared<Net::ResultRewardChara> rewardChara) {
    // A reward without an item is passed over before the screen darkens.
    if (!rewardChara->Item) co_return;
    const Guard dim = OutGameUI::I()->OutgameDialog()->HoldBlackFade();
    const auto reward = UIEventItemGetDialog::RewardOf(*rewardChara->Item, {*rewardChara});
    co_await Ask<>([&](auto closed) { UIEventItemGetDialog::Create(OutGameUI::I()->Object()).Open(reward, closed); });
}

Routine PerformReceivingCharaItems(Net::List<Net::ResultRewardChara> resultRewardCharas) {
    for (std::size_t i = 0; i < resultRewardCharas.size(); ++i)
        co_await OpenEventCharaGetDialog(resultRewardCharas.Share(i));
}

}
