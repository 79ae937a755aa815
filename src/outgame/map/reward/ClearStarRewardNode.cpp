/*
 * Draws one reward of a star list: its item, name, grade badge, the stars it takes and the mark
 * that it has been won. Set and SetChallenge both go through Show, which fills the common parts
 * and tells whether anything changed; only then do they add the colours of their look.
 */
#include "outgame/map/reward/ClearStarRewardNode.h"
#include "core/text/Message.h"
#include "core/text/MessageManager.h"
#include "core/util/Utility.h"
#include "engine/ui/Label.h"
#include "model/event/GuideReward.h"
#include "model/player/Item.h"
#include "outgame/map/reward/GradeBadge.h"

namespace Orbwell {

constexpr float NODE_ICON_SIZE = 80;
constexpr float CHALLENGE_ICON_SIZE = 100;
constexpr GradeTextSizes NODE_GRADE_TEXT{.number = 23, .max = 15};

bool ClearStarRewardNode::Set(const Net::GuideReward& reward, int currentAmount, ItemIcon::TextPlacement textPlace) {
    if (!Show(reward, currentAmount, NODE_ICON_SIZE, textPlace)) return false;
    // Show has just set clearImage for this reward, so its state tells here whether the player has
    // it.
    headerImage->color = clearImage->IsEnabled() ? HeaderImageAcquired() : HeaderImageNotAcquired();
    return true;
}

bool ClearStarRewardNode::SetChallenge(const Net::GuideReward& reward, int currentAmount, const StarInfo& starInfo,
                                       ItemIcon::TextPlacement textPlace) {
    if (!Show(reward, currentAmount, CHALLENGE_ICON_SIZE, textPlace)) return false;
    headerImage->color = clearImage->IsEnabled() ? starInfo.HeaderImageAcquired : starInfo.HeaderImageNotAcquired;
    nameText->outlineColor = starInfo.HeaderTextOutLine;
    targetAmountText->outlineColor = starInfo.AmountTxtOutLine;
    desTxt->color = starInfo.desTxtColor;
    itemBgImage->sprite = starInfo.ItemBg;
    SetClearStarImage(starInfo.StarSp);
    return true;
}

bool ClearStarRewardNode::Show(const Net::GuideReward& reward, int currentAmount, float iconSize,
                               ItemIcon::TextPlacement textPlace) {
    // What counts is whether the stars suffice, not their number: for a reward at 5 stars, going
    // from 6 to 9 redraws nothing, while going from 4 to 5 does.
    const std::pair wanted(reward.Pack(), currentAmount >= reward.ClearStarAmount);
    // Stores the new state and compares the old one with it. `shown` starts empty, so the first
    // call draws.
    if (std::exchange(shown, wanted) == wanted) return false;
    const Net::Item given = reward.Item ? *reward.Item : Net::Item();
    clearImage->SetEnabled(currentAmount >= reward.ClearStarAmount);
    targetAmountText->text = Format(TargetAmountTextFormart(), reward.ClearStarAmount);
    nameText->text = given.Name;
    // Made once per row; later rewards reuse the icon.
    if (!item) item = ItemIcon::Create(*iconRoot);
    item->SetItem(given, iconSize, true, textPlace);
    ShowGradeBadge(*gradeObj, *gradeText, given, NODE_GRADE_TEXT);
    return true;
}

void ClearStarRewardNode::SetClearStarImage(Ref<Sprite> sprite) {
    Utility::DrawSprite(*clearStarImage, sprite, bool(sprite), false);
}

std::string ClearStarRewardNode::TargetAmountTextFormart() const { return TextOf(Message::GUIDE_CLEARSTAR_NUM); }

}
