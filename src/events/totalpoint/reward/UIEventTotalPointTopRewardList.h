#pragma once
#include "core/Game.h"
#include "engine/template/Templates.h"
#include "engine/ui/RectTransform.h"
#include "net/List.h"

namespace Engine {
class Label;
}

namespace Orbwell {

namespace Net {
struct TotalPointEventReward;
}

class EventTotalPointOutGameData;
class ItemIcon;

// A coming reward on the top. The one in front also tells what it takes.
class UIEventTotalPointTopRewardListItem : public UiBehaviour {
public:
    void Setup(Shared<Net::TotalPointEventReward> reward, bool isFront);
    Routine PlayNexRewardAnimation(Ref<Transform> target, Shared<Net::TotalPointEventReward> reward, bool isFront);
    void PlayHideAnimationAndSelfDestroy();

private:
    void OnWake() override;

    Ref<GameObject> bgNormal, bgPickup, frontRoot;
    Ref<Label> titleText, requirePointText, rewardNumText;
    Ref<GameObject> rewardImageLoator, nextRewardEffect, loopNextRewardEffectRoot;

    Ref<ItemIcon> itemIcon;
    float frontHeight = 0;  // of the icon, as it is laid out

    REFLECT(UIEventTotalPointTopRewardListItem, UiBehaviour, bgNormal, bgPickup, frontRoot, titleText, requirePointText,
            rewardNumText, rewardImageLoator, nextRewardEffect, loopNextRewardEffectRoot)
};

// The rewards that the player hasn't got yet, in their order. Those that he has just won slide away, and the others
// move up; after the last one there is an effect instead.
class UIEventTotalPointTopRewardList : public UiBehaviour {
public:
    using Rewards = Zelkor::Net::List<Net::TotalPointEventReward>;

    // With the first reward that has just been won it stands as it did before that, and without one as it stands now.
    void Setup(const Rewards& rewards, Ref<EventTotalPointOutGameData> data, int lastAcquiredId);
    Routine PlayNextRewardShowAnimation(Ref<EventTotalPointOutGameData> data);

private:
    using Item = UIEventTotalPointTopRewardListItem;

    Item& Place(int locator, Shared<Net::TotalPointEventReward> reward, bool isFront);
    Routine CreateCompleteEffect(Ref<EventTotalPointOutGameData> data, bool isAnimated);

    std::vector<Ref<GameObject>> rewardItemLocatores;
    Template<Item> topRewardListItemBase;
    Ref<GameObject> completeRewardRoot;

    std::vector<Shared<Net::TotalPointEventReward>> waiting;  // not won yet
    std::vector<Ref<Item>> acquiredList, itemList;

    REFLECT(UIEventTotalPointTopRewardList, UiBehaviour, rewardItemLocatores, topRewardListItemBase, completeRewardRoot)
};

}
