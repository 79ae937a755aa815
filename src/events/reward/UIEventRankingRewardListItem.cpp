/*
 * Fills the reusable rows of a ranking reward list. Set turns a row into rewards and SetText turns
 * it into a caption; each switches off or empties parts that the other shows, so one row can
 * change between the two. BlinkWith restarts the blinking of the reached rows together, which
 * keeps them in step.
 */
#include "events/reward/UIEventRankingRewardListItem.h"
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
    for (std::size_t i = 0; i < rewards.size(); ++i) {
        rewards[i]->Object().SetActive(i < items.size());
        if (i < items.size()) rewards[i]->SetItem(items[i], REWARD_HEIGHT);
    }
    activeImage->Object().SetActive(isReached);
    // The test is on the condition and not on isFirst: later rows under the same condition leave
    // the text blank but keep their items in line with the first row.
    PlaceItems(condition.empty() ? items.size() : 0);
    return true;
}

// Without a condition before them, they stand in the middle.
void UIEventRankingRewardListItem::PlaceItems(std::size_t countInMiddle) {
    const auto place = [this](std::size_t item) { return RectOf(rewards[item]->Object()).AnchoredPosition().x; };
    const std::size_t count = std::min(countInMiddle, rewards.size());
    RectTransform& row = RectOf(*rewardObject);
    // With slots at x -100, 0 and 100 and two items, the row moves to 50, which brings the middle
    // of the pair to 0. A count of 0 resets a reused row and is tested first, as count - 1 would
    // wrap round.
    row.SetAnchoredPosition({count == 0 ? 0 : -(place(0) + place(count - 1)) / 2, row.AnchoredPosition().y});
}

bool UIEventRankingRewardListItem::SetText(const std::string& text) {
    rewardObject->SetActive(false);
    borderImage->SetActive(false);
    activeImage->Object().SetActive(false);
    delimiterText->text = text;
    return true;
}

void UIEventRankingRewardListItem::PlayFadeAnimation() {
    // The old endless tween has to go, or two would write the same alpha. Starting from 1 puts all
    // rows that restart together in the same phase.
    blink.Kill();
    activeImage->alpha = 1;
    blink = TweenField(*activeImage, activeImage->alpha, PALEST, FadeDuration).SetEase(Ease::InCubic);
    blink.SetLoops(-1, Loop::Yoyo);
}

void UIEventRankingRewardScrollView::BlinkWith(UIEventRankingRewardListItem& row) const {
    row.PlayFadeAnimation();
    // If the row is in the pool as well, its second start just replaces the first.
    for (const PoolItem& other : PoolItems())
        if (other.Item->IsActiveListItem()) other.Item->PlayFadeAnimation();
}

}
