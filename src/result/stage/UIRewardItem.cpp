/*
 * Shows a reward's message and, if it has an item, its icon, name and amount with an effect.
 */
#include "result/stage/UIRewardItem.h"
#include "core/text/Amount.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"
#include "model/player/Item.h"
#include "model/player/RewardData.h"
#include "ui/widget/ItemIcon.h"

namespace Orbwell {

constexpr float ICON_SIZE = 150;

void UIRewardItem::Set(const Net::RewardItem& reward) {
    rewardCommentText->text = reward.Message;
    if (!reward.Item) return;
    // The icon is created once and reused by later calls.
    if (!itemIcon) itemIcon = ItemIcon::Create(*rewardRoot);
    itemIcon->SetItem(*reward.Item, ICON_SIZE, false);
    rewardNameText->text = AmountText(reward.Item->Name, reward.Item->Amount);
    rewardEffectResource.Instantiate(*rewardRoot);
}

}
