/*
 * Shows one star reward in the event's look, and in the tabbed variant a title row or a gauge as
 * well. The same node can serve as title and as reward, so SetRewardData switches the roots each
 * time before it fills anything in.
 */
#include "events/guide/rewards/EventClearStarRewardNode.h"
#include "engine/ui/Label.h"
#include "events/framework/data/EventClearStarRewardListData.h"
#include "events/guide/rewards/GuideRewards.h"
#include "ui/shape/SlicedImageFill.h"

namespace Orbwell {

bool EventClearStarRewardNode::SetRewardData(const Net::GuideReward& reward, int currentAmount) {
    return Set(reward, currentAmount, ItemIcon::TextPlacement::Bottom);
}

// What the event leaves out stays as the layout has it.
void EventClearStarRewardNode::SetEventData(const EventClearStarMainRewardListNodeResource& look) {
    // Pictures are replaced only where the event has one, whereas the three colours below are
    // taken over in any case.
    if (look.clearStar) SetClearStarImage(look.clearStar);
    if (look.itemBg) bgImage->sprite = look.itemBg;
    if (look.getIcon) clearImage->sprite = look.getIcon;
    targetAmountText->color = look.amountColor;
    targetAmountText->outlineColor = look.amountOutlineColor;
    getText->color = look.getTextColor;
}

bool EventClearStarRewardTabListNode::SetRewardData(const GuidRewardNodeData& row, int stars) {
    titleRoot->SetActive(row.IsTitle());
    // The gauge belongs to rewards that count all stars; a SubID of 0 or more hides it, as does a
    // title.
    gaugeRoot->SetActive(!row.IsTitle() && row.SubID < 0);
    // A title has no Reward, so it must leave before the dereference below.
    if (row.IsTitle()) return true;
    const int needed = row.Reward->ClearStarAmount;
    // 15 stars of 20 fill 0.75; a reward that needs none counts as full, which also avoids
    // dividing by zero.
    gaugeFill->SetFillAmount(needed > 0 ? float(stars) / float(needed) : 1);
    return EventClearStarRewardNode::SetRewardData(*row.Reward, stars);
}

void EventClearStarRewardTabListNode::SetTitleStr(const std::string& text) { titleText->text = text; }

void EventClearStarRewardTabListNode::SetEventData(const EventClearStarMainRewardListNodeResource& look) {
    EventClearStarRewardNode::SetEventData(look);
    if (!look.titleStr.empty()) titleText->text = look.titleStr;
    // The title's outline colour is tied to its background: without titleBg, neither is touched.
    if (!look.titleBg) return;
    titleImage->sprite = look.titleBg;
    titleText->outlineColor = look.titleColor;
}

}
