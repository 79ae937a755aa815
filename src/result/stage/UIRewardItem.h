#pragma once
#include "core/Game.h"

namespace Engine {
class Label;
}

namespace Orbwell {

namespace Net {
struct RewardItem;
}

class ItemIcon;

// A reward for clearing a stage, with what it is for.
class UIRewardItem : public Behaviour {
public:
    void Set(const Net::RewardItem& reward);

private:
    Ref<GameObject> rewardRoot;
    Ref<Label> rewardCommentText, rewardNameText;
    Template<Transform> rewardEffectResource;
    Ref<ItemIcon> itemIcon;

    REFLECT(UIRewardItem, Behaviour, rewardRoot, rewardCommentText, rewardNameText, rewardEffectResource)
};

}
