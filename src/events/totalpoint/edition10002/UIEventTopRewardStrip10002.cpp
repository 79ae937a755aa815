/*
 * Lays out icons for the rewards still to be won, with the next one large in the first place.
 * SetRewards builds the strip at once, and UpdateRewardSync rebuilds it with each icon hopping in
 * from the place after its own. Both start with Clear and filter through Coming, and Place records
 * each icon in rewardIcons so that the next Clear can destroy it.
 */
#include "events/totalpoint/edition10002/UIEventTopRewardStrip10002.h"
#include "core/sound/PlaySE.h"
#include "core/util/SceneObjects.h"
#include "events/totalpoint/SE_ID.h"
#include "model/event/totalpoint/ProgressValue.h"
#include "model/player/Item.h"
#include "ui/widget/ItemIcon.h"

namespace Orbwell {

constexpr int DISPLAY_REWARD_COUNT = 7;
constexpr float FIRST_SIZE = 120, OTHER_SIZE = 80;
constexpr float UNTIL_THEY_MOVE = 1, MOVE_ITEM_ICON_DURTAION = 0.6f;
constexpr float HOP = 0.2f;  // its height, of its width

static std::vector<Shared<Net::TotalPointEventReward>> Coming(const UIEventTopRewardStrip10002::Rewards& rewards) {
    auto coming = SharesOf(rewards);
    // A reward without an item has no icon to show, so it is passed over and leaves no gap.
    std::erase_if(coming, [](const auto& reward) { return reward->IsAcquired || !reward->Item; });
    return coming;
}

void UIEventTopRewardStrip10002::Clear() {
    // The list is emptied before the icons go, so it never holds a destroyed one.
    for (const auto& icon : std::exchange(rewardIcons, {})) icon->Destroy();
}

void UIEventTopRewardStrip10002::ShowWhetherAnyComes(bool any) {
    SetActiveCheck(nextCaption, any);
    SetActiveCheck(allWonCaption, !any);
}

RectTransform& UIEventTopRewardStrip10002::Place(int slot, const Net::TotalPointEventReward& reward) {
    ItemIcon& icon = ItemIcon::Create(*itemRoots[std::size_t(slot)]);
    // Size goes by the slot, not by the reward: with an offset of 1 even the next reward is small.
    icon.SetItem(*reward.Item, slot == 0 ? FIRST_SIZE : OTHER_SIZE);
    rewardIcons.push_back(icon.Object());
    return icon.Rectangle();
}

void UIEventTopRewardStrip10002::SetRewards(const Rewards& rewards, int indexOffset) {
    Clear();
    const auto coming = Coming(rewards);
    ShowWhetherAnyComes(!coming.empty());
    const int places = std::min(DISPLAY_REWARD_COUNT, int(itemRoots.size()));
    // With an offset of 1, slot 1 gets coming[0], slot 2 gets coming[1], and slot 0 stays empty.
    for (int slot = indexOffset; slot < places && slot - indexOffset < int(coming.size()); ++slot)
        Place(slot, *coming[std::size_t(slot - indexOffset)]);
}

// Each is put where it goes, and begins one place further.
Routine UIEventTopRewardStrip10002::UpdateRewardSync(Rewards rewards) {
    co_await Seconds(UNTIL_THEY_MOVE);
    Clear();
    const auto coming = Coming(rewards);
    ShowWhetherAnyComes(!coming.empty());
    if (coming.empty()) co_return;
    Tween last;
    // Stops one short of the last root, since each icon needs the root after its own to start
    // from.
    for (int slot = 0; slot + 1 < int(itemRoots.size()) && slot < int(coming.size()); ++slot) {
        RectTransform& icon = Place(slot, *coming[std::size_t(slot)]);
        last = MoveItemIcon(icon, itemRoots[std::size_t(slot) + 1]->Transform().LocalPosition() -
                                      itemRoots[std::size_t(slot)]->Transform().LocalPosition());
        if (slot > 0) continue;
        // Made at 120 but shown at 80 / 120 of that, so it starts as large as its neighbours and
        // grows while it moves.
        icon.scale = Vec3(OTHER_SIZE / FIRST_SIZE);
        ScaleTo(icon, Vec3(1), MOVE_ITEM_ICON_DURTAION);
    }
    PlaySE(SE_ID::EVENT_UPDATE_REWARD_LIST);
    // The moves start together and last equally long, so waiting for the last one is enough.
    co_await last;
    SetActiveCheck(nextRewardEffectResource, true);
}

Tween UIEventTopRewardStrip10002::MoveItemIcon(RectTransform& icon, Vec3 from) const {
    // The top of the hop lies halfway along. From (100, 0) it is (50, 20); if the start is higher
    // than the goal, its height is added.
    const Vec3 top(from.x / 2, std::max(from.y, 0.f) + std::abs(from.x) * HOP, 0);
    icon.SetAnchoredPosition(from);
    return PathTo(icon, {from, top, Vec3(0)}, MOVE_ITEM_ICON_DURTAION);
}

}
