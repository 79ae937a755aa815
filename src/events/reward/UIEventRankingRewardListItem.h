#pragma once
#include "engine/tween/Tween.h"
#include "net/List.h"
#include "ui/list/ScrollViewBase.h"

namespace Orbwell {

namespace Net {
struct Item;
}

class ItemIcon;

// A row of a reward: up to three things, with the condition before the first ones. Or a caption.
class UIEventRankingRewardListItem : public Behaviour {
public:
    static constexpr int REWARD_MAX = 3;

    bool Set(const std::string& condition, const Zelkor::Net::List<Net::Item>& items, bool isFirst, bool isEnd,
             bool isReached);
    bool SetText(const std::string& text);
    void BorderImageEnable(bool enable) { borderImage->SetActive(enable); }

    Ref<CanvasGroup> RewardCanvasGroup() const { return rewardCanvasGroup; }

    // All that the player has reached blink together, so one that comes lets them all begin anew.
    bool IsActiveListItem() const { return activeImage->Object().IsActive(); }
    void PlayFadeAnimation();

private:
    void PlaceItems(std::size_t countInMiddle);

    Ref<GameObject> rewardObject, borderImage;
    Ref<Label> delimiterText, conditionText;
    Ref<CanvasGroup> activeImage;  // where the player has reached it
    Ref<CanvasGroup> rewardCanvasGroup;
    std::array<Ref<ItemIcon>, REWARD_MAX> rewards;
    Tween blink;

    REFLECT(UIEventRankingRewardListItem, Behaviour, rewardObject, borderImage, delimiterText, conditionText,
            activeImage, rewardCanvasGroup, rewards)
};

class UIEventRankingRewardScrollView : public ScrollViewBase<UIEventRankingRewardListItem> {
public:
    // That row comes into view among the reached ones.
    void BlinkWith(UIEventRankingRewardListItem& row) const;

    REFLECT(UIEventRankingRewardScrollView, ScrollViewBase)
};

}
