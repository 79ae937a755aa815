#pragma once
#include "core/sound/PlaySE.h"
#include "core/sound/SoundManager.h"
#include "data/Untold.h"
#include "model/player/RewardData.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"

// What the server has settled while the player was elsewhere. Each of these ends when all has been shown and closed.
namespace Orbwell {

Routine OpenEventCharaGetDialog(Shared<Net::ResultRewardChara> rewardChara);
Routine PerformReceivingCharaItems(Net::List<Net::ResultRewardChara> resultRewardCharas);

// A result in its dialog T, whose layout is in that bundle. A fresh one each time loads what it needs for the reward in
// `OnLoad`, and shows it with `Set`. Where there is no layout, the result is left out.
template<class T, class Reward>
Routine OpenEventRewardDialog(std::string bundle, Reward reward) {
    UIOutGameDialog& hub = *OutGameUI::I()->OutgameDialog();
    const auto dialog = co_await hub.Brought<T>(bundle);
    if (!dialog) co_return;
    co_await dialog.value->OnLoad(reward);
    const Guard dim = hub.HoldBlackFade();
    dialog.value->Set(reward);
    co_await Ask<>([&](auto closed) {
        dialog.value->Open(closed, {});
        PlaySE(std::uint32_t(reward.SeId));
    });
    hub.Release<T>();
}

// Each in the dialog that `open` opens for it, and then the pomms that it has brought. The list is one of the player's
// data, which then forgets it.
template<class Reward, class Open>
Routine ShowResultRewards(Net::List<Reward> rewards, Open open) {
    if (rewards.empty()) co_return;
    std::vector<std::uint32_t> sounds;
    for (const Reward& reward : rewards) sounds.push_back(std::uint32_t(reward.SeId));
    if (const auto sound = SoundManager::I()) co_await sound->LoadSEsSync(sounds);
    while (!rewards.empty()) {
        const Shared<Reward> reward = rewards.Share(0);
        co_await open(*reward);
        co_await PerformReceivingCharaItems(reward->ResultRewardCharas);
        Untold::Forget(rewards, reward);
    }
}

template<class T, class Reward>
Routine ShowResultRewardDialog(std::string bundle, Net::List<Reward> rewards) {
    return ShowResultRewards(rewards,
                             [bundle](const Reward& reward) { return OpenEventRewardDialog<T>(bundle, reward); });
}

}
