/*
 * Fills one row of the reward list, either with a condition and its items or with a bare caption,
 * and lets reached rows blink. Rows are reused, so Set and SetText each undo what the other has
 * shown. The scroll view restarts the blinking of its active rows together to keep them in step.
 */
#include "events/dailyranking/dialogs/UIEventRankingRewardListItem.h"
#include "engine/ui/Label.h"
#include "model/player/Item.h"
#include "ui/widget/ItemIcon.h"

namespace Orbwell {

constexpr float REWARD_HEIGHT = 75;
constexpr float FadeDuration = 1;
constexpr float PALEST = 0.2f;

bool UIEventRankingRewardListItem::Set(const std::string& condition, const Zelkor::Net::List<Net::Item>& items,
                                       bool isFirst, bool isEnd, bool isReached) {
    rewardObject->SetActive(true);
    delimiterText->text.clear();
    conditionText->text = isFirst ? condition : "";
    borderImage->SetActive(isEnd);
    // Slots without an item are hidden, and items beyond the slots are not shown, so callers pass
    // one row's worth at a time.
    for (std::size_t i = 0; i < rewards.size(); ++i) {
        rewards[i]->Object().SetActive(i < items.size());
        if (i < items.size()) rewards[i]->SetItem(items[i], REWARD_HEIGHT);
    }
    activeImage->Object().SetActive(isReached);
    return true;
}

bool UIEventRankingRewardListItem::SetText(const std::string& text) {
    rewardObject->SetActive(false);
    borderImage->SetActive(false);
    activeImage->Object().SetActive(false);
    delimiterText->text = text;
    return true;
}

void UIEventRankingRewardListItem::PlayFadeAnimation() {
    // A reused row may still have an endless tween running, which would pull at the same alpha.
    blink.Kill();
    activeImage->alpha = 1;
    blink = TweenField(*activeImage, activeImage->alpha, PALEST, FadeDuration).SetEase(Ease::InCubic);
    // Fades to 0.2 in one second and back in the next, without end.
    blink.SetLoops(-1, Loop::Yoyo);
}

// The row goes first because it may not count as active yet while it is being filled. Rows that
// aren't reached are restarted too, but their image is switched off.
void UIEventRankingRewardScrollView::BlinkWith(UIEventRankingRewardListItem& row) const {
    row.PlayFadeAnimation();
    for (const PoolItem& other : PoolItems())
        if (other.Item->IsActiveListItem()) other.Item->PlayFadeAnimation();
}

}
