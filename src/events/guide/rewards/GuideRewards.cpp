/*
 * Gathers what the reward dialogs have in common: loading, ordering and dressing. LoadGuidRewards
 * fills one shared holder from bundle and server, OrderRewards turns rewards into rows, and
 * DressRewardDialog applies the window's look if there is one.
 */
#include "events/guide/rewards/GuideRewards.h"
#include "assets/AssetBundleLoader.h"
#include "engine/ui/Label.h"
#include "events/framework/data/EventClearStarRewardListData.h"
#include "net/call/WaitForApi.h"
#include "ui/loading/Waiting.h"

namespace Orbwell {

constexpr std::string_view DATA_PATH = "event_clearstarrewardlist_{}";

// Acquired rewards never bring titles when they are moved to the top or bottom. With Bottom, an
// acquired A and an open B of group 3 and an open C of group 5 become title 3, B, title 5, C, A.
std::vector<GuidRewardNodeData> OrderRewards(const std::vector<GuidRewardNodeData>& rewards,
                                             ClearRewardPutPosition acquired, bool showsTitles) {
    std::vector<GuidRewardNodeData> rows;
    const auto add = [&](bool hasTitles, auto isWanted) {
        std::optional<int> group;
        for (const GuidRewardNodeData& reward : rewards) {
            if (!isWanted(reward)) continue;
            // The optional starts empty, so even a first group of -1 gets its title. Only
            // neighbours are compared: a group that returns later is titled again.
            if (hasTitles && std::exchange(group, reward.SubID) != reward.SubID)
                rows.push_back({.SubID = reward.SubID});
            rows.push_back(reward);
        }
    };
    const auto isAcquired = [](const GuidRewardNodeData& reward) { return reward.IsAcquired; };
    if (acquired == ClearRewardPutPosition::Origin) add(showsTitles, [](const auto&) { return true; });
    if (acquired == ClearRewardPutPosition::Top) add(false, isAcquired);
    if (acquired != ClearRewardPutPosition::Origin) add(showsTitles, std::not_fn(isAcquired));
    if (acquired == ClearRewardPutPosition::Bottom) add(false, isAcquired);
    return rows;
}

// The routine holds its own share of rewards, which keeps the holder alive across the waits.
Routine LoadGuidRewards(int eventId, Shared<GuidRewards> rewards) {
    const Guard waiting = Waiting::Shielded();
    rewards->look = (co_await AssetBundleLoader::I()->LoadSync<EventClearStarRewardTabListData>(
                         fmt::format(DATA_PATH, eventId), {.isQuiet = true}))
                        .value;
    Net::EventGuideRewardsApi api;
    api.Param.EventId = api.Param.GuideId = eventId;
    // If the call fails, answer keeps its default with an empty reward list.
    if (const auto answer = co_await Net::WaitForApi(api)) rewards->answer = answer.value;
}

void DressRewardDialog(const GuidRewards& rewards, Image& dialogBg, Image& headerBg) {
    if (!rewards.look) return;
    if (rewards.look->mainDialogBg) dialogBg.sprite = rewards.look->mainDialogBg;
    if (!rewards.look->headerBg) return;
    headerBg.sprite = rewards.look->headerBg;
    // The dialog is dressed before it opens, so the label may still be inactive and has to be
    // searched for as such.
    headerBg.Object().FindComponent<Label>(Inactive::Include)->outlineColor = rewards.look->headerCaptionColor;
}

}
