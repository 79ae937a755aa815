/*
 * Fills the list of a track's rewards and the rows in it. Setup copies the rewards, works out what
 * each takes beyond the one before, and hands the scroll view a callback that fills a row from
 * that copy by index; then it scrolls to the first that waits. A row picks its look by reward
 * type, after hiding the objects of all its looks.
 */
#include "events/totalpoint/reward/UIEventTotalPointRewardDialog.h"
#include "core/util/Utility.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"
#include "model/player/Item.h"
#include "ui/widget/ItemIcon.h"

namespace Orbwell {

using RewardType = Net::TotalPointEventRewardType;

constexpr float SEVERAL_ICON_SIZE = 70;

// ---- A row

const UIEventTotalPointRewardListItem::RewardLook* UIEventTotalPointRewardListItem::LookFor(RewardType type) const {
    // A look for the type itself wins over the one for None; with neither, the null makes Set show
    // no look.
    const auto own = std::ranges::find(looks, type, &RewardLook::type);
    if (own != looks.end()) return &*own;
    const auto other = std::ranges::find(looks, RewardType::None, &RewardLook::type);
    return other == looks.end() ? nullptr : &*other;
}

// One support item is only that.
static bool ShowsAmount(const Shared<Net::Item>& item) {
    return item && !(item->Type == Net::ItemType::SupportItem && item->Amount == 1);
}

bool UIEventTotalPointRewardListItem::Set(const Net::TotalPointEventReward& reward) {
    if (!Takes(reward.Id)) return false;
    if (rewardDescription) rewardDescription->text = reward.RewardDescription;
    // All looks go dark first, as the row may still show another type's look from an earlier Set.
    // After Show this would hide the chosen one too.
    for (const RewardLook& look : looks)
        for (const auto* objects : {&look.objects, &look.achievedObjects, &look.unachieveObjects})
            SetActive(*objects, false);
    if (const RewardLook* look = LookFor(reward.RewardType)) Show(*look, reward);
    ShowItem(reward.Item, ShowsAmount(reward.Item));
    SetActive(normalObjects, !reward.IsPickup);
    SetActive(pickupObjects, reward.IsPickup);
    return true;
}

void UIEventTotalPointRewardListItem::Show(const RewardLook& look, const Net::TotalPointEventReward& reward) {
    SetActive(look.objects, true);
    SetNameOutline(look.nameOutline);
    SetActive(reward.IsAcquired ? look.achievedObjects : look.unachieveObjects, true);
    if (look.rewardNoText)
        look.rewardNoText->text =
            Format(look.rewardNoFormat.empty() ? reward.GetRewardMessage() : look.rewardNoFormat, reward.Order);
    if (look.needPointText)
        look.needPointText->text = Format(
            look.needPointFormat, Utility::FormatNumber(look.showsTotalPoint ? reward.Point : reward.LevelPoint));
    if (!look.itemsRoot) return;
    // Set can run again on the same row, so the old icons go before new ones are made.
    Utility::DestroyChildren(*look.itemsRoot);
    for (const Net::Item& item : reward.AggregateRewardItems)
        ItemIcon::Create(*look.itemsRoot).SetItem(item, SEVERAL_ICON_SIZE, true, ItemIcon::TextPlacement::Bottom);
}

// ---- The list

void UIEventTotalPointRewardDialog::Setup(const Net::List<Net::TotalPointEventReward>& newRewards,
                                          Ref<UIEventTotalPointRewardListItem> row) {
    if (row) scrollView->ChangeResource(row);
    if (newRewards.empty()) return;
    rewards = newRewards;
    // Before Init, since the rows read LevelPoint: Points of 100, 250 and 450 give 100, 150 and
    // 200.
    FillLevelPoints(rewards);
    scrollView->Init(int(rewards.size()), [this](int index, UIEventTotalPointRewardListItem& item) {
        return item.Set(rewards[std::size_t(index)]);
    });
    scrollView->SetContentPositionByIndex(FirstWaiting(rewards));
}

}
